using System.Numerics;
using Morvex.Tests.Engine;

namespace Morvex.Tests.Client;

/// <summary>A full shop as the player sees it.</summary>
public sealed class BubbleTests(SampleStage stage) : IClassFixture<SampleStage>
{
    static IReadOnlyList<ShopingHero> Here => NPCController.GetInstance()!.ShopingHeros;

    static List<ShopingHero> Waiting =>
        [.. Here.Where(hero => hero is { State: ShopingHero.Status.Shopping, FloatShoppingIcon: not null })];

    void Fill(int level)
    {
        MathHelper.SetSeed(Math.Max(1, level)); // with 0 the random numbers would differ on each run
        stage.Hand.MoveTo(default(Vector2)); // a wish under the pointer doesn't move
        SampleCrowd.Open(level, trades: true);
        for (int i = 0; i < 40 && Waiting.Count < Me.GetVisitorLimit(); i++)
            SampleWorld.Settle(stage.World, 3, 0.1f);
        Assert.Equal(Me.GetVisitorLimit(), Waiting.Count);
    }

    /// <summary>Stops everybody where they are, even in the middle of a walk, and lets nobody else in.</summary>
    void Freeze()
    {
        NPCController.GetInstance()!.Enabled = false;
        foreach (var hero in Here)
            hero.StopRoutines();
        foreach (var walker in stage.World.FindAll<Walker>())
        {
            walker.ResetPath();
            walker.Enabled = false;
        }
        stage.Settle(1);
    }

    static Box2 OnScreen(SceneObject thing)
    {
        var rect = (RectTransform)thing.Transform;
        var min = rect.ToPixels(rect.Box.Min);
        return new(min, rect.ToPixels(rect.Box.Max) - min);
    }

    /// <summary>
    /// The view moves to each piece of furniture and back, while people and buttons push the wishes aside. In a crowd, a single wish
    /// may be far from its customer at any time, so the average counts.
    /// </summary>
    [Theory, InlineData(2), InlineData(3), InlineData(9)]
    public void WishesReturnToTheirHeadsAfterFurnitureWasMoved(int level)
    {
        using var entered = stage.Enter();
        Fill(level);
        stage.Settle(1.5f);
        static float Away() => Waiting.Average(hero => hero.FloatShoppingIcon!.Wish.Aim.Length());
        float before = Away();
        List<float> after = [];
        foreach (var piece in stage.World.FindAll<Furniture>())
        {
            piece.OnPointerClick(null);
            stage.Settle(1);
            if (ShopController.Instance!.Shop.EditingFurniture != null)
                Panel_FurnitureCFG.GetInstance()!.FurnitureCFG_Confirm_BtnClick();
            stage.Settle(1.5f);
            after.Add(Away());
        }
        Assert.InRange(after.Average(), 0, 1.4f * before);
    }

