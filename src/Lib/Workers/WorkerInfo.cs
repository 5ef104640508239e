namespace Morvex.Lib;

/// <summary>A craft worker that the player has unlocked, hired or not.</summary>
[ProtoContract]
public class WorkerInfo
{
    WorkerSource? source;

    [ProtoMember(1)]
    public int DataID { get; set; }

    [ProtoMember(2)]
    public int Level { get; set; }

    [ProtoMember(3)]
    public int Exp { get; set; }

    [ProtoMember(4)]
    public List<int> CraftPointsAssign { get; set; } = [];

    [ProtoMember(5)]
    public bool Hired { get; set; }

    [ProtoMember(6)]
    public bool NewPointsAssigned { get; set; }

    [ProtoMember(7)]
    public int LevelLimit { get; set; }

    [ProtoMember(8)]
    public int ExpHide { get; set; }

    public WorkerSource? Source => source ??= ConfigCache.WorkerSourceArray.GetBySourceID(DataID);

    WorkerLevelSourceEntity[] Levels => Source?.LevelInfo ?? [];

    /// <summary>The level index that applies now. Levels above the limit don't count yet.</summary>
    public int CurrentLevel => Math.Max(0, Math.Min(Math.Min(Level, LevelLimit), Levels.Length - 1));

    /// <summary>Index of the level reached with this total experience.</summary>
    public int CLevel(int cexp) => LevelMath.Reached(Levels, level => level.LevelupExp, cexp);

    /// <summary>All points that the worker's levels have granted, including levels above the limit.</summary>
    public int GetWorkerTotalCraftPoints() => Source?.GetWorkerTotalCraftPointsByLevel(Level) ?? 0;

    public int GetTotalAssignedPoints() => CraftPointsAssign.Sum();

    /// <summary>The worker's points in a craft: the initial ones plus those that the player assigned.</summary>
    public int GetFinalCraftPoints(CraftType craftType) =>
        ((int)craftType < CraftPointsAssign.Count ? CraftPointsAssign[(int)craftType] : 0)
        + (Source?.GetInitialCraftPoints(craftType) ?? 0);

    public bool WorkerSkillAssigned =>
        CraftPointsAssign.Count >= GlobalVar.CraftTypeCount && CraftPointsAssign.Exists(points => points > 0);

    /// <summary>Points left to assign. Below 0 if more are assigned than were granted.</summary>
    public int getWorkerSkillPointOverage() => (Source?.GetWorkerTotalCraftPointsByLevel(CurrentLevel) ?? 0) - GetTotalAssignedPoints();

    public bool AwaitsPoints => !NewPointsAssigned && getWorkerSkillPointOverage() > 0;

    public bool AtTopLevel => Level >= Levels.Length - 1;

    /// <summary>Whether the worker has experience that doesn't count yet because a building limits the level.</summary>
    public bool HasHeldExp => ExpHide > 0 && !AtTopLevel;

    /// <summary>Whether to show that the level is limited. Points to assign are shown first.</summary>
    public bool HeldAtLimit => HasHeldExp && !AwaitsPoints;

    /// <summary>Experience needed to complete the current level.</summary>
    public int LevelupExp => Levels.Length == 0 ? 0 : Levels.GetByIndex(Level).LevelupExp;

    /// <summary>Adds a large amount of experience at once, which can complete several levels.</summary>
    public void Study(int exp)
    {
        while (exp > 0)
        {
            int level = Level,
                step = Math.Clamp(LevelupExp - Exp, 1, exp);
            Learn(step);
            exp -= step;
            if (Level == level)
                break;
        }
        Learn(exp);
    }

    /// <summary>Adds experience, completing at most one level. At the level limit, the worker stays one point short and the rest is saved in ExpHide.</summary>
    public void Learn(int exp)
    {
        if (exp <= 0 || Levels.Length == 0)
            return;
        Exp += exp;
        int level = Math.Min(Level, Levels.Length - 1),
            needed = Levels[level].LevelupExp;
        if (Exp < needed)
            return;
        if (level < LevelLimit && level < Levels.Length - 1)
        {
            Exp -= needed;
            Level = level + 1;
            NewPointsAssigned = false;
            return;
        }
        ExpHide += Exp - needed + 1;
        Exp = needed - 1;
    }
}
