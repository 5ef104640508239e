namespace Morvex;

/// The production machine's window. Whoever closes it calls RobotTrigger.Leave.
[NotBuilt]
public sealed class PanelMachine : Component
{
    public static void Open()
    {
        NotBuilt.Tell<PanelMachine>();
        RobotTrigger.Leave();
    }
}
