namespace Morvex;

/// <summary>The dialog with the customer of a store order: the offer, the delivery and the settlement.</summary>
public sealed class PanelStoreOrder : Component, IWindow
{
    public const string PrefabFile = "Assets/Prefabs/UI/WindowShop/Panel_StoreOrder.prefab";

    /// <summary>Identifies this window to <see cref="PanelContinueProduct"/>, the strip of production slots.</summary>
    const string Opener = "PanelStoreOrder";

    /// <summary>Name given to a warning that asks about this order, to recognise it later.</summary>
    const string Question = "StoreOrderQuestion";

    /// <summary>Duration of the speech bubble's pop animation and of its stay, in seconds.</summary>
    const float Swell = 0.25f,
        Speech = 4;

    /// <summary>If less time than this is left, the customer urges the player.</summary>
    public static readonly TimeSpan LittleTime = TimeSpan.FromHours(1);

    public Text _txtStoreName,
        _txtDialog,
        _StoreFavor;
    public Image _imgNPC,
        _imgStore;
    public StoreorderbpcellImg _objStoreCraft;
    public SceneObject _mainFrame,
        _BgDialog,
        _btnClose,
        HelpBG,
        HelpBG2;
    public StoreOrderWaitAccept _panelWaitAccept;
    public StoreOrderSubmitting _panelSubmitting;
    public StoreOrderSettlement _panelSettlement;

    readonly List<StoreorderbpcellImg> _imgStoreCrafts = [];
    StoreOrderInfo _storeOrderInfo;

    /// <summary>Copy of the order as it was settled, because the server's answer overwrites the player's record.</summary>
    StoreOrderInfo? _storeOrderInfoDeepClone;
    Tween? speaking,
        handingIn;

    DialogSource? Lines => ConfigCache.DialogSourceArray.GetBySourceID(_storeOrderInfo.Source?.DialogID ?? 0);

    public static void Open(StoreOrderInfo order) =>
        UIManager.Instance?.OpenWindow<PanelStoreOrder>(PrefabFile, root => root.Get<PanelStoreOrder>()!.UpdateShow(order));

    public static void Close() => UIManager.TryCloseWindow<PanelStoreOrder>();

