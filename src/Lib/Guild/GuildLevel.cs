namespace Morvex.Lib;

public sealed partial class FirmInfo
{
    const int HighestBorder = 4;
    const int ShortestTime = 8;

    public int CurLevel { get; private set; } = -1;

    /// <summary>Experience at which the next level begins, or int.MaxValue at the last level.</summary>
    public int LevelUpExp { get; private set; } = -1;

    /// <summary>The guild's level, counted from 0. It never falls, even if experience does.</summary>
    public int Level
    {
        get
        {
            if (CurLevel != -1 && Exp < LevelUpExp)
                return CurLevel;
            var rows = ConfigCache.FirmLevelSourceArray;
            int next = Array.FindIndex(rows, row => row.Exp > Exp);
            LevelUpExp = next < 0 ? int.MaxValue : rows[next].Exp;
            return CurLevel = (next < 0 ? rows.Length : next) - 1;
        }
    }

    public bool IsMaxLevel => Level + 1 >= ConfigCache.FirmLevelSourceArray.Length;

    /// <summary>The experience at which the level began.</summary>
    public int LevelBeginExp => ConfigCache.FirmLevelSourceArray[Level].Exp;

    /// <summary>Progress within the current level, from 0 to 1. Always 1 at the last level.</summary>
    public float LevelProgress => IsMaxLevel ? 1 : (float)(Exp - LevelBeginExp) / (LevelUpExp - LevelBeginExp);

    /// <summary>Whether the guild can still buy another reinforcement for its missions.</summary>
    public bool CanRaiseReinforcements => MissionReinforceCountLimit < ConfigCache.FirmMissionConfig.ReinforceLimit;

    public bool MustBuy(FirmEmblemSource emblem) => emblem.Currency > 0 && !OwnedBadgeCenter.Contains(emblem.SourceID);

    /// <summary>The id that players see: mixed with digits of the founding time, or the plain id if that time has too few digits.</summary>
    public string ShowID =>
        CreateDatetime.Ticks.ToString().Trim('0').Length < ShortestTime ? ID.ToString() : ShowIDConvertor.ConvertFirmID(ID, CreateDatetime);

    /// <summary>The emblem border for the guild's level, which is shown instead of BadgeBorder.</summary>
    public int BorderOfLevel => Math.Clamp(Level / 3, 0, HighestBorder);
}
