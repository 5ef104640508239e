namespace Morvex.Lib;

/// <summary>The building or shopkeeper level that unlocks a skin or a reception desk.</summary>
public class UnlockSource
{
    public SourceUnlockType Type { get; set; }
    public int TargetID { get; set; }
    public int TargetRequire { get; set; }
}
