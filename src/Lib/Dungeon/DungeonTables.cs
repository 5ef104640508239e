/*
 * Holds the dungeon's configuration as plain data classes: one root object owns the tables, whose
 * rows describe maps, cells, events, battles, rewards, store slots and prices. A map contains its
 * cells; a cell points by id to its terrain and, through weighted lists, to events, or it
 * describes battles in place. These links are bare numbers, so renumbering a row breaks the rows
 * that refer to it. SecretTeam takes the food cost per step and the terrain percentages from here.
 * Arrays start empty and the root's nested settings start at zero, so values that are not filled
 * in do not read as null.
 */
namespace Morvex.Lib;

public sealed partial class SecretEnvironmentConfig
{
    public EnvironmentTypeSource[] Environments { get; set; } = [];
    public EnvironmentEventSource[] Events { get; set; } = [];
    public MapSets[] MapDatas { get; set; } = [];
    public SecretEnvironmentRefreshSeconds refreshseconds { get; set; } = new();

    /// <summary>Food that each hero costs per step.</summary>
    public int HeroStepCostMP { get; set; }
    public SecretFinalRewardCost finalrewardcost { get; set; } = new();
    public SecretOverRestSeconds restseconds { get; set; } = new();
    public SecretUnlockSoulCount unlocksoulcount { get; set; } = new();
    public CurrencyBuyMp currency2mp { get; set; } = new();
    public int defaultmpmax { get; set; }
    public SecondsToMp seconds2mp { get; set; } = new();
    public int storerefreshseconds { get; set; }
    public int blockimg2coin { get; set; }
    public int StoreItemsRenewCost { get; set; }
    public SecretStoreSource[] StoreItems { get; set; } = [];
    public FinalRewardSource[] FinalRewards { get; set; } = [];
    public SecretGameStartCost firstfood { get; set; } = new();
    public EventBoxSource[] EventBox { get; set; } = [];
    public BattleGameParams VictoryCoefficient { get; set; } = new();
    public WinRateCalData[] WinRateCal { get; set; } = [];
    public BattleMonsterSource[] monsters { get; set; } = [];
    public int CurrencyOpenEventBox { get; set; }
}

/// <summary>
/// Holds one amount for each difficulty as separate properties, not as a table keyed by
/// SecretEnvMode. A new difficulty therefore needs a new property here, in the sibling classes that
/// split their values the same way, and in the code that chooses among them.
/// </summary>
public sealed class SecretGameStartCost
{
    public int easycost { get; set; }
    public int normalcost { get; set; }
    public int hardcost { get; set; }
}

/// <summary>How much soul equipment a player must own for each difficulty.</summary>
public sealed class SecretUnlockSoulCount
{
    public int easy { get; set; }
    public int normal { get; set; }
    public int hard { get; set; }
}

/// <summary>
/// Pairs a cost with a free count for each difficulty, so the two values of one difficulty belong
/// together when they are read or tuned.
/// </summary>
public sealed class SecretFinalRewardCost
{
    public int easycost { get; set; }
    public int normalcost { get; set; }
    public int hardcost { get; set; }
    public int easyfreecount { get; set; }
    public int normalfreecount { get; set; }
    public int hardfreecount { get; set; }
}

public sealed class SecretOverRestSeconds
{
    public int easy { get; set; }
    public int normal { get; set; }
    public int hard { get; set; }
}

/// <summary>
/// The property names say only "time"; the unit is seconds, as the root's refreshseconds tells.
/// </summary>
public sealed class SecretEnvironmentRefreshSeconds
{
    public int easytime { get; set; }
    public int normaltime { get; set; }
    public int hardtime { get; set; }
}

/// <summary>
/// A rate kept in two halves: costcurrency buys getmp. A rate such as 2 for 3 stays exact in whole
/// numbers, where a single price per unit would be rounded.
/// </summary>
public sealed class CurrencyBuyMp
{
    public int costcurrency { get; set; }
    public int getmp { get; set; }
}

