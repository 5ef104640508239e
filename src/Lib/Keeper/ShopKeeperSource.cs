/*
 * Ties keeper levels to their required experience and bonuses. Each row's SourceID is the level,
 * and its StageInfos are stored as "$"-separated text that EntityText splits. LevelThatOpens
 * searches the cached rows for a feature's unlock bonus.
 */
namespace Morvex.Lib;

/// <summary>A level of the shopkeeper and the total experience it requires.</summary>
public class ShopKeeperSource : ISource
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";
    public int Exp { get; set; }
    public ShopKeeperSourceEntity[] StageInfos { get; set; } = [];
    public GamerCommand[] towntaskRewardItem { get; set; } = [];
    /// <summary>
    /// Takes the first match in table order, so if two rows unlock the same feature, the earlier
    /// row decides.
    /// </summary>
    public int SourceVersion { get; set; }

    /// <summary>The keeper level that unlocks a feature, or null.</summary>
    public static int? LevelThatOpens(Feature feature) =>
        Array
            .Find(ConfigCache.ShopKeeperSourceArray, row =>
                row.StageInfos.Any(bonus =>
                    bonus is { BonusType: ShopkeeperLevelupBonusType.DoGameFuncUnlock } && bonus.Value == (int)feature
                )
            )
            ?.SourceID;
}

public class ShopKeeperSourceEntity : ISourceEntity
{
    public ShopkeeperLevelupBonusType BonusType { get; set; }
    public int Value { get; set; }

    /// <summary>
    /// Deserialize reads by position, so both must keep this order.
    /// </summary>
    public string Serialize() => $"{(int)BonusType}${Value}";

    public void Deserialize(string data)
    {
        var text = new EntityText(data);
        BonusType = (ShopkeeperLevelupBonusType)text.Int(0);
        Value = text.Int(1);
    }
}
