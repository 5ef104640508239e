namespace Morvex;

/// <summary>Shows what an ended order has earned.</summary>
public sealed class LegionOrder_Account : Component
{
    const string PrefabFile = "Assets/Prefabs/UI/Legion/LegionOrderAccount.prefab";

    public LegionOrderItemCell EquiplistTMP;
    public LegionOrderRewards Rewards;
    public Text TotalPriceValue,
        TotalExpValue,
        TotalFavorValue;
    public SceneObject FavorObj,
        closeframeitem,
        gainrewarditem;

    readonly List<LegionOrderItemCell> equiplist = [];

    public static void Open(LegionOrderInfo order) =>
        UIManager.Instance?.OpenSecondaryModalWindow<LegionOrder_Account>(PrefabFile, root => root.Get<LegionOrder_Account>()!.Init(order));

    public static void Close() => UIManager.TryCloseWindow<LegionOrder_Account>();

    public void Btn_Close() => Close();

    void Init(LegionOrderInfo order)
    {
        AudioManager.TryPlaySFX(AudioManager.sound_complete);
        SystemUIHelper.FillCells(order.PurchaseItems, equiplist, EquiplistTMP, (cell, line) => cell.ShowSettled(line, order.PuchaseCount));
        Rewards.ShowProgress(order);
        int validstep = order.Stage;
        (TotalPriceValue.Value, TotalExpValue.Value) = ($"{order.EarnedCoins:n0}", $"{order.EarnedExp:n0}");
        (FavorObj.Active, TotalFavorValue.Value) = (
            validstep >= FactionRules.Stages,
            $"+{ConfigCache.LegionConfig.OrderCompletedPrestige}"
        );
        (closeframeitem.Active, gainrewarditem.Active) = (validstep == 0, validstep > 0);
    }
}
