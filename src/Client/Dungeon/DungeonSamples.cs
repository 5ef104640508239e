/*
 * Sets up a known player and dungeon for each sample, then opens the window to be shown. `Visit`
 * builds the player, the maps and the shops with no run started. `StandOn` calls it, starts a run
 * on a chosen cell and returns that cell, and `ShowCell`, `Quiz` and several samples build on
 * this. Since each visit replaces the player's state, a sample makes its own changes after the
 * set-up and before it opens the window that reads them.
 */
using static Morvex.DungeonUi;

namespace Morvex;

/// <summary>Samples of the dungeon, for a player with soul equipment for four heroes.</summary>
static class DungeonSamples
{
    /// <summary>
    /// `Heroes` is a count. The map numbers go to `Table.GetMap` and the item numbers to
    /// `Me.GetMyItem`, and the results are used without a null check, so they must exist in the
    /// tables and in the stocked bag.
    /// </summary>
    const int Heroes = 4,
        StrongStart = 11,
        PeeksAtPresents = 16,
        Catacombs = 1,
        Museum = 3,
        Sofa = 9,
        Sandwich = 201,
        Bandage = 203,
        Chilli = 211;

    /// <summary>
    /// Each read makes a new dealer with the same seed, so maps and shops come out alike on every
    /// run and do not depend on how many were dealt before. Read it only once the player is in
    /// place, because it takes `Me`.
    /// </summary>
    static DungeonDealer Dealer => new(Me, Me.HaveBlockImg, new Random(4));

    static void Visit()
    {
        SampleWorld.Play(PlayerRecords.WellStocked());
        var souls = SampleTeam.Souls(Heroes);
        souls[0].SkillIDs = [StrongStart, PeeksAtPresents];
        Me.SyncServerSoulEquips(souls);
        // Picture 1 is complete. Picture 3 has nine pieces and lacks piece 3, which `PuzzlePiece`
        // hands out later.
        Me.SyncAllBlockImgs(
            [new() { PictureID = 1, Pieces = [.. Puzzles.AllPieces] }, new() { PictureID = 3, Pieces = [1, 2, 6, 7, 10, 11, 14, 15, 20] }],
            []
        );
        var record = DungeonRules.NewRecord();
        (record.SecretEnvironmentMP, record.SecretCoin, record.StoreRenewTime) = (64, 57, SystemClock.UtcNow.AddHours(7));
        // Three of the four heroes with souls go down, so one stays out of the team.
        record.inSecretEnvironmentHeros = [.. souls.Take(3).Select(soul => soul.HeroID)];
        record.playingSecretEnvironmentInfos = [.. new[] { Catacombs, Museum, Sofa }.Select(id => Dealer.Map(Table.GetMap(id)!))];
        (record.SecretShopItems_Currency, record.SecretShopItems_Coin) = (Dealer.Shop(gems: true), Dealer.Shop(gems: false));
        record.SecretShopItems_Coin[1].Sold = true;
        // Comes last, when the record is filled with its maps and shops.
        Me.SyncSecretEnvironmentInfo(record);
    }

    /// <summary>Starts a run with the team on the first cell that matches.</summary>
    static SecretCellData StandOn(Predicate<SecretCellData> wanted, SecretEnvMode mode = SecretEnvMode.easy)
    {
        Visit();
        var map = Me.GetModeSecretEnvironmentInfo(mode)!;
        // `Find` gives null if no cell matches, and the sample then fails at `here.cellindex`. A
        // changed seed or map table can cause that.
        var here = map.celldatas.Find(wanted)!;
        // The team is set up before its health is lowered to three quarters of the maximum, 750 of
        // 1000. Being below the maximum also keeps a pure health offer from being refused as
        // needless.
        Me.SecretInitTeam(map.MapID);
        Record.InSecretEnvironment = true;
        Record.CurrentMode = mode;
        Record.PlayerMapPos = here.cellindex;
        map.LastReachCellID = here.cellindex;
        (Record.TeamHp, Record.CellPowerStep_debuff) = (Record.TeamHpMax * 3 / 4, 2);
        Record.ProfessionGroupAtkBufferStep_Tool40[Me.GetHero(1)!.Source!.Profession_Group] = 2;
        // This is the map's own cell, not a copy, so callers can change it in place.
        return here;
    }

