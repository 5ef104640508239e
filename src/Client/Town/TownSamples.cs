/*
 * Sets up sample towns for the methods marked Sample: it makes a player's records, loads the town
 * scene with them, and opens the building, event or window to show. Enter does the loading, and
 * Ask, Visit and VisitCorner call it before they touch the town. Offer does not, so it needs a
 * town that is already loaded. The samples for the bank, the bonuses and the invest warning skip
 * Enter and work on the current player. Grown and AtLevel build the two kinds of advanced player.
 */
namespace Morvex;

/// <summary>The real town with sample players in it, without a realm.</summary>
static class TownSamples
{
    /// <summary>
    /// Data ids of buildings, as found in BuildingInfo.DataID and expected by GetBuilding.
    /// </summary>
    const int Hall = 1,
        Smithy = 2,
        Barracks = 9,
        Market = 19;

    [Sample]
    static void TownGrown() => Enter(Grown);

    /// <summary>The town as a new player first sees it.</summary>
    [Sample]
    static void TownYoung()
    {
        Enter(PlayerRecords.New);
        Offer(1);
        Offer(12);
    }

    /// <summary>A town with everyone who offers a resource building. They must all be in sight on arrival.</summary>
    [Sample]
    static void TownRequests()
    {
        Enter(() => AtLevel(3));
        foreach (var row in ConfigCache.TownEventSourceArray)
            if (row.Rewards.FindByType(GamerCommandType.Unlock_Building) != null)
                Offer(row.SourceID);
    }

    [Sample]
    static void TownFromAfar()
    {
        Enter(Grown, folded: true);
        var camera = TownCamera.Instance!;
        camera.MakeRoom(camera.OrthographicSizeMax);
        camera.ZoomOrthographicSize(camera.ZoomTotalRange - 9.4f);
        // The zoom comes after the last Settle of Enter, so the boards are updated by hand to
        // match the new view.
        WindowFloatBoard.UpdateAllBoard();
    }

    [Sample]
    static void TownMapOpen()
    {
        Enter(() => AtLevel(2));
        var (back, away) = (Offer(5), Offer(9));
        LocalPlayer.TagRead(back);
        LocalPlayer.TagRead(away);
        // A negative number of minutes puts the end in the past, so this team is already back
        // while the other has 11 minutes to go.
        SendOut(back, minutes: -1);
        SendOut(away, minutes: 11);
        TownMap.Open();
    }

    // ---- buildings

    [Sample]
    static void TownHall() => Visit(() => AtLevel(2), Hall);

    /// <summary>Announces that the hall has reached its third level.</summary>
    [Sample]
    static void TownGrowing()
    {
        Visit(() => AtLevel(2), Hall);
        TownGrows.Announce(Me.GetBuildingInfo(Hall)!);
    }

    [Sample]
    static void TownSmithy() => Visit(Grown, Smithy);

    [Sample]
    static void TownHouseRisen()
    {
        Visit(Grown, Smithy);
        OtherBuilding.GetInstance()!.Risen.Show(Me.GetBuildingInfo(Smithy)!);
    }

    [Sample]
    static void TownMarket() => Visit(Grown, Market);

    [Sample]
    static void TownBarracksLevels()
    {
        Visit(Grown, Barracks);
        OtherBuilding.GetInstance()!.Tabs.DoSelect(1);
    }

    [Sample]
    static void TownInvestWarning()
    {
        var hall = Me.GetHallBuilding()!;
        SystemUIHelper.CreateInvestWarning_byHell(hall.Source!, hall, null);
    }

    [Sample]
    static void TownWoods() => VisitCorner(Grown, 0);

    [Sample]
    static void TownFarmsLocked() => VisitCorner(PlayerRecords.New, 2);

    // ---- events

    [Sample]
    static void TownEventCoins() => Ask(6, static held => held.Progresses[0].InvestCount = held.Progresses[0].Objective!.Coin / 5 * 2);

    /// <summary>
    /// Invests exactly the amount asked for, so the first objective is met when the panel opens.
    /// </summary>
    [Sample]
    static void TownEventSupplies() => Ask(14, static held => held.Progresses[0].InvestCount = held.Progresses[0].Objective!.Amount);

