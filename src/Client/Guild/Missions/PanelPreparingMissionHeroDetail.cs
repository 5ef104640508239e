namespace Morvex;

/// <summary>One hero of the mission, with their owner and their reward.</summary>
public sealed class PanelPreparingMissionHeroDetail : Component
{
    const string PrefabFile = WindowFirm.Folder + "PanelFirmMissionHeroDetail.prefab";

    public Text _txtUserLevel,
        _txtUserName,
        _txtHeroLevel,
        _txtHeroName,
        _txtHeroPower,
        _txtHeroRewardCredit,
        _txtHeroRewardCoin;
    public SceneObject _objRecommendFlag;
    public MissionHeroModel _npcNode;

    readonly ProfileWait profile = new();

    public static void Open(FirmMissionHeroInfo hero)
    {
        if (Me.FirmMission is not { } mission)
            return;
        int recommended = Me.StartOffRecommendHeroCount;
        UIManager.Instance?.OpenWindow<PanelPreparingMissionHeroDetail>(PrefabFile, root =>
            root.Get<PanelPreparingMissionHeroDetail>()!.UpdateShow(mission, recommended, hero)
        );
    }

    public static void Close() => UIManager.TryCloseWindow<PanelPreparingMissionHeroDetail>();

    public void CloseMe() => Close();

    void UpdateShow(FirmMissionInfo mission, int recommended, FirmMissionHeroInfo hero)
    {
        profile.Ask(hero.UserID, _txtUserName, _txtUserLevel);
        _txtHeroLevel.Value = MultiStringHelper.Format("XLevelX", hero.Level + 1);
        _txtHeroName.Value = $"{MultiStringHelper.HeroNickName(hero.HeroID, hero.AvatarID)} - {MultiStringHelper.HeroName(hero.HeroID)}";
        _txtHeroPower.Value = $"{hero.Force:N0}";
        _txtHeroRewardCredit.Value = $"{mission.Source!.RewardCreditBaseVal + recommended * mission.Source.EachRecommendHeroRewardCredit}";
        _txtHeroRewardCoin.Value = $"{ConfigCache.FirmMissionConfig.CoinRewardParam * hero.Force:G15}";
        _objRecommendFlag.Active = mission.IsRecommendHero(hero.HeroID);
        _npcNode.ShowOnMission(hero.HeroID, hero.AvatarID);
    }
}
