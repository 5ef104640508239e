namespace Morvex;

/// <summary>How the mission went, what the guild gained, and what each hero earned.</summary>
public sealed class PanelMissionResult : Component
{
    const string PrefabFile = WindowFirm.Folder + "WindowMissionResult.prefab";

    sealed class Memory
    {
        public int Exp;
    }

    public Text _txtTeamForce,
        _txtTotalTime,
        _txtFirmlevel,
        _txtGainExp;
    public PredictionExpBar _expBar;
    public MissionResultTitle _title;
    public CellMissionResultHero _tmpCellMissionResultMainFroceHero,
        _tmpCellMissionResultAssistHero;
    public SceneObject _objAssistHeading;

    readonly List<CellMissionResultHero> _mainForceHeroCells = [],
        _assistHeroCells = [];

    /// <summary>Not 0 once the bar with the guild's experience was animated, which happens only once until the game closes.</summary>
    static int OrgExp
    {
        get => LocalPlayer.ThisRun<Memory>().Exp;
        set => LocalPlayer.ThisRun<Memory>().Exp = value;
    }

    public static void Open()
    {
        if (Me is { SelfFirmInfo: { } firm, FirmMission: { } mission, MissionHerosInfo: var heroes })
            UIManager.Instance?.OpenWindow<PanelMissionResult>(PrefabFile, root =>
                root.Get<PanelMissionResult>()!.UpdateShow(firm, mission, heroes)
            );
    }

    public static void Close() => UIManager.TryCloseWindow<PanelMissionResult>();

    public void CloseMe() => Close();

    void UpdateShow(FirmInfo firm, FirmMissionInfo mission, List<FirmMissionHeroInfo> heroes)
    {
        List<FirmMissionHeroInfo> team = heroes.FindAll(hero => !hero.IsReinForce),
            later = heroes.FindAll(hero => hero.IsReinForce);
        _title.Show(mission.Result);
        _txtTeamForce.Value = $"{team.Sum(hero => hero.Force):N0}";
        _txtTotalTime.Value = TimeHelper.GetRemainTimeStr3(mission.EndTime - mission.BeginTime);
        _txtFirmlevel.Value = MultiStringHelper.Format("Firm_GuildLevel", firm.Level + 1);
        ShowExp(firm, GameFormula.FirmMissionExp(mission, heroes.Count));
        Fill(team, _mainForceHeroCells, _tmpCellMissionResultMainFroceHero);
        Fill(later, _assistHeroCells, _tmpCellMissionResultAssistHero);
        _objAssistHeading.Active = later.Count > 0;

        void Fill(List<FirmMissionHeroInfo> some, List<CellMissionResultHero> cells, CellMissionResultHero original)
        {
            for (int i = 0; i < some.Count; i++)
                SystemUIHelper.GetObj(i, cells, original).UpdateShow(some[i], mission.IsRecommendHero(some[i].HeroID));
            SystemUIHelper.HideOtherObj(some.Count, cells);
        }
    }

    void ShowExp(FirmInfo firm, int gain)
    {
        (_txtGainExp.Value, _txtGainExp.Object.Active) = ($"+{gain}", OrgExp == 0);
        if (OrgExp != 0 || firm.IsMaxLevel)
        {
            _expBar.SetExp(firm.LevelProgress, firm.Level);
            return;
        }
        var before = new FirmInfo { Exp = Math.Max(0, firm.Exp - gain) };
        _expBar.UpdateShow(
            before.Level,
            firm.Level,
            before.Exp - before.LevelBeginExp,
            firm.Exp - firm.LevelBeginExp,
            Span(before),
            Span(firm)
        );
        OrgExp = firm.Exp;

        static int Span(FirmInfo of) => of.LevelUpExp - of.LevelBeginExp;
    }
}

public sealed class CellMissionResultHero : Component
{
    public Text _txtLevel,
        _txtName,
        _txtForce,
        _txtRewardCredit,
        _txtRewardCoin;
    public SceneObject _imgRecommendFlag;
    public Image _imgHeroIcon;

    readonly ProfileWait profile = new();

    public void UpdateShow(FirmMissionHeroInfo hero, bool recommended)
    {
        profile.Ask(hero.UserID, _txtName, _txtLevel);
        _imgRecommendFlag.Active = recommended;
        (_txtForce.Value, _txtRewardCoin.Value, _txtRewardCredit.Value) = (
            $"{hero.Force:N0}",
            $"{hero.RewardCoin:N0}",
            $"{hero.RewardCredit:N0}"
        );
        MissionLooks.ShowFace(_imgHeroIcon, hero.HeroID, hero.AvatarID);
    }
}
