/*
 * Describes a portrait picture or frame, its prices and the ways to get it. Through ILook it
 * shares the rules for looks, and Looks.Due reads CostCurrency to value one that the player
 * already owns.
 */
namespace Morvex.Lib;

/// <summary>A portrait picture or frame.</summary>
[Texts<AvatarIconGetwayDescInfoSource>("iconframename_{0}")]
[Texts<AvatarIconGetwayDescInfoSource>("kuang_{0}")]
public class AvatarIconSource : ISource, ILook
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";
    public AvatarIconType Type { get; set; }
    public bool IsDefault { get; set; }
    public GameCondition? GotCondition { get; set; }
    public int CostCurrency { get; set; }
    public int CostCoin { get; set; }
    public bool GotFromSpecial { get; set; }
    public string GotDescription { get; set; } = "";

    [Asset]
    public string ResPath { get; set; } = "";
    public bool ForMale { get; set; }
    public bool ForFemale { get; set; }
    public bool hideItem { get; set; }
    public int SourceVersion { get; set; }

    /// <summary>
    /// The "or" belongs to the pattern, so a missing condition and one of type None count alike,
    /// and the other two checks apply to both.
    /// </summary>
    public bool CanBuy => !IsDefault && GotCondition is null or { Type: GameConditionType.None } && !GotFromSpecial;

    public bool Suits(bool male) => male ? ForMale : ForFemale;
}
