namespace Morvex;

/// <summary>What the player can do with the price, and how a trade ends.</summary>
public sealed partial class WindowSale
{
    const float FlightSeconds = 0.5f;

    public script_Template_SaleAdvCell? AdvSelectCell { get; private set; }

    [NotCopied]
    public Image? FlyIcon { get; private set; }

    // ---- the price

    /// <summary>Lowers the price for a buyer, which earns energy.</summary>
    public void OnClickGetThumbAction()
    {
        Land();
        if (!DuringEquipmentChange && CurrentCustomerInfo.isBuyOrSale)
            SellToHeroOnSale();
    }

    void SellToHeroOnSale()
    {
        var customer = CurrentCustomerInfo;
        if (customer.Haggled)
            return;
        Me.DoGuideClick("DiscountPrice");
        if (Me.DetailData.Energy >= Me.EnergyLimit)
        {
            WindowFloatup.Add(Words("CannotDpriceInFullEnergy"));
            return;
        }
        Netware.Instance.RequestDecrPriceTradeWithHero(customer);
        customer.decrPrice = true;
        Me.EnergyChange(_loseEnergyBaseVal);
        Bargained(GameFormula.PriceByDiscount(_sellPrice), says: 2);
    }

    /// <summary>Raises the price for a buyer, or bargains with a seller. Both cost energy.</summary>
    public void OnClickLoseThumbAction()
    {
        Land();
        if (DuringEquipmentChange)
            return;
        if (CurrentCustomerInfo.isBuyOrSale)
            SellToHeroRiseInPrice();
        else
            BuyFromHeroInBargin();
    }

    void SellToHeroRiseInPrice()
    {
        var customer = CurrentCustomerInfo;
        if (customer.Haggled)
            return;
        Me.DoGuideClick("SurchargePrice");
        if (!Spend(_gainEnergyBaseVal))
            return;
        Netware.Instance.RequestIncrPriceTradeWithHero(customer);
        customer.incrPrice = true;
        Bargained(GameFormula.PriceBySurcharge(_sellPrice), says: 1);
    }

    void BuyFromHeroInBargin()
    {
        var customer = CurrentCustomerInfo;
        if (customer.decrPriceTimes_InSell >= Trade.MostBargains || !Spend(_loseEnergyBaseVal))
            return;
        Netware.Instance.RequestDecrPriceTradeWithHero(customer);
        customer.decrPrice = true;
        customer.decrPriceTimes_InSell++;
        Bargained(GameFormula.PriceByDiscount_inNpcSell(_sellPrice), says: 3);
    }

    /// <summary>Spends energy. If there is too little, offers a refill for gems, unless the shop can't hold enough anyway.</summary>
    static bool Spend(int energy)
    {
        if (Me.TryChangeEnergy(-energy))
            return true;
        if (energy > Me.EnergyLimit)
            WindowFloatup.Add(Words("Sale_LimitTooLow"));
        else
            SystemUIHelper.CreateNoEnergyWarning(false);
        return false;
    }

    void Bargained(int price, int says)
    {
        _panelTradeEquipment.OnBargain(_sellPrice, price);
        _sellPrice = price;
        AudioManager.TryPlaySFX(says == 1 ? AudioManager.sound_puton : AudioManager.sound_takeoff);
        _panelTradeRecommend.Object.Active = false;
        _panelTradeHero.UpdateTalk(CurrentCustomerInfo, says);
        ShowOperation();
        ShowBargain();
    }

    // ---- recommending another item

    public void OnClickSaleAdvCell(script_Template_SaleAdvCell cell)
    {
        if (DuringEquipmentChange || CurrentCustomerInfo.Haggled)
            return;
        AdvSelectCell = cell;
        if (Me.isLockedNotForSale(cell.EquipmentSourceID, cell.EquipmentQuality))
            SystemUIHelper.CreateWarning(Words("NotForSaleSettingConfirm"), "", true, null, AdvCellSwitch);
        else
            AdvCellSwitch();
    }

    public void AdvCellSwitch()
    {
        var customer = CurrentCustomerInfo;
        if (DuringEquipmentChange || customer.Haggled || AdvSelectCell.Live() is not { } cell)
            return;
        if (Me.HasEquipmentToSell(cell.EquipmentSourceID, cell.EquipmentQuality, true) == 0 || !Spend(cell.EnergyCost))
            return;
        (customer.recommendEquipmentDataID, customer.recommendEquipmentQuality) = (cell.EquipmentSourceID, cell.EquipmentQuality);
        Netware.Instance.RequestRecommendTradeWithHero(customer, cell.EquipmentSourceID, cell.EquipmentQuality);
        DuringEquipmentChange = true;
        ClientNotifier.Instance.NotifyAll(GameLogType.SaleAdvEquipmentChange, new(customer));
        DoFlyAnim(cell);
        // The buttons refer to the new item before its icon has arrived.
        UpdateTradingItem();
        ShowOperation();
    }

