/*
 * Decides by device files first and then by asking the OpenGL driver through X11; systems other
 * than Linux count as having a card. The driver is asked only if a device file exists. Whenever it
 * can't be asked, DrawsInSoftware returns false and the device file decides.
 */
using System.Runtime.InteropServices;

namespace Morvex.Engine;

/// <summary>Finds out whether a graphics card draws the game, or the processor.</summary>
static unsafe partial class GraphicsCard
{
    const string X = "libX11.so.6",
        GL = "libGL.so.1";

    public static bool Exists =>
        !OperatingSystem.IsLinux() || (Directory.Exists("/dev/dri") || File.Exists("/dev/nvidia0")) && !DrawsInSoftware();

    /// <summary>True if the driver reports that it uses the processor, as in virtual machines whose display card has no 3D.</summary>
    static bool DrawsInSoftware()
    {
        const int accelerated = 0x8186;
        nint display = 0;
        try
        {
            // With null, Xlib takes the display's name from the environment.
            display = XOpenDisplay(null);
            if (display == 0)
                return false;
            int screen = XDefaultScreen(display);
            // Checked before the lookup below, because glXGetProcAddress can return an address
            // even for a function that the driver doesn't support.
            if (Marshal.PtrToStringUTF8(glXQueryExtensionsString(display, screen))?.Contains("GLX_MESA_query_renderer") != true)
                return false;
            var ask = (delegate* unmanaged<nint, int, int, int, uint*, int>)glXGetProcAddress("glXQueryRendererIntegerMESA");
            // Starts at 1, so that only a zero written by the driver counts as software.
            uint answer = 1;
            return ask != null && ask(display, screen, 0, accelerated, &answer) != 0 && answer == 0;
        }
        catch (Exception failure) when (failure is DllNotFoundException or EntryPointNotFoundException)
        {
            return false;
        }
        finally
        {
            // Runs on the early returns too; a display that was never opened must not be closed.
            if (display != 0)
                XCloseDisplay(display);
        }
    }

    [LibraryImport(X, StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XOpenDisplay(string? name);

    [LibraryImport(X)]
    private static partial int XDefaultScreen(nint display);

    [LibraryImport(X)]
    private static partial int XCloseDisplay(nint display);

    [LibraryImport(GL)]
    private static partial nint glXQueryExtensionsString(nint display, int screen);

    [LibraryImport(GL, StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint glXGetProcAddress(string name);
}
