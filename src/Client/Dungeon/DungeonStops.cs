using static Morvex.DungeonUi;

namespace Morvex;

/// <summary>Tour stops for the dungeon: wins a run in spite of a lost connection, loses one, and leaves one for the next game session.</summary>
static class DungeonStops
{
    const string Trip = "dungeon";

    static Component? Top => UIManager.Instance!.TopWindow is { WindowInst: { } root } top ? root.Get(top.Type) : null;

    [Tour.Stop(10, Trip = Trip)]
    static void SetOut(Tour tour)
    {
        tour.Press("ToDungeon");
        tour.See<PanelSecretMap>();
        tour.Picture("overview");
        Start(tour, "Easy", 1, 2);
    }

    [Tour.Stop(20, Trip = Trip)]
    static void LoseTheLine(Tour tour)
    {
        tour.Press("RollGroup");
        tour.Until("the move", () => Me.SecretGamerPos > 0);
        int reached = Me.SecretGamerPos;
        tour.Picture("dice", atOnce: true);
        Netware.Instance.Close(true);
        tour.Press("Tp1_Button");
        tour.Until("the line", () => Netware.Instance is { isConnected: true, LoggingIn: false } && !tour.Sees<PanelLoading>());
        tour.BackToShop();
        tour.Press("GameGroup");
        tour.See<PanelSecretGameUI>();
        Tour.Expect(Me.SecretGamerPos == reached, "The roll was lost.");
    }

    [Tour.Stop(30, Trip = Trip)]
    static void Win(Tour tour)
    {
        PlayUntil<SecretCellEvent_FinalRewards>(tour);
        var map = Me.CurSecretEnvironmentInfo!;
        for (int free = map.FinalBoxFreeCount; free > 0; free--)
        {
            tour.Press(Top!.Object.GetAllBelow<SecretGameFinalBoxCell>()[free].Object);
            tour.Until("an open box", () => map.FinalBoxFreeCount < free);
            tour.BackTo<SecretCellEvent_FinalRewards>();
        }
        tour.Picture("hoard");
        tour.Press("SecretCellEvent_FinalRewards/Close");
        ComeHome(tour, "won", "WinObj");
    }

    /// <summary>Escapes from a fight. On the normal map, because on an easy one the dice may skip every fight.</summary>
    [Tour.Stop(40, Trip = Trip)]
    static void SlipAway(Tour tour)
    {
        Start(tour, "Normal", 3);
        PlayUntil(tour, "a fight", () => Top is PanelSecretGameEnvinfo && tour.Reaches("battlemenugroup_escape"));
        var cell = Me.CurSecretGameCell!;
        tour.Press("battlemenugroup_escape");
        tour.Press("UseGroup");
        tour.Until("the open way", () =>
            Me.CurSecretGameCell is { ReachedCell: true, battletask.passed: false } && Top is PanelSecretGameUI
        );
        Tour.Expect(Me.CurSecretGameCell!.cellindex == cell.cellindex, "The team has run further than it should.");
    }

    [Tour.Stop(45, Trip = Trip)]
    static void Lose(Tour tour)
    {
        PlayUntil<SecretGameEndPanel>(tour);
        Tour.Expect(Me.GetHero(3)!.State == HeroState.HurtRest, "The beaten hero is not hurt.");
        ComeHome(tour, "lost", "LoseObj");
    }

    [Tour.Stop(50, Trip = Trip)]
    static void BuyPiece(Tour tour)
    {
        tour.Press("PanelSecretMap/Shop");
        tour.See<PanelSecretShop>();
        tour.Picture("shop");
        var good = Record.SecretShopItems_Currency.Find(good =>
            good.ItemCMD is { Type: GamerCommandType.Add_BlockImg_Part } piece && !Me.HaveBlockImg(piece.Target, piece.Value)
        )!;
        var picture = ConfigCache.BlockImageSourceArray.GetBySourceID(good.ItemCMD!.Target)!;
        int charm = Me.DecorationPointsCount;
        tour.Press(Top!.Object.GetAllBelow<SecretShopItemCell>()[good.Index].Object);
        tour.Press("KBtn");
        tour.See<GetBlockImgPanel>();
        tour.BackTo<PanelSecretMap>();
        Tour.Expect(Me.DecorationPointsCount == charm + picture.BlockDecoration, "The piece adds no charm.");
        tour.Press(picture.isMale ? "GreenAlbum" : "RedAlbum");
        tour.See<BlockImgBook>();
        if (BlockImgBook.InOrder(picture.isMale).IndexOf(picture) > 1)
            tour.Press("nextbtn");
        tour.Picture("album");
        Tour.Expect(
            Top!
                .Object.GetAllBelow<BlockImgPage>()
                .Exists(page =>
                    page.NameLab!.Value == MultiStringHelper.BlockImgName(picture)
                    && page.CellOf(good.ItemCMD.Value)!.cellbg.Material == null
                ),
            "The piece is not in the album."
        );
        tour.BackTo<PanelSecretMap>();
    }

