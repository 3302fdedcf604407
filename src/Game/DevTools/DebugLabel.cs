using System.Numerics;

namespace Zelva.Game;

/// <summary>Debug labels on the screen or at positions in the world. They are collected, but not drawn.</summary>
public sealed class DebugLabel : AutoSingletonBehaviour<DebugLabel>
{
    /// <summary>Text with a picture.</summary>
    public sealed record Content(string text, string? picture = null);

    /// <summary>Shows one of text, content and texture, which is a sprite's name.</summary>
    public record Label2D(string? text, Content? content, string? texture, TextStyle? style, SKColorF colour);

    public sealed record Label3D(Vector3 position, string? text, Content? content, string? texture, TextStyle? style, SKColorF colour)
        : Label2D(text, content, texture, style, colour);

    /// <summary>Sprite name, as a plain string would be text.</summary>
    public readonly record struct Texture(string name);

    readonly List<Label3D> _3Dlabels = [], _permanent3DLabels = [];
    readonly List<Label2D> _2Dlabels = [], _permanent2DLabels = [];

    /// <summary>For one frame, and for ever.</summary>
    public static (IReadOnlyList<Label2D> Once, IReadOnlyList<Label2D> Forever) labels2D => (instance._2Dlabels, instance._permanent2DLabels);
    public static (IReadOnlyList<Label3D> Once, IReadOnlyList<Label3D> Forever) labels3D => (instance._3Dlabels, instance._permanent3DLabels);

    /// <param name="shown">A <see cref="Content"/>, a <see cref="Texture"/>, or any other object, shown as text.</param>
    public static void Draw(object shown, SKColorF? colour = null, TextStyle? style = null) =>
        instance._2Dlabels.Add(Make(shown, colour, style));
    public static void DrawForever(object shown, SKColorF? colour = null, TextStyle? style = null) =>
        instance._permanent2DLabels.Add(Make(shown, colour, style));
    public static void Draw(Vector3 position, object shown, SKColorF? colour = null, TextStyle? style = null) =>
        instance._3Dlabels.Add(Make(position, shown, colour, style));
    public static void DrawForever(Vector3 position, object shown, SKColorF? colour = null, TextStyle? style = null) =>
        instance._permanent3DLabels.Add(Make(position, shown, colour, style));

    static Label2D Make(object shown, SKColorF? colour, TextStyle? style) => new(
        text: shown is Content or Texture ? null : shown.ToString(),
        content: shown as Content,
        texture: shown is Texture picture ? picture.name : null,
        style, colour ?? SKColors.White);

    static Label3D Make(Vector3 position, object shown, SKColorF? colour, TextStyle? style)
    {
        var label = Make(shown, colour, style);
        return new(position, label.text, label.content, label.texture, label.style, label.colour);
    }
}
