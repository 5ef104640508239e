using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Morvex.Engine;

/// <summary>
/// Ends the program with a message if no window can be opened. The library itself would only log a warning and crash later,
/// so its log is watched meanwhile.
/// </summary>
static unsafe class WindowFailure
{
    const string Message = "No window could be opened: the game needs a screen and OpenGL 3.3.";

    /// <summary>
    /// Log messages that mean that no window can be opened. The numbers stand for no OpenGL, wrong OpenGL version and no suitable pixel format.
    /// </summary>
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

    /// <summary>Exits directly, because exceptions can't pass through the native library.</summary>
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
