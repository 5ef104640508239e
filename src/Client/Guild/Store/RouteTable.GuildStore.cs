namespace Morvex;

public static partial class RouteTable
{
    static void RouteGuildStore(IMessageRoutes on)
    {
        on.On(GuildMessages.UpdateStoreSlotList, (credit, renewal, slots) =>
        {
            var detail = Me.DetailData;
            (detail.CurrentFirmStoreSlotList, detail.CurrentFirmStoreSlotSaleOut, detail.NextFirmStoreSlotListRefresh) = (
                slots,
                [.. new bool[slots.Count]],
                renewal
            );
            SetCredit(credit);
        });
        on.On(GuildMessages.RenewSlotResult, (why, credit) =>
        {
            SetCredit(credit);
            if (why == ErrorType.NoEnoughCredit)
                ClientUi.Instance.Warn("NoEnoughCredit");
        });
        on.On(GuildMessages.BuySlotResult, (done, slot, credit) =>
        {
            var sold = Me.DetailData.CurrentFirmStoreSlotSaleOut;
            if (done && slot >= 0 && slot < sold.Count)
                sold[slot] = true;
            SetCredit(credit);
            if (!done && (ErrorType)slot is ErrorType.SaleOutItem or ErrorType.NoEnoughCredit)
                ClientUi.Instance.Warn($"{(ErrorType)slot}");
        });
        // If the purchase failed, `first` is the error and `second` the credit. Otherwise `first` is the credit.
        on.On(GuildMessages.BuyBoxResult, (done, item, first, second) =>
        {
            SetCredit(done ? first : second);
            if (done && item != null)
                GetFirmBox.Open(item);
            else if ((ErrorType)first is ErrorType.ErrorFirmStoreBoxType or ErrorType.NoEnoughCredit)
                ClientUi.Instance.Warn($"{(ErrorType)first}");
        });

        static void SetCredit(int credit)
        {
            Me.DetailData.Credit = credit;
            Tell(GameLogType.CreditUpdate);
            FirmStore.getInstance()?.UpdateShow();
        }
    }
}
