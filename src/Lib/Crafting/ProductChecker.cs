/*
 * Works out whether a player can make an item, what that consumes, what is missing and how many
 * seconds it takes. A test clears the old results, walks the recipe to collect failures, time and
 * needs, and only then compares the summed needs with the stock. The mode decides whether the walk
 * lists a required part or descends into its recipe. `ProductCheckerGroup` runs one checker per
 * mode for the same item and combines their answers.
 */
using System.Collections;

namespace Morvex.Lib;

/// <summary>
/// Checks whether a player can produce something, what it needs and how long it takes.
/// In advanced mode, its parts are produced as well, down to the raw materials.
/// The results are valid until the next call of <see cref="TestProductCondition"/>.
/// </summary>
public sealed class ProductChecker(IPlayerState player)
{
    /// <summary>
    /// In seconds, so ten hours. It caps the time of each recipe as well as the running total.
    /// </summary>
    const int LongestProduction = 36000;
    /// <summary>
    /// The item itself has depth 0, so 17 levels are accepted. Without a limit, a recipe that needs
    /// itself would recurse until the stack overflows, which can't be caught.
    /// </summary>
    const int DeepestRecipe = 16;

    readonly List<CannotProductReason> failReasons = [];

    /// <summary>
    /// The modes are fields so that the recursion needn't pass them on. `tested` keeps `CanBuild`
    /// false before the first test, when the empty list of reasons alone would read as success.
    /// </summary>
    bool machine,
        advanced,
        tested;

    /// <summary>Whether the player can produce the item, not counting missing materials.</summary>
    public bool CanBuild => tested && failReasons.Count == 0;

    /// <summary>Why the player can't produce the item, in the order found. The same reason can appear more than once.</summary>
    public IReadOnlyList<CannotProductReason> FailReasons => failReasons;
    /// <summary>
    /// Gets one id per `NoBlueprint` reason, so an id repeats if several recipes lead to the same
    /// part.
    /// </summary>
    public List<int> LackBlueprintIDs { get; } = [];

    /// <summary>For each craft with too few points, the points required. <see cref="LackWorkbench"/> has the required bench levels.</summary>
    public Dictionary<CraftType, int> LackCraft { get; } = [];
    public Dictionary<CraftType, int> LackWorkbench { get; } = [];
    public List<CraftSourceEntity> NotEnoughCraftSourceEntity { get; } = [];

    /// <summary>Crafts that only have enough points because of a temporary bonus.</summary>
    public Dictionary<CraftType, BufferInfo?> NeedBuffer { get; } = [];
    public Dictionary<ResourceType, int> NeedCostResource { get; } = [];
    public Dictionary<int, int> NeedCostSpecialResource { get; } = [];
    /// <summary>
    /// Stays empty in advanced mode, where parts are expanded into their own recipes instead.
    /// `LackEquip` is then empty too, and `NeedHighLevelEquip` false.
    /// </summary>
    public Dictionary<EquipmentKey, int> NeedCostEquip { get; } = [];
    public Dictionary<ResourceType, int> LackResource { get; } = [];
    public Dictionary<int, int> LackSpecialResource { get; } = [];
    public Dictionary<EquipmentKey, int> LackEquip { get; } = [];

    /// <summary>True if there are only enough parts in stock when epic or better ones are used up.</summary>
    public bool NeedHighLevelEquip { get; private set; }
    /// <summary>
    /// The times of all visited recipes are added, as if parts were made one after another.
    /// </summary>
    public int ProductCostSec { get; private set; }

    /// <summary>When the first of the bonuses in <see cref="NeedBuffer"/> runs out, or null if none is needed.</summary>
    public DateTime? FirstBonusEnd => NeedBuffer.Values.Select(buffer => buffer?.EndTime).Where(end => end > SystemClock.UtcNow).Min();

    public bool BlueprintsError =>
        failReasons.Contains(CannotProductReason.LowQuality) || failReasons.Contains(CannotProductReason.NoBlueprint);
    public bool LackStuff => LackResource.Count + LackSpecialResource.Count + LackEquip.Count > 0;
    /// <summary>
    /// False if nothing is missing at all, so it can't stand in for `!LackStuff`.
    /// </summary>
    public bool OnlyLackResource => LackResource.Count + LackSpecialResource.Count > 0 && NoLackEquip;
    public bool NoLackEquip => LackEquip.Count == 0;

