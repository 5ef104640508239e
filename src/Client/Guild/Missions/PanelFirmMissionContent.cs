/*
 * Fills the mission page with its texts, the recommended heroes, the credit for finishing early
 * and the time saved. UpdateShow runs these steps in order and stops after the heroes' faces if
 * the mission has expired. ShowStartOffSaving and ShowReinforceSaving draw their own bar and text
 * and return the time saved, which UpdateShow adds up for the total. Table holds the values common
 * to the missions, while row holds those of this one.
 */
namespace Morvex;

/// <summary>Describes the mission and the bonuses for finishing it early.</summary>
public sealed class PanelFirmMissionContent : Component
{
    const float SecondsAnHour = 3600;

    public Text _txtMissionTitle,
        _txtMissionDescription,
        _txtMissionDuration;
    public Image _tmpRecommended;
    public SceneObject _panelSaveTime,
        _panelExpired,
        _imgTotalSaveTimeGroup,
        _objEarned;
    public Text _txtEarlyCompleteFistRewardDesc,
        _txtEarlyCompleteFistRewardCreditCount,
        _txtEarlyCompleteSecondRewardDesc,
        _txtEarlyCompleteSecondRewardCreditCount;
    public Text _txtStartOffSaveTimeDesc,
        _txtReinforceSaveTimeDesc,
        _txtReinforceSaveTime,
        _txtCurrentCanGetEarlyCompleteRewardCreditCount,
        _txtTotalSaveTime;
    public Countdown _txtStartOffSaveTime;
    public ProgressBar _imgStartOffSaveTimeProcess,
        _imgReinforceSaveTimeProcess;

    readonly List<Image> recommended = [];

    static FirmMissionConfig Table => ConfigCache.FirmMissionConfig;

    public void UpdateShow(FirmMissionInfo mission)
    {
        var (row, state) = (mission.Source!, Me.MissionState);
        (_txtMissionTitle.Value, _txtMissionDescription.Value) = (
            MultiStringHelper.FirmMissionName(row.SourceID),
            MultiStringHelper.FirmMissionDesc(row.SourceID)
        );
        // The time shown is the hours allowed for preparing plus the road. With 12 hours and 7200
        // seconds it comes to 14 hours.
        _txtMissionDuration.Value = TimeHelper.GetLeftTimeDescription(
            TimeSpan.FromHours(Table.BeginDeadlineInHours) + TimeSpan.FromSeconds(row.Duration)
        );
        for (int i = 0; i < row.RecommendHeroIDs.Length; i++)
            MissionLooks.ShowFace(SystemUIHelper.GetObj(i, recommended, _tmpRecommended), row.RecommendHeroIDs[i], 0);
        // Pictures are kept in the list between calls, so those left from a mission with more
        // recommended heroes have to be hidden.
        SystemUIHelper.HideOtherObj(row.RecommendHeroIDs.Length, recommended);
        (_panelSaveTime.Active, _panelExpired.Active) = (state != FirmMissionState.Expired, state == FirmMissionState.Expired);
        if (state == FirmMissionState.Expired)
            return;
        ShowBonuses(mission, row);
        var saved = ShowStartOffSaving(mission) + ShowReinforceSaving(mission, row);
        _imgTotalSaveTimeGroup.Active = saved != TimeSpan.Zero;
        _txtTotalSaveTime.Value = MultiStringHelper.Format("Firm_Mission_TotalSavedTime", TimeHelper.GetLeftTimeDescription(saved));
    }

