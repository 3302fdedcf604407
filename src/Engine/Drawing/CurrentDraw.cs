namespace Zelva.Engine;

/// <summary>
/// What this thread is drawing. The caches learn here of each other: they may be nested, and the code between them passes on only a
/// canvas. Each thread has its own state, as several stages may be drawn in parallel.
/// </summary>
static class CurrentDraw
{
    /// <summary>Cache of the window. Null for a screenshot.</summary>
    [ThreadStatic] public static RasterCache? RasterCache;

    /// <summary>Snapper of the component. Null for a screenshot, where nothing moves.</summary>
    [ThreadStatic] public static PixelSnapper? PixelSnapper;

    /// <summary>Cache that looks for movements, in a dry run.</summary>
    [ThreadStatic] public static MotionCache? MotionCache;

    /// <summary>Whether a <see cref="LayerCache"/> records its layers.</summary>
    [ThreadStatic] public static bool IsRecordingLayers;

    /// <summary>Whether vectors were drawn for want of a cached image, since the last reset.</summary>
    [ThreadStatic] public static bool UsedVectors;
}