    public void OnWindowOpen()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_page);
        ClientNotifier.Instance.Bind(this);
        (_storeOrderInfoDeepClone, HelpBG.Active, HelpBG2.Active) = (null, false, false);
    }

    /// <summary>Stops all animations. If one of them shows the last delivery, the order is settled only when the window opens again.</summary>
    public void OnWindowClose()
    {
        ClientNotifier.Instance.Unbind(this);
        PanelContinueProduct.Close(Opener);
        handingIn?.Kill();
        speaking?.Kill();
        _panelWaitAccept.CleanTick();
        _panelSubmitting.CleanTick();
    }

    // ---- pages

    public void UpdateShow(StoreOrderInfo order)
    {
        _storeOrderInfo = order;
        if (order.IsWaitingAccept)
            ShowWaitAccept();
        else if (order.State != StoreOrderState.Dealing)
            Close();
        else if (order.HaveSubmitAll || order.CurOrderEndTime <= SystemClock.UtcNow)
            Settle();
        else
            ShowSubmitting();
    }

    void ShowWaitAccept()
    {
        ShowPage(_panelWaitAccept);
        _panelWaitAccept.SetOrderInfo(_storeOrderInfo);
        Say(Lines?.GreetingWords_WaitAccept);
        Me.DoUIGuideCheck(TeachUIConditions.StoreOrderAccept);
    }

    void ShowSubmitting()
    {
        ShowPage(_panelSubmitting);
        _panelSubmitting.SetOrderInfo(_storeOrderInfo);
        if (_storeOrderInfo.CurOrderEndTime - SystemClock.UtcNow < LittleTime)
            ShowUrgeDialog();
        else
            Say(Lines?.SurchargeWords_Dealing);
        PanelContinueProduct.Open(Opener, forceopen: true);
        Me.DoUIGuideCheck(TeachUIConditions.StoreOrderSubmit);
    }

    /// <summary>Settles the order for what was handed in. Only the first call after the window has opened has an effect.</summary>
    public void Settle()
    {
        if (!Object.ActiveInTree || _storeOrderInfoDeepClone != null)
            return;
        Me.TradeStoreOrder(_storeOrderInfo);
        if (_storeOrderInfoDeepClone is { } traded)
            ShowSettlement(traded);
        else
            Close();
    }

    void ShowSettlement(StoreOrderInfo traded)
    {
        // A question about this order is pointless now. Any other warning stays, as it may offer to restore a lost connection.
        if (UIManager.TryGetWindow<WindowWarning>()?.Object.Name == Question)
            UIManager.TryCloseWindow<WindowWarning>();
        PanelContinueProduct.Close(Opener);
        ShowPage(_panelSettlement);
        _panelSettlement.SetOrderInfo(traded);
        if (Lines is { } lines)
            Say(PartingWords(traded, lines));
    }

    void ShowPage(Component page)
    {
        foreach (var one in (Component[])[_panelWaitAccept, _panelSubmitting, _panelSettlement])
            one.Object.Active = one == page;
        _mainFrame.Active = _btnClose.Active = page != _panelSettlement;
        (HelpBG.Active, HelpBG2.Active) = (false, false);
        UpdateStoreProfile();
    }

    void UpdateStoreProfile()
    {
        _StoreFavor.Value = $"{_storeOrderInfo.FavorValue:N0}";
        if (_storeOrderInfo.Source is not { } store)
            return;
        _txtStoreName.Value = MultiStringHelper.StoreOrderName(store.SourceID);
        SystemUIHelper.UpdateSpriteAsync(_imgNPC, store.NPCIconPath);
        SystemUIHelper.UpdateSpriteAsync(_imgStore, store.StoreIconPath);
        SystemUIHelper.FillCells(store.RequireEquipmentTypes, _imgStoreCrafts, _objStoreCraft, (cell, wanted) =>
            cell.ChangeImg(wanted.Type)
        );
    }

    [Observer(GameLogType.StoreOrderFavorChange)]
    public void StoreOrderFavorChange(GameEvent e)
    {
        if (_storeOrderInfo == null)
            return;
        _StoreFavor.Value = $"{_storeOrderInfo.FavorValue:N0}";
        // The server has undone a delivery.
        if (_panelSubmitting.Running && !_panelSubmitting.Shows(_storeOrderInfo))
        {
            handingIn?.Kill();
            _panelSubmitting.SetOrderInfo(_storeOrderInfo);
        }
    }

    [Observer(GameLogType.StoreOrderTrade)]
    public void OnStoreOrderTrade(GameEvent e)
    {
        if (e.Get<StoreOrderInfo>(0) == _storeOrderInfo)
            _storeOrderInfoDeepClone = SerializationHelper.Deserialize<StoreOrderInfo>(SerializationHelper.Serialize(_storeOrderInfo));
    }

    // ---- what the customer says

    public static string[] PartingWords(StoreOrderInfo traded, DialogSource lines)
    {
        var (late, nothing) = (lines.AdvisedWords_DealingExpired, lines.RefusedWords_TradeNothing);
        if (traded.HaveSubmitAll)
            return lines.ConsultWords_TradeAll;
        if (traded.CurOrderEndTime <= SystemClock.UtcNow)
            return late.Length > 0 ? late : nothing;
        if (traded.GetSubmitCount > 0)
            return lines.SaleSuccessWords_TradePart;
        return nothing.Length > 0 ? nothing : late;
    }

    public void ShowUrgeDialog() => Say(Lines?.DiscountWords_DealingLeftLitteTime);

    void Say(string[]? keys)
    {
        if (keys is { Length: > 0 })
            SetDialog(Sayings.Next(keys));
    }

    public void SetDialog(string words)
    {
        _txtDialog.Value = words;
        ShowDialogAgain();
    }

    /// <summary>Shows the speech bubble, unless it is open already.</summary>
    public void ShowDialogAgain()
    {
        if (speaking is { Over: false })
            return;
        var bubble = _BgDialog.Transform;
        bubble.LocalScale = Vector3.Zero;
        speaking = new Sequence().Append(bubble.ScaleTo(1, Swell)).Wait(Speech).Append(bubble.ScaleTo(0, Swell));
    }

    // ---- buttons

    public void OnClickAcceptOrder()
    {
        Me.AcceptStoreOrder(_storeOrderInfo);
        Close();
    }

    public void OnClickRefuseOrder()
    {
        Me.RefuseStoreOrder(_storeOrderInfo);
        Close();
    }

    public void OnClickSubmitRequireItem(StoreOrderSubmitItem cell)
    {
        if (!_panelSubmitting.Running || !Me.SubmitStoreOrder(_storeOrderInfo, cell.RequireItem))
            return;
        AudioManager.TryPlaySFX(AudioManager.sound_set);
        handingIn?.Complete();
        var motion = _panelSubmitting.AnimUpdateSubmitProgress(cell);
        handingIn = _storeOrderInfo.HaveSubmitAll ? motion.Call(Settle) : motion;
    }

    public void OnClickSettlement() => Ask(Words("Order_SetEndConfirm"), Settle);

    /// <summary>Asks a question that closes automatically when the order is settled.</summary>
    public static void Ask(string words, Action yes) =>
        SystemUIHelper.CreateWarning(words, "", false, null, yes, onloaded: window => window.Object.Name = Question);

    public void OnClickSettlementOver()
    {
        if (!_panelSettlement.CanClose || _storeOrderInfoDeepClone is not { } traded)
            return;
        traded.GetGainRewardItems().ForEach(FlyHome);
        ClientNotifier.Instance.NotifyAll(GameLogType.StoreOrderTradeOver, new(_storeOrderInfo));
        AudioManager.TryPlaySFX(AudioManager.sound_cancel);
        Close();
    }

    /// <summary>Lets coins and gems fly to the inn's counters.</summary>
    void FlyHome(GamerCommand reward)
    {
        if (reward.Value < 1 || WindowInn.GetInstance() is not { } inn || _panelSettlement.GetRewardUIItem(reward) is not { } cell)
            return;
        if (reward.Type == GamerCommandType.Add_Coin)
            SystemUIHelper.FlyCoin(inn.Object, cell.Transform.Position);
        else if (reward.Type == GamerCommandType.Add_Currency)
            SystemUIHelper.FlyCurrency(inn.Object, cell.Transform.Position);
    }

    public void OnClickClose() => Close();

    public void OpenHelpBG() => HelpBG.Active = true;

    public void CloseHelpBG() => HelpBG.Active = false;

    public void OpenHelpBG2() => HelpBG2.Active = true;

    public void CloseHelpBG2() => HelpBG2.Active = false;
}
