namespace Morvex.Lib;

/// A craft worker that the player has unlocked, hired or not.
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

    /// The level index that counts: what lies above the limit waits.
    public int CurrentLevel => Math.Max(0, Math.Min(Math.Min(Level, LevelLimit), Levels.Length - 1));

    /// The level index that a total experience reaches.
    public int CLevel(int cexp) => LevelMath.Reached(Levels, level => level.LevelupExp, cexp);

    /// All that his levels have granted, also those that wait above his limit.
    public int GetWorkerTotalCraftPoints() => Source?.GetWorkerTotalCraftPointsByLevel(Level) ?? 0;

    public int GetTotalAssignedPoints() => CraftPointsAssign.Sum();

    /// The worker's skill in a craft: what the player assigned on top of what the worker came with.
    public int GetFinalCraftPoints(CraftType craftType) =>
        ((int)craftType < CraftPointsAssign.Count ? CraftPointsAssign[(int)craftType] : 0)
        + (Source?.GetInitialCraftPoints(craftType) ?? 0);

    public bool WorkerSkillAssigned =>
        CraftPointsAssign.Count >= GlobalVar.CraftTypeCount && CraftPointsAssign.Exists(points => points > 0);

    /// Points still to assign; below 0 when more are assigned than were granted.
    public int getWorkerSkillPointOverage() => (Source?.GetWorkerTotalCraftPointsByLevel(CurrentLevel) ?? 0) - GetTotalAssignedPoints();

    public bool AwaitsPoints => !NewPointsAssigned && getWorkerSkillPointOverage() > 0;

    public bool AtTopLevel => Level >= Levels.Length - 1;

    /// He has learnt more than his building lets him use.
    public bool HasHeldExp => ExpHide > 0 && !AtTopLevel;

    /// Points to assign come first.
    public bool HeldAtLimit => HasHeldExp && !AwaitsPoints;

    /// What his present level takes.
    public int LevelupExp => Levels.Length == 0 ? 0 : Levels.GetByIndex(Level).LevelupExp;

    /// Takes much experience at once: as many levels as it is good for.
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

    /// Takes experience from a production, at most one level at a time. At the limit of his levels a worker stays a point short, and keeps the rest for later.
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
