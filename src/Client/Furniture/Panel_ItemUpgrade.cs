/*
 * Compares a piece's current level with the next one and sells that step. Open loads the window
 * and passes the piece to SetData, which fills the texts and stores the next level's entry; both
 * purchase buttons take their prices from that entry. Each button makes sure that the piece is
 * still the edited one, takes the payment, closes the dialog and hands over to Panel_FurnitureCFG,
 * which starts or finishes the upgrade.
 */
namespace Morvex;

/// <summary>Upgrades a piece of furniture: for coins and tools, which takes time, or for gems at once.</summary>
public sealed class Panel_ItemUpgrade : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowShop/Panel_ItemUpgrade.prefab";

    public UIFurnitureUpgradeItem _upgradeItem1,
        _upgradeItem2;
    public SceneObject SizeChangeGroup;
    public Text SizeChange1,
        SizeChange2,
        ItemName2,
        UpgradeTime,
        CoinMine,
        CurrencyCost,
        specitemmine,
        specitemname;
    public Image ItemImage,
        specitem,
        coinupgradeimg;

    Furniture EditingFurniture;
    /// <summary>
    /// Entry of the level being sold. SetData sets it only if there is such a level, and must do so
    /// before ShowPrices runs.
    /// </summary>
    ILevelSourceEntity next;

    public static void Open(Furniture furniture, Action<Panel_ItemUpgrade>? onloaded = null) =>
        UIManager.Instance?.OpenWindow<Panel_ItemUpgrade>(
            PrefabFile,
            root =>
            {
                var panel = root.Get<Panel_ItemUpgrade>()!;
                panel.SetData(furniture);
                // Runs even if SetData has just closed the window for want of a next level.
                onloaded?.Invoke(panel);
            },
            UIWindowInputType.Sole
        );

    public void OnWindowOpen() { }

    public void OnWindowClose() => ClientNotifier.Instance.NotifyAll(GameLogType.HideUpgradeItemGroup);

    public void SetData(Furniture furniture)
    {
        EditingFurniture = furniture;
        var record = furniture.LocationInfo;
        // Levels index the array from 0: with 5 entries, level 3 can still go to 4, but level 4
        // gives 5 >= 5 and the dialog closes.
        if (furniture.Source is not { FurinitureLevelDatas: var levels } row || record.Level + 1 >= levels.Length)
        {
            CanNotUpgrade();
            return;
        }
        // A level of -1 is shown as entry 0, and its next level is entry 0 too, so the size change
        // stays hidden.
        var (now, then) = (levels[Math.Max(0, record.Level)], levels[record.Level + 1]);
        next = then;
        ItemName2.Value = MultiStringHelper.Format(
            "LevelFurnitureName",
            record.Level + 1,
            MultiStringHelper.FurnitureName(row.SourceID, row.Type)
        );
        SystemUIHelper.UpdateSpriteAsync(
            ItemImage,
            (furniture.IsCashierDesk ? Me.CurrentReceptionDeskSource?.GetCurrentIcon(record.Level, false) : null)
                ?? IconPath.FurnitureIconImagePath(row, record.Level, false)
        );
        UIFurnitureUpgradeItem.Show(row, record.Level, _upgradeItem1, _upgradeItem2, sign: "");
        // Shown only if the footprint changes. The texts put columns first: 2 rows by 3 columns
        // reads 3×2.
        SizeChangeGroup.Active = (now.OccupyRows, now.OccupyColumns) != (then.OccupyRows, then.OccupyColumns);
        (SizeChange1.Value, SizeChange2.Value) = ($"{now.OccupyColumns}×{now.OccupyRows}", $"{then.OccupyColumns}×{then.OccupyRows}");
        UpgradeTime.Value = TimeHelper.GetRemainTimeStrAuto(then.BuildSeconds);
        ShowPrices();
        Me.DoUIGuideCheck(
            row.Type == FurnitureType.Decoration ? TeachUIConditions.ReceiptUpgrade : TeachUIConditions.OtherFurnitureUpgrade
        );
    }

    void CanNotUpgrade()
    {
        BtnClose_OnClick();
        WindowFloatup.Add(Words("MaxLevelAlready"));
    }

    void ShowPrices()
    {
        CurrencyCost.Value = $"{next.CostCurrency:N0}";
        CostText.ShowCoins(CoinMine, next.CostCoins);
        CostText.ShowTools(specitemmine, specitem, specitemname, next.SpecialUpgradeItemType, next.SpecialUpgradeItemCount);
        // Grey means that an upgrade is already running or tools are short. Too few coins don't
        // count, since the click then offers an exchange.
        SystemUIHelper.SetGray(
            coinupgradeimg,
            Me.HasFurnitureInUpgradeProgress != null
                || !Me.HaveEnoughSpecUpgradeitem(next.SpecialUpgradeItemType, next.SpecialUpgradeItemCount)
        );
    }

    /// <summary>True if the piece that the dialog was opened for is still being edited: the price is only for that one.</summary>
    bool Current =>
        Running
        && !EditingFurniture.Gone
        && ShopController.Instance?.EditingFurniture == EditingFurniture
        && !EditingFurniture.LocationInfo.Upgrading;

    public void BtnUpgradeCoin_OnClick()
    {
        // Tested before Current, which would end the click silently: the dialog closes and the
        // player is led to the running upgrade.
        if (Me.HasFurnitureInUpgradeProgress is { } busy)
        {
            BtnClose_OnClick();
            SystemUIHelper.SeeUpgradingItem(busy, null);
            return;
        }
        if (!Current)
            return;
        // Tools are tested before ChangeCoin, because that takes the coins when it succeeds; the
        // other way round, coins could be spent with tools missing. If coins are short, the
        // exchange dialog gets this method as its callback, so a new call goes through all these
        // tests again.
        if (!Me.HaveEnoughSpecUpgradeitem(next.SpecialUpgradeItemType, next.SpecialUpgradeItemCount))
        {
            string tool = MultiStringHelper.SpecUpGradeItemName((int)next.SpecialUpgradeItemType) ?? "";
            WindowWarning.Open(
                MultiStringHelper.Format("SpecItem_NoEnough", tool),
                MultiStringHelper.Format("DoDailyTaskCanGet", tool),
                true
            );
        }
        else if (Me.ChangeCoin(-next.CostCoins, GainSource.FurnitureUpgrade))
        {
            if (next.SpecialUpgradeItemCount > 0)
                Me.CostSpecUpgradeItem(next.SpecialUpgradeItemType, next.SpecialUpgradeItemCount, GainSource.FurnitureUpgrade);
            BtnClose_OnClick();
            // StartUpgrade takes no piece and works on whichever one is being edited, which is why
            // Current had to hold before paying.
            Panel_FurnitureCFG.GetInstance()?.StartUpgrade();
            WindowFloatup.Add(Words("StartUpgrade"));
        }
        else
            SystemUIHelper.CreateWarning_ExchangeMoney(next.CostCoins, BtnUpgradeCoin_OnClick);
    }

    public void BtnUpgradeCurrency_OnClick()
    {
        if (!Current)
            return;
        // This upgrade finishes at once, so the place is tested before the player is asked to pay.
        if (!EditingFurniture.CheckLevelUpPlace())
        {
            WindowFloatup.Add(Words("CantPlaceInfo1"));
            return;
        }
        SystemUIHelper.CreateCostGemConfirm(next.CostCurrency, Words("FurnitureUpgrade_BuyUpgradeRes"), null, () =>
        {
            // The answer comes later, when editing may have ended or moved to another piece, so
            // this is tested again before gems are taken.
            if (!Current)
                return;
            if (!Me.ChangeCurrency(-next.CostCurrency, GainSource.FurnitureUpgrade))
            {
                SystemUIHelper.CreateWarning_NoCurrency();
                return;
            }
            BtnClose_OnClick();
            Panel_FurnitureCFG.GetInstance()?.StartUpgradeImm();
        });
    }

    public void BtnClose_OnClick() => UIManager.TryCloseWindow<Panel_ItemUpgrade>();
}