    void DoFlyAnim(script_Template_SaleAdvCell cell)
    {
        var icon = FlyIcon = cell.CreateFlyIcon(FlyIcon.Live());
        icon.Object.Active = true;
        icon.Object.SetParent(FlyBG);
        icon.Transform.Position = cell.EquipmentIcon.Transform.Position;
        icon.Transform.LocalScale = Vector3.One;
        icon.Transform.ScaleTo(1.7f, FlightSeconds);
        icon.Transform.MoveTo(FlyPos.Transform.LocalPosition, FlightSeconds).OnDone(FlyAnimDone);
    }

    /// <summary>Ends the flight of a recommended item at once, because the player has pressed a button.</summary>
    void Land()
    {
        if (DuringEquipmentChange && !ended)
            FlyAnimDone();
    }

    void FlyAnimDone()
    {
        StopFlight();
        UpdateShow(CurrentCustomerInfo);
        _panelTradeHero.UpdateTalk(CurrentCustomerInfo, 4);
    }

    void StopFlight()
    {
        if (FlyIcon.Live() is not { } icon)
            return;
        icon.Transform.KillTweens();
        icon.Object.Active = false;
    }

    // ---- ending the trade

    public void OnClickAcceptTrade()
    {
        Land();
        if (DuringEquipmentChange)
            return;
        bool buys = CurrentCustomerInfo.isBuyOrSale;
        if (!buys && Me.IsInventoryFull())
        {
            WindowWarning.Open(Words("FullStroageForBuyEquip1"), Words("FullStroageForBuyEquip2"), true);
            return;
        }
        if (!buys && !Me.MoneyEnough(_sellPrice, 0))
        {
            SystemUIHelper.CreateWarning_ExchangeMoney(_sellPrice, OnClickAcceptTrade);
            return;
        }
        // The last piece may have gone since the button was drawn.
        var item = CurrentCustomerInfo.TradedItem;
        if (buys && Me.HasEquipmentToSell(item.DataID, item.eQuality, true) == 0)
            return;
        DuringEquipmentChange = ended = true;
        var figure = CurrentShoppingHero;
        int price = SellSuccess();
        OnClickClose();
        // Only now does the camera look at the shop again.
        if (figure.Live() != null)
            Earnings.Fly(figure!.Transform, buys ? price : -price);
    }

    /// <summary>Carries out the trade, and returns its price.</summary>
    int SellSuccess()
    {
        var (customer, item) = (CurrentCustomerInfo, CurrentCustomerInfo.TradedItem);
        int price = Me.CalcSellPrice(customer, item),
            energy = Me.TradeEnergy(customer);
        Me.EnergyChange(energy);
        if (customer.isBuyOrSale)
        {
            if (!Me.IsExcitedState)
                GameCalculator.Book_Sell_Energy(item.DataID, Me.DetailData);
            Me.SellEquipment(item, price, 0);
            Me.DoLocalDelete(item.DataID, item.eQuality, false, 1, GainSource.SellToHero);
        }
        else
            Me.ChangeCoin(-price, GainSource.BuyFromHero);
        AudioManager.TryPlaySFX(AudioManager.sound_coin);
        SendAway(ShoppingResultType.Satisfy);
        Netware.Instance.RequestSellTradeWithHero(customer, item.eQuality);
        return price;
    }

    public void OnClickRefuseTrade()
    {
        Land();
        if (DuringEquipmentChange)
            return;
        DuringEquipmentChange = ended = true;
        SellFailure();
        OnClickClose();
    }

    void SellFailure()
    {
        var customer = CurrentCustomerInfo;
        Me.EnergyChange(customer.RefuseEnergy());
        SendAway(ShoppingResultType.Disappoint);
        Netware.Instance.RequestRefuseTradeWithHero(customer);
    }

    void SendAway(ShoppingResultType result)
    {
        var customer = CurrentCustomerInfo;
        Me.RemoveCustomer(customer);
        if (!LocalPlayer.CustomerON)
            Gamer.DelegateOnRemoveCustomerInfo.Raise(call => call(customer, result));
        else if (CurrentShoppingHero.Live() is { } figure)
        {
            figure.ChangeFaceicon(result);
            figure.Leave();
        }
        CurrentShoppingHero = null;
    }

    /// <summary>Closes the window. The customer stays, unless the trade is over.</summary>
    public void OnClickClose()
    {
        Me.DoGuideClick("SellButtonClick");
        Close();
    }

    public void OnClickManufacture()
    {
        if (pchecker is not { } checker || CurrentBP is not { } blueprint)
            return;
        Me.DoGuideClick("DoQuickProduct");
        SystemUIHelper.ProductClick(
            checker,
            blueprint.EquipmentDataID,
            Me.New_GetIdleProductSlotIndex(checker.NeedAdvanceProduct) >= 0,
            false,
            () => NewLackBuildPanel.OpenLackBuildPanel(blueprint, false)
        );
    }
}
