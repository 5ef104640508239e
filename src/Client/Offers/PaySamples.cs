/*
 * Opens the payment, offer, gift code and minor protection windows in prepared states, mostly one
 * state for each method. A sample first writes what it needs into shared data such as Me,
 * LocalPlayer or ConfigCache and then opens the window, because the windows read that data when
 * they are drawn. Nothing here puts the data back afterwards. Where a window waits for an answer,
 * a coroutine waits until the window exists and then hands it a made-up one.
 */
using System.Collections;

namespace Morvex;

/// <summary>Samples of purchases, gift codes, and the limits for minors.</summary>
static class PaySamples
{
    internal static void FillPurse() => PurseCounter.Last.Purse = new() { Content = 701 };

    [Sample]
    static void GemShop()
    {
        FillPurse();
        // The bonus of the third pack is running now.
        var pack = ConfigCache.CurrencyBagSourceArray[2];
        (pack.BonusBeginTime, pack.BonusEndTime) = (SystemClock.UtcNow.AddDays(-2), SystemClock.UtcNow.AddDays(5));
        MoneyShop.Open();
    }

    /// <summary>
    /// Puts the first bag of each type on sale, dated to the last UTC midnight, and opens the given
    /// page. The samples use 0 for the bags, 1 for the fund, 2 for the steps and 3 for VIP.
    /// </summary>
    static void Offers(int page)
    {
        FillPurse();
        var bags = ConfigCache.GoodsBagConfig.GoodsBags;
        Me.UpdateOnSaleGoodsBag([
            .. bags.DistinctBy(bag => bag.Type)
                .Select(bag => new OnSaleGoodsBagInfo { SameID = bag.SameID, RefreshTime = SystemClock.UtcNow.Date }),
        ]);
        WindowPay.Open(page);
    }

    /// <summary>
    /// The arguments must name an existing offer, because the price is taken from it.
    /// </summary>
    static PurchaseInfo Order(PurchaseItemType type, string product, int id) =>
        new()
        {
            ID = 1,
            ItemType = type,
            ItemIdentifier = product,
            SourceID = id,
            Price = PurchaseOffer.Find(type, product, id)!.Price,
        };

    [Sample]
    static void PayBags() => Offers(0);

    [Sample]
    static void PayFundOffered() => Offers(1);

    [Sample]
    static void PayFund()
    {
        // A stage opens only if the fund is bought and the level is reached, so both are set. The
        // first stage is then marked as collected, to show that state as well.
        Me.Exp = GamerLevelHelper.LevelToExp(9);
        Me.OpenGrowthFund();
        Me.SetGotGrowthFundStageReward(ConfigCache.GrowthFundConfig!.LevelRewards[0].Level);
        Offers(1);
    }

    [Sample]
    static void PaySteps()
    {
        var pack = CascadePurchaseSource.OnSale!;
        // One completed order makes BoughtCount 1, so the page selects the step at index 1 and
        // blocks those from index 2 on.
        Me.SetCurCascadeCompletedPurchases([Order(PurchaseItemType.Cascade, pack.Purchases[0].PurchaseIdentifier, pack.SourceID)]);
        Offers(2);
    }

    /// <summary>Makes the sample player a VIP with two active guardians.</summary>
    internal static void BecomeVip()
    {
        var now = SystemClock.UtcNow;
        // Both guardians end before VIP does, after 2.5 days and 7.6 hours against 12 days, so
        // their countdowns run to their own ends.
        Me.SyncVipInfo(
            new()
            {
                Info = new() { EndTime = now.AddDays(12) },
                Guardians = [new() { GuardianID = 1, EndTime = now.AddDays(2.5) }, new() { GuardianID = 6, EndTime = now.AddHours(7.6) }],
            }
        );
        Me.UpdateItem(new() { SourceID = VipState.Fire, Count = 4 });
    }

    [Sample]
    static void PayVip()
    {
        BecomeVip();
        Offers(3);
    }

    [Sample]
    static void PayVipOffered() => Offers(3);

    [Sample]
    static void VipCards()
    {
        FillPurse();
        DialogVipCards.Open();
    }

    [Sample]
    static void Guardian()
    {
        BecomeVip();
        VipGuardianDetailView.Open(1);
    }

    [Sample]
    static void GuardianLighting()
    {
        BecomeVip();
        DialogConfirmSelectingGuardian.Open(ConfigCache.VipGuardianConfig.Guardians[1]);
    }

