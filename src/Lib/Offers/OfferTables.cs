namespace Morvex.Lib;

/// <summary>An offer that may be limited to one build configuration; an empty name means every build.</summary>
public interface IBuildRow : ISource
{
    string LimitedConfigName { get; }
}

/// <summary>A pack of gems.</summary>
public sealed class CurrencyBagSource : IBuildRow
{
    DateTime begin,
        end;
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";
    public int CurrencyCount { get; set; }
    public float Price { get; set; }
    public string PurchaseIdentify { get; set; } = "";

    /// <summary>Extra gems during the bonus period.</summary>
    public int Bonus { get; set; }
    public DateTime BonusBeginTime
    {
        get => EveryYear ? Yearly.Next(begin, end).Start : begin;
        set => begin = value;
    }
    public DateTime BonusEndTime
    {
        get => EveryYear ? Yearly.Next(begin, end).End : end;
        set => end = value;
    }

    /// <summary>Whether the bonus period repeats every year.</summary>
    public bool EveryYear { get; set; }
    public string LimitedConfigName { get; set; } = "";
    public int SourceVersion { get; set; }

    public int TrulyGainCurrency => CurrencyCount + (BonusBeginTime < SystemClock.UtcNow && SystemClock.UtcNow < BonusEndTime ? Bonus : 0);
}

/// <summary>The reward for a first purchase; the first row marked as actived counts.</summary>
public sealed class FirstChargeRewardsSource : ISource
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";
    public DateTime begin_time { get; set; }
    public DateTime end_time { get; set; }
    public bool actived { get; set; }

    [TextKey<TheNameSource>]
    public string TheName { get; set; } = "";

    [Asset]
    public string IconPath { get; set; } = "";

    /// <summary>The first row marked as `actived`, which is the one that counts.</summary>
    public static FirstChargeRewardsSource? Marked => Array.Find(ConfigCache.FirstChargeRewardsSourceArray, row => row.actived);

    public bool InForce => begin_time <= SystemClock.UtcNow && (end_time == DateTime.MinValue || SystemClock.UtcNow <= end_time);

    public GamerCommand[] RewardItems { get; set; } = [];
    public int SourceVersion { get; set; }
}

/// <summary>A pack whose steps are bought one after the other. A pack without times is sold whenever no other is.</summary>
public sealed class CascadePurchaseSource : IBuildRow
{
    DateTime begin,
        end;

    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";
    public DateTime BeginTime
    {
        get => EveryYear ? Yearly.Next(begin, end).Start : begin;
        set => begin = value;
    }
    public DateTime EndTime
    {
        get => EveryYear ? Yearly.Next(begin, end).End : end;
        set => end = value;
    }

    /// <summary>Whether the pack is on sale again every year, starting at its first step.</summary>
    public bool EveryYear { get; set; }
    public CascadePurchaseItem[] Purchases { get; set; } = [];
    public string LimitedConfigName { get; set; } = "";
    public int SourceVersion { get; set; }

    /// <summary>The pack that is on sale now.</summary>
    public static CascadePurchaseSource? OnSale
    {
        get
        {
            var (now, packs) = (SystemClock.UtcNow, ConfigCache.CascadePurchaseArray);
            return Array.Find(packs, pack => pack.BeginTime < now && now < pack.EndTime)
                ?? Array.FindLast(packs, pack => pack.BeginTime == pack.EndTime);
        }
    }

    public CascadePurchaseItem? Get(string purchaseIdentifier) =>
        Array.Find(Purchases, step => step.PurchaseIdentifier == purchaseIdentifier);
}

public sealed class CascadePurchaseItem
{
    public string PurchaseIdentifier { get; set; } = "";
    public float Price { get; set; }
    public GamerCommand[] Goods { get; set; } = [];
}

public sealed class GrowthFundConfig : IBuildRow
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";
    public string PurchaseIdentify { get; set; } = "";
    public float PurchaseValue { get; set; }
    public float Price { get; set; }
    public GrowthFundLevelSource[] LevelRewards { get; set; } = [];
    public string LimitedConfigName { get; set; } = "";
    public int SourceVersion { get; set; }

    public GrowthFundLevelSource? GetLevelSource(int level) => Array.Find(LevelRewards, stage => stage.Level == level);
}

