namespace Morvex;

/// <summary>The hero whom the player has chosen, but not sent yet.</summary>
public sealed class PanelMissionMyHeroSelecting : Component
{
    public Text _txtHeroForce,
        _txtLevel,
        _txtGainExp,
        _txtAssignEffect;
    public ProgressBar _sliderCurExp,
        _sliderAfterMissionExp;
    public SceneObject _objAssignEffect,
        _objAssignButton,
        _objAssistButton,
        _objHeroOperationGroup;
    public MissionHeroModel _npcNode;

    /// <summary>Hides the buttons for the hero until the player taps the figure.</summary>
    protected override void OnEnable() => _objHeroOperationGroup.Active = false;

    public void UpdateShow(FirmMissionInfo mission, HeroInfo hero)
    {
        int gain = mission.Source!.RewardHeroExpBaseVal;
        (_txtLevel.Value, _txtGainExp.Value) = ($"{hero.CurrentLevel + 1}", $"+{gain}");
        MissionLooks.ShowPower(_txtHeroForce, hero);
        _sliderCurExp.Value = hero.IsMaxLevel ? 1 : (float)hero.Exp / hero.LevelupExp;
        _sliderAfterMissionExp.Value = hero.IsMaxLevel ? 0 : (float)(hero.Exp + gain) / hero.LevelupExp;
        _objAssistButton.Active = _objAssignEffect.Active = mission.HasBegin;
        _objAssignButton.Active = !mission.HasBegin;
        var saved = TimeSpan.FromSeconds(GameFormula.CalcFirmMissionReduceSecondsByReinforce(mission, [hero.DataID]));
        _txtAssignEffect.Value = MultiStringHelper.Format("FirmMission_TimeReduce", TimeHelper.GetLeftTimeDescription(saved));
        _npcNode.ShowOnMission(hero.DataID, hero.AvatarID);
        _npcNode.Node.HandleClickModle = () => _objHeroOperationGroup.Active = !_objHeroOperationGroup.Active;
    }

    public void OnClickChangeHero() => PanelMissionSelectingHero.OpenForMission();

    public void OnClickChangeEquipment() =>
        SystemUIHelper.OpenHeroList(
            HeroUsage.Normalview,
            Me.MySelectingHeroForFirmMission,
            true,
            list => list.DisableToWorker(true),
            closeall: false
        );

    public void OnClickCancel() => Me.MySelectingHeroForFirmMission = null;

    public void OnClickAssign() => Send(Netware.Instance.SendAssignFirmMissionStartOffHero, reinforces: false);

    public void OnClickAssist() => Send(Netware.Instance.SendAssignFirmMissionReinforceHero, reinforces: true);

    /// <summary>Sends the chosen hero. Checks everything again first, because they may have left for something else since they were chosen.</summary>
    static void Send(Action<int> request, bool reinforces)
    {
        if (Me is not { FirmMission.Source: { } row, MySelectingHeroForFirmMission: { } hero } || hero.State == HeroState.FirmMission)
            return;
        if (Me.GetHeroPower(hero) < row.HeroForceMinRequirement)
            WindowFloatup.Add(Words("Quest_LowPower"));
        else if (reinforces && Me.LeftReinforceCount <= 0)
            WindowFloatup.Add(Words("FirmMission_Error_NoEnergy"));
        else if (!hero.isNormal)
            WindowFloatup.Add(Words("FirmMission_Error_HeroNotReady"));
        else
        {
            hero.State = HeroState.FirmMission;
            AudioManager.TryPlaySFX(AudioManager.sound_ready);
            request(hero.DataID);
        }
    }
}
