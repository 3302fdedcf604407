using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Zelva.Engine;

// Logout and shutdown on Windows: it sends the window a message, which SDL ignores, and then ends the process.
unsafe partial class Window
{
    static nint sdlProcedure;
    static Action? loggedOut;

    /// <summary>Calls back when the player logs out of Windows or shuts it down. The process may end as soon as this returns.</summary>
    public void OnWindowsLogout(Action action)
    {
        const int windowProcedure = -4;
        if (!OperatingSystem.IsWindows()) return;
        loggedOut = action;
        nint handle = SDL_GetPointerProperty(SDL_GetWindowProperties(window), SDL_PROP_WINDOW_WIN32_HWND_POINTER, 0);
        sdlProcedure = SetWindowLongPtrW(handle, windowProcedure, (nint)(delegate* unmanaged<nint, uint, nint, nint, nint>)&ReceiveMessage);
    }

    [UnmanagedCallersOnly]
    static nint ReceiveMessage(nint window, uint message, nint isEnding, nint reason)
    {
        const uint endSession = 0x16;
        if (message == endSession && isEnding != 0)
            try { loggedOut?.Invoke(); }
            catch (Exception error) { Log.Error($"closing at logout: {error:trace}"); }       // must not reach Windows
        return CallWindowProcW(sdlProcedure, window, message, isEnding, reason);
    }

    [DllImport("user32")] static extern nint SetWindowLongPtrW(nint window, int index, nint value);
    [DllImport("user32")] static extern nint CallWindowProcW(nint procedure, nint window, uint message, nint first, nint second);
}
