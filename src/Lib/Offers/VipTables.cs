/*
 * Holds the table rows and settings behind VIP: cards sold for money, guardians that shorten
 * production, and the values they share. PurchaseOffer.Find turns a card into an offer, while
 * VipState looks up guardians and the day limit through ConfigCache. A card's currency total also
 * reads VipGuardianConfig, so ConfigCache must hold it by then.
 */
namespace Morvex.Lib;

[Texts<TheNameSource>("VipCardName_{0}")]
public sealed class VipCardSource : IBuildRow
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";
    public string PurchaseID { get; set; } = "";
    public int Days { get; set; }
    public int InstantlyCurrency { get; set; }
    public float CostPrice { get; set; }
    public int Fire { get; set; }
    public string LimitedConfigName { get; set; } = "";
    public int SourceVersion { get; set; }

    /// <summary>
    /// Adds the currency granted at purchase to the daily amount over the card's days: 300 at once
    /// and 50 a day for 30 days give 1800.
    /// </summary>
    public int TotalCanGetCurrency => InstantlyCurrency + ConfigCache.VipGuardianConfig.DailyCurrency * Days;
}

public sealed class VipGuardianConfig
{
    public VipGuardianSource[] Guardians { get; set; } = [];
    public int DailyCurrency { get; set; }
    public double RefreshVipDailyRewardUtcOffsetHours { get; set; }

    /// <summary>How many days in advance VIP and guardians can be bought.</summary>
    public int DaysLimit { get; set; }
    public int FirePrice { get; set; }
}

[Texts<VipGuardDescInfoSource>("GuardianName_{0}")]
[Texts<VipGuardDescInfoSource>("GuardianDesc_{0}")]
[Picture("Assets/Sprites/UI/Pay/VipGuardianIcon/45_ts{0}_2.png")]
public sealed class VipGuardianSource : ISource
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";

    /// <summary>The fraction of production time that the guardian saves.</summary>
    public float ReduceProductDuration { get; set; }
    public EquipmentType[] EffectEquipmentTypes { get; set; } = [];
    public int SourceVersion { get; set; }

    /// <summary>
    /// An empty list matches no type, so such a guardian adds nothing in
    /// VipState.AcceleratePercent.
    /// </summary>
    public bool IsEffect(EquipmentType type) => EffectEquipmentTypes.Contains(type);

    public string SpritePathActiveFlag => $"Assets/Sprites/UI/Pay/VipGuardianIcon/Guardian_ActiveFlag_{SourceID}.png";
}

public sealed class VipGuardDescInfoSource : TextSource;
