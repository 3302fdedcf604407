using SDL;
using static SDL.SDL3;
using static SDL.SDL_EventType;

namespace Zelva.Engine;

public enum CursorShape { Arrow, Hand, Text }

// Input from mouse, touch and keyboard.
unsafe partial class Window
{
    readonly SDL_Cursor*[] cursors = new SDL_Cursor*[3];
    CursorShape cursor;
    SDL_FingerID? finger;
    bool typing, fingerHasLeft, isEcho;
    ulong released;

    /// <summary>Takes the next event, if any.</summary>
    public bool Poll(out InputEvent input)
    {
        if (fingerHasLeft)
        {
            fingerHasLeft = false;
            input = new(InputKind.PointerLeft);
            return true;
        }
        SDL_Event e;
        while (Next(&e))
            if (!IsSuperseded(e) && Read(e) is { } known)
            {
                input = known;
                return true;
            }
        input = default;
        return false;
    }

    static bool Next(SDL_Event* e)
    {
        lock (SoundSystemLock.Events) return !SoundSystemLock.IsChanging && SDL_PollEvent(e);
    }

    /// <summary>Merges mouse moves: some mice send a thousand a second, but speed is measured per frame, so only the last one counts.</summary>
    static bool IsSuperseded(in SDL_Event e)
    {
        SDL_Event next;
        return e.Type is SDL_EVENT_MOUSE_MOTION or SDL_EVENT_FINGER_MOTION
            && SDL_PeepEvents(&next, 1, SDL_EventAction.SDL_PEEKEVENT, (uint)SDL_EVENT_FIRST, (uint)SDL_EVENT_LAST) == 1
            && next.Type == e.Type && (e.Type == SDL_EVENT_MOUSE_MOTION || next.tfinger.fingerID == e.tfinger.fingerID);
    }

    InputEvent? Read(in SDL_Event e)
    {
        switch (e.Type)
        {
            case SDL_EVENT_QUIT or SDL_EVENT_WINDOW_CLOSE_REQUESTED: return new(InputKind.Quit);
            case SDL_EVENT_MOUSE_MOTION: return new(InputKind.PointerMoved, Pixel(e.motion.x, e.motion.y));
            case SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EVENT_MOUSE_BUTTON_UP when IsDuplicate(e): return null;
            case SDL_EVENT_MOUSE_BUTTON_DOWN:
                SDL_CaptureMouse(true);                             // a drag may end outside the window
                return new(InputKind.PointerPressed, Pixel(e.button.x, e.button.y), ButtonOf(e.button.button));
            case SDL_EVENT_MOUSE_BUTTON_UP:
                SDL_CaptureMouse(false);
                return new(InputKind.PointerReleased, Pixel(e.button.x, e.button.y), ButtonOf(e.button.button));
            case SDL_EVENT_WINDOW_MOUSE_LEAVE: return new(InputKind.PointerLeft);
            case >= SDL_EVENT_FINGER_DOWN and <= SDL_EVENT_FINGER_CANCELED: return ReadFinger(e.tfinger);
            case SDL_EVENT_MOUSE_WHEEL: return new(InputKind.Wheel, Wheel: new(e.wheel.x, e.wheel.y));
            case SDL_EVENT_KEY_DOWN when IsFullScreenShortcut(e.key):
                bool isFullScreen = (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) != 0;
                if (!e.key.repeat) SDL_SetWindowFullscreen(window, !isFullScreen);
                return null;
            case SDL_EVENT_KEY_DOWN: return new(InputKind.KeyDown, Key: KeyOf(e.key.key), Modifiers: ModifiersOf(e.key.mod), Repeat: e.key.repeat);
            case SDL_EVENT_KEY_UP: return new(InputKind.KeyUp, Key: KeyOf(e.key.key), Modifiers: ModifiersOf(e.key.mod));
            case SDL_EVENT_TEXT_INPUT: return new(InputKind.Text, Text: e.text.GetText() ?? "");
            case SDL_EVENT_WINDOW_FOCUS_GAINED: return new(InputKind.FocusGained);
            case SDL_EVENT_WINDOW_FOCUS_LOST: return new(InputKind.FocusLost);
            // Covered is not minimised: drawing stops, but the player is still there.
            case SDL_EVENT_WINDOW_OCCLUDED or SDL_EVENT_WINDOW_HIDDEN:
                isCovered = true;
                return null;
            case SDL_EVENT_WINDOW_EXPOSED or SDL_EVENT_WINDOW_SHOWN:
                isCovered = false;
                return null;
            case SDL_EVENT_WINDOW_MINIMIZED:
                isMinimised = true;
                return new(InputKind.Minimised);
            case SDL_EVENT_WINDOW_RESTORED or SDL_EVENT_WINDOW_MAXIMIZED when isMinimised:
                isMinimised = false;
                return new(InputKind.Restored);
            case SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED: return new(InputKind.Resized);
            default: return null;
        }
    }

    /// <summary>Detects duplicate clicks: on X11, some window managers send a touchpad tap twice, faster than any finger.</summary>
    bool IsDuplicate(in SDL_Event e)
    {
        const ulong quickest = 15_000_000;
        if (e.Type == SDL_EVENT_MOUSE_BUTTON_DOWN) isEcho = e.button.timestamp - released < quickest;
        else if (!isEcho) released = e.button.timestamp;
        return isEcho;
    }