    /// <summary>Checks the production of `Count` items with the bonuses active now. The results are in the properties.</summary>
    public ProductChecker TestProductCondition(EquipmentKey key, bool isMachineWorker, bool isAdvanceMode, int Count = 1)
    {
        (machine, advanced, tested) = (isMachineWorker, isAdvanceMode, true);
        // Has to come first, because the walk adds to what the collections already hold.
        InitCheckResultDatas();
        DoCheckBlueprint(key, Math.Max(1, Count), 0);
        // The stock is compared after the walk, when needs from different recipes are summed. If
        // two parts each need 6 of a resource and the player has 10, separate comparisons would
        // both pass, while the sum shows a lack of 2.
        DoGetCheckResult();
        return this;
    }

    void InitCheckResultDatas()
    {
        (NeedHighLevelEquip, ProductCostSec) = (false, 0);
        // Clearing empties the very objects that the properties hand out, so callers have to copy
        // what they want to keep. The non-generic interfaces let collections of different element
        // types share a loop.
        foreach (var list in (IList[])[failReasons, LackBlueprintIDs, NotEnoughCraftSourceEntity])
            list.Clear();
        foreach (
            var map in (IDictionary[])
                [
                    LackCraft,
                    LackWorkbench,
                    NeedBuffer,
                    NeedCostResource,
                    NeedCostSpecialResource,
                    NeedCostEquip,
                    LackResource,
                    LackSpecialResource,
                    LackEquip,
                ]
        )
            map.Clear();
    }

    /// <summary>
    /// Adds one recipe to the results, where `count` is the total number of items to make from it.
    /// </summary>
    void DoCheckBlueprint(EquipmentKey key, int count, int depth)
    {
        var row = ConfigCache.EquipmentConfig.Equipments.GetBySourceID(key.DataID)
            ?? throw new InvalidOperationException($"No equipment {key.DataID}");
        if (depth > DeepestRecipe)
            throw new InvalidOperationException($"The recipe of equipment {key.DataID} contains itself");
        var blueprint = player.GetUnlockedBlueprintInfo(key.DataID);
        if (blueprint == null)
        {
            // The check goes on without a blueprint, so that the needs and the time are still
            // filled in, from the base recipe.
            failReasons.Add(CannotProductReason.NoBlueprint);
            LackBlueprintIDs.Add(key.DataID);
        }
        else if (blueprint.CanBuildQuality < key.eQuality)
            failReasons.Add(CannotProductReason.LowQuality);

        float minutes = 0;
        foreach (var craft in row.Blueprints.RequireCraft)
            minutes += Craft(craft, count);
        float saved = player.GetVipGuardianAcceleratePercent(row.Type);
        // Each item takes at least 3 seconds, whatever the saving. For 2 items with 1 minute of
        // work in total and a saving of 0.25, this is the larger of 6 and 45, so 45 seconds.
        float seconds = Math.Max(3f * count, (1 - saved) * (minutes * 60));
        // The time is infinite if nobody has the craft, so cap it.
        ProductCostSec = Math.Min(
            LongestProduction,
            ProductCostSec
                + (seconds < LongestProduction ? (int)Math.Round((double)seconds, MidpointRounding.AwayFromZero) : LongestProduction)
        );

        // The lists of the unlocked blueprint take precedence over the base recipe. The craft
        // requirements above come from the base recipe in either case.
        foreach (var need in blueprint?.RequireResources ?? [.. row.Blueprints.RequireResources])
            Add(NeedCostResource, need.Type, need.Value * count);
        foreach (var need in blueprint?.RequireSpecialResources ?? [.. row.Blueprints.RequireSpecialResources])
            Add(NeedCostSpecialResource, need.ID, need.Value * count);
        foreach (var need in blueprint?.RequireEquipments ?? [.. row.Blueprints.RequireEquipments])
        {
            // A part with a count of 0 isn't needed, so it must not add an entry or, in advanced
            // mode, report failures of its own recipe.
            if (need.Count < 1)
                continue;
            var part = new EquipmentKey(need.ID, need.eQuality);
            // Advanced mode plans to make the parts without looking at those in stock. Two items
            // that need 3 parts each pass on a count of 6.
            if (advanced)
                DoCheckBlueprint(part, need.Count * count, depth + 1);
            else
                Add(NeedCostEquip, part, need.Count * count);
        }
    }

