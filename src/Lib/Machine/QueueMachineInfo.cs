namespace Morvex.Lib;

/// <summary>The player's production machine. Experience below 0 means that it is broken.</summary>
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

    /// <summary>Whether advanced mode was bought and is switched on.</summary>
    public bool InAdvancedMode => advModeUnlocked && isAdvancedMode;

    /// <summary>The points assigned to each craft, in addition to the machine's own.</summary>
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

    /// <summary>Reads CraftValues again and writes it back in full. Needed for a newly received record, or if CraftValues was replaced.</summary>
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

    /// <summary>Assigns free points. Returns false if there are too few or the craft can't take that many.</summary>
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

    /// <summary>Frees points above a craft's limit, which can happen after a change of the table.</summary>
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

    /// <summary>Whether the player can pay for the repair or the next level without gems.</summary>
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

    /// <summary>Adds experience up to the next level's threshold. More is lost until the machine levels up.</summary>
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
