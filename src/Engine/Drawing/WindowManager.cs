using System.Runtime.InteropServices;

namespace Morvex.Engine;

/// Full screen as a Linux desktop knows it. The window library either sets another refresh rate for it or only makes the window as large as
/// the screen: some desktops go on showing their bars then, and others never let it become smaller again.
static unsafe partial class WindowManager
{
    /// An event has room for 24 longs.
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

    /// Whether it is full screen from now on, or null where there is none that could do it. Goes by what the desktop says, which has keys of
    /// its own for it.
    public static bool? ToggleFullScreen()
    {
        nint display = OperatingSystem.IsLinux() ? XOpenDisplay(null) : 0;
        if (display == 0)
            return null;
        const int clientMessage = 33,
            forManagers = 0x180000;
        nint root = XDefaultRootWindow(display),
            handler = XSetErrorHandler((nint)(delegate* unmanaged<nint, nint, int>)&Ignore),
            // some desktops tell only of the window that has the keyboard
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

    /// A window of the list may just have been closed; without this the game would end with it.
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
