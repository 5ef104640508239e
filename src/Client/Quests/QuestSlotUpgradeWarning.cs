/*
 * Offers to upgrade a quest slot for gems, or names the level that unlocks this. Show fixes the
 * slot and its price when the window opens, and DoUpgrade pays exactly that price and then asks
 * the server. The slot itself changes only when UpgradeQuestSlotResult arrives.
 */
namespace Morvex;

/// <summary>Offers to make a quest slot a senior one.</summary>
public sealed class QuestSlotUpgradeWarning : Component
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowWaiting/Panel_QSlotUpgrade.prefab";

    public Text Price,
        Locked;
    public SceneObject Unlocked;

    int currentslot,
        currentcost;

    public static void Open(int slotIndex) =>
        UIManager.Instance?.OpenWindow<QuestSlotUpgradeWarning>(PrefabFile, root => root.Get<QuestSlotUpgradeWarning>()!.Show(slotIndex));

    public void CloseMe() => UIManager.TryCloseWindow<QuestSlotUpgradeWarning>();

    void Show(int slotIndex)
    {
        (currentslot, currentcost) = (slotIndex, TeamRules.SeniorSlotPrice(Me.QuestSlotsInfo));
        Unlocked.Active = Me.BriefData.HasUnlockFeature(Feature.UnlockSeniorQuest);
        Locked.Object.Active = !Unlocked.Active;
        Locked.Value = MultiStringHelper.Format("Product_SeniorLocked", ShopKeeperSource.LevelThatOpens(Feature.UnlockSeniorQuest));
        // A price of 0 is shown as free, and 1500 with digit grouping.
        Price.Value = currentcost == 0 ? Words("isFree") : $"{currentcost:N0}";
    }

    public void DoUpgrade()
    {
        CloseMe();
        // Without a successful payment no request is sent.
        if (Me.PayGems(currentcost, GainSource.UpgradeQuestSlot))
            Netware.Instance.RequestUpgradeQuestSlot(currentslot);
    }
}
