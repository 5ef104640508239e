/*
 * Names the kinds of customers, visits, outcomes, store order states and level-up bonuses. The
 * numeric values matter as well as the names, because Visitors compares shopping types by order.
 */
namespace Morvex.Lib;

public enum HumanType
{
    Hero = 0,
    StoreBoss = 1,
    Civilian = 2,
}

/// <summary>What a customer came for. Kinds 0, 1, 8 and 9 buy, all others offer something to the shop.</summary>
public enum ShoppingType
{
    /// <summary>
    /// Hero kinds must stay below NPC_Buy_Inventory and the others from there on: Visitors uses
    /// that boundary to match kinds to people.
    /// </summary>
    Hero_Buy_Inventory = 0,
    Hero_Buy_OutOfInventory = 1,
    Hero_Sale_Equipment = 2,
    Hero_OrderList = 3,
    Hero_Sale_SpecResource = 4,
    Hero_Sale_Resource = 5,
    Hero_Sale_Gem = 6,
    Hero_Sale_Gameble = 7,
    NPC_Buy_Inventory = 8,
    NPC_Buy_OutOfInventory = 9,
    NPC_Sale_Equipment = 10,
    NPC_OrderList = 11,
    NPC_Sale_SpecResource = 12,
    NPC_Sale_Resource = 13,
    NPC_Sale_Gem = 14,
    NPC_Sale_Gamble = 15,
    /// <summary>
    /// The number of kinds above, not a kind itself, so it must stay last.
    /// </summary>
    Count = 16,
}

public enum ShoppingResultType
{
    Satisfy = 0,
    Angry = 1,
    Disappoint = 2,
    DialogStatus = 3,
}

public enum StoreOrderState
{
    NotAssigned = 0,
    WaitAccept = 1,
    Dealing = 2,
    Count = 3,
}

public enum ShopkeeperLevelupBonusType
{
    NewQuestSlotCanUnlock = 0,
    NewProductSlotCanUnlock = 1,
    NewWorkerSlotUnlock = 2,
    NewWorkerspaceUnlock = 3,
    NewQuestZoneCanUnlock = 4,
    ShopCanUpgrade = 5,
    RaiseFurnitureOwnLimit = 6,
    UnlockNewDecorations = 7,
    UnlockNewKeeperAvatarIcon = 8,
    UnlockNewKeeperAvatarDress = 9,
    DoGameFuncUnlock = 10,
}
