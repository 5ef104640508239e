/*
 * Turns table designs into concrete content: Map builds a whole run with its cells, events,
 * battles and final boxes, while Box and Shop draw single prizes and goods. Choices go through
 * Draw, which picks by weight, and rewards end in Decide, which settles open puzzle pieces. The
 * dealer remembers the pieces it has dealt, so calls on the same instance influence each other: a
 * later random piece avoids earlier ones. Nothing here gives a reward to the player.
 */
namespace Morvex.Lib;

/// <summary>Randomly fills maps and the dungeon shop from the tables. `holds` tells whether the player has a piece of a picture.</summary>
public sealed class DungeonDealer(IPlayerState player, Func<int, int, bool> holds, Random dice)
{
    /// <summary>Event type in the table that means a random quiz.</summary>
    const string AnyQuiz = "quiz";

    /// <summary>
    /// Grows for the dealer's whole life and is never cleared. It covers pieces that were dealt but
    /// that `holds` doesn't report yet.
    /// </summary>
    readonly HashSet<(int Picture, int Piece)> dealt = [];

    static SecretEnvironmentConfig Table => ConfigCache.SecretEnvironmentConfig;

    public SecretEnvironmentInfo Map(MapSets design)
    {
        // The type must be the exact, case-sensitive name of a SecretEnvMode, or Parse throws. The
        // clock is read once, so the run lasts exactly MapSeconds.
        var (mode, now) = (Enum.Parse<SecretEnvMode>(design.Type), SystemClock.UtcNow);
        var prizes = Table.GetRewardBoxSource(design.FinalRewardsID)!;
        // Initializers run from top to bottom, so cells are dealt before final boxes and the boxes
        // avoid the cells' puzzle pieces. Each final box is drawn independently, so the same prize
        // can occur twice.
        return new()
        {
            MapID = design.MapID,
            Difficulty = mode,
            BeginTime = now,
            EndTime = now.AddSeconds(mode.MapSeconds()),
            celldatas = [.. design.MapCells.Select(Cell)],
            FinalBoxFreeCount = Table.FinalFreeBoxCount(mode),
            FinalRewardInfo =
            [
                .. Enumerable
                    .Range(0, prizes.TotalBoxCount)
                    .Select(index => new SecretEnvironmentFinalReward
                    {
                        index = index,
                        RewardCMDs = Rewards(Draw(prizes.Box_Probability, box => box.Probability).Box),
                    }),
            ],
        };
    }

    SecretCellData Cell(MapCellData design)
    {
        // "3,5" becomes posx 3 and posy 5.
        int[] place = Numbers(design.posxy, ',');
        return new()
        {
            mapid = design.mapid,
            cellindex = design.cellid,
            nextcellindex = design.nextcellid,
            posx = place[0],
            posy = place[1],
            EnvironmentID = design.environment_id,
            eventtask = design.RandomEventSelect is [] ? null : Event(Draw(design.RandomEventSelect, choice => choice.weight)),
            battletask = design.RandomBattleSelect is [] ? null : Battle(Draw(design.RandomBattleSelect, choice => choice.weight)),
        };
    }

    SecretEventTask Event(RandomEnvironmentEvent design)
    {
        var row = Table.GetEventByID(design.eventid)!;
        // Weights of 1 and 0 make every quiz row equally likely and exclude the other events. The
        // drawn row replaces the placeholder, so the cell stores the real quiz's ID and type.
        if (row.EventType == AnyQuiz)
            row = Draw(Table.Events, any => CellEvent.Quizzes.Contains(any.EventType) ? 1 : 0);
        var (question, answer) = new Quizzes(player, dice).Pose(row.EventType);
        return new()
        {
            eventdata = new()
            {
                id = row.SourceID,
                eventtype = row.EventType,
                questparams = question,
                answer = answer,
            },
            gamerCommands = Rewards(design.RandomEventReward),
        };
    }

    /// <summary>
    /// IDs and powers are paired by position: "7_9" with "100_250" gives monster 7 power 100 and
    /// monster 9 power 250. Zip stops at the shorter list.
    /// </summary>
    SecretBattleTask Battle(RandomEnvironmentBattle design) =>
        new()
        {
            battledatas =
            [
                .. Numbers(design.enemyids, '_')
                    .Zip(Numbers(design.atkpowers, '_'), (id, power) => new SecretBattleData { enemy_id = id, enemy_power = power }),
            ],
            gamerCommands = Rewards(design.RandomBattleReward),
        };

    /// <summary>Draws the contents of an event box from the list that its event refers to.</summary>
    public List<GamerCommand> Box(SecretEventData box)
    {
        // For a box event, EventParams holds just the ID of an EventBox row. A text that isn't a
        // number, or an ID without a row, throws.
        int id = int.Parse(Table.GetEventByID(box.id)!.EventParams);
        return Rewards(Draw(Table.EventBox.First(row => row.ID == id).EventBox_Probability, prize => prize.Probability).EventBox_Reward);
    }

    /// <summary>Draws one item for each slot.</summary>
    public List<SecretStoreItemInfo> Shop(bool gems) =>
        [
            .. Table
                .StoreItems.Where(shop => shop.UseCurrency == gems)
                .SelectMany(shop => shop.SlotItems)
                .Select(slot => Draw(slot.RandomSlotType, good => good.Weight))
                .Select(
                    (good, index) =>
                        new SecretStoreItemInfo
                        {
                            Index = index,
                            ItemCMD = Decide(good.Command!),
                            CurrencyBuy = gems,
                            Price = good.Price,
                            Count = good.Count,
                        }
                ),
        ];

    List<GamerCommand> Rewards(RewardBoxItem[] box) => [.. box.Select(item => Decide(item.Command!))];

    /// <summary>Copies a reward. Fills in a missing picture or piece of a puzzle reward at random, preferably with a piece that the player lacks.</summary>
    public GamerCommand Decide(GamerCommand reward)
    {
        // Works on a copy, because the changes below would otherwise alter the shared table row.
        var decided = new GamerCommand(reward.Type, reward.Target, reward.Value);
        if (reward.Type != GamerCommandType.Add_BlockImg_Part)
            return decided;
        // Must come before the search for missing pieces, which needs the final picture in Target.
        GamerCommandHelper.BlockImgCmdCheck(decided, dice);
        int[] missing = [.. Puzzles.AllPieces.Where(piece => !holds(decided.Target, piece) && !dealt.Contains((decided.Target, piece)))];
        // Only a table value below 1 leaves the piece open; a named piece stays even if the player
        // has it. If no piece is missing, the value stays as the check above left it.
        if (reward.Value < 1 && missing.Length > 0)
            decided.Value = missing[dice.Next(missing.Length)];
        // Named pieces are recorded too, so that later random draws skip them.
        dealt.Add((decided.Target, decided.Value));
        return decided;
    }

    T Draw<T>(T[] choices, Converter<T, int> weight) => choices[RandomHelper.RandProbabilityArray(dice, Array.ConvertAll(choices, weight))];

    /// <summary>
    /// An empty text throws, because Split still returns one empty part.
    /// </summary>
    static int[] Numbers(string text, char between) => Array.ConvertAll(text.Split(between), int.Parse);
}
