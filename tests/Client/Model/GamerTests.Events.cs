namespace Morvex.Tests.Client;

public sealed partial class GamerTests
{
    static readonly LevelPurchaseSource[] levelOffers =
    [
        new()
        {
            SourceID = 1,
            RequireLevel = 5,
            LimitHours = 24,
        },
        new()
        {
            SourceID = 2,
            RequireLevel = 10,
            LimitHours = 24,
        },
    ];

    static GamerSecretEnvironmentInfo Dungeon(int food, DateTime got) =>
        new()
        {
            SecretEnvironmentMP = food,
            SecretEnvironmentMP_MAX = 10,
            LastGetMPDateTime = got,
            InSecretEnvironment = true,
            PlayerMapPos = 1,
            playingSecretEnvironmentInfos = [new() { MapID = 3, celldatas = [new() { mapid = 3, cellindex = 1 }] }],
        };

    [Fact]
    public void FoodIsAskedForWhenItHasGrown()
    {
        ConfigCache.SecretEnvironmentConfig = new() { seconds2mp = new() { seconds = 600 } };
        gamer.SyncSecretEnvironmentInfo(Dungeon(4, start));
        Pass(9);
        Assert.Equal("", Asked());
        Pass(1.1);
        Assert.Equal("AskSyncSecretMP", Asked());
        gamer.SyncSecretEnvironmentInfo(Dungeon(4, start)); // a server that gives nothing isn't asked again at once
        Pass(0.05);
        Assert.Equal("", Asked());
        Pass(0.05);
        Assert.Equal("AskSyncSecretMP", Asked());
        gamer.SyncSecretEnvironmentInfo(Dungeon(10, start));
        Pass(60);
        Assert.Equal("", Asked());
    }

    [Fact]
    public void TheDungeonsNumbersComeWithoutItsMaps()
    {
        ConfigCache.SecretEnvironmentConfig = new();
        gamer.SyncSecretEnvironmentInfo(Dungeon(10, start));
        gamer.SyncSecretEnvironmentInfoSimple(
            new()
            {
                InSecretEnvironment = true,
                SecretCoin = 7,
                PlayerMapPos = 1,
            }
        );
        Assert.Equal((7, 3), (gamer.MySecretEnvironmentInfo.SecretCoin, gamer.CurSecretEnvironmentInfo!.MapID));
        gamer.UpdateMapCellData(
            new()
            {
                mapid = 3,
                cellindex = 1,
                battletask = new(),
            }
        );
        Assert.True(gamer.InSecretBattle);
        gamer.UpdatePlayerPos(4, 2);
        gamer.UpdatePlayerPos(3, 5);
        Assert.Equal([5], gamer.MoveposeData);
        Assert.Equal(5, gamer.SecretGamerPos);

        gamer.ServerSecretGameEvtData["free_hp"] = "3";
        gamer.ServerSecretGameEvtData["door"] = "8";
        Assert.True(gamer.CheckSavedEvent_GoBack() && !gamer.CheckSavedEvent_GoBack() && gamer.HaveSavedEvent);
        gamer.CheckSavedEvent();
        Assert.False(gamer.HaveSavedEvent);
    }

    [Fact]
    public void SoulSkillsShapeTheDungeonTeam()
    {
        ConfigCache.SecretEnvironmentConfig = new() { HeroStepCostMP = 2 };
        ConfigCache.SoulEquipConfig = new()
        {
            SoulsEquips = [new() { SourceID = 1, LevelDatas = [new() { ThisLevelHP = 100 }] }],
            SkillDatas =
            [
                new()
                {
                    SkillID = 1,
                    Type = "self_hp_up",
                    EffectParam = "10",
                },
                new()
                {
                    SkillID = 2,
                    Type = "hero_atkhp_up_in_map_id",
                    EffectParam = "20,5,3,4",
                },
                new()
                {
                    SkillID = 3,
                    Type = "less_mp_cost",
                    EffectParam = "9.9",
                },
                new()
                {
                    SkillID = 4,
                    Type = "team_hp_up_per_knight",
                    EffectParam = "5",
                },
            ],
        };
        ConfigCache.HeroSourceArray = [new() { SourceID = 1, Profession_Group = ProfessionGroup.Group_Knight }];
        SecretMember Member(params int[] skills) =>
            new(new HeroInfo { DataID = 1 }, [], new SoulEquipInfo { SoulSourceID = 1, SkillIDs = [.. skills] }, 0);
        var record = new GamerSecretEnvironmentInfo();
        SecretTeam.Init(record, [Member(1, 2), Member(3, 4)], mapID: 4);
        Assert.Equal((253, 0), (record.TeamHp, record.StepCost)); // (130 + 100) and 5 percent for each of two knights
        SecretTeam.Init(record, [Member(1, 2)], mapID: 5);
        Assert.Equal((110, 2), (record.TeamHp, record.StepCost));
        SecretTeam.Init(record, [], mapID: 5);
        Assert.Equal((0, 0), (record.TeamHp, record.StepCost));
    }

