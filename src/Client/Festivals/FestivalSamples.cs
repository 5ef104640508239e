/*
 * Puts a festival into the player's data and opens the festival window on it, once for each
 * sample. Hold must run before the window opens, because with no festival held only a message
 * would appear. Even IDs have just used the turntable and odd ones never have, so both looks of
 * its button are covered.
 */
namespace Morvex;

static class FestivalSamples
{
    /// <summary>Sets up a festival halfway through: one chain is finished, one has a reward to take, and some goods are bought.</summary>
    internal static void Hold(int id)
    {
        var today = SystemClock.ServerDayStart(SystemClock.UtcNow);
        var row = Array.Find(ConfigCache.FestivalSourceArray, row => row.id == id)!.During(today.AddDays(-3), today.AddDays(4));
        Me.RenewFestival(
            row,
            new()
            {
                FestivalID = id,
                Token = 170,
                GoodsBought = [0, 1, 0, 1],
                LastTurnTableTime = id % 2 == 0 ? SystemClock.UtcNow : default,
            },
            [Chain(0, 1, 1), Chain(1, 1, 0.4f), Chain(2, 0, 0.7f), Chain(3, 2, 1, taken: true)]
        );

        // The configuration must have this chain and step. The cast rounds down: 0.4 of a target
        // of 7 is 2.
        FestivalTaskInfo Chain(int index, int step, float share, bool taken = false) =>
            new()
            {
                FestivalID = id,
                TaskIndex = index,
                Step = step,
                Progress = (int)(row.task[index].step[step].target * share),
                HaveGotReward = taken,
            };
    }

    static void Visit(int id, bool stall)
    {
        Hold(id);
        WindowFestival.Open();
        // The stall's toggle is looked up by name beside the tasks' toggle, as the window has no
        // field for it.
        if (stall)
            GiftSamples.Once<WindowFestival>(static window => window.TasksTab.Object.Parent!.Find("Stall")!.Get<Toggle>()!.On = true);
    }

    [Sample]
    static void FestivalLanterns() => Visit(1, stall: false);

    [Sample]
    static void FestivalSoup() => Visit(2, stall: true);

    [Sample]
    static void FestivalGoose() => Visit(3, stall: false);

    [Sample]
    static void FestivalSocks() => Visit(4, stall: true);
}