    /// <summary>The camera moves aside and up by this many metres, so that some people are below the buttons or beyond the edges.</summary>
    [Theory, InlineData(0, 0, 0), InlineData(9, 0, 0), InlineData(9, -6, 4), InlineData(19, 0, 0), InlineData(19, 9, -6)]
    public void EveryWishCanBeReadAndPressed(int level, float aside, float up)
    {
        using var entered = stage.Enter();
        Fill(level);
        var camera = GameController.SceneCamera!.Transform;
        camera.Position += camera.Right * aside + camera.Up * up;
        WindowFloatBoard.UpdateAllBoard();
        var screen = new Box2(default, new(1334, 750));
        var buttons = WindowShopMain
            .GetInstance()!
            .Object.GetAllBelow<Button>()
            .Where(button => stage.Hand.Reach(button.Object) != null)
            .Select(button => OnScreen(button.Object))
            .ToList();
        Freeze();
        var icons = Waiting.ConvertAll(hero => hero.FloatShoppingIcon!);
        var speakers = icons[..(icons.Count / 3)];
        icons.RemoveAll(speakers.Contains);
        Assert.True(aside != 0 || icons.TrueForAll(Near), "Somebody is out of sight before the view was moved.");
        Assert.All(icons.Where(icon => !Near(icon)), icon => Assert.False(icon.Wish.Placed));
        icons.RemoveAll(icon => !Near(icon));
        foreach (var icon in speakers)
            icon.Say("Everybody talks at once.");
        stage.Settle(4);
        var words = speakers.FindAll(icon => icon.Speech.Placed).ConvertAll(icon => OnScreen(icon.DialogFrame));
        Assert.InRange(words.Count, 0, 2);
        foreach (var icon in icons)
        {
            var box = OnScreen(icon.MainFrame).Inset(4, 4, 4, 4);
            var others = icons.Where(other => other != icon).Select(other => OnScreen(other.MainFrame));
            Assert.DoesNotContain(words.Concat(buttons).Concat(others), other => other.Intersect(box) is { Size: { X: > 0, Y: > 0 } });
            Assert.True(box.Size.X > 44 && screen.Contains(box.Min) && screen.Contains(box.Max));
            Assert.NotNull(stage.Hand.Reach(icon.Marker.Object));
        }

        bool Near(FloatingShoppingIcons icon) => screen.Inset(-80, -80, -80, -80).Contains(icon.Rect.AnchoredPosition);

        // and none of them keeps moving
        var places = icons.ConvertAll(icon => icon.Wish.Aim);
        for (int i = 0; i < 25; i++)
        {
            stage.World.Frame(0.1f);
            Assert.All(icons.Zip(places), pair => Assert.True(Vector2.Distance(pair.First.Wish.Aim, pair.Second) < 1));
        }
    }

    /// <summary>The player drags the view to see who is there, and then aims at a wish.</summary>
    [Fact]
    public void WishesHaveFoundTheirPlacesWhenTheHandComesFromMovingTheView()
    {
        using var entered = stage.Enter();
        Fill(9);
        Freeze();
        var icons = Waiting.ConvertAll(hero => hero.FloatShoppingIcon!);
        float farthest = 0;
        foreach (float way in (float[])[1, -1, -1, 1, 1, -1])
        {
            for (int i = 0; i < 6; i++)
            {
                ShopCamera.GetInstance!.InputMoveDelta(new Vector3(way, 0, way / 2));
                stage.World.Frame(1 / 30f);
            }
            stage.World.Run(0.3f);
            var places = icons.ConvertAll(icon => (icon, icon.Wish.Placed, OnScreen(icon.MainFrame).Min));
            stage.World.Run(1);
            foreach (var (icon, placed, before) in places)
                if (placed && icon.Wish.Placed)
                    farthest = Math.Max(farthest, Vector2.Distance(before, OnScreen(icon.MainFrame).Min));
        }
        Assert.InRange(farthest, 0, 12);
    }

    [Fact]
    public void AWishCanBePressedAsSoonAsItIsBackInSight()
    {
        using var entered = stage.Enter();
        Fill(9);
        Freeze();
        var icons = Waiting.ConvertAll(hero => hero.FloatShoppingIcon!);
        var places = icons.ConvertAll(icon => OnScreen(icon.MainFrame));
        WindowFloatBoard.SetVisible(false);
        stage.Settle(0.5f);
        WindowFloatBoard.SetVisible(true);
        stage.World.Frame(0);
        Assert.All(icons.Zip(places), pair => Assert.True(OnScreen(pair.First.MainFrame).Inset(-8, -8, -8, -8).Contains(pair.Second.Min)));
        Assert.All(icons.Zip(places), pair =>
            Assert.InRange(OnScreen(pair.First.MainFrame).Size.X, pair.Second.Size.X - 1, pair.Second.Size.X + 1)
        );
    }

