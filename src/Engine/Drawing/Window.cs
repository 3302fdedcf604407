using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;
using static SDL.SDL_EventType;
using static SDL.SDL_GLAttr;

namespace Zelva.Engine;

/// <summary>
/// The only class that knows SDL. The GPU draws through OpenGL; where there is none, or only an imitation, the CPU
/// draws, up to four cores a strip each. A frame is: <see cref="Poll"/> until empty, <see cref="Begin"/>, draw, <see cref="End"/>.
/// </summary>
public sealed unsafe partial class Window : IDisposable
{
    const SDL_WindowFlags Flags = SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;

    /// <summary>Nanoseconds from one frame to the next.</summary>
    const ulong calmFrame = 50_000_000, longestCalmFrame = (ulong)(GameTime.LongestIdleFrame * 1e9), hiddenFrame = 250_000_000;

    readonly SDL_Window* window;
    readonly SDL_GLContextState* gl;
    readonly GRContext? gpu;
    readonly ulong shortestFrame;
    readonly GCHandle self;
    SoftwareRenderer? strips;                                 // without a GPU
    SKSurface? surface;                             // with one
    GRBackendRenderTarget? screen;
    readonly SKNoDrawCanvas nowhere = new(1, 1);    // between two sizes there may be neither; the next frame will do
    (int Width, int Height) drawn;
    ulong shown;
    TimeSpan worked;
    bool drawing, isMinimised, isCovered;

    /// <summary>Minimised, or behind other windows. Nothing needs to be drawn then: <see cref="SkipFrame"/> waits for the next frame.</summary>
    public bool IsHidden => isMinimised || isCovered;

    public bool UsesGpu => gpu is not null;

    /// <summary>Called while the player drags the window's edge on desktops that hold up the program meanwhile. It should draw a frame.</summary>
    public Action? Redraw { get; set; }