    [Sample]
    static void TownEventTeam()
    {
        Ask(9, static _ => { });
        var panel = TownEventHeroQuestPanel.GetInstance()!;
        panel.SetHeroInfo(Me.GetHero(2));
        // SetHeroInfo takes no position, so the current one has to be moved on before the second
        // hero is set.
        panel.CurrentHeroPos = 1;
        panel.SetHeroInfo(Me.GetHero(3));
    }

    [Sample]
    static void TownEventAway() => Ask(9, static held => SendOut(held, minutes: 11));

    [Sample]
    static void TownEventBack() => Ask(9, static held => SendOut(held, minutes: -1));

    /// <summary>
    /// Changes only the first progress: three hero ids, and an end time counted from now.
    /// </summary>
    static void SendOut(TownEventInfo held, int minutes) =>
        (held.Progresses[0].QuestHerosID, held.Progresses[0].HeroQuestEndDateTime) = ([1, 3, 5], SystemClock.UtcNow.AddMinutes(minutes));

    // ---- bonuses and the bank

    [Sample]
    static void Bonuses()
    {
        GrantBonuses();
        BufferPage.Open();
    }

    [Sample]
    static void Bank() => OpenBank(null);

    [Sample]
    static void BankWaiting() => OpenBank(TimeSpan.FromHours(3));

    [Sample]
    static void BankDue() => OpenBank(TimeSpan.FromHours(9));

    [Sample]
    static void BankLevel() => WindowBankVipLevelup.Open(1, 2);

    /// <summary>
    /// The profit and the deposit are set before the window opens, so that it shows them from the
    /// start. Null stands for a player without a deposit; otherwise the deposit began that long
    /// ago, and its age is all that differs between BankWaiting and BankDue.
    /// </summary>
    static void OpenBank(TimeSpan? since)
    {
        Me.AccumulatedProfit = 5_300;
        Me.UpdateBankDeposit(
            since is { } span
                ? new()
                {
                    ProductID = 2,
                    Pricipal = 24_000,
                    BeginTime = SystemClock.UtcNow - span,
                }
                : null
        );
        WindowBank.Open();
    }

    // ---- sample players

    /// <summary>A player with every building, most of them at a high level.</summary>
    static PlayerRecords Grown()
    {
        // Spreads the levels without chance, so that each run looks the same. The hall gets 8, the
        // others 8 - (id * 7 % 5), which lies between 4 and 8. The smithy, id 2, has 14 % 5 = 4
        // and gets level 4; the market, id 19, has 133 % 5 = 3 and gets level 5.
        var records = Veteran.WithShop(16);
        foreach (var building in records.Detail.BuildingInfos)
            (building.Level, building.CurLevelInvestCount, building.LastInvestTime) = (
                building.DataID == Hall ? 8 : 8 - building.DataID * 7 % 5,
                4,
                SystemClock.UtcNow
            );
        // The limits follow from the levels set above, so this must come after them. The loop
        // replays the effects of each level reached, including level 0: a building at level 4
        // contributes the five entries [..5].
        records.Detail.ResourceBuildingLevelLimit = 9;
        foreach (
            var reached in records.Detail.BuildingInfos.SelectMany(static building => building.Source!.LevelDatas[..(building.Level + 1)])
        )
            RaiseLimits(records.Detail, reached);
        return records;
    }

    /// <summary>
    /// Overwrites a limit instead of keeping the higher one, so a building's levels must come in
    /// rising order for the last to win. Effects for heroes or workers that the player does not own
    /// are skipped.
    /// </summary>
    static void RaiseLimits(GamerDetailData owner, BuildingLevelEntity reached)
    {
        foreach (var effect in reached.LevelEffect)
            if (effect.Type == GamerCommandType.Set_Hero_LevelLimit)
                owner.HeroInfos.Find(hero => hero.DataID == effect.Target)?.LevelLimit = effect.Value;
            else if (effect.Type == GamerCommandType.Set_Worker_LevelLimit)
                owner.WorkerInfos.Find(worker => worker.DataID == effect.Target)?.LevelLimit = effect.Value;
    }

