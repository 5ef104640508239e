/*
 * Registers handlers for messages about currency, resources, items, rewards and errors, and holds
 * those too long for a lambda. InitRouteTable calls RouteCore, and the handlers run later, as
 * messages arrive. Handlers that use Tell store the new values first, so that listeners read the
 * new state. Rewards are applied first and then shown if the server asks for it, while GameError
 * ends a wait or closes windows.
 */
namespace Morvex;

/// <summary>Messages that update the player's money, resources and items, and errors.</summary>
public static partial class RouteTable
{
    static void Tell(GameLogType type, GameEvent? e = null) => ClientNotifier.Instance.NotifyAll(type, e);

    static void RouteCore(IMessageRoutes on)
    {
        on.On(NetMessages.UTCTimeSync, SystemClock.Instance.setLocalTimeOffset);
        on.On(NetMessages.MoneyUpdate, (coins, gems) => (Me.Coin, Me.Currency) = (coins, gems));
        on.On(NetMessages.CurrencyChanged, CurrencyChanged);
        on.On(NetMessages.SyncKey, keys =>
        {
            Me.DetailData.KeyCount = keys;
            Tell(GameLogType.KeyCountChanged);
        });
        on.On(GuildMessages.SyncCredit, (credit, _) =>
        {
            Me.DetailData.Credit = credit;
            Tell(GameLogType.CreditUpdate);
        });
        on.On(NetMessages.SyncResource, SyncResource);
        on.On(NetMessages.SpecUpgradeToolSync, (tool, info) => Me.DetailData.UpgradeToolsInfo[tool] = info);
        on.On(NetMessages.SetItemList, items => Me.SetItems(items));
        on.On(NetMessages.UpdateItem, item => Me.UpdateItem(item));
        on.On(NetMessages.UnlockGameFunc, feature => Me.UnlockFeature(feature));
        on.On(NetMessages.OnGetGameReward, OnGetGameReward);
        on.On(NetMessages.NewServerMessage, notice => Me.AddServerMessage(notice));
        on.On(NetMessages.ServerMessages, notices => Me.InitServerMessage(notices));
        on.On(NetMessages.SomethingError, text =>
        {
            // The message holds only a text and doesn't say what failed, so DungeonRefused is
            // called each time.
            ClientUi.Instance.Toast(text);
            DungeonRefused();
        });
        on.On(NetMessages.Error, GameError);
        on.On(NetMessages.ResponseOtherGamerInfo, (found, other, id) =>
        {
            // A reply that says found but has no data counts as not found. The id comes
            // separately, because there may be no record to take it from.
            if (found && other != null)
                OtherGamerInfoMgr.Instance?.Set(other.ID, other, SystemClock.UtcNow.AddMinutes(3));
            else
                OtherGamerInfoMgr.Instance?.NotExist(id);
        });
        on.On(NetMessages.EchoAnswer, (everybody, guild, personal) => Me.SetUnreadChats(everybody, guild, personal));
        on.On(NetMessages.SyncAdultSystemInfo, (protects, record, seconds) =>
        {
            Me.AdultSystem_Update(protects, record, seconds);
            OnAdultSystemInfo();
        });
    }

    static void CurrencyChanged(int change, int left, GainSource reason)
    {
        var gamer = Me;
        // Read before ChangeCurrency, because the event carries both balances: with 100 before, a
        // change of -30 and 70 left, listeners get 100 and 70.
        int old = gamer.Currency;
        gamer.ChangeCurrency(change, left, reason);
        Tell(GameLogType.CurrencyChanged, new(old, left));
        if (reason == GainSource.IAP)
            GetItem.ShowGainCurrency(change, null);
    }

    static void SyncResource(bool special, bool quiet, int type, ResourceUsageInfo info)
    {
        // Special resources keep the plain number as their key instead of a ResourceType, and they
        // ignore quiet: their refresh event is sent either way.
        if (special)
        {
            Me.SetSpecResource(type, info);
            Tell(GameLogType.RefreshUISpecResource);
            return;
        }
        Me.SetResource((ResourceType)type, info);
        if (!quiet)
            Tell(GameLogType.RefreshUIResource);
    }

    static void OnGetGameReward(GainSource reason, GamerCommand reward, bool show)
    {
        // Applied even when show is false, which only suppresses the window or toast.
        Me.OnGetReward(reward, reason);
        if (!show)
            return;
        // The first matching case wins, so equipment is tested before the counted types. A type
        // that matches no case has been applied but shows nothing.
        switch (reward.Type)
        {
            case var type when GamerCommandHelper.IsAddEquipment(type):
                GainRewardEquip.Open(reward.Target, GamerCommandHelper.GetRewardEquipmentQuality(reward));
                break;
            case var type when RewardIcon.IsCounted(type):
                GetItem.Open(reward, null);
                break;
            case GamerCommandType.Add_SecretMPValue:
                Toast("Desc_Add_SecretMPValue");
                break;
            case GamerCommandType.Add_SecretMPLimit:
                Toast("Desc_Add_SecretMPLimit");
                break;
            case GamerCommandType.Add_SecretHP:
                Toast("SecretGame_AddHP");
                break;
            case GamerCommandType.Add_TeamAtkScale_Step:
                Toast("SecretGame_AddPower");
                break;
        }

        // Hides the Toast of the class inside this method, and fills reward.Value into the text
        // for the key.
        void Toast(string key) => ClientUi.Instance.Toast(MultiStringHelper.Fill(ClientUi.Text(key), reward.Value));
    }

    /// <summary>
    /// Handles an error that the server sends instead of an answer, so the waiting ends too. Most features show their own refusals. Only two errors
    /// close windows here, because those windows show wrong data.
    /// </summary>
    static void GameError(ErrorType why, CSMsgID refused)
    {
        // An error that names no request, or names the one now awaited, ends the wait. An error
        // for another request leaves it running, because the awaited answer can still come.
        if (refused == default || refused == Netware.Instance.Awaited)
            ClientUi.Instance.FailWaiting();
        if (why == ErrorType.ProductSlotError)
            CloseProduction();
        else if (why == ErrorType.EquipCountError)
            CloseTradeAndStorage();
    }

    /// <summary>
    /// Closes the trade and the storage, because they show outdated data. The server's next list of customers also corrects those already here.
    /// </summary>
    static void CloseTradeAndStorage()
    {
        // Without a player this step is skipped, and the windows close all the same.
        Gamer.Maybe?.DoubtCustomers();
        WindowSale.Close();
        NewWindowStorageList.Close();
    }
}
