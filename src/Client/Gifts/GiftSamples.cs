/*
 * Sets up the player's data and opens the gift windows in chosen states. The calendar samples
 * share Gifts and differ in the tab. The samples of won prizes go through Draw, which requests the
 * result window and uses Once to act on it when it is there.
 */
using System.Collections;

namespace Morvex;

/// <summary>Samples of the calendar and the lottery.</summary>
static class GiftSamples
{
    /// <summary>Opens a tab of the calendar's window. The past days of the month are signed, except for every fifth.</summary>
    static void Gifts(int tab)
    {
        // Days are counted in the server's time, while the sign-ins are stored in UTC.
        var (now, today) = (SystemClock.UtcNow, SystemClock.ServerDate(SystemClock.UtcNow));
        // On the 10th this runs over 1 to 9 days ago and leaves out 2 and 7, so the 8th and the
        // 3rd are unsigned. On the 1st the range is empty.
        var signed = Enumerable
            .Range(1, today.Day - 1)
            .Where(ago => ago % 5 != 2)
            .Select(ago => new SignInInfo { UtcDate = now.AddDays(-ago) });
        // Marks the first of five rewards as taken in each of the twelve months.
        Me.SetSignInInfo(now, [.. signed], string.Join('_', Enumerable.Repeat("10000", 12)));
        Me.SetAccumulateLoginEventInfo(
            new()
            {
                BeginTime = now.AddDays(-5),
                EndTime = now.AddDays(9),
                Rewards = [.. ConfigCache.ContinueRewardsSourceArray[0].RewardItems],
            }
        );
        Me.SetAccumulateLogin(3, now.AddDays(-1));
        WindowDailySign.LastMainTabIndex = tab;
        WindowDailySign.Open(false);
    }

    [Sample]
    static void GiftsCalendar() => Gifts(0);

    [Sample]
    static void GiftsMornings() => Gifts(1);

    [Sample]
    static void GiftsCode() => Gifts(2);

    static FurnitureLotterySource Pool(int id) => ConfigCache.FurnitureLotterySourceArray.GetBySourceID(id)!;

    [Sample(Idle = ["DrawTen"])]
    static void Lottery()
    {
        Me.BriefData.FeatureUnlocked.Add(Feature.UnlockFurnitureLottery);
        // The default date lies far in the past, so the single draw of the general pool is free.
        Me.InLottery = false;
        (Me.DetailData.FurnitureCoin, Me.DetailData.NextFreeFurnitureLotteryDate) = (35, default);
        // Pool 4 gets dates around the present, so it is open whenever the sample runs.
        Me.LotteryPools = [Pool(1), Pool(2), Pool(4).During(SystemClock.UtcNow.AddDays(-2), SystemClock.UtcNow.AddDays(4.5))];
        WindowFurniture.OpenLottery();
    }

    [Sample]
    static void LotteryPrizes() => FurnitureLotteryDetail.Open(Pool(1));

    [Sample]
    static void LotterySuite() => FurnitureLotteryDetail.Open(Pool(6));

    [Sample]
    static void LotteryEgg() => FurnitureLotteryDone.Open([111]);

    /// <summary>
    /// Closes the egg and reveals the prize directly, without waiting for the animation.
    /// </summary>
    [Sample]
    static void LotteryWon() => Draw([106], static window =>
        {
            EggSp.Close();
            window.Reveal(new());
        });

    [Sample]
    static void LotteryTen() => Draw([101, 102, 103, 104, 105, 106, 107, 108, 109, 111], static window => window.QuickShowALL());

    static void Draw(List<int> won, Action<FurnitureLotteryDone> then)
    {
        FurnitureLotteryDone.Open(won);
        Once(then);
    }

    /// <summary>Calls `then` as soon as a requested window is open.</summary>
    internal static void Once<T>(Action<T> then)
        where T : Component
    {
        UIManager.Instance!.Run(Later());

        IEnumerator Later()
        {
            // The window loads later than the request, so this checks until it is there. One that
            // is already open is used.
            yield return Wait.Until(() => UIManager.TryGetWindow<T>() != null);
            then(UIManager.TryGetWindow<T>()!);
        }
    }
}
