/*
 * Draws what team windows have in common and passes presses on to the window that owns it. Show
 * comes first, because it stores the owner and the required power that Preview and the tip panel
 * work with. Preview repaints the figures for the team it is given and keeps none of them.
 */
namespace Morvex;

/// <summary>What all team windows show: the scenery, the positions, the team's power and what it needs, the presets and the start button.</summary>
public sealed class TeamBoard : Component
{
    const int BonusPerMember = 10;

    public TeamSlotCell TmpCell;
    public Image Scenery,
        QuestBossImage;
    public Text QuestName,
        QuestCostTime,
        MyTeamPower,
        MyTeamBufferValue;
    public PowerGauge Gauge;
    public TeamPowerTipPanel PanelTip;
    public Button Start;

    TeamWindow? window;
    int required;

    public void Show(TeamWindow owner, int requirePower)
    {
        (window, required) = (owner, requirePower);
        PanelTip.InitPanel(requirePower);
        PanelTip.Object.Active = false;
    }

    public void Preview(int power, int members, int seconds, bool led)
    {
        MyTeamPower.Value = $"{power:N0}";
        // One member gives +0% and four give 10 * (4 - 1) = +30%. Without the Max, an empty team
        // would show -10.
        MyTeamBufferValue.Value = $"+{Math.Max(BonusPerMember * (members - 1), 0)}%";
        QuestCostTime.Value = RunTime(seconds);
        Gauge.Show(power, required);
        EquipmentLook.Offer(Start, led && power >= required);
    }

    /// <summary>Formats a duration. From one hour on, fewer than ten seconds are left out.</summary>
    public static string RunTime(int seconds) =>
        (seconds / 3600, seconds / 60 % 60, seconds % 60) switch
        {
            (0, 0, var s) => MultiStringHelper.Format("TimeFormat1", s),
            (0, var m, 0) => MultiStringHelper.Format("TimeFormat5", m),
            (0, var m, var s) => MultiStringHelper.Format("TimeFormat2", s, m),
            (var h, var m, <= 9) => MultiStringHelper.Format("TimeFormat4", m, h),
            var (h, m, s) => MultiStringHelper.Format("TimeFormat3", s, m, h),
        };

    /// <summary>
    /// Until Show has set an owner, a press does nothing.
    /// </summary>
    public void StartQuest_BtnOnClick() => window?.StartQuest_BtnOnClick();

    public void Close_BtnOnClick() => window?.Close_BtnOnClick();

    public void TeamUseClick() => PanelTeamSetting.Open(true);

    public void OpenTeamPowerTip()
    {
        // The panel may still hold the text about senior slots, so the power text is put back
        // before it opens.
        PanelTip.InitPanel(required);
        PanelTip.Open();
    }
}
