/*
 * Holds a configuration row for an order: the heroes it refers to, the keys of its opening and
 * closing dialog, and, for each entry, the equipment types with their ranges of count and level.
 */
namespace Morvex.Lib;

public class HeroOrderSource : ISource
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";
    public HeroOrderDetailData[] OrderInfo { get; set; } = [];

    [TextKey<HeroOrderDialogSource>]
    public string DialogContent { get; set; } = "";

    [TextKey<HeroOrderDialogSource>]
    public string EndDialogContent { get; set; } = "";

    [Ref<HeroSource>]
    public int[] HeroIDs { get; set; } = [];
    public int SourceVersion { get; set; }
}

public class HeroOrderDetailData
{
    public EquipmentType[] Types { get; set; } = [];
    public int MinCount { get; set; }
    public int MaxCount { get; set; }
    public int MinLevel { get; set; }
    public int MaxLevel { get; set; }
}
