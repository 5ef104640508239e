/*
 * Holds two explanations in one panel and shows one at a time. InitPanel or InitSlotDesc picks the
 * text, then Open shows it. Open and Closepanel send a matching pair of notices, HideBossReady and
 * ShowBossReady, so closing has to go through Closepanel.
 */
namespace Morvex;

/// <summary>Explains a team's power, or what a senior slot is good for.</summary>
public sealed class TeamPowerTipPanel : Component
{
    public SceneObject PowerDesc,
        AdvSlotDesc;
    public Text desc1;

    /// <summary>Texts for the four tiers of power, the weakest first.</summary>
    public List<Text> status = [],
        powerneed = [],
        result = [];

    public void InitPanel(int basepower)
    {
        (PowerDesc.Active, AdvSlotDesc.Active) = (true, false);
        // The percentage points that a third member adds: factors of 1.25 and 1.5 give 25. The
        // cast drops a fraction.
        desc1.Value = MultiStringHelper.Format("teampowerUIdesc1", (int)((Factor(3) - Factor(2)) * 100));
        (status[0].Value, powerneed[0].Value, result[0].Value) = (Words("teampowerLessthan"), $"{basepower:N0}", Words("teampowerUIFail"));
        // Index 0 is the failing tier filled above, so each list needs BestTier + 1 texts.
        for (int tier = 1; tier <= TeamRules.BestTier; tier++)
        {
            (status[tier].Value, powerneed[tier].Value) = (Words("teampowerMorethan"), $"{TeamRules.Threshold(tier, basepower):N0}");
            result[tier].Value = MultiStringHelper.Format("teampowerUISuccess", TeamRules.SuccessPercent(tier));
        }
    }

    /// <summary>
    /// A team size without a row counts as factor 1, which is no bonus.
    /// </summary>
    static float Factor(int members) =>
        Array.Find(ConfigCache.QuestConfig.TeamMemberPowerBufferList, row => row.MemberCount == members)?.BufferParam ?? 1;

    public void InitSlotDesc() => (PowerDesc.Active, AdvSlotDesc.Active) = (false, true);

    public void Open()
    {
        ClientNotifier.Instance.NotifyAll(GameLogType.HideBossReady);
        Object.MoveToLast();
        Object.Active = true;
    }

    public void Closepanel()
    {
        ClientNotifier.Instance.NotifyAll(GameLogType.ShowBossReady);
        Object.Active = false;
    }
}
