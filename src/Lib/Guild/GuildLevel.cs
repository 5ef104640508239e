namespace Morvex.Lib;

public sealed partial class FirmInfo
{
    const int HighestBorder = 4;
    const int ShortestTime = 8;

    public int CurLevel { get; private set; } = -1;

    /// Where the next level begins; the largest number at the last one.
    public int LevelUpExp { get; private set; } = -1;

    /// Counts from 0. It never falls, even if experience does.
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

    /// The experience at which the level began.
    public int LevelBeginExp => ConfigCache.FirmLevelSourceArray[Level].Exp;

    /// From 0 to 1; the last level is full.
    public float LevelProgress => IsMaxLevel ? 1 : (float)(Exp - LevelBeginExp) / (LevelUpExp - LevelBeginExp);

    /// One more reinforcement for its missions can still be bought.
    public bool CanRaiseReinforcements => MissionReinforceCountLimit < ConfigCache.FirmMissionConfig.ReinforceLimit;

    public bool MustBuy(FirmEmblemSource emblem) => emblem.Currency > 0 && !OwnedBadgeCenter.Contains(emblem.SourceID);

    /// The id that players see. It needs the digits of the founding time; without enough of them the plain id serves.
    public string ShowID =>
        CreateDatetime.Ticks.ToString().Trim('0').Length < ShortestTime ? ID.ToString() : ShowIDConvertor.ConvertFirmID(ID, CreateDatetime);

    /// The border that belongs to the level: what the record says is not shown.
    public int BorderOfLevel => Math.Clamp(Level / 3, 0, HighestBorder);
}