    /// <summary>
    /// The mode must be the one given to `StandOn`, or the board opens on a different map from the
    /// team's.
    /// </summary>
    static void ShowBoard(SecretEnvMode mode = SecretEnvMode.easy)
    {
        PanelSecretGameUI.Open(mode);
        SampleWorld.Settle(World.Instance, 2);
    }

    static bool IsQuiet(SecretCellData cell) => cell is { cellindex: > 12, EnvironmentID: 1, battletask: null, eventtask: null };

    // ---- the way down

    [Sample]
    static void DungeonEntrance()
    {
        ShopSamples.Enter(() => Veteran.WithShop(4));
        Me.SyncServerSoulEquips(SampleTeam.Souls(1));
        Me.SyncSecretEnvironmentInfo(
            new() { InSecretEnvironment = true, playingSecretEnvironmentInfos = [Dealer.Map(Table.GetMap(Catacombs)!)] }
        );
    }

    [Sample]
    static void DungeonOverview()
    {
        Visit();
        PanelSecretMap.Open();
    }

    [Sample(Idle = ["Cave", "Close", "Shop", "RedAlbum", "GreenAlbum", "Help", "Enter"])]
    static void DungeonMaps()
    {
        Visit();
        PanelSecretMap.Open(() => PanelSecretMap.GetInstance()!.ShowGameMaps());
    }

    // ---- the board

    [Sample]
    static void DungeonPrepare()
    {
        // No `StandOn` here, so the board opens before a run has begun.
        Visit();
        ShowBoard(SecretEnvMode.normal);
    }

    [Sample]
    static void DungeonBoard()
    {
        // `StandOn` places the team but does not mark the cell as reached, so this is done before
        // the board opens.
        StandOn(IsQuiet).ReachedCell = true;
        ShowBoard();
    }

    [Sample]
    static void DungeonBag()
    {
        StandOn(cell => cell.isStartCell, SecretEnvMode.hard);
        ShowBoard(SecretEnvMode.hard);
        PanelSecretGameUI.GetInstance()!.BtnClick_ToItem();
    }

    [Sample]
    static void DungeonHero()
    {
        // Hero 1 is the one whose profession group gets two attack steps in `StandOn`.
        StandOn(IsQuiet);
        PanelSecretGameHeroinfo.Open(1);
    }

    // ---- cells

    static void ShowCell(Predicate<SecretCellData> wanted, SecretEnvMode mode = SecretEnvMode.easy) =>
        PanelSecretGameEnvinfo.Open(StandOn(wanted, mode));

    [Sample]
    static void DungeonPlace() => ShowCell(cell => cell.Environment!.EffectType == CellEffect.Strengthen);

    [Sample]
    static void DungeonOffer() => ShowCell(cell => cell.Environment!.EffectType == CellEffect.SellBoth, SecretEnvMode.hard);

    [Sample]
    static void DungeonFight() =>
        ShowCell(cell => cell is { battletask: not null, Environment.EffectType: CellEffect.Hurt }, SecretEnvMode.normal);

    [Sample]
    static void DungeonMonsterAhead()
    {
        // The team stays on the start cell while the finish cell is shown, so the monster appears
        // with its description instead of odds, and without the battle buttons.
        StandOn(cell => cell.isStartCell);
        PanelSecretGameEnvinfo.Open(Me.CurSecretEnvironmentInfo!.FinishCell!);
    }

    [Sample(Idle = ["Monster"])]
    static void DungeonFightWon()
    {
        ShowCell(cell => cell.isFinishCell);
        // The panel must be up first: it notes the team's health when it shows the fight, and the
        // result shows the difference, here 93.
        SampleWorld.Settle(World.Instance);
        Record.TeamHp -= 93;
        Me.UpdateMapCellData(Win(Me.CurSecretGameCell!));
    }

    /// <summary>
    /// Needs a cell with a fight. Monsters, task and cell are all marked, because the battle view
    /// reads the monsters while the panel reads the task and the cell.
    /// </summary>
    static SecretCellData Win(SecretCellData cell)
    {
        cell.battletask!.battledatas.ForEach(monster => monster.passed = (int)Victory.Complete);
        cell.ReachedCell = cell.battletask.passed = true;
        return cell;
    }

    [Sample]
    static void DungeonBox() => ShowCell(cell => cell.EventWord == CellEvent.Box);