    [Tour.Stop(60, Trip = Trip)]
    static void NextDay(Tour tour)
    {
        int before = Me.GetModeSecretEnvironmentInfo(SecretEnvMode.easy)!.MapID;
        tour.Pass(TimeSpan.FromDays(1));
        Start(tour, "Easy", 1, 2);
        Tour.Expect(Me.CurSecretEnvironmentInfo!.MapID != before, "It is the map of yesterday.");
        tour.Press("BtnItemList");
        Use(tour, GamerCommandType.Add_SecretMPLimit);
        tour.Until("a deeper larder", () => Record.SecretEnvironmentMP_MAX > Table.defaultmpmax);
        tour.Picture("bag");
        Use(tour, GamerCommandType.SecretDoubleMove);
        tour.Press("RollGroup");
        tour.Until("two dice", () => PanelSecretGameUI.GetInstance()!.panelrollview is { canclose: true, item2.HasValue: true });
        tour.Picture("two-dice");
    }

    static void Buy(Tour tour)
    {
        int hp = Record.TeamHp;
        tour.Press("KBtn");
        tour.Until("better health", () => Record.TeamHp > hp && Me.CurSecretGameCell!.ReachedCell);
    }

    static void Use(Tour tour, GamerCommandType effect)
    {
        var bag = PanelSecretGameUI.GetInstance()!.ItemGroup;
        var cell = bag.GetAllBelow<SecretGameItemCell>().Find(cell => cell.Curinf.Source!.Command.Type == effect)!.Object;
        tour.Until("the item in sight", () =>
        {
            if (tour.Hand.Reach(cell) != null)
                return true;
            tour.Hand.Scroll("Bag", -1);
            return false;
        });
        tour.Press(cell);
        tour.Press("UseGroup");
    }

    [Tour.Stop(1010, Trip = Trip)]
    static void GoHome(Tour tour)
    {
        tour.Press("GameGroup");
        tour.Until("the board", () => PanelSecretGameUI.GetInstance() is { IsBuilt: true });
        tour.BackTo<PanelSecretGameUI>();
        tour.Press("BtnAbandon");
        tour.Press("Tp2_Button2");
        ComeHome(tour, "abandoned", "AbandonObj");
    }

    static void Start(Tour tour, string card, params int[] heroes)
    {
        tour.Press("Enter");
        tour.Until("fresh maps", () => !Record.playingSecretEnvironmentInfos.Exists(map => map.HasExpired));
        tour.Picture("maps");
        tour.Press($"{card}/OpenGroup");
        tour.Press("Member1/Mainbody");
        tour.Until("the heroes", () => (Top as TeamMemberSelect)?.Object.GetAllBelow<TeamMemberCell>().Count == Me.SoulCount);
        foreach (var cell in Top!.Object.GetAllBelow<TeamMemberCell>())
            if (heroes.Contains(cell.HeroID) != Record.inSecretEnvironmentHeros.Contains(cell.HeroID))
                tour.Press(cell.Object);
        tour.Picture("picker");
        tour.Press("TeamMemberSelect/box/Done");
        tour.Press("BtnStartGame");
        tour.Press("Tp2_Button2");
        tour.Until("the start", () => Me.InSecretGame && !tour.Sees<PanelSecretMap>());
    }

    static void ComeHome(Tour tour, string picture, string ending)
    {
        tour.See<SecretGameEndPanel>();
        tour.Picture(picture);
        Tour.Expect(tour.Hand.Find(ending) != null && !Me.InSecretGame, $"The run has not ended as {picture}.");
        tour.Press("GoOn");
    }

    static void PlayUntil<T>(Tour tour)
        where T : Component => PlayUntil(tour, $"the window {typeof(T).Name}", static () => Top is T);

    static void PlayUntil(Tour tour, string what, Func<bool> reached) =>
        tour.Until(
            what,
            () =>
            {
                if (reached())
                    return true;
                if (!tour.TakeNews())
                    Play(tour);
                tour.Rest(0.6f);
                return false;
            },
            seconds: 600
        );

    /// <summary>Does the next thing that the screen asks for.</summary>
    static void Play(Tour tour)
    {
        switch (Top)
        {
            case PanelSecretGameUI { panelrollview: { Object.Active: true } dice }:
                if (dice.canclose)
                    tour.Press(dice.Object);
                break;
            case PanelSecretGameUI { IsBuilt: true }:
                if (Me.SecretGamerPos > 10)
                    tour.Picture("board");
                tour.Press("RollGroup");
                break;
            case PanelSecretGameEnvinfo:
                bool weak = Record.TeamHp < Record.TeamHpMax;
                string button = Array.Find(["GoOn", "Fight", weak ? "Buy" : "Decline"], tour.Reaches) ?? "Close";
                tour.Picture($"cell-{button.ToLowerInvariant()}");
                tour.Press($"{nameof(PanelSecretGameEnvinfo)}/{button}");
                if (button == "Buy")
                    Buy(tour);
                break;
            case SecretCellEvent_EventBox:
                tour.Press(tour.Reaches("keybtn") ? "keybtn" : "Leave");
                break;
            case QuizWindow:
                tour.Press("Choice1");
                tour.Picture("quiz");
                tour.Press("SubmitBtn");
                break;
            case SecretCellEvent_EventAnswer { canclose: true } answer:
                tour.Picture("answer");
                tour.Press(answer.Object);
                break;
        }
    }
}
