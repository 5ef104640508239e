using Brevatis.Framework;

namespace Morvex.Lib;

public class EquipSuiteSource : ISource
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";
    public int[] EquipIDs { get; set; } = [];
    public string IconPath { get; set; } = "";
    public int[] EffectHeroIDs { get; set; } = [];
    public DateTime StartDateTime { get; set; }
    public DateTime EndDateTime { get; set; }
    public int ActiveNmb { get; set; }
    public GamerCommand[] RewardItems { get; set; } = [];
    public int SourceVersion { get; set; }
}