public sealed class GrowthFundLevelSource
{
    /// <summary>The keeper level that the reward requires, counted from 0.</summary>
    public int Level { get; set; }
    public GamerCommand[] Rewards { get; set; } = [];
    public int SourceVersion { get; set; }

    /// <summary>The gems of the reward. Only the first entry counts.</summary>
    public GamerCommand? Gems => Rewards.FindByType(GamerCommandType.Add_Currency);
}

public sealed class GoodsBagConfig
{
    public GoodsBagSource[] GoodsBags { get; set; } = [];
    public double SpecialResQuotaRefreshHourInterval { get; set; }
    public double SpecUpgradeItemQuotaRefreshHourInterval { get; set; }
    public double EquipmentQuotaRefreshHourInterval { get; set; }

    public GoodsBagSource? GetBagBySameID(int sameID) => Array.Find(GoodsBags, bag => bag.SameID == sameID);

    public GoodsBagSource? GetBagBySourceID(int id) => GoodsBags.GetBySourceID(id);

    public GoodsBagType GetTypeBySameID(int sameID) => GetBagBySameID(sameID)?.Type ?? GoodsBagType.Invalid;

    public double GetRefreshIntervalInHour(GoodsBagType type)
    {
        double hours = type switch
        {
            GoodsBagType.SpecialRes => SpecialResQuotaRefreshHourInterval,
            GoodsBagType.SpecUpgradeItem => SpecUpgradeItemQuotaRefreshHourInterval,
            GoodsBagType.Equipment => EquipmentQuotaRefreshHourInterval,
            _ => 0,
        };
        return hours == 0 ? 1 : hours;
    }
}

[Texts<VipGuardDescInfoSource>("GoodsBag_{0}")]
public sealed class GoodsBagSource : IBuildRow
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";
    public GoodsBagType Type { get; set; }
    public GamerCommand[] Items { get; set; } = [];
    public float BagValue { get; set; }
    public float Price { get; set; }

    /// <summary>How many of these bags a player can buy per refresh period.</summary>
    public int Quota { get; set; }
    public string PurchaseItemID { get; set; } = "";
    public string LimitedConfigName { get; set; } = "";

    /// <summary>The id that the server uses to put the bag on sale.</summary>
    public int SameID { get; set; }
    public int SourceVersion { get; set; }
}

/// <summary>An offer for some hours after the player reaches a level.</summary>
public sealed class LevelPurchaseSource : IBuildRow
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";
    public int RequireLevel { get; set; }
    public float LimitHours { get; set; }
    public string PurchaseIdentify { get; set; } = "";
    public float Value { get; set; }
    public float Price { get; set; }
    public GamerCommand[] Content { get; set; } = [];

    /// <summary>The last part of the keys of its title and description.</summary>
    [TextKey<TheNameSource>(Format = "LevelPurchase_Title_{0}"), TextKey<TheNameSource>(Format = "LevelPurchase_Desc_{0}")]
    public string Description { get; set; } = "";
    public string LimitedConfigName { get; set; } = "";
    public int SourceVersion { get; set; }
}

public enum EventADJumpType
{
    None,
    Lottery,
    HeroAvatarPage,
    KeeperAvatarPage,
    FestivalPage,
    CascadePurchase,
}

[Texts<TheNameSource>("EVENT_AD_{0}")]
public sealed class EventADSource : ISource
{
    DateTime begin,
        end;

    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";
    public DateTime BeginTime
    {
        get => begin + Later;
        set => begin = value;
    }
    public DateTime EndTime
    {
        get => end + Later;
        set => end = value;
    }

    /// <summary>The period repeats after this many days. 0 means never.</summary>
    public int EveryDays { get; set; }

    TimeSpan Later
    {
        get
        {
            var (now, round) = (SystemClock.UtcNow, TimeSpan.FromDays(EveryDays));
            return EveryDays == 0 || now < begin ? default : round * Period.Count(begin, round, now);
        }
    }

    [Asset]
    public string ImagePath { get; set; } = "";
    public EventADJumpType JumpDestination { get; set; }
    public int JumpDestinationParam1 { get; set; }
    public int JumpDestinationParam2 { get; set; }
    public bool isMultiLanguageImage { get; set; }
    public int SourceVersion { get; set; }
}
