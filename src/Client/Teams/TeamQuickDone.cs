namespace Morvex;

/// <summary>
/// Offers to bring a team home at once, for gems that fall with the time left. The first time is free.
/// Deducts the gems itself. The caller sends the request, and the answer closes the window.
/// </summary>
public sealed class TeamQuickDone : Component
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowShop/TeamQuickDonePanel.prefab";

    public Text BtnCostGem,
        TypeName;
    public Countdown TimeLeft;
    public HeroHead HeroCell;

    readonly List<HeroHead> HeroHeads = [];
    Action<DateTime> ActionDone;
    GainSource reason;
    int CostValue;
    bool clickedbtn;

    /// <summary>Opens the offer. `act` runs if the player accepts, and receives the time of the press.</summary>
    public static void Open(Action<DateTime> act, DateTime end, HeroState state, IEnumerable<int> heroIDs) =>
        UIManager.Instance?.OpenWindow<TeamQuickDone>(PrefabFile, root => root.Get<TeamQuickDone>()!.UpdateShow(act, end, state, heroIDs));

    public static void Close() => UIManager.TryCloseWindow<TeamQuickDone>();

    public void CloseMe() => Close();

    void UpdateShow(Action<DateTime> act, DateTime end, HeroState state, IEnumerable<int> heroIDs)
    {
        (ActionDone, clickedbtn) = (act, false);
        (TypeName.Value, reason) =
            state == HeroState.EvilBattling
                ? (Words("Title_ZY"), GainSource.QuickPassBattle)
                : (Words("Title_MX"), GainSource.QuickPassQuest);
        SystemUIHelper.FillCells(heroIDs.Where(id => id > 0), HeroHeads, HeroCell, (head, id) => head.Show(id));
        TimeLeft.CountTo(
            end,
            () =>
            {
                Me.DoGuideClick("FirstQuickDoneQuest");
                Close();
            },
            CalcCost
        );
    }

    /// <summary>Shows the price for the time left, and returns that time as text.</summary>
    string CalcCost(TimeSpan left)
    {
        bool free = !Me.BriefData.HasUnlockFeature(Feature.UnlockFirstQuickDoneQuest);
        CostValue = free ? 0 : GameCalculator.QuestTimePriceByCurrency((int)left.TotalSeconds);
        BtnCostGem.Value = free ? Words("isFreeFirstTime") : $"{CostValue:N0}";
        return TimeHelper.GetLeftTimeDescription(left);
    }

    public void BtnClick()
    {
        if (clickedbtn)
            return;
        clickedbtn = true;
        Me.DoGuideClick("FirstQuickDoneQuest");
        if (Me.ChangeCurrency(-CostValue, reason))
        {
            TimeLeft.Stop(Words("Team_OnTheirWay"));
            ActionDone(SystemClock.UtcNow);
            return;
        }
        Close();
        SystemUIHelper.CreateWarning_NoCurrency();
    }
}