    /// <summary>A wish should be neither behind another one nor closer to another customer's head.</summary>
    [Fact]
    public void WishesSeldomSeemToBeSomebodyElses()
    {
        int wishes = 0,
            stacked = 0,
            foreign = 0;
        foreach (int level in Enumerable.Range(4, 16))
        {
            using var entered = stage.Enter();
            Fill(level);
            PanelTaskBoard.Open();
            stage.Settle(4);
            PanelTaskBoard.Close();
            stage.Settle(1);
            var icons = Waiting.ConvertAll(hero => hero.FloatShoppingIcon!).FindAll(icon => icon.Wish.Placed);
            wishes += icons.Count;
            stacked += icons.Count(icon => icons.Exists(other => other != icon && Cuts(icon, other)));
            foreign += icons.Count(icon => icons.Exists(other => other != icon && Way(icon, other) < Way(icon, icon) - 4));
        }
        Assert.True(stacked * 10 < wishes && foreign * 6 < wishes, $"{stacked} and {foreign} of {wishes}");

        // Distance from one customer's wish to another customer's head.
        static float Way(FloatingShoppingIcons icon, FloatingShoppingIcons other) =>
            Vector2.Distance(OnScreen(icon.MainFrame).Centre, other.Rect.ToPixels(other.Rect.Box.Min));

        // True if the other wish is between this customer's head and their own wish.
        static bool Cuts(FloatingShoppingIcons icon, FloatingShoppingIcons other)
        {
            var box = OnScreen(other.MainFrame).Inset(6, 6, 6, 6);
            var own = OnScreen(icon.MainFrame).Centre;
            var head = icon.Rect.ToPixels(icon.Rect.Box.Min);
            return Enumerable.Range(1, 20).Any(i => box.Contains(Vector2.Lerp(head, own, i / 20f)));
        }
    }

    /// <summary>
    /// Workers with points to spend, workers with something to say and a bee with offers walk around. The camera moves by `aside` and `up`, in metres.
    /// </summary>
    [Theory, InlineData(0, 0), InlineData(8, 0), InlineData(-10, 3)]
    public void WhatOthersWearCoversNoWishAndLiesUnderNothing(float aside, float up)
    {
        using var entered = stage.Enter();
        Fill(9);
        var achieved = ConfigCache.LevelPurchaseArray[1..3].Select(offer => offer.RequireLevel);
        Me.SetLevelAchieveInfos([.. achieved.Select(level => new LevelAchieveInfo { Level = level, AchieveUtcTime = SystemClock.UtcNow })]);
        var people = NPCController.GetInstance()!;
        people.CreateBeeNpc(false);
        people.GetWorkers()[0].Talk!.Gowork();
        foreach (var worker in people.GetWorkers().Skip(1))
        {
            worker.Info.Learn(worker.Info.LevelupExp);
            worker.Info.NewPointsAssigned = false;
            worker.TryCreateLevelUpFloatboard();
        }
        stage.Settle(0.5f);
        var camera = GameController.SceneCamera!.Transform;
        camera.Position += camera.Right * aside + camera.Up * up;
        WindowFloatBoard.UpdateAllBoard();
        var screen = new List<Box2>();
        ScreenParts.AddTo(screen, WindowShopMain.GetInstance()!.Object, WindowFloatBoard.Instance!.Rect);
        for (int i = 0; i < 20; i++)
        {
            stage.Settle(0.5f);
            var signs = stage.World.FindAll<Balloon>().FindAll(sign => sign is { Sign: true, Placed: true });
            Assert.InRange(signs.Count, 1, 99);
            var wishes = Waiting.FindAll(hero => hero.FloatShoppingIcon is { Wish.Placed: true });
            var others = screen.Concat(wishes.Select(hero => Aimed(hero.FloatShoppingIcon!.Wish))).ToList();
            foreach (var sign in signs)
                Assert.DoesNotContain(others, other => other.Intersect(Aimed(sign).Inset(4, 4, 4, 4)) is { Size: { X: > 0, Y: > 0 } });
        }

        static Box2 Aimed(Balloon balloon)
        {
            var size = balloon.Rect.Size * balloon.Transform.LocalScale.X;
            return new(((RectTransform)balloon.Transform.Parent!).AnchoredPosition + balloon.Aim - size / 2, size);
        }
    }

    /// <summary>Records how far each wish has moved since the last call.</summary>
    static void Watch(Dictionary<ShopingHero, Vector2> places, List<float> moved)
    {
        foreach (var hero in Waiting)
        {
            if (hero.FloatShoppingIcon is not { Wish.Placed: true } icon)
                continue;
            var place = icon.Rect.AnchoredPosition + icon.Wish.Aim;
            if (places.TryGetValue(hero, out var before) && Vector2.Distance(place, before) is > 1 and var way)
                moved.Add(way);
            places[hero] = place;
        }
    }