    static void Quiz(string word)
    {
        var cell = StandOn(cell => CellEvent.Quizzes.Contains(cell.EventWord));
        var (question, answer) = new Quizzes(Me, new Random(2)).Pose(word);
        // The map may have dealt another kind of quiz to this cell, so its question is replaced by
        // one of the wanted kind, posed with a fixed seed.
        cell.eventtask!.eventdata = new()
        {
            eventtype = word,
            questparams = question,
            answer = answer,
        };
        QuizWindow.OpenFor(word);
    }

    [Sample]
    static void DungeonQuizShadow() => Quiz(CellEvent.WhichHero);

    [Sample]
    static void DungeonQuizSkin() => Quiz(CellEvent.WhichNotSkin);

    [Sample]
    static void DungeonQuizLiking() => Quiz(CellEvent.Liked);

    [Sample]
    static void DungeonQuizCraft() => Quiz(CellEvent.Craft);

    [Sample]
    static void DungeonQuizPiles() => Quiz(CellEvent.DearestPile);

    [Sample]
    static void DungeonQuizAnswered()
    {
        Quiz(CellEvent.Dearest);
        // The quiz window has to exist before it is fetched and clicked below.
        SampleWorld.Settle(World.Instance);
        var quiz = UIManager.TryGetWindow<SecretCellEvent_EventEquipPricePower>()!;
        quiz.ClickAnswer(0);
        quiz.SubmitAnswer();
        SampleWorld.Settle(World.Instance, 2);
    }

    // ---- the end

    [Sample(Idle = ["tmpcell"])]
    static void DungeonHoard()
    {
        // The cell is won before the rewards open. Entries 1 and 5 are then marked as taken, so
        // the list needs at least six.
        Win(StandOn(cell => cell.isFinishCell));
        var map = Me.CurSecretEnvironmentInfo!;
        (map.FinalRewardInfo[1].GotReward, map.FinalRewardInfo[5].GotReward, map.FinalBoxFreeCount) = (true, true, 0);
        SecretCellEvent_FinalRewards.Open();
    }

    static void End(bool won)
    {
        Visit();
        // The heroes are put to rest first, so that the end panel finds them with ten minutes
        // still to go.
        foreach (var hero in Me.GetHeros(Record.inSecretEnvironmentHeros))
            (hero.State, hero.StateEndTime) = (HeroState.Rest, SystemClock.UtcNow.AddMinutes(10));
        SecretGameEndPanel.Open(
            Record.inSecretEnvironmentHeros,
            won,
            won ? EndSecretGameReason.PlayerQuit : EndSecretGameReason.PlayerDead,
            Catacombs
        );
    }

    [Sample]
    static void DungeonWon() => End(won: true);

    [Sample]
    static void DungeonLost() => End(won: false);

    // ---- supplies and pictures

    [Sample(Idle = ["GemTab", "CoinTab"])]
    static void DungeonShop()
    {
        Visit();
        PanelSecretShop.Open(frommainmap: false);
    }

    [Sample]
    static void DungeonFood()
    {
        Visit();
        PanelBuyMP.Open();
    }

    [Sample]
    static void DungeonItem()
    {
        StandOn(IsQuiet);
        PanelUseSecretGameItem.Open(Me.GetMyItem(Bandage)!, forceuse: false);
    }

    /// <summary>A dungeon item, described while the team is at home.</summary>
    [Sample]
    static void DungeonItemForLater()
    {
        Visit();
        PanelUseSecretGameItem.Open(Me.GetMyItem(Sandwich)!, forceuse: false);
    }

    [Sample]
    static void DungeonItemAtWork()
    {
        StandOn(IsQuiet);
        // Set after `StandOn`, whose visit replaces the record and would lose it.
        Me.MySecretEnvironmentInfo.ProfessionGroupAtkBufferStep_Tool40[ProfessionGroup.Group_Warrior] = 2;
        PanelUseSecretGameItem.Open(Me.GetMyItem(Chilli)!, forceuse: false);
    }

    [Sample]
    static void PuzzleAlbum()
    {
        Visit();
        BlockImgBook.Open(male: false);
    }

    [Sample]
    static void PuzzlePiece()
    {
        Visit();
        // Piece 3 is missing from picture 3 after `Visit`, so this one is new to the album.
        Me.SyncGetBlockImg(3, 3, SystemClock.UtcNow);
        SampleWorld.Settle(World.Instance, 2.5f);
    }
}
