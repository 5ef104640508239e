/*
 * Compares the shop's present level with the next and lets the player pay for the step. Open loads
 * the window and calls updateview, which stores the prices in CostCoin and CostCurrency and fills
 * the rows; the buttons charge these stored prices. A press on the coin button can pass over to
 * gems if the coins don't suffice. Both ways end in Grow, which sets paid, raises the level and
 * closes the window.
 */
namespace Morvex;

/// <summary>Enlarges the shop, for coins or gems.</summary>
public sealed class Panel_ShopUpgrade : Component
{
    static string PrefabFile => "Assets/Prefabs/UI/WindowShop/Panel_ShopUpgrade.prefab";

    public Text CurrentSize,
        NextSize,
        CurrentFurnitureCount,
        NextFurnitureCount,
        CurrentCustomerCount,
        NextCustomerCount,
        CurrentDecCount,
        NextDecCount,
        CurrentPlaceDecCount,
        NextPlaceDecCount;
    public Text CostCurrencyValue,
        MyCoin,
        CoinUseUnlockLevel;
    public Image Btn_WithCoin,
        Sizechange;

    /// <summary>The arrows for furniture, decorations, customers and panels, in this order.</summary>
    public Image[] Arrows = [];
    public SceneObject SizeGroup;

    public int CostCoin,
        CostCurrency;

    public static void Open(Action<Panel_ShopUpgrade?>? onloaded = null) =>
        UIManager.Instance?.OpenWindow<Panel_ShopUpgrade>(
            PrefabFile,
            root =>
            {
                var panel = root.Get<Panel_ShopUpgrade>()!;
                // Cleared first, so that a target from an earlier opening is gone before
                // updateview, which may close the window, and so that onloaded can set a new one.
                panel.back = null;
                panel.updateview();
                onloaded?.Invoke(panel);
            },
            UIWindowInputType.Sole
        );

    public void updateview()
    {
        // Without data for a next level there is nothing to sell, so the window closes with a
        // message.
        if (Me.GetCurLevelShopData() is not { } now || Me.GetNxtLevelShopData() is not { } next)
        {
            BtnClose_OnClick();
            WindowFloatup.Add(Words("MaxLevelAlready"));
            return;
        }
        // Prices come from the present level's data, as the cost of leaving it. Row is passed as
        // width and Column as height.
        updateview(
            width: next.Row,
            height: next.Column,
            oldwidth: now.Row,
            oldheight: now.Column,
            cCustomer: now.VisitorCount,
            nCustomer: next.VisitorCount,
            cFurniture: now.FurnitureCapacity,
            nFurniture: next.FurnitureCapacity,
            costcoin_value: now.LevelupCoin,
            costcurrency_value: now.LevelupCurrency,
            cDFurniture: now.DecorationCapacity,
            nDFurniture: next.DecorationCapacity
        );
        Me.DoUIGuideCheck(TeachUIConditions.ShopUpgradeUI);
    }

    public void updateview(
        int width,
        int height,
        int oldwidth,
        int oldheight,
        int cCustomer,
        int nCustomer,
        int cFurniture,
        int nFurniture,
        int costcoin_value,
        int costcurrency_value,
        int cDFurniture,
        int nDFurniture
    )
    {
        CostCoin = costcoin_value;
        CostCurrency = costcurrency_value;
        CostCurrencyValue.Value = CostCurrency == 0 ? Words("isFreeFirstTime") : $"{CostCurrency:N0}";
        CostText.ShowCoins(MyCoin, CostCoin);
        // Must follow ShowCoins, whose text it replaces when the step is free.
        if (CostCoin == 0)
            MyCoin.Value = Words("isFreeFirstTime");
        (CurrentSize.Value, NextSize.Value) = ($"{oldwidth} × {oldheight}", $"{width} × {height}");
        bool rows = width != oldwidth,
            columns = height != oldheight;
        // Picture 1 stands for a change in both directions, 3 for width only, 2 for height only.
        // From 8 × 8 to 9 × 8 only rows is true, which gives 3. No change also gives 1, but the
        // group is then hidden.
        SystemUIHelper.UpdateSpriteAsyncWithNativeSize(
            Sizechange,
            $"Assets/Sprites/UI/ShopSize/z_icon_{(rows == columns ? 1 : rows ? 3 : 2)}.png"
        );
        SizeGroup.Active = rows || columns;
        // The first argument is the index into Arrows, so these numbers must keep to the order
        // given there, and Arrows needs four entries.
        Show(0, CurrentFurnitureCount, NextFurnitureCount, cFurniture, nFurniture);
        Show(1, CurrentPlaceDecCount, NextPlaceDecCount, cDFurniture, nDFurniture);
        Show(2, CurrentCustomerCount, NextCustomerCount, cCustomer, nCustomer);
        // Computed from the sizes, not read from the level data. With a LuckyParam of 0.5, 8 × 9
        // gives 0.5 × (8 + 9 + 72) = 44.5, cut to 44.
        Show(3, CurrentDecCount, NextDecCount, Panels(oldwidth, oldheight), Panels(width, height));
        CoinUseUnlockLevel.Value = MultiStringHelper.Format("NeedShopKeepToLevel", Me.BriefData.ShopLevel + 2);
        checkMoney();
    }

