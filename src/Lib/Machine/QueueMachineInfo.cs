namespace Morvex.Lib;

/// The player's production machine. Experience below 0 means that it is broken.
[ProtoContract]
public class QueueMachineInfo
{
    SortedDictionary<CraftType, int>? points;

    [ProtoMember(1)]
    public int Exp { get; set; }

    [ProtoMember(2)]
    public int MyLevel { get; set; }

    [ProtoMember(3)]
    public bool isAdvancedMode { get; set; }

    [ProtoMember(4)]
    public string CraftValues { get; set; } = "";

    [ProtoMember(5)]
    public int CraftPtNotSign { get; set; }

    [ProtoMember(6)]
    public bool advModeUnlocked { get; set; }

    public static MachineWorkerSource Source => ConfigCache.src_MachineWorker;

    public bool IsBroken => Exp < 0;

    /// Advanced mode holds when it was bought and is switched on.
    public bool InAdvancedMode => advModeUnlocked && isAdvancedMode;

    /// The assigned points of every craft, on top of the machine's own.
    public IReadOnlyDictionary<CraftType, int> CraftValuesData => points ??= ReadPoints();

    SortedDictionary<CraftType, int> ReadPoints()
    {
        var read = new SortedDictionary<CraftType, int>();
        for (int type = 0; type < GlobalVar.CraftTypeCount; type++)
            read[(CraftType)type] = 0;
        foreach (var pair in CraftValues.Split('_'))
            if (pair.Split(',') is [var type, var value])
                read[(CraftType)int.Parse(type)] = int.Parse(value);
        return read;
    }

    /// Reads the text anew and writes it in full; for a record that was just filled.
    public void InitAfterCopy()
    {
        points = null;
        UpdateCraftValues();
    }

    public void UpdateCraftValues() => CraftValues = string.Join('_', CraftValuesData.Select(entry => $"{(int)entry.Key},{entry.Value}"));

    static CraftSourceEntity? Craft(CraftType type) => Array.Find(Source.Crafts, craft => craft.Type == type);

    public int getCraftPt(CraftType type) => (Craft(type)?.Value ?? 0) + CraftValuesData.GetValueOrDefault(type);

    public bool CanReset => CraftValuesData.Values.Sum() > 0;

    public void ResetPtSign()
    {
        CraftPtNotSign += CraftValuesData.Values.Sum();
        CraftValues = "";
        InitAfterCopy();
    }

    /// Assigns free points, unless they are too few or the craft has no room for them.
    public bool AssignPt(CraftType type, int value)
    {
        if (value < 0 || CraftPtNotSign < value || Craft(type) is not { } craft)
            return false;
        int assigned = CraftValuesData.GetValueOrDefault(type);
        if (craft.ValueForTime - craft.Value < (long)assigned + value)
            return false;
        CraftPtNotSign -= value;
        points![type] = assigned + value;
        return true;
    }

    /// Gives back what exceeds the room of a craft; after a change of the table.
    public void DoCheck()
    {
        foreach (var (type, assigned) in CraftValuesData.ToArray())
        {
            int room = Math.Max(0, Craft(type) is { } craft ? craft.ValueForTime - craft.Value : 0);
            if (assigned <= room)
                continue;
            CraftPtNotSign += assigned - room;
            points![type] = room;
        }
        UpdateCraftValues();
    }

    public bool isMaxLevel => MyLevel + 1 >= Source.LevelInfo.Length;

    /// Whether the repair, or else the next level, can be had without gems.
    public bool CanRise(long coins, Func<UpgradeToolType, int> tools) =>
        Source.LevelInfo.ElementAtOrDefault(IsBroken ? 0 : MyLevel + 1) is { } row
        && (IsBroken || Exp >= row.LevelupExp)
        && coins >= row.UpdateCoin
        && tools(row.UpdateToolType) >= row.UpdateToolCount;

    public bool DoLevelUp()
    {
        if (isMaxLevel)
            return false;
        var level = Source.LevelInfo[++MyLevel];
        CraftPtNotSign += level.CraftPoints;
        Exp = Math.Max(Exp, level.LevelupExp);
        return true;
    }

    /// Experience piles up to the next level's threshold and waits there for the level-up.
    public bool AddExp(int amount)
    {
        if (isMaxLevel)
            return false;
        int limit = Source.LevelInfo[MyLevel + 1].LevelupExp;
        if (Exp >= limit)
            return false;
        Exp = (int)Math.Min(limit, (long)Exp + amount);
        return true;
    }
}
