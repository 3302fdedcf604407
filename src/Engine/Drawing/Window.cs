using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;
using static SDL.SDL_EventType;
using static SDL.SDL_GLAttr;

namespace Zelva.Engine;

/// <summary>
/// The game's window. It draws with OpenGL or, without a graphics card, with a <see cref="SoftwareRenderer"/>. A frame is: <see
/// cref="Poll"/> until empty, then <see cref="Show"/>, or to draw without a stage, <see cref="Begin"/> and <see cref="End"/>.
/// </summary>
public sealed unsafe partial class Window : IDisposable
{
    const SDL_WindowFlags creationFlags = SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;

    /// <summary>Nanoseconds from one frame to the next.</summary>
    const ulong calmFrame = 50_000_000, longestCalmFrame = (ulong)(GameTime.LongestIdleFrame * 1e9), hiddenFrame = 250_000_000;

    readonly SDL_Window* window;
    readonly SDL_GLContextState* gl;
    readonly GRContext? gpu;
    readonly ulong shortestFrame;
    readonly GCHandle self;
    SoftwareRenderer? renderer;                                 // without a GPU
    SDL_Surface* shownSurface, convertedSurface;    // the window's, and the renderer's own if the screen has another pixel format
    SKSurface? surface;                             // on a GPU
    GRBackendRenderTarget? screen;
    readonly SKNoDrawCanvas nowhere = new(1, 1);    // fallback without a surface, while the window is resized
    (int Width, int Height) drawn;
    ulong shown;
    TimeSpan worked;
    bool drawing, isMinimised, isCovered;

    /// <summary>Whether it is minimised or covered. Call <see cref="SkipFrame"/> then, not <see cref="Begin"/>.</summary>
    public bool IsHidden => isMinimised || isCovered;

    public bool UsesGpu => gpu is not null;

    /// <summary>Called while the player resizes the window, on desktops that block the main loop meanwhile. It should draw a frame.</summary>
    public Action? Redraw { get; set; }