    /// <summary>Fills one row; a value that stays the same has no arrow.</summary>
    void Show(int row, Text current, Text next, int now, int then)
    {
        (current.Value, next.Value) = (now == then ? "" : $"{now:N0}", $"{then:N0}");
        Arrows[row].Object.Active = now != then;
        // An unchanged value stands alone in cream, as its current column is left blank.
        next.Color = Styles.Instance.Color(now == then ? "cream" : "gold");
    }

    /// <summary>Number of floor squares and wall panels in a shop of this size.</summary>
    static int Panels(int rows, int columns) => (int)(ConfigCache.PlayerConfig.LuckyParam * (rows + columns + rows * columns));

    /// <summary>True if the keeper's level is too low to pay with coins.</summary>
    bool NeedsLevel => CostCoin != 0 && Me.BriefData.ShopLevel >= Me.Level;

    /// <summary>
    /// At shop level 4 and keeper level 4 a price of 500 coins turns the button gray; at keeper
    /// level 5, or with a price of 0, it doesn't.
    /// </summary>
    public void checkMoney() => SystemUIHelper.SetGray(Btn_WithCoin, NeedsLevel);

    // ---- buttons; `paid` makes sure that a second press doesn't buy again

    bool paid;
    Action? back;

    /// <summary>Sets what to open if the player closes the window without upgrading.</summary>
    public void LeadBackTo(Action place) => back = place;

    /// <summary>
    /// Lets the window sell again the next time it is shown.
    /// </summary>
    protected override void OnEnable() => paid = false;

    public void UpgradeWithCoin()
    {
        if (paid)
            return;
        Me.DoGuideClick("CloseShopUpgrade");
        // A low level leads to a warning only. A free step skips ChangeCoin, and if ChangeCoin
        // returns false, the gem question opens with a note about the missing coins.
        if (NeedsLevel)
            WindowWarning.Open(MultiStringHelper.Format("PopUpInfo_UpgradeShop_NeedUseCurrency", Me.BriefData.ShopLevel + 2), "", true);
        else if (CostCoin == 0 || Me.ChangeCoin(-CostCoin, GainSource.UpgradeShop))
            Grow(usecoin: true);
        else
            UpgradeWithCurrency(question => question.ShowNoCoin());
    }

    public void UpgradeWithCurrency() => UpgradeWithCurrency(null);

    /// <summary>
    /// The shown callback receives the gem question; it is null when the player chose gems
    /// directly. A price of 0 needs no question.
    /// </summary>
    void UpgradeWithCurrency(Action<UseGemConfirm>? shown)
    {
        if (paid)
            return;
        Me.DoGuideClick("CloseShopUpgrade");
        if (CostCurrency == 0)
            Grow(usecoin: false);
        else
            SystemUIHelper.CreateCostGemConfirm(
                CostCurrency,
                Words("UpgradeShop"),
                null,
                () =>
                {
                    // Checked again on confirming, because the step may have been paid for or the
                    // window closed while the question was open.
                    if (paid || !Running)
                        return;
                    // Gems are taken before the shop grows. If that fails, paid stays false and
                    // the player can try again.
                    if (Me.ChangeCurrency(-CostCurrency, GainSource.UpgradeShop))
                        Grow(usecoin: false);
                    else
                        SystemUIHelper.CreateWarning_NoCurrency();
                },
                shown
            );
    }

    void Grow(bool usecoin)
    {
        // Must be set before closing, or BtnClose_OnClick would take the player back as if nothing
        // had been bought.
        paid = true;
        Me.LevelupShop(usecoin);
        BtnClose_OnClick();
        WindowFloatup.Add(Words("Attention_2"));
    }

    public void BtnClose_OnClick()
    {
        Me.DoGuideClick("CloseShopUpgrade");
        UIManager.TryCloseWindow<Panel_ShopUpgrade>();
        if (!paid)
            back?.Invoke();
    }
}