    /// <summary>Twice as many people, in a hurry. One after another is served, and others come.</summary>
    [Fact]
    public void InASaleFeverEveryWishStaysWhereTheHandAims()
    {
        using var entered = stage.Enter();
        SampleCrowd.Open(14, trades: true);
        var detail = Me.DetailData;
        (detail.InExcitMode, detail.ExcitedEndTime) = (1, SystemClock.UtcNow.AddMinutes(9));
        NPCController.GetInstance()!.SetExcitedState(true);
        ClientNotifier.Instance.NotifyAll(GameLogType.NewExictState); // shows turning rays and a banner over the shop
        Assert.True(stage.World.RunUntil(() => Waiting.Count >= 18, 90, 0.05f));
        var places = new Dictionary<ShopingHero, Vector2>();
        var moved = new List<float>();
        int served = 0;
        for (int frame = 0; frame < 600; frame++)
        {
            stage.World.Frame(0.05f);
            Watch(places, moved);
            if (frame % 12 != 0 || Waiting.Find(hero => places.ContainsKey(hero)) is not { } next)
                continue;
            served++;
            next.TheShoppingHeroInfo.CreateTime = default;
            WindowSale.Open(next.TheShoppingHeroInfo);
            stage.World.Run(0.3f, 0.1f);
            WindowSale.GetInstance()!.OnClickRefuseTrade();
        }
        Assert.True(served > 40, $"{served} served");
        Assert.True(moved.Count == 0, $"{moved.Count} times, by up to {moved.DefaultIfEmpty().Max()}");
    }

    /// <summary>The player takes their time, and new customers replace those who leave.</summary>
    [Theory, InlineData(4), InlineData(9)]
    public void WhoSellsToOneAfterAnotherFindsTheNextWishWhereItWas(int level)
    {
        using var entered = stage.Enter();
        Fill(level);
        var places = new Dictionary<ShopingHero, Vector2>();
        var moved = new List<float>();
        int served = 0;
        for (int frame = 0; frame < 1200; frame++)
        {
            stage.World.Frame(0.05f);
            Watch(places, moved);
            if (frame % 100 != 99 || Waiting.Find(hero => places.ContainsKey(hero)) is not { } next)
                continue;
            served++;
            var wish = next.FloatShoppingIcon!;
            Me.SyncEquipments([
                new()
                {
                    UID = 1,
                    DataID = wish.EquipID,
                    eQuality = wish.EquipQuality,
                },
            ]);
            next.TheShoppingHeroInfo.CreateTime = default;
            WindowSale.Open(next.TheShoppingHeroInfo);
            stage.World.Run(0.6f, 0.1f);
            WindowSale.GetInstance()!.OnClickAcceptTrade();
        }
        Assert.True(served > 8, $"{served} served");
        Assert.True(moved.Count == 0, $"{moved.Count} times, by up to {moved.DefaultIfEmpty().Max()}");
    }

    /// <summary>Customers leave one after another. That makes room for better places, but the other wishes must not move.</summary>
    [Theory, InlineData(9), InlineData(14), InlineData(19)]
    public void WhoServesOneAfterAnotherChasesNoWish(int level)
    {
        using var entered = stage.Enter();
        Fill(level);
        Freeze();
        stage.Settle(3);
        var icons = Waiting.ConvertAll(hero => hero.FloatShoppingIcon!);
        var places = icons.ConvertAll(icon => icon.Wish.Aim);
        while (icons.Count > 1)
        {
            icons[0].HideMe(true);
            icons.RemoveAt(0);
            places.RemoveAt(0);
            stage.Hand.MoveTo(new Vector2(icons.Count, 0));
            stage.World.Run(3, 0.05f);
            Assert.All(icons.Zip(places), pair => Assert.InRange(Vector2.Distance(pair.First.Wish.Aim, pair.Second), 0, 1));
        }
    }