    static bool IsFullScreenShortcut(in SDL_KeyboardEvent press)
    {
        bool holdsAlt = (press.mod & SDL_Keymod.SDL_KMOD_ALT) != 0;
        return press.key == SDL_Keycode.SDLK_F11 || press.key == SDL_Keycode.SDLK_RETURN && holdsAlt;
    }

    /// <summary>The first finger on the screen is the pointer until it is lifted. Touchpads are ignored: they move the mouse.</summary>
    InputEvent? ReadFinger(in SDL_TouchFingerEvent e)
    {
        bool isTouchpad = SDL_GetTouchDeviceType(e.touchID)
            is SDL_TouchDeviceType.SDL_TOUCH_DEVICE_INDIRECT_ABSOLUTE
            or SDL_TouchDeviceType.SDL_TOUCH_DEVICE_INDIRECT_RELATIVE;
        if (isTouchpad) return null;
        var view = Viewport;
        var at = new SKPoint(e.x * view.PixelWidth, e.y * view.PixelHeight);
        if (e.type == SDL_EVENT_FINGER_DOWN && finger is null)
        {
            finger = e.fingerID;
            return new(InputKind.PointerPressed, at, PointerButton.Left);
        }
        if (finger != e.fingerID) return null;
        if (e.type == SDL_EVENT_FINGER_MOTION) return new(InputKind.PointerMoved, at);
        (finger, fingerHasLeft) = (null, true);                     // a lifted finger hovers over nothing
        // Cancelled by a system gesture: ends the press without a click.
        return e.type == SDL_EVENT_FINGER_CANCELED ? new(InputKind.FocusLost) : new(InputKind.PointerReleased, at, PointerButton.Left);
    }

    SKPoint Pixel(float x, float y)
    {
        float density = SDL_GetWindowPixelDensity(window);
        return density > 0 ? new(x * density, y * density) : new(x, y);
    }

    static PointerButton ButtonOf(byte button) => button switch
    {
        1 => PointerButton.Left, 2 => PointerButton.Middle, 3 => PointerButton.Right, _ => PointerButton.Other,
    };

    static KeyModifiers ModifiersOf(SDL_Keymod held)
    {
        var command = OperatingSystem.IsMacOS() ? SDL_Keymod.SDL_KMOD_GUI : SDL_Keymod.SDL_KMOD_CTRL;
        return ((held & SDL_Keymod.SDL_KMOD_SHIFT) != 0 ? KeyModifiers.Shift : 0)
            | ((held & SDL_Keymod.SDL_KMOD_ALT) != 0 ? KeyModifiers.Alt : 0)
            // On Windows AltGr, which writes letters, is Control and Alt.
            | ((held & command) != 0 && (held & SDL_Keymod.SDL_KMOD_ALT) == 0 ? KeyModifiers.Command : 0);
    }

    static Key KeyOf(SDL_Keycode key) => key switch
    {
        >= SDL_Keycode.SDLK_A and <= SDL_Keycode.SDLK_Z => Key.A + (int)(key - SDL_Keycode.SDLK_A),
        >= SDL_Keycode.SDLK_0 and <= SDL_Keycode.SDLK_9 => Key.D0 + (int)(key - SDL_Keycode.SDLK_0),
        >= SDL_Keycode.SDLK_F1 and <= SDL_Keycode.SDLK_F12 => Key.F1 + (int)(key - SDL_Keycode.SDLK_F1),
        SDL_Keycode.SDLK_ESCAPE => Key.Escape,
        SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER => Key.Enter,
        SDL_Keycode.SDLK_TAB => Key.Tab,
        SDL_Keycode.SDLK_SPACE => Key.Space,
        SDL_Keycode.SDLK_BACKSPACE => Key.Backspace,
        SDL_Keycode.SDLK_DELETE => Key.Delete,
        SDL_Keycode.SDLK_LEFT => Key.Left,
        SDL_Keycode.SDLK_RIGHT => Key.Right,
        SDL_Keycode.SDLK_UP => Key.Up,
        SDL_Keycode.SDLK_DOWN => Key.Down,
        SDL_Keycode.SDLK_HOME => Key.Home,
        SDL_Keycode.SDLK_END => Key.End,
        SDL_Keycode.SDLK_PAGEUP => Key.PageUp,
        SDL_Keycode.SDLK_PAGEDOWN => Key.PageDown,
        _ => Key.Other,
    };

    /// <summary>Enables <see cref="InputKind.Text"/> events.</summary>
    public bool TextInput
    {
        get => typing;
        set
        {
            if (typing == value) return;
            typing = value;
            if (value) SDL_StartTextInput(window);
            else SDL_StopTextInput(window);
        }
    }

    public string Clipboard
    {
        get => SDL_HasClipboardText() ? SDL_GetClipboardText() ?? "" : "";
        set => SDL_SetClipboardText(value);
    }

    public CursorShape Cursor
    {
        get => cursor;
        set
        {
            if (cursor == value) return;
            cursor = value;
            ref var shape = ref cursors[(int)value];
            if (shape is null) shape = SDL_CreateSystemCursor(value switch
            {
                CursorShape.Hand => SDL_SystemCursor.SDL_SYSTEM_CURSOR_POINTER,
                CursorShape.Text => SDL_SystemCursor.SDL_SYSTEM_CURSOR_TEXT,
                _ => SDL_SystemCursor.SDL_SYSTEM_CURSOR_DEFAULT,
            });
            SDL_SetCursor(shape);
        }
    }
}
