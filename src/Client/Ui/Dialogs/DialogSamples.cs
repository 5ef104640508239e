/*
 * Opens the shared dialogs with made-up values, one for each method marked as a sample, by the
 * same calls that features use. Many samples read the player or the configuration, so both have to
 * be loaded first. Some also change the player's data: OpenBag sets an item count, and
 * CounterBoard.Earn adds money. CounterBoard is the window behind the last sample and shows
 * several small parts together.
 */
namespace Morvex;

/// <summary>Samples of the dialogs that all features share.</summary>
static class DialogSamples
{
    [Sample]
    static void Warning() => WindowWarning.Open(Words("OnlyOneUpgradingItemOnce_F"), "", false);

    [Sample]
    static void Question() => SystemUIHelper.CreateWarning_NoCurrency();

    [Sample]
    static void ShopSize() =>
        WindowWarning.Open(Words("CantPlaceInfo1"), "", false, null, null, null, Words("BtnName_UpgradeShop"), window =>
        {
            // Set in the callback, because the extra parts belong to a window that must exist
            // first.
            window.ShowSize(true, 4, 20, 18);
            window.SetAltImgOn(true);
            window.ShowBuffer(Words("CantPlaceInfo2"));
        });

    /// <summary>
    /// Asks for 500 coins more than the player has: with 1,200 coins, the price is 1,700. The price
    /// is an int, so Min caps it before the cast, which could otherwise overflow for a very rich
    /// player.
    /// </summary>
    [Sample]
    static void Spend() => SystemUIHelper.CreateWarning_ExchangeMoney((int)Math.Min(int.MaxValue, Me.Coin + 500), null);

    /// <summary>
    /// The callback adds the boss and the team to the ordinary confirmation.
    /// </summary>
    [Sample]
    static void SpendWithTeam() => SystemUIHelper.CreateCostSecretCoinConfirm(120, Words("BuySlot_Info"), null, null, window =>
        {
            window.ShowBoss();
            window.ShowTeam(30);
        });

    /// <summary>
    /// Takes the first festival in the configuration, or id 1 if there is none.
    /// </summary>
    [Sample]
    static void Festival() =>
        UseGemConfirm.Open(20, MultiStringHelper.EquipName(11), null, null, ConfigCache.FestivalSourceArray.FirstOrDefault()?.id ?? 1, 3);

    /// <summary>
    /// Shows the dialog with payment in coins refused and payment in gems allowed.
    /// </summary>
    [Sample(Idle = ["CoinPay"])]
    static void BuySlot() => WindowSlotWarning.CreateCostWarning(12000, 90, null, null, cancoin: false, cancurrency: true, 8, 1);

    [Sample]
    static void OpenBag()
    {
        // Looks for a package with resources in it. First throws if the configuration has none.
        var bag = ConfigCache.ItemSourceArray.First(item =>
            item.Command.Type is GamerCommandType.Add_Resource_Count or GamerCommandType.Add_SpecResource_Count
        );
        // Gives the player three of these before the dialog opens, so there is something to use.
        // The count isn't restored afterwards.
        Me.UpdateItem(new() { SourceID = bag.SourceID, Count = 3 });
        UseResBagItemConfirm.Open(bag, 0);
    }

    /// <summary>
    /// Sends two alerts in a row, to show how the second one behaves while the first is still
    /// fresh.
    /// </summary>
    [Sample]
    static void Alert()
    {
        PanelAlart.CreateAlart(Words("CanBuildWarning2"));
        PanelAlart.CreateAlart(Words("NoMoreWorkerSlotCanAdd"));
    }

    [Sample]
    static void Reward() => GetItem.ShowGainCoin(500, null);

    /// <summary>
    /// Six rewards are more than GetItem.InARow, so this also shows the widened sides. As
    /// `maintask` is false, closing leaves the task board alone.
    /// </summary>
    [Sample]
    static void Rewards() =>
        GetItem.Open(
            [
                new(GamerCommandType.Add_Coin, 2500),
                new(GamerCommandType.Add_Currency, 40),
                new(GamerCommandType.Add_EpicEquipment_Count, 11, 1),
                new(GamerCommandType.Add_Resource_Count, 0, 60),
                new(GamerCommandType.Unlock_Blueprints, 21),
                new(GamerCommandType.Add_Hero_Exp, 200),
            ],
            closetb: false,
            maintask: false,
            null
        );

    [Sample]
    static void Toasts() =>
        WindowFloatup.Open(() =>
        {
            foreach (string key in (string[])["MaxSizeShop", "CanBuildWarning1", "Guide_HandIn", "CanBuildWarning2"])
                WindowFloatup.Add(Words(key));
        });

    /// <summary>
    /// Four paragraphs made from existing sale texts, so that the samples need no words of their
    /// own.
    /// </summary>
    static readonly List<DescInfoData> help =
    [
        new("Sale_Button_Surcharge", "Sale_Hint_Buyer"),
        new("Sale_Button_Bargain", "Sale_Hint_Seller"),
        new("Sale_OrOffer", "Sale_Hearts"),
        new("Sale_Button_Refuse", "Sale_Hint_Spent"),
    ];

    [Sample]
    static void Help() => DescInfoPage.Open(help);

    /// <summary>
    /// Repeats the four paragraphs three times; the twelve give the page something to scroll.
    /// </summary>
    [Sample]
    static void LongHelp() => DescInfoPage.OpenScroll([.. help, .. help, .. help]);

    [Sample]
    static void ItemHelp() => ItemSourceDescPanel.Open(Words("NoBluePrintWay2"));

    [Sample]
    static void Counters() => UIManager.Instance!.OpenWindow<CounterBoard>("Assets/Prefabs/UI/Samples/Counters.prefab");
}

/// <summary>A sample board with all counters.</summary>
public sealed class CounterBoard : Component
{
    public PanelPrice price;
    public DialogFrame speech;
    public PanelDesc desc;
    public SceneObject framed;

    protected override void OnStart()
    {
        price.UpdateShow(0, 250);
        speech.SetText(Words("NoBluePrintWay2"));
        SystemUIHelper.AddGuideFrameFlag(framed);
    }

    public void Explain() => desc.SetDesc(Words("NoBluePrintWay1"), 0);

    /// <summary>
    /// Adds to the player's own balance, so each press really makes the player richer.
    /// </summary>
    public void Earn()
    {
        Me.ChangeCoin(1000, GainSource.UnCategory);
        Me.ChangeCurrency(1, GainSource.UnCategory);
    }

    public void CloseMe() => UIManager.TryCloseWindow<CounterBoard>();
}