    [Fact]
    public void PeoplePassEachOtherAndNotThrough()
    {
        using var entered = stage.Enter();
        MathHelper.SetSeed(3);
        SampleCrowd.Open(9, trades: false);
        int met = 0,
            merged = 0;
        for (int frame = 0; frame < 4000; frame++)
        {
            stage.World.Frame(0.05f);
            var people = Here.Select(hero => (Way: hero.Transform.Position, Figure: hero.Object.GetBelow<Animator>()?.Transform.Position))
                .Where(one => one.Figure != null)
                .ToList();
            for (int i = 0; i < people.Count; i++)
            for (int j = 0; j < i; j++)
            {
                if (Vector3.Distance(people[i].Way, people[j].Way) < 0.4f)
                    met++;
                if (Vector3.Distance(people[i].Figure!.Value, people[j].Figure!.Value) < 0.4f)
                    merged++;
            }
        }
        Assert.True(merged * 3 < met, $"Their ways met {met} times, and their figures {merged} times.");
    }

    [Fact]
    public void SharingTheScreenAllocatesNothing()
    {
        using var entered = stage.Enter();
        Fill(9);
        Freeze();
        Assert.Equal(
            0,
            Allocated.By(() =>
            {
                for (int i = 0; i < 12; i++)
                    stage.World.Frame(0);
            })
        );
    }

    /// <summary>Clicks pass through the shopkeeper, a leaving customer and locked furniture, because none of them would react.</summary>
    [Theory, InlineData("keeper"), InlineData("customer"), InlineData("rack")]
    public void WhoeverStandsBehindCanBeServed(string obstacle)
    {
        using var entered = stage.Enter();
        Fill(0);
        Freeze();
        LocalPlayer.FurnitureEditableLocked = 1;
        var hero = Waiting[0];
        hero.TheShoppingHeroInfo.CreateTime = default;
        if (obstacle == "customer")
            Waiting[1].Leave();
        ClickThrough(
            obstacle switch
            {
                "keeper" => NPCController.GetInstance()!.ShopKeeper!.Transform,
                "customer" => Here.First(other => other.State == ShopingHero.Status.Leaving).Transform,
                _ => Rack,
            },
            hero.Transform
        );
        Assert.Same(hero.TheShoppingHeroInfo, WindowSale.GetInstance()?.CurrentCustomerInfo);
    }

    /// <summary>A plus beside the wish shows that the shop has a finer piece than the customer wants.</summary>
    [Fact]
    public void AFinerPieceCanBeOfferedUntilThePriceHasMoved()
    {
        using var entered = stage.Enter();
        Fill(4);
        var hero = Waiting.Find(hero => hero is { FloatShoppingIcon.isSell: false })!;
        var icon = hero.FloatShoppingIcon!;
        Me.SyncEquipments([
            new()
            {
                UID = 1,
                DataID = icon.EquipID,
                eQuality = icon.EquipQuality + 1,
            },
        ]);
        Assert.Equal("+", icon.LackCount.Value);
        // New players can't offer anything else yet.
        var task = Me.DetailData.CurrentTask;
        Me.DetailData.CurrentTask = new() { DataID = 12 };
        icon.CheckNeedAgain(new());
        Assert.Equal("0", icon.LackCount.Value);
        Me.DetailData.CurrentTask = task;
        var locked = Me.DetailData.LockedNotForSale;
        locked.Add(new(icon.EquipID, icon.EquipQuality + 1));
        ClientNotifier.Instance.NotifyAll(GameLogType.EquipLockForSaleChanged, new(icon.EquipID));
        Assert.Equal("0", icon.LackCount.Value);
        locked.Clear();
        hero.TheShoppingHeroInfo.incrPrice = true;
        icon.CheckNeedAgain(new());
        Assert.Equal("0", icon.LackCount.Value);
    }

    [Fact]
    public void AfterATradeTheArrowsAreWhereTheyWere()
    {
        using var entered = stage.Enter();
        Fill(4);
        var far = new SceneObject("far");
        far.Transform.Position = ShopController.Instance!.Shop.GetCenterPosition() + new Vector3(60, 0, 0);
        SystemUIHelper.CreateTowardsGuide(far, "there");
        stage.Settle(3);
        var arrow = stage.World.FindAll<TowardsGuide>().Single(arrow => arrow.rootitem == far.Transform).Transform;
        Assert.Equal(Vector3.One, arrow.LocalScale);
        var next = Waiting[0].TheShoppingHeroInfo;
        next.CreateTime = default;
        Visit(); // a new arrow may still move to a better place
        stage.Settle(3);
        var before = (arrow.LocalPosition, arrow.LocalScale);
        Visit();
        Assert.Equal(before, (arrow.LocalPosition, arrow.LocalScale));

        void Visit()
        {
            WindowSale.Open(next);
            stage.Settle(2);
            WindowSale.Close();
            stage.World.Frame(0.05f);
        }
    }

