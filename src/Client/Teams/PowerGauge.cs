namespace Morvex;

/// <summary>A team's power on a bar with the three tiers of success.</summary>
public sealed class PowerGauge : Component
{
    /// <summary>Where each tier begins on the bar, from 0 to 1. Doesn't depend on the power that the tier requires.</summary>
    static readonly float[] marks = [0, 0.25f, 0.6f, 1];

    public Image PowerProgress;
    public List<PowerTierMark> Tiers = [];

    public void Show(int power, int required)
    {
        int reached = TeamRules.Tier(power, required);
        for (int tier = 1; tier <= Tiers.Count; tier++)
            Tiers[tier - 1].Show(Bound(tier, required), TeamRules.SuccessPercent(tier), tier == reached);
        PowerProgress.KillTweens();
        PowerProgress.FillTo(Fill(power, required), 0.4f).Ease(Ease.OutCubic);
    }

    static int Bound(int tier, int required) =>
        tier switch
        {
            0 => 0,
            1 => required,
            _ => TeamRules.Threshold(tier, required),
        };

    public static float Fill(int power, int required)
    {
        for (int tier = 0; tier < TeamRules.BestTier; tier++)
        {
            var (from, to) = (Bound(tier, required), Bound(tier + 1, required));
            if (power < to)
                return float.Lerp(marks[tier], marks[tier + 1], (float)(power - from) / (to - from));
        }
        return 1;
    }
}

/// <summary>One tier: its power, its chance, and a tick while the team is in it.</summary>
public sealed class PowerTierMark : Component
{
    public Text QuestNeedPower,
        QuestNeedPower_Stext;
    public SceneObject QuestNeedPower_sobj;

    public void Show(int power, int percent, bool reached)
    {
        (QuestNeedPower.Value, QuestNeedPower_Stext.Value) = ($"{power:N0}", MultiStringHelper.Format("teampowerUISuccess", percent));
        QuestNeedPower_sobj.Active = reached;
    }
}