    /// <summary>What keeps every window shut on this machine, in a sentence for its owner; null when nothing does.</summary>
    public static string? StartupProblem
    {
        get
        {
            if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO)) return null;
            string reason = SDL_GetError() ?? "";
            if (!OperatingSystem.IsLinux()) return reason;
            string? screen = new[] { "DISPLAY", "WAYLAND_DISPLAY" }.Select(Environment.GetEnvironmentVariable).FirstOrDefault(name => name is not (null or ""));
            if (screen is null)
                return "There is no screen here: start the game from a desktop, or set DISPLAY.";
            string[] missing = [.. new[] { "libX11.so.6", "libXext.so.6" }.Where(library => !NativeLibrary.TryLoad(library, out _))];
            return missing.Length == 0 ? $"The screen {screen} does not open a window: {reason}."
                : $"The system lacks {string.Join(" and ", missing)}. On Debian and Ubuntu \"sudo apt install libx11-6 libxext6\" brings them.";
        }
    }

    /// <param name="imitationToo">Uses OpenGL even where the CPU imitates it: to test that path without a GPU.</param>
    public Window(string title, bool useGpu = true, bool imitationToo = false)
    {
        SKGraphics.Init();
        SDL_SetHint("SDL_FRAMEBUFFER_ACCELERATION", "0");       // the CPU's pixels reach the screen without a detour through OpenGL
        SDL_SetHint("SDL_MOUSE_FOCUS_CLICKTHROUGH", "1");       // the click that wakes the window also presses the button
        SDL_SetHint("SDL_VIDEO_ALLOW_SCREENSAVER", "1");
        SDL_SetHint("SDL_TOUCH_MOUSE_EVENTS", "0");             // fingers speak for themselves
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO)) throw new InvalidOperationException(SDL_GetError());

        SDL_Rect free;
        if (!SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &free)) free.h = 960;
        int height = free.h * 9 / 10, width = height * 9 / 16;
        if (useGpu && (imitationToo || MayHaveGpu()))
        {
            SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, 1);        // core
            SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
            SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 3);
            SDL_GL_SetAttribute(SDL_GL_STENCIL_SIZE, 8);
            window = SDL_CreateWindow(title, width, height, Flags | SDL_WindowFlags.SDL_WINDOW_OPENGL);
            gl = window is null ? null : SDL_GL_CreateContext(window);
            if (gl is not null && (imitationToo || !IsSoftwareOpenGl()))
            {
                // Asking for a name that begins with "egl" ends the program.
                using var calls = GRGlInterface.Create(name => name.StartsWith("egl", StringComparison.Ordinal) ? 0 : SDL_GL_GetProcAddress(name));
                gpu = calls is null ? null : GRContext.CreateGl(calls);
                SDL_GL_SetSwapInterval(1);
            }
        }
        if (gpu is null)
        {
            if (gl is not null) SDL_GL_DestroyContext(gl);
            gl = null;
            if (window is not null) SDL_DestroyWindow(window);
            window = SDL_CreateWindow(title, width, height, Flags);
        }
        if (window is null) throw new InvalidOperationException(SDL_GetError());
        SDL_SetWindowMinimumSize(window, 270, 480);

        var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(window));
        float rate = mode is null || mode->refresh_rate < 30 ? 60 : Math.Min(mode->refresh_rate, gpu is null ? 120 : 165);
        shortestFrame = (ulong)(1e9 / (gpu is null ? rate : rate * 1.1f));      // with a GPU the screen sets the pace; this is for drivers that ignore it
        self = GCHandle.Alloc(this);
        SDL_AddEventWatch(&Watch, GCHandle.ToIntPtr(self));
    }

    /// <summary>Asking OpenGL itself brings its whole imitation into memory, where it stays. Linux shows graphics cards as files.</summary>
    static bool MayHaveGpu() => !OperatingSystem.IsLinux() || Directory.Exists("/dev/dri") || File.Exists("/dev/nvidia0") || File.Exists("/dev/dxg");

    /// <summary>OpenGL made by the CPU: our own strips are faster and need less memory.</summary>
    static bool IsSoftwareOpenGl()
    {
        var getString = (delegate* unmanaged<uint, byte*>)SDL_GL_GetProcAddress("glGetString");
        string name = getString is null ? "" : Marshal.PtrToStringUTF8((nint)getString(0x1F01)) ?? "";      // GL_RENDERER
        string[] imitations = ["llvmpipe", "softpipe", "SwiftShader", "Basic Render", "Software Renderer"];     // the last two: Windows, macOS
        return imitations.Any(name.Contains);
    }

    /// <summary>The window's size in pixels, and how the design lies in it.</summary>
    public Viewport Viewport
    {
        get
        {
            int width, height;
            SDL_GetWindowSizeInPixels(window, &width, &height);
            return new(width, height);
        }
    }

    public void SetSize(int width, int height) => SDL_SetWindowSize(window, width, height);

    /// <summary>How the player likes it, to be remembered: "full", "large" or a size such as "540x960". What says nothing, or no longer fits, changes nothing.</summary>
    public string Shape
    {
        get
        {
            var flags = SDL_GetWindowFlags(window);
            if ((flags & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) != 0) return "full";
            if ((flags & SDL_WindowFlags.SDL_WINDOW_MAXIMIZED) != 0) return "large";
            int width, height;
            SDL_GetWindowSize(window, &width, &height);
            return $"{width}x{height}";
        }
        set
        {
            SDL_Rect free;
            if (value == "full") SDL_SetWindowFullscreen(window, true);
            else if (value == "large") SDL_MaximizeWindow(window);
            else if (value.Split('x') is [var w, var h] && int.TryParse(w, out int width) && int.TryParse(h, out int height)
                && SDL_GetDisplayUsableBounds(SDL_GetDisplayForWindow(window), &free) && width <= free.w && height <= free.h) SetSize(width, height);
            // Wayland goes on showing the CPU's pixels in the size that the window has when they first appear.
            if (gpu is null && SDL_GetCurrentVideoDriver() == "wayland") SDL_SyncWindow(window);
        }
    }

    /// <summary>The language that the player's desktop prefers, as "en" or "es-MX".</summary>
    public static string Language
    {
        get
        {
            int count;
            var locales = SDL_GetPreferredLocales(&count);
            if (locales is null) return "en";
            string? language = count > 0 ? Marshal.PtrToStringUTF8((nint)locales[0]->language) : null;
            string? country = count > 0 ? Marshal.PtrToStringUTF8((nint)locales[0]->country) : null;
            SDL_free(locales);
            return language is null ? "en" : country is null ? language : $"{language}-{country}";
        }
    }

    public void SetIcon(SKImage icon)
    {
        using var pixels = new SKBitmap(new SKImageInfo(icon.Width, icon.Height, SKColorType.Bgra8888, SKAlphaType.Unpremul));
        if (!icon.ReadPixels(pixels.Info, pixels.GetPixels(), pixels.RowBytes, 0, 0)) return;
        var surface = SDL_CreateSurfaceFrom(icon.Width, icon.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888, pixels.GetPixels(), pixels.RowBytes);
        SDL_SetWindowIcon(window, surface);
        SDL_DestroySurface(surface);
    }

    /// <summary>A canvas for the next frame, in pixels.</summary>
    public SKCanvas Begin()
    {
        var view = Viewport;
        int width = Math.Max(1, view.PixelWidth), height = Math.Max(1, view.PixelHeight);
        if (drawn != (width, height))
        {
            DropSurfaces();
            if (gpu is not null) surface = OnScreen(gpu, width, height);
            else if (SDL_GetWindowSurface(window) is var to && to is not null) strips = new(to->pixels, to->w, to->h, to->pitch);
            if (surface is not null || strips is not null) drawn = (width, height);
        }
        drawing = true;
        var canvas = surface?.Canvas ?? strips?.Begin() ?? nowhere;
        canvas.ResetMatrix();
        return canvas;
    }

    SKSurface OnScreen(GRContext context, int width, int height)
    {
        screen = new(width, height, 0, 8, new(0, 0x8058));          // RGBA8
        return SKSurface.Create(context, screen, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888)
            ?? throw new InvalidOperationException("The GPU gives no surface for the window.");
    }

    /// <summary>Shows the frame and waits until the next is due.</summary>
    /// <param name="calm">The next may take its time, unless somebody touches something.</param>
    public void End(bool calm = false)
    {
        drawing = false;
        if (strips is not null)
        {
            strips.End();
            // After each change of size SDL wants other pixels, also when the last one has undone the first.
            if (!isMinimised && !SDL_UpdateWindowSurface(window)) drawn = default;
        }
        else if (surface is not null)
        {
            gpu!.Flush();
            if (!isMinimised) SDL_GL_SwapWindow(window);
        }
        var before = worked;
        worked = Environment.CpuUsage.TotalTime;
        // As many frames as a fourteenth of a core can draw.
        if (calm) WaitForInput((ulong)Math.Clamp((worked - before).TotalNanoseconds * 14, calmFrame, longestCalmFrame));
        else WaitForFrame(shortestFrame);
    }

    /// <summary>Shows the last frame for as long again.</summary>
    public void RepeatFrame() => WaitForFrame(shortestFrame);

    /// <summary>Instead of a frame while nobody can see the window: the game may go on, slowly.</summary>
    public void SkipFrame() => WaitForInput(hiddenFrame);

    void WaitForInput(ulong length)
    {
        ulong passed = SDL_GetTicksNS() - shown;
        if (passed < length) SDL_WaitEventTimeout(null, (int)((length - passed) / 1_000_000));
        shown = SDL_GetTicksNS();
    }

    void WaitForFrame(ulong length)
    {
        ulong passed = SDL_GetTicksNS() - shown;
        if (passed < length) SDL_DelayPrecise(length - passed);
        shown = passed < 2 * length ? shown + length : SDL_GetTicksNS();        // a frame that was a little late does not delay the next
    }

    /// <summary>As if the player had closed the window; from any thread.</summary>
    public static void AskToClose()
    {
        SDL_Event close = default;
        close.type = (uint)SDL_EVENT_QUIT;
        SDL_PushEvent(&close);
    }

    /// <summary>Opens a page or a letter in the player's own program.</summary>
    /// <param name="ownPages">A folder with pages that come with the program.</param>
    public static bool OpenUrl(string url, string ownPages)
    {
        if (!MayOpen(url, ownPages)) return false;
        // Windows finds no file by an address that writes é as %C3%A9, only by its path.
        if (OperatingSystem.IsWindows() && new Uri(url) is { IsFile: true } page) url = page.LocalPath;
        return SDL_OpenURL(url);
    }

    /// <summary>Nothing but the web, mail and the program's own pages.</summary>
    public static bool MayOpen(string url, string ownPages)
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out var address)) return false;
        if (address.Scheme is "https" or "http" or "mailto") return true;
        if (address is not { IsFile: true, Query: "", Fragment: "" }) return false;
        string page = address.LocalPath;
        return Path.GetDirectoryName(page) == Path.GetFullPath(ownPages) && page.EndsWith(".html") && File.Exists(page);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool Watch(nint owner, SDL_Event* e)
    {
        if (e->Type == SDL_EVENT_WINDOW_EXPOSED && e->window.data1 == 1         // 1: an edge is being dragged
            && GCHandle.FromIntPtr(owner).Target is Window { drawing: false, Redraw: { } redraw })
            try { redraw(); }
            catch (Exception error) { Log.Error($"drawing while resizing: {error}"); }      // none may pass through SDL
        return true;
    }

    void DropSurfaces()
    {
        strips?.Dispose();
        surface?.Dispose();
        screen?.Dispose();
        (strips, surface, screen) = (null, null, null);
    }

    /// <summary>First what lives in the context, then the context, then the window.</summary>
    public void Dispose()
    {
        if (!self.IsAllocated) return;
        SDL_RemoveEventWatch(&Watch, GCHandle.ToIntPtr(self));
        self.Free();
        DropSurfaces();
        nowhere.Dispose();
        gpu?.Dispose();
        foreach (var shape in cursors)
            if (shape is not null) SDL_DestroyCursor(shape);
        if (gl is not null) SDL_GL_DestroyContext(gl);
        SDL_DestroyWindow(window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }
}