    /// <summary>One of the two things comes into sight, and its arrow shrinks.</summary>
    [Fact]
    public void TheArrowsOfTwoThingsNeverLieOverEachOther()
    {
        using var entered = stage.Enter();
        Fill(4);
        var things = new[] { "worker", "bench" }.Select(name => new SceneObject(name, ShopController.Instance!.Object)).ToList();
        foreach (var thing in things)
        {
            thing.Transform.Position = new(-60, 0, 40);
            SystemUIHelper.CreateTowardsGuide(thing, thing.Name);
        }
        stage.Settle(3);
        var arrows = stage.World.FindAll<TowardsGuide>().FindAll(arrow => things.Contains(arrow.rootitem?.Object!));
        foreach (float step in Enumerable.Range(0, 40).Select(i => i / 40f))
        {
            things[0].Transform.Position = Vector3.Lerp(new(-60, 0, 40), ShopController.Instance!.Shop.GetCenterPosition(), step);
            stage.World.Frame(0.05f);
            Assert.True(
                Vector2.Distance(arrows[0].Rect.LocalPosition.AsVector2(), arrows[1].Rect.LocalPosition.AsVector2()) > 90
                    || arrows.Exists(arrow => arrow.Transform.LocalScale.X < 0.3f),
                $"at {step}"
            );
        }
    }

    [Fact]
    public void AClickOnTheKeeperTakesNoFurnitureInHand()
    {
        using var entered = stage.Enter();
        Fill(0);
        Freeze();
        LocalPlayer.FurnitureEditableLocked = 0;
        ClickThrough(NPCController.GetInstance()!.ShopKeeper!.Transform, Rack);
        Assert.Null(ShopController.Instance!.Shop.EditingFurniture);
    }

    Transform Rack => stage.World.FindAll<Furniture>().First(piece => piece.LocationInfo is RackInfo).Transform;

    /// <summary>Puts `first` in front of `second` in an otherwise empty shop, and clicks where they overlap.</summary>
    void ClickThrough(Transform first, Transform second)
    {
        foreach (var thing in stage.World.FindAll<ShopGuest>().Concat<Component>(stage.World.FindAll<Furniture>()))
            thing.Object.Active = thing.Transform == first || thing.Transform == second;
        WindowFloatBoard.SetVisible(false);
        var camera = GameController.SceneCamera!;
        second.Position = ShopController.Instance!.Shop.GetCenterPosition() with { Y = 0 };
        first.Position = second.Position - camera.Transform.Forward with { Y = 0 } * 1.2f;
        stage.Settle(1);
        var pixel = camera.ToScreen(second.Position + new Vector3(0, 0.7f, 0));
        stage.Hand.MoveTo(new Vector2(pixel.X, pixel.Y));
        stage.Hand.ClickHere();
        WindowFloatBoard.SetVisible(true);
        stage.Settle(0.5f);
    }

    [Fact]
    public void TwoPressesOnAWishOpenOneTrade()
    {
        using var entered = stage.Enter();
        Fill(0);
        Freeze();
        var hero = Waiting[0];
        hero.TheShoppingHeroInfo.CreateTime = default;
        Assert.NotNull(stage.Hand.Reach(hero.Object));
        hero.FloatShoppingIcon!.OnClick();
        hero.FloatShoppingIcon.OnClick();
        stage.Settle(0.5f);
        hero.Object.Get<ShoppingHeroTrigger>()!.OnPointerClick(null);
        stage.Settle(0.5f);
        Assert.Single(stage.World.FindAll<WindowSale>()).OnClickClose();
        stage.Settle(0.5f);
        Assert.True(GameController.SceneCamera!.Enabled);
        Assert.All(Waiting, one => Assert.NotNull(stage.Hand.Reach(one.FloatShoppingIcon!.Marker.Object)));
    }
}