    /// <summary>A player whose hall has this level, with the buildings that it has unlocked.</summary>
    static PlayerRecords AtLevel(int level)
    {
        var records = PlayerRecords.New();
        var hall = records.Detail.BuildingInfos.Find(static building => building.DataID == Hall)!;
        (hall.Level, hall.CurLevelInvestCount, records.Detail.LongCoin) = (level, 3, 4_200);
        // Gives the keeper the experience for the level that the hall asks for, so that the two
        // fit together. The buildings then come from the unlock effects of levels 0 up to the
        // given one, which is why Take gets level + 1: for level 2, three entries.
        records.Exp = GamerLevelHelper.LevelToExp(hall.LevelData!.NeedKeeperLevel);
        var brought = hall.Source!.LevelDatas.Take(level + 1)
            .SelectMany(static step => step.LevelEffect)
            .Where(static effect => effect.Type == GamerCommandType.Unlock_Building);
        records.Detail.BuildingInfos.AddRange(brought.Select(static effect => new BuildingInfo { DataID = effect.Value }));
        return records;
    }

    static void GrantBonuses()
    {
        // Turns the invest effects at each building's current level into running bonuses. The
        // player must own all three buildings. The end times depend on the id, so the timers
        // differ: 14.6 minutes for the smithy, 65.7 for the barracks and 138.7 for the market.
        foreach (int id in (int[])[Smithy, Market, Barracks])
        foreach (var effect in Me.GetBuildingInfo(id)!.LevelData!.InvestEffect)
        {
            var bonus = GamerCommandHelper.GetAddObjBufferSource(effect)!;
            Me.AddBuffer(
                new()
                {
                    TriggerType = ObjectType.Building,
                    TriggerID = id,
                    TargetID = effect.Target,
                    Type = bonus.Type,
                    Value = bonus.Value,
                    EndTime = SystemClock.UtcNow.AddMinutes(7.3 * id),
                }
            );
        }
    }

    /// <summary>
    /// Settles the world briefly after adding the event, so that the town can react before the
    /// caller uses the result.
    /// </summary>
    static TownEventInfo Offer(int id)
    {
        Me.AddTownEvent(new() { TownEventSourceID = id });
        SampleWorld.Settle(World.Instance, 0.1f);
        return Me.GetTownEventInfo(id)!;
    }

    /// <summary>
    /// The change in prepare is made before the event is shown, so the panel opens on the prepared
    /// state. Work that needs the open panel, as in TownEventTeam, must wait until this method
    /// returns.
    /// </summary>
    static void Ask(int id, Action<TownEventInfo> prepare)
    {
        Enter(Grown);
        var held = Offer(id);
        LocalPlayer.TagRead(held);
        prepare(held);
        TownController.Instance!.GetDynamicEventTrigger(held)!.FocusAndShowEvent();
        SampleWorld.Settle(World.Instance);
    }

    static void Visit(Func<PlayerRecords> records, int building)
    {
        Enter(records);
        // The samples that visit the hall use a player from AtLevel, who need not own the three
        // buildings that GrantBonuses relies on.
        if (building != Hall)
            GrantBonuses();
        TownController.Instance!.GetBuilding(building)!.EnterBuilding();
        SampleWorld.Settle(World.Instance);
    }

    static void VisitCorner(Func<PlayerRecords> records, int group)
    {
        Enter(records);
        TownController.Instance!.GetGroup(group)!.EnterBuilding();
        SampleWorld.Settle(World.Instance);
    }

    /// <summary>Opens the town for a sample player. Returns when its screen is ready.</summary>
    public static void Enter(Func<PlayerRecords> records, bool folded = false)
    {
        var world = World.Instance;
        SampleWorld.Play(records()).Name = "Rosie";
        GameController.Instance.Run(GameScenes.Load(world, GameController.TownScene, static _ => { }));
        // Waits in short steps and stops as soon as the screen exists, after at most 8 * 0.05 =
        // 0.4. The lines below need the screen and fail if it has not come by then.
        for (int loads = 0; loads < 8 && TownMenuPanel.Instance == null; loads++)
            SampleWorld.Settle(world, 0.05f);
        Action fold = folded ? TownMenuPanel.Instance!.Tabs.OnClickClose : TownMenuPanel.Instance!.Tabs.OnClickOpen;
        fold();
        SampleWorld.Settle(world, 0.3f);
    }
}
