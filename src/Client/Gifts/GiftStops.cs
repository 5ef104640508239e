/*
 * Plays through the gift features as a player would, checking what each step pays and taking
 * pictures. The stops build on each other: most return to the shop, but EarnBadges leaves the
 * board open for ClaimBothTracks, and AllIsKept checks what the calendar and the pass stops left
 * behind. Sign and Earn hold the steps that several places share. The later stops move the game's
 * time past the end of a festival, a week and a month.
 */
namespace Morvex;

/// <summary>Tour stops for a month of free gifts: the lottery, challenges, the pass, a festival and the calendar.</summary>
static class GiftStops
{
    const string Trip = "gifts";

    /// <summary>
    /// Works only while a festival is running, as the list is empty after its end.
    /// </summary>
    static GamerFestival Festival => Me.GetFestivals()[0];

    /// <summary>
    /// Counts pieces, copies included, so a repeated prize from the lottery raises it too.
    /// </summary>
    static int Decorations => ConfigCache.DecorationSource.Sum(row => Me.GetOwnFurnitureCount(FurnitureType.Decoration, row.SourceID));

    [Tour.Stop(10, Trip = Trip)]
    static void FirstMorning(Tour tour)
    {
        tour.Press("Gifts/Open");
        tour.Picture("calendar");
        Sign(tour, 1);
        tour.Press("Mornings");
        // The rewards count from 0 and the buttons from 1, so both mean the first day.
        tour.Take("Login1/MainGroup", Me.GetAccumulateLoginReward(0)!);
        tour.Picture("mornings");
        tour.BackToShop();
    }

    static void Sign(Tour tour, int day, bool missed = false)
    {
        // Looks up the reward by its date in the server's current month; day 1 adds nothing to the
        // first of the month. After the month has changed, the same call means the new month.
        var reward = SignInRewardsSource.GetRewardByDate(
            SignInRules.FirstOfMonth(SystemClock.ServerDate(SystemClock.UtcNow)).AddDays(day - 1)
        )!;
        if (missed)
        {
            // A missed day first opens a gem confirmation, and the reward comes from the button in
            // there.
            tour.Press($"Day{day}/Press");
            tour.See<UseGemConfirm>();
            tour.Take("KBtn", reward);
        }
        else
            tour.Take($"Day{day}/Press", reward);
    }

    [Tour.Stop(20, Trip = Trip)]
    static void Draw(Tour tour)
    {
        // Taken before the first draw, as both checks below compare with these numbers.
        var (pieces, eggs) = (Decorations, Me.DetailData.FurnitureCoin);
        tour.Press("WindowShopMain/Furniture");
        tour.Press("_toggleLottery");
        tour.Until("the guide to the free draw", () => TeachguideMgr.Instance.Guiding);
        tour.Picture("lottery");
        tour.Press("PoolGeneral/DrawOne");
        tour.Until("the prize", () => tour.Reaches("Done"));
        tour.Picture("prize");
        tour.Press("Done");
        // The answer's coin total is stored before the prize window opens, so it is up to date
        // here.
        Tour.Expect(Me.DetailData.FurnitureCoin == eggs, "The first draw was not free.");
        tour.Press("PoolGeneral/DrawTen");
        tour.Press("BtnNext");
        // The button is hidden while an egg hatches, so reaching it again means that the second
        // prize is out. Skipping then covers the remaining eight.
        tour.Until("the next egg", () => tour.Reaches("BtnNext"));
        tour.Press("BtnQuickShowTen");
        tour.Picture("ten-prizes");
        tour.BackTo<WindowFurniture>();
        // One free draw and ten paid ones make eleven pieces.
        Tour.Expect(Decorations == pieces + 11 && Me.DetailData.FurnitureCoin < eggs, "Eleven draws did not bring eleven pieces for eggs.");
        tour.BackToShop();
    }

    [Tour.Stop(30, Trip = Trip)]
    static void EarnBadges(Tour tour)
    {
        tour.Press("WindowShopMain/Board");
        tour.Picture("board");
        tour.Press("PanelGamerBoard/Tasks");
        tour.Picture("challenges");
        // Each round waits until the badges have arrived, so the condition is checked against the
        // new state.
        while (Me.HaveChallengeReward)
            Earn(tour, "CanGetReward");
        Earn(tour, "AllDoneGroup");
        tour.Picture("challenges-done");
        tour.Press("Achievements");
        tour.Press("CollectToggle");
        tour.Picture("achievements");
        Earn(tour, "_achieveStepReward");
        tour.BackTo<PanelGamerBoard>();
    }

    static void Earn(Tour tour, string button)
    {
        // Read before the press, so that the wait below sees the gain.
        int badges = Me.BusinessBadgeCount;
        tour.Press(button);
        tour.Until("badges", () => Me.BusinessBadgeCount > badges);
        tour.BackTo<PanelBusinessChallenge>();
    }

