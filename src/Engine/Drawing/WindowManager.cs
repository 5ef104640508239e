using System.Runtime.InteropServices;

namespace Morvex.Engine;

/// <summary>
/// Full screen through the Linux desktop's window manager. The window library would either change the refresh rate or only
/// enlarge the window: some desktops then still show their bars, and others never let it shrink again.
/// </summary>
static unsafe partial class WindowManager
{
    /// <summary>A request to the window manager, padded to the size of an X event, 24 longs.</summary>
    [StructLayout(LayoutKind.Sequential, Size = 192)]
    struct Message
    {
        public int Type;
        public nuint Serial;
        public int Sent;
        public nint Display,
            Window,
            Name;
        public int Format;
        public nint Action,
            State;
    }

    /// <summary>
    /// Returns whether the window is now full screen, or null if no window manager can do it. Reads the current state from the
    /// desktop, which has its own shortcuts for full screen.
    /// </summary>
    public static bool? ToggleFullScreen()
    {
        nint display = OperatingSystem.IsLinux() ? XOpenDisplay(null) : 0;
        if (display == 0)
            return null;
        const int clientMessage = 33,
            forManagers = 0x180000;
        nint root = XDefaultRootWindow(display),
            handler = XSetErrorHandler((nint)(delegate* unmanaged<nint, nint, int>)&Ignore),
            // some desktops list only the active window
            own = Array.Find([.. Read(display, root, "_NET_CLIENT_LIST"), .. Read(display, root, "_NET_ACTIVE_WINDOW")], window =>
                Read(display, window, "_NET_WM_PID") is [var id] && id == Environment.ProcessId
            );
        nint full = XInternAtom(display, "_NET_WM_STATE_FULLSCREEN", 0);
        bool on = !Read(display, own, "_NET_WM_STATE").Contains(full);
        XSetErrorHandler(handler);
        var message = new Message
        {
            Type = clientMessage,
            Window = own,
            Name = XInternAtom(display, "_NET_WM_STATE", 0),
            Format = 32,
            Action = on ? 1 : 0,
            State = full,
        };
        if (own != 0)
            XSendEvent(display, root, 0, forManagers, &message);
        XCloseDisplay(display);
        return own != 0 ? on : null;
    }

    static nint[] Read(nint display, nint window, string name)
    {
        nint property = XInternAtom(display, name, 0);
        if (XGetWindowProperty(display, window, property, 0, 1024, 0, 0, out _, out _, out nint count, out _, out nint* data) != 0)
            return [];
        var values = new ReadOnlySpan<nint>(data, (int)count).ToArray();
        XFree(data);
        return values;
    }

    /// <summary>Ignores errors: a listed window may just have been closed, and by default that would end the game.</summary>
    [UnmanagedCallersOnly]
    static int Ignore(nint display, nint error) => 0;

    const string X = "libX11.so.6";

    [LibraryImport(X, StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XOpenDisplay(string? name);

    [LibraryImport(X)]
    private static partial int XCloseDisplay(nint display);

    [LibraryImport(X)]
    private static partial nint XDefaultRootWindow(nint display);

    [LibraryImport(X)]
    private static partial nint XSetErrorHandler(nint handler);

    [LibraryImport(X, StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XInternAtom(nint display, string name, int onlyIfExists);

    [LibraryImport(X)]
    private static partial int XSendEvent(nint display, nint window, int propagate, nint mask, Message* message);

    [LibraryImport(X)]
    private static partial int XGetWindowProperty(
        nint display,
        nint window,
        nint property,
        nint offset,
        nint length,
        int delete,
        nint wanted,
        out nint type,
        out int format,
        out nint count,
        out nint left,
        out nint* data
    );

    [LibraryImport(X)]
    private static partial int XFree(void* data);
}
