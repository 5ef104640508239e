/*
 * Draws one store in the order list, and small cells for the kinds of goods it wants. UpdateData
 * takes a null order to mean a locked store and then shows recipe counts as unlock conditions;
 * otherwise it shows favor, goods and the order's state. ShowState picks text, icon and countdown
 * from state and time, and is called again when that countdown ends, so the cell moves on without
 * a refill of the list.
 */
namespace Morvex;

/// <summary>One store in the list: the state of its order or, while it is locked, what unlocks it.</summary>
public sealed class script_Template_OrderListCell : Component
{
    public Text OrderName,
        FavorValue,
        _txtStatus;
    public Image Portrait,
        Banner,
        bar,
        icon;
    public Sprite icondoing,
        iconwaiting;
    public SceneObject LockedObj,
        UnLockedObj;
    public Countdown TimeCDText;
    public StoreorderbpcellImg OrderType;
    public StoreorderNobpcellImg OrderUnlockCondition;

    readonly List<StoreorderbpcellImg> OrderTypes = [];
    readonly List<StoreorderNobpcellImg> conditions = [];

    /// <summary>The store's order, or null while the store is locked.</summary>
    [NotCopied]
    public StoreOrderInfo? OrderInfo { get; private set; }

    public void UpdateData(StoreOrderSource row, StoreOrderInfo? order)
    {
        (OrderInfo, LockedObj.Active, UnLockedObj.Active) = (order, order == null, order != null);
        OrderName.Value = MultiStringHelper.StoreOrderName(row.SourceID);
        SystemUIHelper.SetGray(Portrait, order == null);
        SystemUIHelper.UpdateSpriteAsync(Portrait, row.NPCIconPath);
        SystemUIHelper.UpdateSpriteAsync(Banner, row.StoreIconPath);
        // The cell's object must carry a Button itself. Disabling it keeps a locked store from
        // being tapped.
        Object.Get<Button>()!.Enabled = order != null;
        if (order == null)
        {
            SystemUIHelper.FillCells(row.RequireEquipmentTypes, conditions, OrderUnlockCondition, (cell, wanted) => cell.Show(wanted));
            return;
        }
        FavorValue.Value = $"{order.FavorValue:N0}";
        SystemUIHelper.FillCells(row.RequireEquipmentTypes, OrderTypes, OrderType, (cell, wanted) => cell.ChangeImg(wanted.Type));
        ShowState(order);
    }

    void ShowState(StoreOrderInfo order)
    {
        var now = SystemClock.UtcNow;
        bool free = order.State == StoreOrderState.NotAssigned,
            dealing = order.State == StoreOrderState.Dealing;
        Styles.Instance.Apply(bar.Object, dealing ? "chip.gain" : "chip.quiet");
        icon.Sprite = free ? iconwaiting : icondoing;
        // Clears the countdown of the previous state first, because a store that is ready, or
        // whose customer is in the shop, sets none of its own.
        TimeCDText.Stop("");
        if (dealing)
        {
            _txtStatus.Value = Words("OrderStatus_Doing");
            // When the countdown runs out, ShowState comes back here with the end time no longer
            // ahead and takes the other branch, which replaces the time with a fixed text.
            if (order.CurOrderEndTime > now)
                TimeCDText.CountTo(order.CurOrderEndTime, () => ShowState(order));
            else
                TimeCDText.Stop(Words("OrderStatus_OverTime"));
        }
        else if (free && order.NextOrderValidTime > now)
        {
            // A free store whose next valid time is still ahead is not ready yet. Once that time
            // is reached, the repeated call falls through to the last branch and shows it as
            // ready.
            _txtStatus.Value = Words("OrderStatus_InBuilding");
            TimeCDText.CountTo(order.NextOrderValidTime, () => ShowState(order));
        }
        else
            _txtStatus.Value = free ? Words("OrderStatus_Ready") : Words("OrderStatus_InShop");
    }

    public void BtnOnClickNew()
    {
        // Leaves for a locked store, and also before UpdateData has run, as there is no order in
        // either case.
        if (OrderInfo is not { State: var state })
            return;
        WindowFloatup.Add(
            state switch
            {
                StoreOrderState.Dealing => Words("StoreOrder_InInn"),
                StoreOrderState.WaitAccept => Words("StoreOrder_ToSee"),
                _ => Words("StoreOrder_ToWait"),
            }
        );
    }
}

/// <summary>A kind of goods that a store orders.</summary>
public class StoreorderbpcellImg : Component
{
    public Image BpImage;

    public void ChangeImg(EquipmentType type) => SystemUIHelper.UpdateSpriteAsync(BpImage, IconPath.GetEquipTypeIcon(type));
}

/// <summary>A kind of goods, with the number of its recipes that the player has and needs.</summary>
public sealed class StoreorderNobpcellImg : StoreorderbpcellImg
{
    public Text CountText;

    /// <summary>White background for a red count, which would be hard to read on the dark card.</summary>
    public SceneObject Lack;

    public void Show(StoreOrderUnlockSourceEntity wanted)
    {
        ChangeImg(wanted.Type);
        int known = Me.KnownRecipes(wanted.Type).Count();
        // Knowing 2 of 3 recipes shows a red "2/3" on the light background, while 3 of 3 uses the
        // default color. The count isn't capped, so 4 known recipes show as "4/3".
        Lack.Active = known < wanted.Count;
        (CountText.Value, CountText.Color) = (
            $"{known}/{wanted.Count}",
            Lack.Active ? SystemUIHelper.ColorRed : SystemUIHelper.defaultColor
        );
    }
}