    [Fact]
    public void AQuestsResultCountsOnce()
    {
        ConfigCache.QuestConfig = new()
        {
            Quests = [new() { SourceID = 1, StageInfos = [new() { ThroughCount = 1 }, new() { ThroughCount = 2 }] }],
        };
        var progress = new QuestProgressInfo { DataID = 1 };
        gamer.DetailData.QuestProgressInfos.Add(progress);
        gamer.DetailData.HeroInfos.Add(new() { DataID = 4, State = HeroState.Questing });
        void Finish(bool boss)
        {
            gamer.InitQuestSlots([
                new()
                {
                    QuestID = 1,
                    QuestStep = progress.QuestStep,
                    BossFight = boss,
                    QuestHeroList = [4],
                },
            ]);
            gamer.OnQuestResult(1, 0, new() { QuestState = 1, TeamState = [new() { DataID = 4, State = HeroState.Normal }] });
        }
        Finish(boss: false);
        Assert.Equal(
            (1, 0, 0, HeroState.Normal),
            (progress.CompletionCount, progress.QuestStep, gamer.GetQuestSlot(0)!.QuestID, gamer.GetHero(4)!.State)
        );
        Finish(boss: false); // the boss waits
        Assert.Equal((1, 0), (progress.CompletionCount, progress.QuestStep));
        Finish(boss: true);
        Assert.Equal((1, 1, false), (progress.CompletionCount, progress.QuestStep, progress.BossFightDone));
        Finish(boss: true);
        Assert.Equal((1, 1, true), (progress.CompletionCount, progress.QuestStep, progress.BossFightDone));
    }

    [Fact]
    public void GuidesGoOnWhereTheyWait()
    {
        ConfigCache.TeachGuideSourceArray =
        [
            new()
            {
                SourceID = 1,
                NextStepSourceID = 2,
                TeachStepDataList =
                [
                    new() { ActiveCondition_UI = TeachUIConditions.InnUI },
                    new() { ActiveCondition_Other = TeachOtherConditions.StartQuest },
                ],
            },
            new()
            {
                SourceID = 2,
                TeachStepDataList = [new() { CopyItemName = "button", ActiveCondition_UI = TeachUIConditions.InnUI }, new()],
            },
        ];
        ClientNotifier.Instance.Muted = true; // in the middle of a login
        gamer.DoUIGuideCheck(TeachUIConditions.InnUI);
        Assert.Equal("", Asked());
        ClientNotifier.Instance.Muted = false;
        gamer.InitTeachInfos([new() { SourceID = 99, StepDone = [false] }]);
        gamer.DoUIGuideCheck(TeachUIConditions.TaskBoard);
        Assert.Equal("", Asked());
        gamer.DoUIGuideCheck(TeachUIConditions.InnUI);
        Assert.Equal("ActiveNewGuide", Asked());
        var guide = gamer.GetGuide(1)!;
        gamer.DoTeachGuide(guide, guide.GetStepData(0)!);
        Assert.True(gamer.DoOtherGuideCheck(TeachOtherConditions.StartQuest));
        gamer.DoTeachGuide(guide, guide.GetStepData(1)!);
        Assert.Equal("SetGameGuide SetGameGuide", Asked()); // the next guide begins without being announced
        Assert.True(gamer.HadDoneTeachGuide(1) && gamer.GetGuide(2) != null);
        gamer.InitTeachInfos([new() { SourceID = 2, StepDone = [true, false] }]);
        Assert.Equal([false, false], gamer.GetGuide(2)!.StepDone);
        gamer.SkipTeachGuide(2);
        Assert.True(gamer.HadDoneTeachGuide(2));
    }

    [Fact]
    public void LevelOffersRunForTheirHours()
    {
        ConfigCache.LevelPurchaseArray = levelOffers;
        PurchaseManager.BuyLevelPurchaseItem(levelOffers[0]); // it has no product
        Assert.Equal("", Asked());
        gamer.SetLevelAchieveInfos([
            new() { Level = 10, AchieveUtcTime = start.AddHours(-23) },
            new() { Level = 6, AchieveUtcTime = start.AddHours(-30) },
        ]);
        Assert.Equal([levelOffers[1]], gamer.GetVaildLevelLimitPurchase().Keys);
        gamer.CompletePurchase(
            ErrorType.NoError,
            new()
            {
                ID = 8,
                ItemType = PurchaseItemType.LevelLimit,
                SourceID = 2,
            }
        );
        Assert.Equal([levelOffers[0]], gamer.GetVaildLevelLimitPurchase().Keys); // the next lower one takes its place
        Pass(60);
        Assert.Empty(gamer.GetVaildLevelLimitPurchase());
        Assert.False(gamer.GetNewLevelAchieveInfo(new() { Level = 10, AchieveUtcTime = start }));
    }

