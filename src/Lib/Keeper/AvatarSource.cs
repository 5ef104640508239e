/*
 * Describes one part of the shopkeeper's or the cat's looks, with its colours, prices and ways to
 * get it. AvatarInfo finds its row by id. Looks.Due turns a duplicate into CostCurrency gems, or
 * 60 if that is 0.
 */
namespace Morvex.Lib;

[Texts<AvatarIconGetwayDescInfoSource>("avatarname_{0}")]
public class AvatarSource : ISource, ILook
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";
    public AvatarPart PartIndex { get; set; }
    public ColorEntity[] ColorData { get; set; } = [];
    public int SuiteID { get; set; }
    public Source Source { get; set; }
    public int Param2 { get; set; }
    public string IconName { get; set; } = "";
    public GameCondition? GotCondition { get; set; }
    public bool IsDefault { get; set; }
    public int CostCurrency { get; set; }
    public int CostCoin { get; set; }
    public bool ForMale { get; set; }
    public bool ForFemale { get; set; }
    public bool GotFromSpecial { get; set; }
    public string GotDescription { get; set; } = "";
    public bool hideItem { get; set; }
    public int SourceVersion { get; set; }

    public string IconPath => $"Assets/AvatarBundleRes/{IconName}.png";

    /// <summary>
    /// IsDefault plays no part here, unlike in AvatarIconSource.
    /// </summary>
    public bool CanBuy => GotCondition is null or { Type: GameConditionType.None } && !GotFromSpecial;

    /// <summary>
    /// False for the cat's two parts and true for every other value, despite the name.
    /// </summary>
    public bool IsMountOnKeeperOrCat => PartIndex is not (AvatarPart.CatMod or AvatarPart.CatItem);

    public bool Suits(bool male) => male ? ForMale : ForFemale;
}
