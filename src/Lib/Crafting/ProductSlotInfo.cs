/*
 * Holds the state of one production: the item, its times, its qualities and two texts that list
 * materials. The times are compared with `SystemClock` to tell whether the item is finished and
 * what finishing it now costs. Each text has a method that writes it and one that parses it, so a
 * change of format has to be made in both. Serialized data identifies the fields by their member
 * numbers, which therefore have to stay as they are.
 */
namespace Morvex.Lib;

/// <summary>One slot of the production queue or of the machine's queue.</summary>
[ProtoContract]
public class ProductSlotInfo
{
    [ProtoMember(1)]
    public int SlotIndex { get; set; }

    [ProtoMember(2)]
    public int EquipmentDataID { get; set; }

    [ProtoMember(3)]
    public Quality EquipmentQuality { get; set; }

    [ProtoMember(4)]
    public DateTime BeginTime { get; set; }

    [ProtoMember(5)]
    public DateTime CompletionTime { get; set; }

    [ProtoMember(6)]
    public Quality JudgeQuality { get; set; }

    /// <summary>
    /// `Common` stands for "not judged yet", which is what `IsJudged` tests.
    /// </summary>
    [ProtoMember(7)]
    public Quality CostCurrencyQuality { get; set; }

    [ProtoMember(8)]
    public int SlotLevel { get; set; }

    /// <summary>
    /// Entries of `id,quality,count` joined by `_`. The member number follows 8 directly;
    /// renumbering to close the gap would keep existing data from being read into this field.
    /// </summary>
    [ProtoMember(10)]
    public string SplitStuffInfo { get; set; } = "";

    /// <summary>
    /// Three sections joined by `_`: resources and special resources as pairs, then equipment as
    /// triples.
    /// </summary>
    [ProtoMember(11)]
    public string StuffList { get; set; } = "";

    /// <summary>Whether the production is finished. False if no completion time is set.</summary>
    public bool EquipmentHasDone => CompletionTime != DateTime.MinValue && CompletionTime <= SystemClock.UtcNow;

    /// <summary>Whether the item's quality is decided but the item isn't collected yet. Only then can gems buy a better quality.</summary>
    public bool IsJudged => EquipmentDataID > 0 && CostCurrencyQuality != Quality.Common;

    /// <summary>Gems to finish the production immediately. At least one second is charged.</summary>
    public int QuickDoneCostCurrency() =>
        GameCalculator.ProduceTimePriceByCurrency(Math.Max(1, (int)(CompletionTime - SystemClock.UtcNow).TotalSeconds));

    /// <summary>Copies another slot's production. Does nothing if that slot has a different index, unless forced.</summary>
    public void CopyInfo(ProductSlotInfo srcinfo, bool force = false)
    {
        if (srcinfo.SlotIndex != SlotIndex && !force)
            return;
        // The index isn't copied, so a forced copy keeps its own place in the queue.
        EquipmentDataID = srcinfo.EquipmentDataID;
        EquipmentQuality = srcinfo.EquipmentQuality;
        BeginTime = srcinfo.BeginTime;
        CompletionTime = srcinfo.CompletionTime;
        JudgeQuality = srcinfo.JudgeQuality;
        CostCurrencyQuality = srcinfo.CostCurrencyQuality;
        SlotLevel = srcinfo.SlotLevel;
        SplitStuffInfo = srcinfo.SplitStuffInfo;
        StuffList = srcinfo.StuffList;
    }

    /// <summary>Reads the materials that were used from `StuffList`. A list whose section says NULL stays unchanged.</summary>
    public void ReadStuffList(
        ref List<ResourceValueSourceEntity> resources,
        ref List<IDValueSourceEntity> specials,
        ref List<RequireEquipmentSourceEntity> equipments
    )
    {
        if (string.IsNullOrEmpty(StuffList))
            return;
        // For example, `2,50_NULL_7,1,3` gives 50 of resource type 2, leaves the special resources
        // alone and gives 3 pieces of equipment 7 at quality value 1. Sections after the third are
        // ignored.
        var sections = StuffList.Split('_');
        if (sections.Length < 3)
            throw new FormatException($"The material list \"{StuffList}\" has fewer than three sections");
        if (Rows(sections[0], 2) is { } first)
            resources = first.ConvertAll(row => new ResourceValueSourceEntity { Type = (ResourceType)row[0], Value = row[1] });
        if (Rows(sections[1], 2) is { } second)
            specials = second.ConvertAll(row => new IDValueSourceEntity { ID = row[0], Value = row[1] });
        if (Rows(sections[2], 3) is { } third)
            equipments = third.ConvertAll(row => new RequireEquipmentSourceEntity
            {
                ID = row[0],
                eQuality = (Quality)row[1],
                Count = row[2],
            });
    }

    static List<int[]>? Rows(string section, int width)
    {
        if (section == "NULL")
            return null;
        var numbers = Array.ConvertAll(section.Split(','), int.Parse);
        // Otherwise `Chunk` would return a shorter last row, and reading its missing numbers would
        // fail with a less helpful error.
        if (numbers.Length % width != 0)
            throw new FormatException($"The material section \"{section}\" is cut off");
        return [.. numbers.Chunk(width)];
    }

    /// <summary>
    /// A null or empty map is written as NULL, which the reader takes as "keep the caller's list",
    /// not as "nothing was used".
    /// </summary>
    public void UpdateStuffList(
        IReadOnlyDictionary<ResourceType, int>? resources,
        IReadOnlyDictionary<int, int>? specials,
        IReadOnlyDictionary<EquipmentKey, int>? equipments
    )
    {
        static string Section<K>(IReadOnlyDictionary<K, int>? map, Func<K, string> key) =>
            map is { Count: > 0 } ? string.Join(',', map.Select(entry => $"{key(entry.Key)},{entry.Value}")) : "NULL";
        StuffList = $"{Section(resources, type => $"{(int)type}")}_{Section(specials, id => $"{id}")}_{Section(equipments, KeyText)}";
    }

    /// <summary>
    /// The reader's triples and `ReadSplitStuffData` expect the quality before the count.
    /// </summary>
    static string KeyText(EquipmentKey key) => $"{key.DataID},{(int)key.eQuality}";

    public Dictionary<EquipmentKey, int> ReadSplitStuffData()
    {
        var data = new Dictionary<EquipmentKey, int>();
        // Entries without exactly three fields are skipped, but a field that isn't a number
        // throws. If a key occurs twice, the last count wins.
        foreach (var entry in SplitStuffInfo.Split('_'))
            if (entry.Split(',') is [var id, var quality, var count])
                data[new(int.Parse(id), (Quality)int.Parse(quality))] = int.Parse(count);
        return data;
    }

    /// <summary>
    /// Null is treated like an empty map and leaves no entries; this format has no NULL marker.
    /// </summary>
    public void UpdateSplitStuffInfo(IReadOnlyDictionary<EquipmentKey, int>? data) =>
        SplitStuffInfo = string.Join(
            '_',
            (data ?? new Dictionary<EquipmentKey, int>()).Select(entry => $"{KeyText(entry.Key)},{entry.Value}")
        );
}
