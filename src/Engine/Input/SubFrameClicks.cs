using System.Runtime.InteropServices;

namespace Morvex.Engine;

/// <summary>
/// Detects clicks of the left button that are shorter than a frame, as touchpads and remote control software make them.
/// The window library only reports the button's current state, so this asks the X server or Windows; elsewhere it detects nothing.
/// If the player has swapped the mouse buttons, the right one counts.
/// </summary>
sealed unsafe partial class SubFrameClicks : IDisposable
{
    const int GenericEvent = 35,
        RawButtonPress = 15,
        AllMasterDevices = 1,
        LeftButton = 1;

    [StructLayout(LayoutKind.Sequential)]
    struct EventMask
    {
        public int Device,
            Length;
        public byte* Mask;
    }

    // The common start of events whose data must be fetched separately. An event is 24 longs in size.
    [StructLayout(LayoutKind.Sequential, Size = 192)]
    struct Event
    {
        public int Type;
        public nuint Serial;
        public int Sent;
        public nint Display;
        public int Extension,
            Kind;
        public uint Cookie;
        public RawEvent* Data;
    }

    [StructLayout(LayoutKind.Sequential)]
    struct RawEvent
    {
        public int Type;
        public nuint Serial;
        public int Sent;
        public nint Display;
        public int Extension,
            Kind;
        public nuint Time;
        public int Device,
            Source,
            Detail;
    }

    nint display;

    public SubFrameClicks()
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            display = XOpenDisplay(null);
            if (display == 0)
                return;
            int major = 2,
                minor = 0;
            byte* mask = stackalloc byte[3];
            mask[RawButtonPress / 8] = 1 << RawButtonPress % 8;
            var wanted = new EventMask
            {
                Device = AllMasterDevices,
                Length = 3,
                Mask = mask,
            };
            if (
                XQueryExtension(display, "XInputExtension", out _, out _, out _) != 0
                && XIQueryVersion(display, ref major, ref minor) == 0
                && XISelectEvents(display, XDefaultRootWindow(display), &wanted, 1) == 0
            )
                return;
            Dispose();
        }
        catch (Exception missing) when (missing is DllNotFoundException or EntryPointNotFoundException)
        {
            display = 0; // without X, only the button's state is known
        }
    }

    /// <summary>Whether the button went down since the last call.</summary>
    public bool Heard()
    {
        if (OperatingSystem.IsWindows())
            return HeardByWindows();
        if (display == 0)
            return false;
        bool heard = false;
        while (XPending(display) > 0)
        {
            Event next;
            XNextEvent(display, &next);
            if (next.Type != GenericEvent || XGetEventData(display, &next) == 0)
                continue;
            heard |= next.Kind == RawButtonPress && Means(next.Data->Detail) == LeftButton;
            XFreeEventData(display, &next);
        }
        return heard;
    }

    /// <summary>Returns what a button of the device means to the player, who may have swapped them. Raw events don't consider that.</summary>
    int Means(int button)
    {
        const int most = 32;
        byte* meanings = stackalloc byte[most];
        return button <= Math.Min(XGetPointerMapping(display, meanings, most), most) ? meanings[button - 1] : button;
    }

    static bool HeardByWindows()
    {
        const int swapped = 23,
            left = 1,
            right = 2,
            wentDown = 1;
        return (GetAsyncKeyState(GetSystemMetrics(swapped) != 0 ? right : left) & wentDown) != 0;
    }

    public void Dispose()
    {
        if (display != 0)
            XCloseDisplay(display);
        display = 0;
    }

    const string X = "libX11.so.6",
        Xi = "libXi.so.6",
        Windows = "user32";

    /// <summary>The lowest bit is set if the key was pressed since the last call, the highest if it is down now.</summary>
    [LibraryImport(Windows)]
    private static partial short GetAsyncKeyState(int key);

    [LibraryImport(Windows)]
    private static partial int GetSystemMetrics(int index);

    [LibraryImport(X, StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XOpenDisplay(string? name);

    [LibraryImport(X)]
    private static partial int XCloseDisplay(nint display);

    [LibraryImport(X)]
    private static partial nint XDefaultRootWindow(nint display);

    [LibraryImport(X, StringMarshalling = StringMarshalling.Utf8)]
    private static partial int XQueryExtension(nint display, string name, out int opcode, out int firstEvent, out int firstError);

    [LibraryImport(X)]
    private static partial int XGetPointerMapping(nint display, byte* meanings, int most);

    [LibraryImport(X)]
    private static partial int XPending(nint display);

    [LibraryImport(X)]
    private static partial int XNextEvent(nint display, Event* next);

    [LibraryImport(X)]
    private static partial int XGetEventData(nint display, Event* next);

    [LibraryImport(X)]
    private static partial void XFreeEventData(nint display, Event* next);

    [LibraryImport(Xi)]
    private static partial int XIQueryVersion(nint display, ref int major, ref int minor);

    [LibraryImport(Xi)]
    private static partial int XISelectEvents(nint display, nint window, EventMask* masks, int count);
}