    [Tour.Stop(40, Trip = Trip)]
    static void ClaimBothTracks(Tour tour)
    {
        // The row to claim is one above the current level: at level 0 it is row 1, and the level
        // bought further down brings the player to 1.
        int level = Me.BusinessLevel + 1;
        tour.Press("PanelGamerBoard/Rewards");
        tour.Picture("pass");
        var row = ConfigCache.BusinessConfig.LevelData.GetBySourceID(level)!;
        tour.Take($"Level{level}/Normal", row.Reward(normal: true)!);
        // Before the purchase this button leads to the offer; after it, the same button pays the
        // reward.
        tour.Press($"Level{level}/Additional");
        tour.Picture("pass-offered");
        tour.Press("BusinessRewardBook/Invest");
        tour.Press("PlayMoneyDialog/PayButton");
        tour.See<DLCActive>();
        tour.Picture("pass-bought");
        tour.BackTo<BusinessRewardBook>();
        tour.Gain($"Level{level}/Additional", row.Reward(normal: false)!);
        tour.Press("BusinessRewardBook/CostLevelupBtn");
        tour.Press("BuyBusinessLevel/Buy");
        tour.Until("the next level", () => Me.BusinessLevel == level);
        tour.BackTo<BusinessRewardBook>();
        tour.Picture("pass-claimed");
        tour.BackToShop();
    }

    [Tour.Stop(50, Trip = Trip)]
    static void Celebrate(Tour tour)
    {
        tour.Press("WindowShopMain/Festival");
        tour.Picture("festival");
        tour.Press("TaskCompleteFlag");
        tour.TakeReceipt();
        Tour.Expect(Festival.Info.Token > 0, "The first task paid no tokens.");
        tour.Press("Spin");
        tour.See<GetItem>();
        tour.Picture("wheel");
        tour.TakeReceipt();
        tour.Press("Stall");
        // The buttons are named by position in the list, so the cheapest item is picked together
        // with its index.
        var (index, cheapest) = Festival.Data.goods.Index().MinBy(goods => goods.Item.require_token);
        tour.Press($"Goods{index}/Buy");
        tour.Picture("stall");
        tour.Receive("KBtn", cheapest.reward!);
        // The end is read while the festival still exists; three seconds more put the clock safely
        // past it.
        tour.PassUntil(Festival.Data.end_time.AddSeconds(3));
        tour.Until("the end of the festival", () => Me.GetFestivals().Count == 0);
        tour.Picture("festival-over");
        tour.Press("Tp1_Button");
        tour.BackToShop();
    }

    [Tour.Stop(55, Trip = Trip)]
    static void EndOfWeek(Tour tour)
    {
        tour.Press("WindowShopMain/Board");
        tour.Press("PanelGamerBoard/Tasks");
        tour.See<PanelBusinessChallenge>();
        // Kept from before the jump, because the new challenges are recognised by a later end.
        var end = Me.weekchallenges[0].EndTime;
        tour.PassUntil(end.AddSeconds(3));
        tour.Until("new challenges", () => Me.weekchallenges[0].EndTime > end);
        tour.Picture("new-week");
        tour.BackToShop();
    }

    /// <summary>The 29th is missed and made up for; the window stays open into the next month.</summary>
    [Tour.Stop(60, Trip = Trip)]
    static void EndOfMonth(Tour tour)
    {
        var july = SystemClock.ServerDayStart(new DateTime(2026, 7, 1, 12, 0, 0, DateTimeKind.Utc));
        // Twenty minutes before July it is still the last day of June, so the 30th is signed as
        // today and the 29th counts as missed.
        tour.PassUntil(july.AddMinutes(-20));
        tour.BackToShop();
        tour.Press("Gifts/Open");
        tour.Press("Calendar");
        Sign(tour, 30);
        Sign(tour, 29, missed: true);
        // Row 6 holds the rewards for June, the month that is ending.
        tour.Receive("Month1/Take", ConfigCache.MonthRewardsSourceArray.GetBySourceID(6)!.RewardItems[0]);
        tour.Picture("end-of-month");
        tour.PassUntil(july.AddSeconds(5));
        // The old sign-ins have to be gone before the first day of the new month can be signed.
        tour.Until("an empty calendar", () => Me.MonthSignInInfos.Count == 0);
        Sign(tour, 1);
        tour.Picture("new-month");
        tour.BackToShop();
    }

    /// <summary>
    /// Expects the one sign-in of the new month, the pass that was paid for and the one level that
    /// was bought. It waits for them instead of checking once.
    /// </summary>
    [Tour.Stop(1000, Trip = Trip)]
    static void AllIsKept(Tour tour) =>
        tour.Until("the calendar and the pass as they were", () =>
            Me is { MonthSignInInfos.Count: 1, HaveBusinessInvested: true, BusinessBuyLevel: 1 }
        );
}
