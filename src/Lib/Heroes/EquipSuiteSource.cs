/*
 * Describes a suite as one table row that names its equipment and heroes by id, so code that needs
 * their data must look those ids up in the EquipmentSource and HeroSource tables.
 */
namespace Morvex.Lib;

[Texts<TheNameSource>("EquipSuiteName_{0}")]
[Texts<EquipSuiteDescInfoSource>("suite_{0}")]
public class EquipSuiteSource : ISource
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";

    [Ref<EquipmentSource>]
    public int[] EquipIDs { get; set; } = [];

    [Asset]
    public string IconPath { get; set; } = "";

    [Ref<HeroSource>]
    public int[] EffectHeroIDs { get; set; } = [];
    public DateTime StartDateTime { get; set; }
    public DateTime EndDateTime { get; set; }
    public int ActiveNmb { get; set; }
    public GamerCommand[] RewardItems { get; set; } = [];
    public int SourceVersion { get; set; }
}
