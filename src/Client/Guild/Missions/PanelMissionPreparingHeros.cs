namespace Morvex;

/// <summary>The slots of the team that leaves together.</summary>
public sealed class PanelMissionPreparingHeros : Component
{
    public List<CellMissionPreparingHero> _cellsPreparingHeros = [];

    public void UpdateShow(FirmMissionInfo mission, List<FirmMissionHeroInfo> heroes)
    {
        for (int i = 0; i < _cellsPreparingHeros.Count; i++)
        {
            var hero = heroes.Get(i);
            _cellsPreparingHeros[i].UpdateShow(hero, hero != null && mission.IsRecommendHero(hero.HeroID));
        }
    }
}

public sealed class CellMissionPreparingHero : Component
{
    public Text _txtEmptyDesc,
        _txtForce;
    public Image _imgHeroIcon;
    public SceneObject _objRecommendFlag,
        _objHeroSlot,
        _objMyHeroFlag;

    FirmMissionHeroInfo? shown;

    public void UpdateShow(FirmMissionHeroInfo? hero, bool recommended)
    {
        shown = hero;
        (_objHeroSlot.Active, _objRecommendFlag.Active, _objMyHeroFlag.Active) = (
            hero != null,
            recommended,
            hero != null && hero == Me.MyMissionHero
        );
        _txtEmptyDesc.Value =
            hero != null ? ""
            : Me.MissionState == FirmMissionState.Prepare ? Words("Firm_Mission_Recruiting")
            : Words("Firm_Mission_EmptySlot");
        if (hero == null)
            return;
        MissionLooks.ShowFace(_imgHeroIcon, hero.HeroID, hero.AvatarID);
        _txtForce.Value = $"{hero.Force:N0}";
    }

    public void OnClick()
    {
        if (shown != null)
            PanelPreparingMissionHeroDetail.Open(shown);
    }
}

/// <summary>The team that has left. Opened from the map.</summary>
public sealed class WindowFirmMissionStartOffTeam : Component, IWindow
{
    const string PrefabFile = WindowFirm.Folder + "WindowFirmMissionStartOffTeam.prefab";

    public PanelMissionPreparingHeros _preparingHeros;

    public static void Open() => UIManager.Instance?.OpenWindow<WindowFirmMissionStartOffTeam>(PrefabFile);

    public static void Close() => UIManager.TryCloseWindow<WindowFirmMissionStartOffTeam>();

    public void OnClickClose() => Close();

    public void OnWindowOpen()
    {
        if (Me.FirmMission is { } mission)
            _preparingHeros.UpdateShow(mission, Me.GetStartOffMissionHeros());
    }
}