/// <summary>
/// A rate in two halves like CurrencyBuyMp. Both are 0 until data is filled in, so code that
/// divides by seconds has to allow for that.
/// </summary>
public sealed class SecondsToMp
{
    public int seconds { get; set; }
    public int mp { get; set; }
}

/// <summary>HP lost in each outcome of a battle, as a fraction of the monster's power.</summary>
public sealed class BattleGameParams
{
    /// <summary>
    /// With 0.5 here, a monster of power 200 costs the team 100 HP in this outcome.
    /// </summary>
    public float Narrow { get; set; }
    public float Complete { get; set; }
    public float Rolling { get; set; }
}

/// <summary>The terrain of a cell and what it does.</summary>
public sealed class EnvironmentTypeSource : ISource
{
    public int SourceID { get; set; }

    /// <summary>Key of both the name in the name table and the description in the interface texts.</summary>
    [TextKey<TheNameSource>]
    public string ShowName { get; set; } = "";
    public string EffectType { get; set; } = "";
    /// <summary>
    /// Text whose layout depends on the effect. For the strengthening and weakening terrain,
    /// SecretTeam parses the part before the first "_" as a percentage, so "20_3" gives 20, and
    /// text that does not begin with a number makes the attack calculation throw.
    /// </summary>
    public string EffectParams { get; set; } = "";

    [Asset]
    public string Cellsimgpath { get; set; } = "";

    [Asset]
    public string imgpath { get; set; } = "";

    [Asset]
    public string TerrainImg { get; set; } = "";

    /// <summary>
    /// Implemented explicitly, so name and version can be reached only through ISource. The name is
    /// the text key, not a translated name.
    /// </summary>
    string ISource.SourceName => ShowName;
    int ISource.SourceVersion { get; set; }
}

/// <summary>
/// EventType decides how EventParams has to be read, so the two must change together.
/// </summary>
public sealed class EnvironmentEventSource : ISource
{
    public int SourceID { get; set; }
    public string ShowName { get; set; } = "";
    public string EventType { get; set; } = "";

    /// <summary>For a door, the cell that it leads to. For an event box, the id of its <see cref="EventBoxSource"/>.</summary>
    public string EventParams { get; set; } = "";

    string ISource.SourceName => ShowName;
    int ISource.SourceVersion { get; set; }
}

public sealed class MapSets
{
    /// <summary>
    /// Soul skills that are bound to maps list map ids among their parameters, so a renumbered map
    /// silently loses their bonus.
    /// </summary>
    [RowID]
    public int MapID { get; set; }

    /// <summary>The map's difficulty, as the name of a <see cref="SecretEnvMode"/>.</summary>
    public string Type { get; set; } = "";
    public MapCellData[] MapCells { get; set; } = [];

    [Ref<FinalRewardSource>]
    public int FinalRewardsID { get; set; }
    public string Name_EN { get; set; } = "";
    public string Name_TW { get; set; } = "";
    public string Name_CN { get; set; } = "";
    public float mapposx { get; set; }
    public float mapposy { get; set; }

    [Asset]
    public string imgpath { get; set; } = "";
}

/// <summary>The design of a cell. The realm picks the cell's event or battle at random from the lists here.</summary>
public sealed class MapCellData
{
    public int mapid { get; set; }
    public int cellid { get; set; }

    /// <summary>Id of the next cell. The last cell refers to itself.</summary>
    public int nextcellid { get; set; }
    public string posxy { get; set; } = "";
    /// <summary>
    /// Either list can be empty, and an empty one offers nothing to draw, so check before picking
    /// from it.
    /// </summary>
    public RandomEnvironmentEvent[] RandomEventSelect { get; set; } = [];
    public RandomEnvironmentBattle[] RandomBattleSelect { get; set; } = [];

    [Ref<EnvironmentTypeSource>]
    public int environment_id { get; set; }
}

