using System.Numerics;

namespace Morvex.Tests.Client;

/// <summary>People in the real shop, far faster than real time.</summary>
public sealed class PeopleTests(SampleStage stage) : IClassFixture<SampleStage>
{
    const float Frame = 0.1f;

    /// <summary>Seconds after which somebody who is still here must be stuck.</summary>
    const int Patience = 300;

    /// <summary>Where somebody is, and since when.</summary>
    sealed class Guest(Vector3 at, double since)
    {
        public Vector3 At = at;
        public readonly double Since = since;
    }

    readonly Dictionary<ShopingHero, Guest> guests = [];
    readonly Dictionary<(Walker, Walker), double> inOne = [];
    int visits;

    [Fact, Trait("Category", "slow")]
    public void AThousandVisitsEndWell()
    {
        using var entered = stage.Enter();
        MathHelper.SetSeed(8);
        var random = new Random(7);
        for (int second = 0; visits < 1000; second++)
        {
            Assert.True(second < 40_000, $"Only {visits} visits.");
            if (second % 2000 == 0)
                Enter(level: 3 + second / 250);
            if (second % 20 == 10)
                MoveFurniture(random);
            if (second % 500 == 300)
                Grow();
            for (int i = 0; i < 10; i++)
            {
                stage.World.Frame(Frame);
                Watch();
            }
            NobodyStandsInAnother();
        }
    }

    static NPCController People => NPCController.GetInstance()!;
    static Shop Shop => ShopController.Instance!.Shop;

    void Watch()
    {
        double now = stage.World.Time;
        var here = People.ShopingHeros;
        Assert.Equal(here.Count, here.Select(hero => (hero.PeopleID, hero.TheShoppingHeroInfo.mHumanType)).Distinct().Count());
        foreach (var hero in here)
        {
            if (!guests.TryGetValue(hero, out var guest))
                guests[hero] = guest = new(hero.Transform.Position, now);
            guest.At = hero.Transform.Position;
            if (People.Bee is { } bee)
                Assert.True(Vector3.Distance(guest.At, bee.Transform.Position) > 0.6f, $"{hero.Object.Name} walks through the bee.");
            Assert.True(
                now - guest.Since < Patience,
                $"{hero.Object.Name} is {hero.State} at {Shop.GetGridByWorldPos(guest.At)} for {now - guest.Since:f0} s; way {hero.Agent.HasPath}."
            );
        }
        foreach (var (hero, guest) in guests.ToArray())
        {
            if (here.Contains(hero))
                continue;
            guests.Remove(hero);
            visits++;
            float nearest = ShopController.Instance!.Context!.EntryPoints.Min(point => Vector3.Distance(point.Position, guest.At));
            Assert.True(nearest < 1, $"{hero.Object.Name} vanished {nearest:f1} m from where people leave.");
        }
    }

    /// <summary>
    /// Checks that people don't stand inside each other. For a few seconds they may, after furniture was placed on somebody or the shop has grown.
    /// </summary>
    void NobodyStandsInAnother()
    {
        double now = stage.World.Time;
        var standing = stage.World.Walking.Walkers.Where(walker => !walker.HasPath && walker.Object.GetBelow<ModelView>() != null).ToList();
        var close = new HashSet<(Walker, Walker)>();
        for (int i = 0; i < standing.Count; i++)
        for (int j = 0; j < i; j++)
            if (Vector3.Distance(standing[i].Transform.Position, standing[j].Transform.Position) < 0.5f)
                close.Add((standing[i], standing[j]));
        foreach (var pair in inOne.Keys.Except(close).ToArray())
            inOne.Remove(pair);
        foreach (var pair in close)
            if (!inOne.TryAdd(pair, now))
                Assert.True(now - inOne[pair] < 4, $"{Tell(pair.Item1)} stands in {Tell(pair.Item2)}.");
    }

    static string Tell(Walker walker) =>
        $"{walker.Object.Name} ({walker.Object.Get<ShopingHero>()?.State}, {(Shop.IsWellPlaced(walker) ? "in" : "off")} his place) at {Shop.GetGridByWorldPos(walker.Transform.Position)}";

    /// <summary>Moves a random piece, perhaps to where somebody is standing or walking.</summary>
    static void MoveFurniture(Random random)
    {
        var pieces = Shop
            .Object.GetAllBelow<Furniture>()
            .FindAll(piece => piece.Source?.PlaceLayer == PlaceLayer.Furniture && !piece.IsCashierDesk);
        var piece = pieces[random.Next(pieces.Count)];
        for (int i = 0; i < 30; i++)
        {
            var (row, column) = (random.Next(Shop.Row), random.Next(Shop.Column));
            if (!Shop.CanPlace(PlaceLayer.Furniture, piece.LocationInfo.GridSize, row, column, piece.LocationInfo.Rotation, piece))
                continue;
            (piece.LocationInfo.Row, piece.LocationInfo.Column) = (row, column);
            piece.SetGrid(row, column);
            Shop.Place(piece);
            return;
        }
    }

    /// <summary>Enlarges the shop. If that takes it to another street, everybody leaves at once.</summary>
    void Grow()
    {
        if (Me.GetNxtLevelShopData() is not { } next)
            return;
        Me.BriefData.ShopLevel++;
        Shop.SetGridSize(next.Row, next.Column);
        if (stage.World.FindScene(next.SceneFile) != null)
            return;
        ShopController.Instance!.ChangeShopSceneLevel(next.SceneFile);
        SampleWorld.Settle(stage.World, 0);
        guests.Clear();
    }

    /// <summary>Opens the shop as after a visit to the town, or a login.</summary>
    void Enter(int level)
    {
        stage.Clear();
        guests.Clear();
        inOne.Clear();
        SampleCrowd.Open(level, trades: false);
        People.CreateBeeNpc(focus: false);
    }
}
