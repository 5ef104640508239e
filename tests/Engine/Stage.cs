namespace Morvex.Tests.Engine;

/// A host with a world that draws nothing, for one test.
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

    /// Warnings, errors and exceptions that were logged.
    public List<string> Complaints { get; } = [];

    public void Dispose()
    {
        host.Dispose();
        entered.Dispose();
    }
}