public sealed class RandomEnvironmentEvent
{
    /// <summary>
    /// Has meaning only beside the other weights of the same list: 1 next to 3 stands for one
    /// chance in four.
    /// </summary>
    public int weight { get; set; }

    [Ref<EnvironmentEventSource>]
    public int eventid { get; set; }
    public RewardBoxItem[] RandomEventReward { get; set; } = [];
}

public sealed class RandomEnvironmentBattle
{
    public int weight { get; set; }

    /// <summary>Ids of the monsters, joined with "_". <see cref="atkpowers"/> has the power of each.</summary>
    public string enemyids { get; set; } = "";
    /// <summary>
    /// Runs parallel to enemyids: with the ids "7_9", the second power belongs to monster 9. Add or
    /// remove entries in both.
    /// </summary>
    public string atkpowers { get; set; } = "";
    public RewardBoxItem[] RandomBattleReward { get; set; } = [];
}

public sealed class RewardBoxItem
{
    /// <summary>
    /// Null until it is set, unlike the arrays here, so code that grants the reward has to check.
    /// </summary>
    public GamerCommand? Command { get; set; }
}

public sealed class FinalRewardSource
{
    [RowID]
    public int ID { get; set; }
    public int FreeGetCount { get; set; }
    public int TotalBoxCount { get; set; }
    public RandomRewardBox[] Box_Probability { get; set; } = [];
}

public sealed class RandomRewardBox
{
    public int Probability { get; set; }
    /// <summary>
    /// The probability belongs to the box as a whole, not to single items in it.
    /// </summary>
    public RewardBoxItem[] Box { get; set; } = [];
}

public sealed class EventBoxSource
{
    /// <summary>
    /// An event reaches this row through EventParams, which holds the id as text without a Ref
    /// attribute.
    /// </summary>
    [RowID]
    public int ID { get; set; }
    public EventBoxProbability[] EventBox_Probability { get; set; } = [];
}

public sealed class EventBoxProbability
{
    public int Probability { get; set; }
    public RewardBoxItem[] EventBox_Reward { get; set; } = [];
}

public sealed class SecretStoreSource
{
    public StoreSlotSource[] SlotItems { get; set; } = [];
    public bool UseCurrency { get; set; }
}

/// <summary>
/// Weights exist on two levels: one for the slot among its store's SlotItems, and one for each
/// variant inside the slot.
/// </summary>
public sealed class StoreSlotSource
{
    public StoreSlotRandomTypeSource[] RandomSlotType { get; set; } = [];
    public int Weight { get; set; }
}

/// <summary>
/// Price is a bare number. UseCurrency sits on the enclosing store, so the variants of a store
/// share one setting.
/// </summary>
public sealed class StoreSlotRandomTypeSource
{
    public GamerCommand? Command { get; set; }
    public int Weight { get; set; }
    public int Price { get; set; }
    public int Count { get; set; }
}

/// <summary>Weights of the three outcomes if attack divided by monster power is in this range.</summary>
public sealed class WinRateCalData
{
    public int ID { get; set; }
    /// <summary>
    /// The ratio of attack to power: 300 against 200 is 1.5 and needs a row whose range holds 1.5.
    /// A gap between the ranges leaves some ratios without a row.
    /// </summary>
    public float ratio_low { get; set; }
    public float ratio_high { get; set; }
    public int NarrowWeight { get; set; }
    public int CompleteWeight { get; set; }
    public int RollingWeight { get; set; }
}

public sealed class BattleMonsterSource
{
    [RowID]
    public int id { get; set; }

    [Asset]
    public string modelpath { get; set; } = "";
    public string Name_EN { get; set; } = "";
    public string Name_TW { get; set; } = "";
    public string Name_CN { get; set; } = "";
    public string Desc_EN { get; set; } = "";
    public string Desc_TW { get; set; } = "";
    public string Desc_CN { get; set; } = "";
    public bool isboss { get; set; }
}