    /// <summary>Checks one craft and returns its share of the time, in minutes.</summary>
    float Craft(CraftSourceEntity craft, int count)
    {
        // Points and bonus are kept apart to find out whether the points alone would do. The
        // machine gets no bonus.
        int points = machine ? player.Machine_CraftValue(craft.Type) : player.DetailData.GetCraftPoint(craft.Type);
        int bonus = machine ? 0 : player.GetCraftEnhancePercent(craft.Type);
        // Bench and points are checked separately, so one craft can report both reasons.
        if (player.GetWorkbenchInfo(craft.Type, craft.BenchLevel) == null)
            Fail(CannotProductReason.LackWorkbench, LackWorkbench, craft, craft.BenchLevel);
        // If 50 points are required, 45 plus a bonus of 10 passes but is noted in `NeedBuffer`,
        // while 35 plus 10 fails and records the full 50, not the gap.
        if (points + bonus < craft.Value)
            Fail(CannotProductReason.LackCraft, LackCraft, craft, craft.Value);
        else if (bonus >= 1 && points < craft.Value)
            NeedBuffer.TryAdd(craft.Type, player.GetCraftBuffer(craft.Type));
        // The cast makes this a float multiplication, so a large count can't overflow an int. Two
        // items of 30 with 10 points give 6 minutes.
        float work = (float)count * craft.ValueForTime;
        // Zero work is tested first, so a craft that takes no time costs nothing even if nobody
        // has points in it.
        return work <= 0 ? 0
            : points + bonus <= 0 ? float.PositiveInfinity
            : work / (points + bonus);
    }

    void Fail(CannotProductReason reason, Dictionary<CraftType, int> lack, CraftSourceEntity craft, int wanted)
    {
        failReasons.Add(reason);
        // Several recipes can fail on the same craft, and the highest demand is kept: 40 and 60
        // give 60. Points aren't used up, so they aren't summed as materials are in `Add`.
        lack[craft.Type] = Math.Max(lack.GetValueOrDefault(craft.Type), wanted);
        // `CraftSourceEntity` doesn't define equality, so this compares references: an entry that
        // fails both checks is listed once, but two entries with equal numbers both appear.
        if (!NotEnoughCraftSourceEntity.Contains(craft))
            NotEnoughCraftSourceEntity.Add(craft);
    }

    static void Add<K>(Dictionary<K, int> map, K key, int value)
        where K : notnull => map[key] = map.GetValueOrDefault(key) + value;

    void DoGetCheckResult()
    {
        foreach (var (key, need) in NeedCostEquip)
        {
            var stock = player.SpareOrBetter(key.DataID, key.eQuality);
            // With 5 needed, a stock of 3 records a lack of 2. A stock of 6 with only 4 up to
            // `Great` sets the flag instead, since a better piece would be used up.
            if (stock.Count < need)
                LackEquip[key] = need - stock.Count;
            else if (stock.Count(piece => piece.eQuality <= Quality.Great) < need)
                NeedHighLevelEquip = true;
        }
        foreach (var (type, need) in NeedCostResource)
            if (player.getResourceCount(type) is var owned && owned < need)
                LackResource[type] = need - owned;
        foreach (var (id, need) in NeedCostSpecialResource)
            if (player.getSpecResourceCount(id) is var owned && owned < need)
                LackSpecialResource[id] = need - owned;
    }
}

/// <summary>Checks both ways to produce something: from finished parts, and from raw materials.</summary>
public sealed class ProductCheckerGroup(IPlayerState player)
{
    public ProductChecker NormalChecker { get; } = new(player);
    public ProductChecker AdvanceChecker { get; } = new(player);