    void ShowBonuses(FirmMissionInfo mission, FirmMissionSource row)
    {
        // The table has seconds and the texts take hours, with fractions if need be: 5400 gives
        // 1.5.
        float first = row.EarlyCompleteFirstRewardLimitSeconds / SecondsAnHour,
            second = row.EarlyCompleteSecondRewardLimitSeconds / SecondsAnHour;
        _txtEarlyCompleteFistRewardDesc.Value = MultiStringHelper.Format("Firm_Mission_EarlyCompleteFirstRewardDesc", first);
        _txtEarlyCompleteSecondRewardDesc.Value = MultiStringHelper.Format("Firm_Mission_EarlyCompleteSecondRewardDesc", second, first);
        _txtEarlyCompleteFistRewardCreditCount.Value = $"{row.EarlyCompleteFirstRewardCredit:N0}";
        _txtEarlyCompleteSecondRewardCreditCount.Value = $"{row.EarlyCompleteSecondRewardCredit:N0}";
        // Before the team has left, nothing is earned and the formula isn't called. A zero hides
        // the earned group.
        int earned = mission.HasBegin ? GameFormula.CalcFirmMissionEarlyCompleteReward(mission, Me.MissionHerosInfo) : 0;
        (_objEarned.Active, _txtCurrentCanGetEarlyCompleteRewardCreditCount.Value) = (earned != 0, $"{earned:N0}");
    }

    TimeSpan ShowStartOffSaving(FirmMissionInfo mission)
    {
        // Zero covers both a team that hasn't left and one that saved nothing by leaving, so a
        // negative span can't reduce the total.
        var saved =
            mission.HasBegin && mission.PrepareStageSavedTimeSpan > TimeSpan.Zero ? mission.PrepareStageSavedTimeSpan : TimeSpan.Zero;
        ShowShare(_imgStartOffSaveTimeProcess, saved.TotalHours, Table.BeginDeadlineInHours);
        if (!mission.HasBegin)
        {
            _txtStartOffSaveTimeDesc.Value = Words("Firm_Mission_EarlyStartOffCanSave");
            // Before the start this counts down what leaving now would still save. It isn't part
            // of the returned value, so the total leaves it out.
            _txtStartOffSaveTime.CountTo(mission.BeginDeadline, words: left => TimeHelper.GetLeftTimeDescription(left));
        }
        else
        {
            _txtStartOffSaveTimeDesc.Value =
                saved > TimeSpan.Zero ? Words("Firm_Mission_StartOffSaved") : Words("Firm_Mission_NoEarlyStartOff");
            _txtStartOffSaveTime.Stop(saved > TimeSpan.Zero ? TimeHelper.GetLeftTimeDescription(saved) : "");
        }
        return saved;
    }

    TimeSpan ShowReinforceSaving(FirmMissionInfo mission, FirmMissionSource row)
    {
        var (count, saved) = (Me.MissionHeroReinforceCount, TimeSpan.FromSeconds(Me.ReinforceSavedSeconds));
        var each = TimeSpan.FromSeconds(Table.ReinforceRecommendHeroReduceTimeParam * row.ReinforceReducetimeBaseVal);
        // A reinforcement counts as possible before the start and until GetLastReinforceEndTime.
        // The texts follow three cases: the time already saved, the time held out for a
        // reinforcement, or no time at all once the chance has gone.
        bool stillTime = !mission.HasBegin || SystemClock.UtcNow < mission.GetLastReinforceEndTime;
        (_txtReinforceSaveTimeDesc.Value, _txtReinforceSaveTime.Value) =
            count > 0 ? (MultiStringHelper.Format("Firm_Mission_ReinforceSaved", count), TimeHelper.GetLeftTimeDescription(saved))
            : stillTime ? (Words("Firm_Mission_RecommendSaveTime"), TimeHelper.GetLeftTimeDescription(each))
            : (Words("Firm_Mission_NoReinforceSaveTime"), "");
        ShowShare(_imgReinforceSaveTimeProcess, saved.TotalSeconds, Me.ReinforceMaxSaveSeconds);
        return saved;
    }

    /// <summary>
    /// A maximum of zero gives an empty bar instead of a division by zero. Saving 3 of 12 hours
    /// gives 0.25.
    /// </summary>
    static void ShowShare(ProgressBar bar, double saved, double most) => bar.Value = most > 0 ? (float)(saved / most) : 0;
}
