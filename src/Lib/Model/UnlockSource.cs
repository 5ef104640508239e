namespace Morvex.Lib;

/// The building or the shopkeeper's level that opens a skin or a reception desk.
public class UnlockSource
{
    public SourceUnlockType Type { get; set; }
    public int TargetID { get; set; }
    public int TargetRequire { get; set; }
}