    /// <summary>Whether both checkers have results.</summary>
    public bool isDoneCheck { get; private set; }

    public ProductCheckerGroup TestProductCondition(EquipmentKey key, bool isMachineWorker)
    {
        // Reset before the checks, so that it stays false if one of them throws.
        isDoneCheck = false;
        NormalChecker.TestProductCondition(key, isMachineWorker, isAdvanceMode: false);
        AdvanceChecker.TestProductCondition(key, isMachineWorker, isAdvanceMode: true);
        isDoneCheck = true;
        return this;
    }

    // These return the checkers' own collections, not copies.
    public Dictionary<CraftType, int> GetNormal_LackCraft => NormalChecker.LackCraft;
    public Dictionary<CraftType, int> GetNormal_LackWorkbench => NormalChecker.LackWorkbench;
    public IReadOnlyList<CannotProductReason> GetNormal_FailReason => NormalChecker.FailReasons;
    public Dictionary<ResourceType, int> GetNormal_NeedResource => NormalChecker.NeedCostResource;
    public Dictionary<int, int> GetNormal_NeedSpecResource => NormalChecker.NeedCostSpecialResource;
    public Dictionary<EquipmentKey, int> GetNormal_NeedEquip => NormalChecker.NeedCostEquip;
    public Dictionary<ResourceType, int> GetNormal_LackResource => NormalChecker.LackResource;
    public Dictionary<int, int> GetNormal_LackSpecResource => NormalChecker.LackSpecialResource;
    public Dictionary<EquipmentKey, int> GetNormal_LackEquip => NormalChecker.LackEquip;
    public Dictionary<CraftType, BufferInfo?> GetNormal_Buffer => NormalChecker.NeedBuffer;
    public int GetNormalProductSec => NormalChecker.ProductCostSec;

    public Dictionary<CraftType, int> GetAdvance_LackCraft => AdvanceChecker.LackCraft;
    public Dictionary<CraftType, int> GetAdvance_LackWorkbench => AdvanceChecker.LackWorkbench;
    public IReadOnlyList<CannotProductReason> GetAdvance_FailReason => AdvanceChecker.FailReasons;
    public Dictionary<ResourceType, int> GetAdvance_NeedResource => AdvanceChecker.NeedCostResource;
    public Dictionary<int, int> GetAdvance_NeedSpecResource => AdvanceChecker.NeedCostSpecialResource;
    public Dictionary<EquipmentKey, int> GetAdvance_NeedEquip => AdvanceChecker.NeedCostEquip;
    public Dictionary<ResourceType, int> GetAdvance_LackResource => AdvanceChecker.LackResource;
    public Dictionary<int, int> GetAdvance_LackSpecResource => AdvanceChecker.LackSpecialResource;
    public Dictionary<EquipmentKey, int> GetAdvance_LackEquip => AdvanceChecker.LackEquip;
    public Dictionary<CraftType, BufferInfo?> GetAdvance_Buffer => AdvanceChecker.NeedBuffer;
    public int GetAdvanceProductSec => AdvanceChecker.ProductCostSec;

    /// <summary>
    /// One way is enough, and missing materials don't count against it.
    /// </summary>
    public bool CanProduct => NormalChecker.CanBuild || AdvanceChecker.CanBuild;

    /// <summary>Whether parts are missing that advanced mode could produce.</summary>
    public bool NeedAdvanceProduct =>
        CanProduct && !NormalChecker.NoLackEquip && (AdvanceChecker.OnlyLackResource || !AdvanceChecker.LackStuff);

    public bool NeedHighLevelEquip => NormalChecker.NeedHighLevelEquip || AdvanceChecker.NeedHighLevelEquip;
    public bool LackStuff => NormalChecker.LackStuff || AdvanceChecker.LackStuff;
    /// <summary>
    /// Both ways have to lack raw materials only, whereas `LackStuff` is true as soon as one way
    /// lacks anything.
    /// </summary>
    public bool OnlyLackResource => NormalChecker.OnlyLackResource && AdvanceChecker.OnlyLackResource;
}
