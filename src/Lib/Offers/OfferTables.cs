namespace Morvex.Lib;

/// An offer that may be limited to one build configuration; an empty name means every build.
public interface IBuildRow : ISource
{
    string LimitedConfigName { get; }
}

/// A pack of gems.
public sealed class CurrencyBagSource : IBuildRow
{
    DateTime begin,
        end;
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";
    public int CurrencyCount { get; set; }
    public float Price { get; set; }
    public string PurchaseIdentify { get; set; } = "";

    /// More gems within the bonus window.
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

    /// The window comes again.
    public bool EveryYear { get; set; }
    public string LimitedConfigName { get; set; } = "";
    public int SourceVersion { get; set; }

    public int TrulyGainCurrency => CurrencyCount + (BonusBeginTime < SystemClock.UtcNow && SystemClock.UtcNow < BonusEndTime ? Bonus : 0);
}

/// The reward for a first purchase; the first row marked as actived counts.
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

    /// The row that the game uses.
    public static FirstChargeRewardsSource? Marked => Array.Find(ConfigCache.FirstChargeRewardsSourceArray, row => row.actived);

    public bool InForce => begin_time <= SystemClock.UtcNow && (end_time == DateTime.MinValue || SystemClock.UtcNow <= end_time);

    public GamerCommand[] RewardItems { get; set; } = [];
    public int SourceVersion { get; set; }
}

/// A pack whose steps are bought one after the other. Without times it is the one for quiet days.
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

    /// It is on sale again, from its first step.
    public bool EveryYear { get; set; }
    public CascadePurchaseItem[] Purchases { get; set; } = [];
    public string LimitedConfigName { get; set; } = "";
    public int SourceVersion { get; set; }

    /// The pack on sale. One without a time of its own is sold whenever no other is.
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
    /// Counts from 0.
    public int Level { get; set; }
    public GamerCommand[] Rewards { get; set; } = [];
    public int SourceVersion { get; set; }

    /// Only the first amount counts.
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

    /// Purchases in a refresh period.
    public int Quota { get; set; }
    public string PurchaseItemID { get; set; } = "";
    public string LimitedConfigName { get; set; } = "";

    /// The id by which the server puts the bag on sale.
    public int SameID { get; set; }
    public int SourceVersion { get; set; }
}

/// An offer for those who reach a level, for some hours.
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

    /// Ends the keys of its title and its text.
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

    /// After so many days its time comes again; 0 is never.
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
