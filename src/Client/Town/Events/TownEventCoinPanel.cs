/*
 * Lets the player pay a coin event in steps chosen with a slider. UpdateShow puts the slider on
 * the first unpaid step, and SliderChange derives the price and the texts from it and from the
 * coins already invested. CostBtnClick sends the price after the player confirms, and the base
 * class calls UpdateShow when new progress arrives.
 */
namespace Morvex;

/// <summary>An event that asks for coins, in five equal steps.</summary>
public sealed class TownEventCoinPanel : TownEventPanel
{
    const string PrefabFile = "Assets/Prefabs/UI/TownEvent/TownEventCoinPanel.prefab";
    const int Steps = 5;

    public Slider CostSlider;
    public Button CostBtn;
    public SceneObject CostDisable,
        CostDone;
    public Text WithThis,
        CostValue,
        MainProcessValue,
        DoingProcessValue;

    TownEventObjectiveProgress Progress => _townEventInfo.Progresses[0];
    int Target => Progress.Objective!.Coin;
    /// <summary>
    /// At least 1, because PaidSteps divides by it and a target below 5 would give 0.
    /// </summary>
    int singlecost => Math.Max(1, Target / Steps);
    /// <summary>
    /// With a target of 1003 a step costs 200, so 450 invested coins are 2 paid steps. Step 3 then
    /// costs 600 - 450 = 150 and step 5 costs 1003 - 450 = 553. Unfinished events stop at 4, which
    /// leaves a step to choose.
    /// </summary>
    int PaidSteps => Progress.IsSatisfied ? Steps : Math.Min(Steps - 1, Progress.InvestCount / singlecost);

    /// <summary>Coins to pay at the chosen step. The last step pays whatever is missing.</summary>
    int CostCoinValue => (CostSlider.Value >= Steps ? Target : Math.Min(Target, singlecost * (int)CostSlider.Value)) - Progress.InvestCount;

    public static bool Open(TownEventInfo info) => Open<TownEventCoinPanel>(PrefabFile, info);

    public static void Close() => UIManager.TryCloseWindow<TownEventCoinPanel>();

    protected override void UpdateShow()
    {
        bool done = Progress.IsSatisfied;
        CostBtn.Object.Active = CostSlider.Object.Active = WithThis.Object.Active = !done;
        GetRewardBtn.Object.Active = CostDone.Active = done;
        CostBtn.Interactable = GetRewardBtn.Interactable = true;
        CostSlider.Value = PaidSteps + 1;
        SliderChange();
    }

    public void SliderChange()
    {
        if (_townEventInfo == null)
            return;
        // Keeps the slider from going back to steps that are already paid.
        CostSlider.Value = MathF.Max(CostSlider.Value, PaidSteps + 1);
        CostBtn.Question = (int)CostSlider.Value - PaidSteps;
        MainProcessValue.Value = $"{(Progress.IsSatisfied ? Steps : (int)CostSlider.Value)}/{Steps}";
        DoingProcessValue.Value = $"{Progress.InvestCount + CostCoinValue:N0} / {Target:N0}";
        (CostValue.Value, CostDisable.Active) = ($"{CostCoinValue:N0}", Me.Coin < CostCoinValue);
    }

    [Observer(GameLogType.MoneyUpdate)]
    public void MoneyUpdate(GameEvent e) => SliderChange();

    public void CostBtnClick()
    {
        // Read once, so that the confirmed amount is also the one sent, even if the slider moves
        // meanwhile.
        int coins = CostCoinValue;
        SystemUIHelper.CreateWarning_ExchangeMoney(coins, () =>
        {
            // Stays disabled until UpdateShow runs, so one payment isn't sent twice.
            CostBtn.Interactable = false;
            AudioManager.TryPlaySFX(AudioManager.sound_coin);
            Netware.Instance.RequestStepDoCoinTownEvent(_townEventInfo.TownEventSourceID, coins);
        });
    }

    protected override void RequestReward(int eventID) => Netware.Instance.RequestDoneCoinTownEvent(eventID);
}
