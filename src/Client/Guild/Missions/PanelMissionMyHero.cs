namespace Morvex;

/// <summary>The player's part in the mission. It has four views: no hero yet, hero chosen, hero sent, and mission over.</summary>
public sealed class PanelMissionMyHero : Component
{
    public PanelMissionMyHeroEmpty _empty;
    public PanelMissionMyHeroSelecting _selecting;
    public PanelMissionMyHeroSelected _selected;
    public PanelMissionMyHeroMissionCompleted _completed;

    public void UpdateShow(FirmMissionState state)
    {
        if (Me.FirmMission is not { } mission)
            return;
        if (state is FirmMissionState.End or FirmMissionState.Expired)
            Turn(_completed).UpdateShow(mission);
        else if (Me.MyMissionHero is { } sent)
            Turn(_selected).UpdateShow(sent);
        else if (Me.MySelectingHeroForFirmMission is { } chosen)
            Turn(_selecting).UpdateShow(mission, chosen);
        else
            Turn(_empty).UpdateShow(mission);
    }

    T Turn<T>(T face)
        where T : Component
    {
        foreach (var other in (Component[])[_empty, _selecting, _selected, _completed])
            other.Object.Active = other == face;
        return face;
    }
}

public sealed class PanelMissionMyHeroEmpty : Component
{
    public SceneObject _objState,
        _objAssignHeroButton;
    public Text _txtState,
        _txtForceRequirement,
        _txtCantAssignDescription;

    readonly TickSlot _updateTickInfo = new();

    protected override void OnDisable() => _updateTickInfo.Stop();

    public void UpdateShow(FirmMissionInfo mission)
    {
        var now = SystemClock.UtcNow;
        bool open = !mission.HasBegin || mission.GetReinforceIndex(now) >= 0;
        var change = open ? mission.GetReinforceEndTime(now) : mission.GetNextReinforceTime(now);
        _txtForceRequirement.Value = $"{mission.Source!.HeroForceMinRequirement:N0} +";
        _objState.Active = _objAssignHeroButton.Active = open;
        _txtState.Value = mission.HasBegin ? Words("Firmmission_SelectHelp") : Words("Firmmission_SelectHero");
        _txtCantAssignDescription.Value =
            open ? ""
            : change != default ? Words("Firmmission_nodoor")
            : Words("Firmmission_outofzone");
        _updateTickInfo.Stop();
        if (change != default)
            _updateTickInfo.At(change, () => UpdateShow(mission));
    }

    public void OnClickChooseHero()
    {
        var (window, state) = (Object.GetAbove<PanelMission>(), Me.MissionState);
        if (state == FirmMissionState.Prepare)
            window?.ShowTabStartOff();
        else if (Me.FirmMission?.GetReinforceIndex(SystemClock.UtcNow) is null or -1)
            return;
        else
            window?.ShowTabReinforce();
        PanelMissionSelectingHero.OpenForMission();
    }
}

public sealed class PanelMissionMyHeroSelected : Component
{
    public Text _txtState,
        _txtForce,
        _btnChangeHeroCost;
    public SceneObject _btnChangeHero;
    public MissionHeroModel _npcNode;

    static int Cost => ConfigCache.FirmMissionConfig.ChangePreparingHeroCostCurrency;

    public void UpdateShow(FirmMissionHeroInfo hero)
    {
        (_txtForce.Value, _btnChangeHeroCost.Value) = ($"{hero.Force:N0}", $"{Cost:N0}");
        _btnChangeHero.Active = Me.MissionState == FirmMissionState.Prepare;
        _txtState.Value =
            _btnChangeHero.Active ? Words("Firm_Mission_Ready")
            : hero.IsReinForce ? Words("Firm_Mission_Assistting")
            : Words("Firm_Mission_OnMission");
        _npcNode.ShowOnMission(hero.HeroID, hero.AvatarID);
    }

    public void OnClickChangeHero() => SystemUIHelper.CreateCostGemConfirm(Cost, Words("FirmMission_DrawbackHero"), null, () =>
        {
            if (Me.MoneyEnough(0, Cost))
                Netware.Instance.SendCancelFirmMissionPreparingHero();
            else
                SystemUIHelper.CreateWarning_NoCurrency();
        });
}

public sealed class PanelMissionMyHeroMissionCompleted : Component
{
    public Countdown _txtNewMissionTick;

    public void UpdateShow(FirmMissionInfo mission) =>
        _txtNewMissionTick.CountTo(mission.NextMissionTime, words: TimeHelper.GetRemainTimeStr3);
}
