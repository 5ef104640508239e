/*
 * Shows the page for a mission that is on its way or has ended. UpdateShow passes the mission to
 * the map, updates the reward slots and writes the number of reinforcements with the time they
 * saved. PanelMissionGainReward asks the server for the reward and opens the result window.
 */
namespace Morvex;

/// <summary>The mission under way: its map, its reinforcements and the reward.</summary>
public sealed class PanelFirmMissionReinforce : Component
{
    public Text _txtReinforceCount,
        _txtReinforceSavedTime;
    public PanelMissionGainReward _panelGainReward;
    public PanelMissionMap _panelMap;

    public void UpdateShow(FirmMissionInfo mission)
    {
        _panelMap.UpdateShow(mission, Me.MissionState, Me.MissionHerosInfo);
        _panelGainReward.UpdateShow();
        _txtReinforceCount.Value = MultiStringHelper.Format("Firm_Mission_GotReinforce", Me.MissionHeroReinforceCount);
        _txtReinforceSavedTime.Value = MultiStringHelper.Format(
            "Firm_Mission_SaveTime",
            TimeHelper.GetLeftTimeDescription(TimeSpan.FromSeconds(Me.ReinforceSavedSeconds))
        );
    }
}

/// <summary>Takes the reward, and afterwards leads to the result.</summary>
public sealed class PanelMissionGainReward : Component
{
    public SceneObject _objHaventGetRewardSlot,
        _objHaveGotRewardSlot,
        _objNotComplete;

    public void UpdateShow()
    {
        _objNotComplete.Active = Me.MissionState != FirmMissionState.End;
        _objHaventGetRewardSlot.Active = Me.MissionCompleted;
        // The case that remains: the mission has ended and no reward waits any more.
        _objHaveGotRewardSlot.Active = !_objNotComplete.Active && !Me.MissionCompleted;
    }

    /// <summary>
    /// Changes nothing on screen itself. The slots switch when PanelMission receives
    /// GetFirmMissionRewardSucceed and updates the visible page.
    /// </summary>
    public void OnClickGetReward() => Netware.Instance.SendGetFirmMissionReward();

    public void OnClickCheckDetail() => PanelMissionResult.Open();
}