    [Fact]
    public void TheFirstPurchaseEarnsItsRewardOnce()
    {
        ConfigCache.FirstChargeRewardsSourceArray =
        [
            new() { SourceID = 1 },
            new()
            {
                SourceID = 2,
                actived = true,
                end_time = start.AddHours(1),
            },
        ];
        ConfigCache.CascadePurchaseArray =
        [
            new() { SourceID = 5 },
            new()
            {
                SourceID = 6,
                BeginTime = start.AddHours(-1),
                EndTime = start.AddHours(1),
            },
        ];
        gamer.SetCurCascadeCompletedPurchases([]);
        var order = new PurchaseInfo
        {
            ID = 1,
            ItemType = PurchaseItemType.Cascade,
            SourceID = 6,
        };
        gamer.CompletePurchase(ErrorType.NotExist, order);
        Assert.Equal(FirstChargeState.WaitPurchase, gamer.GetPlayerRechageState());
        gamer.CompletePurchase(ErrorType.NoError, order);
        gamer.CompletePurchase(ErrorType.NoError, order); // told twice
        Assert.Single(gamer.CompletedCurCascadePurchases);
        Assert.Equal(FirstChargeState.Purchased, gamer.GetPlayerRechageState());
        gamer.SetPlayerRechargeState(FirstChargeState.HaveGotRewards);
        gamer.CompletePurchase(ErrorType.NoError, order);
        Assert.Equal(FirstChargeState.HaveGotRewards, gamer.GetPlayerRechageState());
        Pass(61);
        gamer.UpdateCurCascadePurchaseID();
        Assert.Equal((5, false), (gamer.CurCascadePurchaseID, gamer.isActiveChargeReward));
    }

    [Theory]
    [InlineData(0, 6, 12, true)] // not played today
    [InlineData(11, 6, 12, false)]
    [InlineData(6, 6, 12, false)] // at the very hour counts as today's
    [InlineData(0, 13, 12, false)] // too early in the day
    public void TheTurntableIsFreeOnceADay(int played, int from, int now, bool free)
    {
        DeviceClock.Instance.Fixed = start.Date.AddHours(now);
        gamer.RenewFestival(
            new()
            {
                id = 1,
                turntable = new() { localdate_offsethours = from },
            },
            new() { FestivalID = 1, LastTurnTableTime = start.Date.AddHours(played) },
            [new() { FestivalID = 1, TaskIndex = 1 }, new() { FestivalID = 1, TaskIndex = 0 }]
        );
        var festival = gamer.GetFestival(1)!;
        Assert.Equal((free, 0), (festival.CanFreePlayTurntable, festival.TaskInfos[0].TaskIndex));
        gamer.RenewFestival(new() { id = 1, name = "new" }, new(), []);
        Assert.Equal("new", festival.Data.name);
    }

    [Fact]
    public void DaysOfLoginPayOnceADay()
    {
        Assert.False(gamer.CanGetNextAccumulateLoginReward);
        gamer.SetAccumulateLoginEventInfo(
            new()
            {
                BeginTime = start.AddDays(-1),
                EndTime = start.AddDays(9),
                Rewards = [new(), new()],
            }
        );
        gamer.SetAccumulateLogin(7, start.AddDays(-5)); // of an earlier event
        Assert.Equal((0, true), (gamer.GotAccumulateLoginRewardCount, gamer.CanGetNextAccumulateLoginReward));
        gamer.SetAccumulateLogin(1, start);
        Assert.False(gamer.CanGetNextAccumulateLoginReward);
        Pass(12 * 60);
        Assert.True(gamer.CanGetNextAccumulateLoginReward);
        gamer.SetSignInInfo(start, [new() { UtcDate = start }], "00000_00000_00000_00000_01000");
        Assert.True(gamer.HasGotMonthSignReward(5, 1) && !gamer.HasGotMonthSignReward(5, 0) && !gamer.HasGotMonthSignReward(6, 0));
        Assert.NotNull(gamer.GetSignInInfo_ByLocalDate(start.Date));
    }

    [Fact]
    public void APictureIsWorthMoreWhenItIsWhole()
    {
        ConfigCache.BlockImageSourceArray =
        [
            new()
            {
                SourceID = 1,
                BlockDecoration = 2,
                TotalDecoration = 100,
            },
        ];
        gamer.SyncAllBlockImgs([new() { PictureID = 1, Pieces = [1, 2] }], []);
        gamer.SyncGetBlockImg(1, 2, start);
        Assert.Equal((4, default), (gamer.BlockImgDecoration(1), gamer.GetBlockImgGetTime(1)));
        gamer.SyncGetWholeBlockImg(1, start);
        Assert.Equal((140, start), (gamer.BlockImgDecoration(1), gamer.GetBlockImgGetTime(1)));
    }
}
