/*
 * Fills Me with made-up progress and opens a window on it for each sample. Midway writes the
 * shared state and must run before the window opens, since the views read Me when they are drawn.
 * Looking also puts a chosen reward into the open book's details, and some samples call another
 * and go on from there. PassLevelUp and ChallengesToCome skip Midway and set no data.
 */
namespace Morvex;

/// <summary>Samples of the player board, the pass, challenges and achievements.</summary>
static class PassSamples
{
    static void Midway(bool invested = false)
    {
        PaySamples.FillPurse();
        var now = SystemClock.UtcNow;
        // Sets the numbers directly instead of through SyncBusinessInfo, so no level-up window
        // opens over the sample.
        Me.InitGamerBusinessData(0, 152, invested ? now : default);
        // Levels 1 to 8 count as taken on the normal track, and none on the invested one.
        Me.SyncGamerBusinessRewardsGetDate(Enumerable.Range(1, 8).ToDictionary(level => level, _ => now), []);
        // Rows 4 to 10 fill slots 0 to 6. Slots 0, 3 and 6 reach their target, and slot 0 is
        // already taken. The others get a share: a target of 70 in slot 2 gives 20.
        Me.SyncWeekChallenges(
            [
                .. ConfigCache
                    .WeekChallengeConfig.Tasks[4..11]
                    .Select(
                        (row, slot) =>
                            new TaskInfo
                            {
                                DataID = row.SourceID,
                                GroupType = TaskGroup.WeekChallenge,
                                SubIndex = slot,
                                EndTime = now.AddDays(3.3),
                                Progress = slot % 3 == 0 ? row.TargetCount : row.TargetCount * slot / 7,
                                HaveGetRewards = slot == 0,
                            }
                    ),
            ],
            0,
            false
        );
        Me.SyncServerAchieves([
            .. ConfigCache.AchieveSourceArray.Select(
                (row, place) =>
                {
                    // Places cycle through no step, one step with its reward untaken, two steps,
                    // and all steps.
                    int step = place % 4 == 3 ? row.StepData.Length : place % 4;
                    // A next target of 90 gives 60. Once all steps are reached there is no next
                    // one, so the last target is used.
                    long count = step < row.StepData.Length ? row.StepData[step].Target * 2 / 3 : row.StepData[^1].Target;
                    return new AchieveInfo
                    {
                        DataID = row.SourceID,
                        Step = step,
                        RewardStep = place % 4 == 1 ? 0 : step,
                        CurProgress = (int)count,
                    };
                }
            ),
        ]);
    }

    [Sample]
    static void Board()
    {
        Midway();
        PanelGamerBoard.Open();
    }

    [Sample]
    static void BoardInvested()
    {
        Midway(invested: true);
        PaySamples.BecomeVip();
        PanelGamerBoard.Open();
    }

    [Sample]
    static void PassBook()
    {
        Midway();
        BusinessRewardBook.Open();
    }

    /// <summary>A reward for those who buy the pass.</summary>
    [Sample]
    static void PassOffered()
    {
        PassBook();
        // The cells must be running before the search, and First throws if none has a reward for
        // buyers.
        SampleWorld.Settle(World.Instance, 2);
        World.Instance.FindAll<BusinessRewardCell>().First(static cell => cell.Running && cell.Reward(false) != null).SelectAdditional();
    }

    static void Looking(GamerCommand reward)
    {
        Midway(invested: true);
        BusinessRewardBook.Open();
        GiftSamples.Once<BusinessRewardBook>(book =>
        {
            book.EmptyRewardWarning.Active = false;
            book.Details.Show(reward);
        });
    }

    [Sample]
    static void PassGems() => Looking(new(GamerCommandType.Add_Currency, 50));

    [Sample]
    static void PassFurniture() => Looking(new(GamerCommandType.Add_Decoration_Count, 161, 1));

    [Sample]
    static void PassEquipment() => Looking(new(GamerCommandType.Add_EpicEquipment_Count, 16, 1));

    [Sample]
    static void PassOutfit() => Looking(new(GamerCommandType.Add_Hero_Avatar, 2, 1));

    [Sample]
    static void PassWorker() => Looking(new(GamerCommandType.Unlock_Worker, 3));

    [Sample]
    static void PassWings() => Looking(new(GamerCommandType.Add_Avatar, 16));

    [Sample]
    static void PassCat() => Looking(new(GamerCommandType.Add_Avatar, 21));

    [Sample]
    static void PassBuyLevel()
    {
        Midway();
        BuyBusinessLevel.Open();
    }

    /// <summary>
    /// These are the arguments SyncBusinessInfo passes when BusinessLevel rises from 7 to 8.
    /// </summary>
    [Sample]
    static void PassLevelUp() => BusinessLvUp.Open(9, 8);

    [Sample]
    static void Challenges()
    {
        Midway();
        PanelBusinessChallenge.Open();
    }

    [Sample]
    static void ChallengesToCome() => PanelBusinessChallenge.Open();

    [Sample]
    static void Achievements()
    {
        Challenges();
        // Finds the toggle by object name, so renaming Achievements in the prefab breaks this
        // sample.
        GiftSamples.Once<PanelBusinessChallenge>(static window =>
            window._mainToggle.Object.Parent!.Find("Achievements")!.Get<Toggle>()!.On = true
        );
    }
}