    [Sample]
    static void BeeOffers()
    {
        FillPurse();
        // The end of a range is left out, so 1..3 takes the offers at index 1 and 2. Their levels
        // count as reached three hours ago.
        Me.SetLevelAchieveInfos([
            .. ConfigCache
                .LevelPurchaseArray[1..3]
                .Select(offer => new LevelAchieveInfo { Level = offer.RequireLevel, AchieveUtcTime = SystemClock.UtcNow.AddHours(-3) }),
        ]);
        WindowBeeNpc.Open();
    }

    [Sample]
    static void Adverts()
    {
        // The default date is DateTime.MinValue, so RestsToday is false. The level and the two
        // features below let the lottery, avatar and purchase adverts pass LeadsSomewhere, and all
        // of it must be set before TryOpen filters the list.
        LocalPlayer.DateDontShowEventADAgain = default;
        Me.Exp = GamerLevelHelper.LevelToExp(9);
        Me.BriefData.FeatureUnlocked.Add(Feature.UnlockFurnitureLottery);
        Me.BriefData.FeatureUnlocked.Add(Feature.UnlockHeroMenu);
        PanelEventAD.TryOpen();
    }

    [Sample]
    static void Videos()
    {
        Me.UpdateAdrionInfo(
            new()
            {
                Source = new() { LimitViewCountPerDay = 3, rewards = [new(GamerCommandType.Add_Currency, 5)] },
            }
        );
        UIManager.Instance!.OpenWindow<WindowAdrion>(WindowAdrion.PrefabFile);
    }

    /// <summary>
    /// Opens the payment for one pack and then shows a purse with the given beans. The purse counts
    /// in hundredths, so 7 beans become 700.
    /// </summary>
    static void PayFrom(float beans)
    {
        var pack = ConfigCache.CurrencyBagSourceArray[1];
        PlayMoneyDialog.Open(Order(PurchaseItemType.Currency, pack.PurchaseIdentify, pack.SourceID));
        UIManager.Instance!.Run(Answer());

        IEnumerator Answer()
        {
            // The dialog may not be there right after Open, so the answer waits until it can be
            // found.
            yield return Wait.Until(() => UIManager.TryGetWindow<PlayMoneyDialog>() != null);
            UIManager.TryGetWindow<PlayMoneyDialog>()!.ShowPurse(new() { Content = (int)(beans * 100) }, pack.Price);
        }
    }

    [Sample]
    static void PayWithPlayMoney() => PayFrom(7);

    [Sample]
    static void PayTooMuch() => PayFrom(2.01f);

    [Sample]
    static void VipActive() => DLCActive.Open(true);

    [Sample]
    static void PassActive() => DLCActive.Open(false);

    [Sample]
    static void FirstPurchase() => FirstCharge.OpenFirstCharge();

    [Sample]
    static void FirstPurchaseDone()
    {
        // Set before opening, so the window already finds the purchase when it is first drawn.
        Me.SetPlayerRechargeState(FirstChargeState.Purchased);
        FirstCharge.OpenFirstCharge();
    }

    // ---- codes

    [Sample(Idle = ["Exchange"])]
    static void GiftCode() => DialogExchangeGiftCode.Open();

    [Sample]
    static void GiftCodeRefused()
    {
        DialogExchangeGiftCode.Open();
        UIManager.Instance!.Run(Answer());

        static IEnumerator Answer()
        {
            yield return Wait.Until(() => UIManager.TryGetWindow<DialogExchangeGiftCode>() != null);
            // Calls the handler directly with a refusal and no rewards, so no code has to be sent.
            UIManager.TryGetWindow<DialogExchangeGiftCode>()!.OnGetResult(GiftState.Expired, []);
        }
    }

    // ---- minors

    static void Protected(string birthday) =>
        Me.AdultSystem_Update(
            true,
            new()
            {
                id_card_number = birthday == "" ? "" : $"110101{birthday}0000",
                online_seconds_today = 7000,
                pay_count_current_month = 180,
            },
            0
        );

    [Sample(Idle = ["Commit"])]
    static void IdentityNumber()
    {
        // An empty birthday leaves the whole identity number empty, as for a player who hasn't
        // registered.
        Protected("");
        PanelAdultSystem.Open(true);
    }

    [Sample]
    static void PlayTimeOver()
    {
        Protected("");
        PanelAdultSystem.Open_OT(AdultSystemErrorType.UnRegistedPlayer_Online_OverTime);
    }

    [Sample]
    static void PaymentTooHigh()
    {
        // A birthday on the first of January twelve years back keeps the player at 12 all year,
        // below the 16 in the error. Its eight digits bring the identity number to 6 + 8 + 4 = 18
        // characters.
        Protected($"{SystemClock.UtcNow.Year - 12}0101");
        PanelAdultSystem.Open_Pay(AdultSystemErrorType.PlayerBelow16_CannotPayMonth_Over200);
    }
}
