namespace Morvex;

/// <summary>Purchases for real money. The goods arrive in messages of their own.</summary>
public sealed partial class Gamer
{
    List<PurchaseInfo> _limitPurchaseInfos = [],
        _completedCurCascadePurchases = [];
    Dictionary<string, FirstChargeState> PlayerRechargeState = [];

    /// <summary>The cascade pack on sale; -1 without one.</summary>
    public int CurCascadePurchaseID { get; private set; } = -1;

    public List<PurchaseInfo> CompletedCurCascadePurchases =>
        _completedCurCascadePurchases.FindAll(order => order.SourceID == CurCascadePurchaseID);

    /// <summary>Hands the order over to the platform's payment.</summary>
    public void AddPurchase(PurchaseInfo order) => DelegateOnGetNewPurchase.Raise(call => call(order));

    public void CompletePurchase(ErrorType error, PurchaseInfo order)
    {
        if (error != ErrorType.NoError)
            return;
        if (order.ItemType == PurchaseItemType.Cascade)
            Keep(_completedCurCascadePurchases);
        if (order.ItemType == PurchaseItemType.LevelLimit)
            Keep(_limitPurchaseInfos);
        DelegateOnPurchaseCompleted.Raise(call => call(order));
        if (isActiveChargeReward && GetPlayerRechageState() == FirstChargeState.WaitPurchase)
            AdvanceFirstCharge(FirstChargeState.Purchased);

        // The server may have sent it in a list already.
        void Keep(List<PurchaseInfo> orders)
        {
            orders.RemoveAll(held => held.ID == order.ID);
            orders.Add(order);
        }
    }

    public void SetLimitPurchases(List<PurchaseInfo> orders) => _limitPurchaseInfos = orders;

    public void SetCurCascadeCompletedPurchases(List<PurchaseInfo> orders)
    {
        UpdateCurCascadePurchaseID();
        _completedCurCascadePurchases = orders;
    }

    public void UpdateCurCascadePurchaseID() => CurCascadePurchaseID = CascadePurchaseSource.OnSale?.SourceID ?? -1;

    // ---- the reward for the first purchase

    public FirstChargeRewardsSource? CurrentChargeReward => FirstChargeRewardsSource.Marked;

    public bool isActiveChargeReward => CurrentChargeReward is { InForce: true };

    public FirstChargeState GetPlayerRechageState() =>
        isActiveChargeReward ? PlayerRechargeState.GetValueOrDefault($"{CurrentChargeReward!.SourceID}") : FirstChargeState.WaitPurchase;

    /// <summary>Sets how far the player is with the current reward. Returns false if there is none.</summary>
    public bool SetPlayerRechargeState(FirstChargeState state)
    {
        if (!isActiveChargeReward)
            return false;
        PlayerRechargeState[$"{CurrentChargeReward!.SourceID}"] = state;
        return true;
    }

    public void AdvanceFirstCharge(FirstChargeState state)
    {
        SetPlayerRechargeState(state);
        ClientNotifier.Instance.NotifyAll(GameLogType.CheckFirstCharge);
    }

    public void SyncServerChargeReward(Dictionary<string, FirstChargeState> states) => PlayerRechargeState = states;
}
