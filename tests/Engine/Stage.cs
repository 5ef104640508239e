namespace Morvex.Tests.Engine;

/// <summary>A host with a world that draws nothing, for one test.</summary>
public sealed class Stage : IDisposable
{
    readonly Host host = TestHost.Make();
    readonly IDisposable entered;

    public Stage(int width = 1334, int height = 750, IRenderer? renderer = null)
    {
        entered = host.Enter();
        TestHost.KeepComplaints(Complaints);
        World = new(renderer ?? new NullRenderer(width, height), Device);
    }

    public ScriptedDevice Device { get; } = new();
    public World World { get; }

    /// <summary>Warnings, errors and exceptions that were logged.</summary>
    public List<string> Complaints { get; } = [];

    public void Dispose()
    {
        host.Dispose();
        entered.Dispose();
    }
}
