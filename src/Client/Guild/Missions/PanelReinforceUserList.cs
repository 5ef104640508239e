namespace Morvex;

/// <summary>Who has sent a reinforcement, and what it saved.</summary>
public sealed class PanelReinforceUserList : Component, IWindow
{
    const string PrefabFile = WindowFirm.Folder + "PanelReinforceUserList.prefab";

    public CellFirmMissionReinforceUserProfile _tmpCell;
    public SceneObject _objTagNoReinforce,
        _objReinforceList;

    readonly List<CellFirmMissionReinforceUserProfile> _cells = [];

    public static void Open() => UIManager.Instance?.OpenWindow<PanelReinforceUserList>(PrefabFile);

    public static void Close() => UIManager.TryCloseWindow<PanelReinforceUserList>();

    public void OnClick() => Close();

    public void OnWindowOpen() => UpdateShow(Me.GetReinforceMissionHeros());

    public void UpdateShow(List<FirmMissionHeroInfo> heroes)
    {
        (_objReinforceList.Active, _objTagNoReinforce.Active) = (heroes.Count > 0, heroes.Count == 0);
        for (int i = 0; i < heroes.Count; i++)
            SystemUIHelper.GetObj(i, _cells, _tmpCell).UpdateShow(heroes[i]);
        SystemUIHelper.HideOtherObj(heroes.Count, _cells);
    }
}

public sealed class CellFirmMissionReinforceUserProfile : Component
{
    public AvatarIcon _avatarIcon;
    public Text _txtUserLevel,
        _txtUserName,
        _txtEffect,
        _txtHappendTime;

    readonly ProfileWait profile = new();

    public void UpdateShow(FirmMissionHeroInfo hero)
    {
        profile.Ask(hero.UserID, _txtUserName, _txtUserLevel, other => other.ShowPortrait(_avatarIcon));
        var saved = TimeSpan.FromSeconds(GameFormula.CalcFirmMissionReduceSecondsByReinforce(Me.FirmMission!, [hero.HeroID]));
        _txtEffect.Value = MultiStringHelper.Format("FirmMission_ReinforcementInfo", TimeHelper.GetLeftTimeDescription(saved));
        _txtHappendTime.Value = MultiStringHelper.Format(
            "TimeFormat9",
            TimeHelper.GetLeftTimeDescription(SystemClock.UtcNow - hero.ReinforceDatetime)
        );
    }
}
