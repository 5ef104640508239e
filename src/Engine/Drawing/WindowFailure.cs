using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Morvex.Engine;

/// When no window can be had, the library only warns, goes on, and crashes. So its warnings are heard while it opens one.
static unsafe class WindowFailure
{
    const string Message = "No window could be opened: the game needs a screen and OpenGL 3.3.";

    /// The numbers say: no OpenGL, not that version of it, no fitting pixel format.
    static readonly string[] fatal = ["GLFW: Failed to", "GLFW: Error: 65542", "GLFW: Error: 65543", "GLFW: Error: 65545"];

    public static void Guard(Action open)
    {
        Raylib.SetTraceLogCallback(&Hear);
        open();
        Raylib.SetTraceLogCallback(null);
        if (!Raylib.IsWindowReady())
            End();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Hear(int level, sbyte* format, sbyte* arguments)
    {
        string warning = Logging.GetLogMessage((nint)format, (nint)arguments);
        Console.Error.WriteLine(warning);
        if (Array.Exists(fatal, warning.StartsWith))
            End();
    }

    /// Nothing can be thrown through the library.
    static void End()
    {
        Console.Error.WriteLine(Message);
        if (OperatingSystem.IsWindows())
            _ = MessageBoxW(0, Message, "Morvex", 0);
        Environment.Exit(1);
    }

    [DllImport("user32", CharSet = CharSet.Unicode)]
    static extern int MessageBoxW(nint window, string text, string title, uint kind);
}