    /// <summary>What keeps the game from starting on this machine, as a message for the player; null if nothing does.</summary>
    public static string? StartupProblem
    {
        get
        {
            string? reason;
            try { reason = SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO) ? null : SDL_GetError() ?? ""; }
            catch (DllNotFoundException) when (OperatingSystem.IsLinux())
            {
                return "The system is too old: the game needs glibc 2.34 or newer, as in Ubuntu 22.04, Debian 12 and Fedora 35.";
            }
            if (!OperatingSystem.IsLinux()) return reason;
            // Without OpenSSL, .NET aborts the process at the first random number or request.
            if (IsMissing("libssl.so.3") && IsMissing("libssl.so.1.1")) return Missing("OpenSSL 3", "openssl");
            if (reason is null) return null;
            string? screen = new[] { "DISPLAY", "WAYLAND_DISPLAY" }.Select(Environment.GetEnvironmentVariable).FirstOrDefault(name => name is not (null or ""));
            if (screen is null)
                return "There is no screen here: start the game from a desktop, or set DISPLAY.";
            string[] missing = [.. new[] { "libX11.so.6", "libXext.so.6" }.Where(IsMissing)];
            return missing.Length == 0 ? $"The screen {screen} does not open a window: {reason}." : Missing(string.Join(" and ", missing), "libx11-6 libxext6");

            static bool IsMissing(string library) => !NativeLibrary.TryLoad(library, out _);
            static string Missing(string libraries, string packages) =>
                $"The system lacks {libraries}. On Debian and Ubuntu \"sudo apt install {packages}\" helps.";
        }
    }

    /// <param name="allowSoftwareOpenGl">Also uses software OpenGL, to test that path without a GPU.</param>
    public Window(string title, bool useGpu = true, bool allowSoftwareOpenGl = false)
    {
        SKGraphics.Init();
        SDL_SetHint("SDL_FRAMEBUFFER_ACCELERATION", "0");       // shows software-rendered frames without a detour through OpenGL
        SDL_SetHint("SDL_MOUSE_FOCUS_CLICKTHROUGH", "1");       // a click that focuses the window also presses a button
        SDL_SetHint("SDL_VIDEO_ALLOW_SCREENSAVER", "1");
        SDL_SetHint("SDL_TOUCH_MOUSE_EVENTS", "0");             // touch has its own events
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO)) throw new InvalidOperationException(SDL_GetError());

        SDL_Rect free;
        if (!SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &free)) free.h = 960;
        int height = free.h * 9 / 10, width = height * 9 / 16;
        if (useGpu && (allowSoftwareOpenGl || MayHaveGpu()))
        {
            SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, 1);        // core
            SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
            SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 3);
            SDL_GL_SetAttribute(SDL_GL_STENCIL_SIZE, 8);
            window = SDL_CreateWindow(title, width, height, creationFlags | SDL_WindowFlags.SDL_WINDOW_OPENGL);
            gl = window is null ? null : SDL_GL_CreateContext(window);
            if (gl is not null && (allowSoftwareOpenGl || !IsSoftwareOpenGl()))
            {
                // Looking up a name that begins with "egl" would crash.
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
            window = SDL_CreateWindow(title, width, height, creationFlags);
        }
        if (window is null) throw new InvalidOperationException(SDL_GetError());
        SDL_SetWindowMinimumSize(window, 270, 480);

        var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(window));
        float rate = mode is null || mode->refresh_rate < 30 ? 60 : Math.Min(mode->refresh_rate, gpu is null ? 120 : 165);
        shortestFrame = (ulong)(1e9 / (gpu is null ? rate : rate * 1.1f));      // with a GPU, vsync sets the pace; this is for drivers that ignore it
        self = GCHandle.Alloc(this);
        SDL_AddEventWatch(&Watch, GCHandle.ToIntPtr(self));
    }

    /// <summary>Looks for a GPU without loading OpenGL, whose software version would stay in memory. Linux lists GPUs as files.</summary>
    static bool MayHaveGpu() => !OperatingSystem.IsLinux() || Directory.Exists("/dev/dri") || File.Exists("/dev/nvidia0") || File.Exists("/dev/dxg");

    /// <summary>Whether OpenGL runs on the CPU: our own renderer is faster and smaller.</summary>
    static bool IsSoftwareOpenGl()
    {
        var getString = (delegate* unmanaged<uint, byte*>)SDL_GL_GetProcAddress("glGetString");
        string name = getString is null ? "" : Marshal.PtrToStringUTF8((nint)getString(0x1F01)) ?? "";      // GL_RENDERER
        string[] imitations = ["llvmpipe", "softpipe", "SwiftShader", "Basic Render", "Software Renderer"];     // the last two: Windows, macOS
        return imitations.Any(name.Contains);
    }

    /// <summary>Size in pixels, and how the design is mapped to it.</summary>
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

    /// <summary>Window size as a setting: "full", "large" or a size such as "540x960". Invalid and too large values only log a warning.</summary>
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
                && SDL_GetDisplayUsableBounds(SDL_GetDisplayForWindow(window), &free) && width <= free.w && height <= free.h)
            {
                SetSize(width, height);
                // Growing downwards, a tall one would leave the screen.
                int title = 0;
                SDL_GetWindowBordersSize(window, &title, null, null, null);
                SDL_SetWindowPosition(window, free.x + (free.w - width) / 2, free.y + (free.h - height + title) / 2);
            }
            else if (value != "") Log.Warning($"'{value}' is not a window size that fits this screen");
            // Waits for the new size: on Wayland, software-rendered frames keep the size of the first one.
            if (gpu is null && SDL_GetCurrentVideoDriver() == "wayland") SDL_SyncWindow(window);
        }
    }

    /// <summary>The desktop's language, as "en" or "es-MX".</summary>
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

    /// <summary>Shows the stage's frame, and waits until the next is due. Call it after <see cref="Stage.Advance"/>.</summary>
    public void Show(Stage stage)
    {
        (TextInput, Cursor) = (stage.Keyboard.WantsText, stage.Pointer.Cursor);
        if (IsHidden) SkipFrame();
        else if (!stage.IsReady(Viewport)) WaitForFrame(shortestFrame);         // keeps the last one
        else
        {
            stage.Draw(Begin(), Viewport);
            End(stage.IsIdle);
        }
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
            else if ((shownSurface = SDL_GetWindowSurface(window)) is not null)
            {
                var to = shownSurface;
                if (to->format is not (SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888 or SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888))
                {
                    SDL_SetSurfaceColorspace(to, SDL_Colorspace.SDL_COLORSPACE_SRGB);       // SDL takes 10 bits per colour for HDR
                    to = convertedSurface = SDL_CreateSurface(to->w, to->h, SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888);
                }
                renderer = new(to->pixels, to->w, to->h, to->pitch);
            }
            if (surface is not null || renderer is not null) drawn = (width, height);
        }
        drawing = true;
        var canvas = surface?.Canvas ?? renderer?.Begin() ?? nowhere;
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
    /// <param name="allowIdle">Allows a low frame rate until the next input.</param>
    public void End(bool allowIdle = false)
    {
        drawing = false;
        if (renderer is not null)
        {
            renderer.End();
            if (convertedSurface is not null) SDL_BlitSurface(convertedSurface, null, shownSurface, null);
            // After each resize SDL needs a new surface, even if the size is the same again.
            if (!isMinimised && !SDL_UpdateWindowSurface(window)) drawn = default;
        }
        else if (surface is not null)
        {
            gpu!.Flush();
            if (!isMinimised) SDL_GL_SwapWindow(window);
        }
        var before = worked;
        worked = Environment.CpuUsage.TotalTime;
        // Limits the game to a fourteenth of a core.
        if (allowIdle) WaitForInput((ulong)Math.Clamp((worked - before).TotalNanoseconds * 14, calmFrame, longestCalmFrame));
        else WaitForFrame(shortestFrame);
    }

    /// <summary>Replaces a frame while the window is hidden: the game goes on slowly.</summary>
    public void SkipFrame() => WaitForInput(hiddenFrame);

    void WaitForInput(ulong length)
    {
        ulong passed = SDL_GetTicksNS() - shown;
        if (passed < length)
            lock (SoundSystemLock.Events)
            {
                if (SoundSystemLock.IsChanging) SDL_DelayNS(shortestFrame);
                else SDL_WaitEventTimeout(null, (int)((length - passed) / 1_000_000));
            }
        shown = SDL_GetTicksNS();
    }

    void WaitForFrame(ulong length)
    {
        ulong passed = SDL_GetTicksNS() - shown;
        if (passed < length) SDL_DelayPrecise(length - passed);
        shown = passed < 2 * length ? shown + length : SDL_GetTicksNS();        // a frame that was a little late does not delay the next
    }

    /// <summary>Sends the event of a closed window. Thread-safe.</summary>
    public static void AskToClose()
    {
        SDL_Event close = default;
        close.type = (uint)SDL_EVENT_QUIT;
        SDL_PushEvent(&close);
    }

    /// <summary>Opens a page in the browser, or a new email.</summary>
    /// <param name="ownPages">Folder of the pages shipped with the game.</param>
    public static bool OpenUrl(string url, string ownPages)
    {
        if (!MayOpen(url, ownPages)) return false;
        // Windows does not open file URLs with escapes such as %C3%A9, only paths.
        if (OperatingSystem.IsWindows() && new Uri(url) is { IsFile: true } page) url = page.LocalPath;
        return SDL_OpenURL(url);
    }

    /// <summary>Allows only the web, email and the game's own pages.</summary>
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
            catch (Exception error) { Log.Error($"drawing while resizing: {error:trace}"); }      // must not reach SDL
        return true;
    }

    void DropSurfaces()
    {
        renderer?.Dispose();
        surface?.Dispose();
        screen?.Dispose();
        SDL_DestroySurface(convertedSurface);
        convertedSurface = null;
        (renderer, surface, screen) = (null, null, null);
    }

    /// <summary>Order: GPU resources, then their context, then the window.</summary>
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
