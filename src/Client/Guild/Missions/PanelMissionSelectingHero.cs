namespace Morvex;

/// <summary>The heroes who could be sent.</summary>
public sealed class PanelMissionSelectingHero : Component
{
    const string PrefabFile = WindowFirm.Folder + "PanelSelectingHero.prefab";

    public CellMissionChoosingHero _tmpCellChoosingHero;
    public SceneObject _NullList;

    readonly List<CellMissionChoosingHero> _choosingHeroCells = [];

    public static void Open(List<HeroInfo> heroes, HeroInfo? chosen, Action<HeroInfo> tapped) =>
        UIManager.Instance?.OpenWindow<PanelMissionSelectingHero>(PrefabFile, root =>
            root.Get<PanelMissionSelectingHero>()!.UpdateShow(heroes, chosen, tapped)
        );

    public static void OpenForMission() => Open(Me.GetAllNormalStateHeros(), Me.MySelectingHeroForFirmMission, Choose);

    public static void Close() => UIManager.TryCloseWindow<PanelMissionSelectingHero>();

    public void OnClickClose() => Close();

    void UpdateShow(List<HeroInfo> heroes, HeroInfo? chosen, Action<HeroInfo> tapped)
    {
        StopRoutines();
        _NullList.Active = heroes.Count == 0;
        SystemUIHelper.HideOtherObj(0, _choosingHeroCells);
        Run(
            SystemUIHelper.FillSlowly(heroes, _choosingHeroCells, _tmpCellChoosingHero, (cell, hero) =>
                cell.UpdateShow(hero, hero == chosen, tapped)
            )
        );
    }

    static void Choose(HeroInfo hero)
    {
        if (!hero.isNormal)
        {
            HeroCure.Offer(hero);
            return;
        }
        Me.MySelectingHeroForFirmMission = hero;
        Close();
    }
}

public sealed class CellMissionChoosingHero : Component
{
    public Text _txtLevel,
        _txtForce;
    public Countdown Rest;
    public Image _imgHeroIcon;
    public SceneObject _imgSelectedFlag,
        RestGroup,
        Inteam,
        _objRecommendFlag;

    HeroInfo? info;
    Action<HeroInfo>? tapped;

    protected override void OnEnable() => ClientNotifier.Instance.Bind(this);

    protected override void OnDisable() => ClientNotifier.Instance.Unbind(this);

    public void UpdateShow(HeroInfo hero, bool selected, Action<HeroInfo> onTap)
    {
        (info, tapped) = (hero, onTap);
        (Inteam.Active, _imgSelectedFlag.Active) = (Me.isInPreteam(hero.DataID), selected);
        _objRecommendFlag.Active = Me.FirmMission?.IsRecommendHero(hero.DataID) == true;
        _txtLevel.Value = $"{hero.CurrentLevel + 1}";
        MissionLooks.ShowPower(_txtForce, hero);
        MissionLooks.ShowFace(_imgHeroIcon, hero.DataID, hero.AvatarID);
        RestGroup.Active = !hero.isNormal;
        if (RestGroup.Active)
            Rest.CountTo(hero.StateEndTime, () => RestGroup.Active = false, TimeHelper.GetRemainTimeStr3);
    }

    [Observer(GameLogType.OneHeroHealed)]
    public void OneHeroHealed(GameEvent e)
    {
        if (e.Get<int>(0) == info?.DataID)
            RestGroup.Active = false;
    }

    public void OnClick()
    {
        if (info != null)
            tapped?.Invoke(info);
    }
}
