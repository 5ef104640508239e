/*
 * Builds a small map of walkable areas in a fresh world and tests the search for points and paths,
 * and the walkers that follow them. Areas, blocks and walkers are plain scene objects that the
 * world picks up without being told. The path tests ask Walking directly, while the walker tests
 * set destinations and then step frames. The expected numbers come from the edges laid out in the
 * constructor, so moving an area changes many of them.
 */
using System.Numerics;

namespace Morvex.Tests.Engine;

/// <summary>A shop of 10 x 10 whose door side touches a street of 60 x 8, with a garden far away.</summary>
public sealed class WalkingTests : IDisposable
{
    readonly Stage stage = new();
    readonly Walking walking;

    public WalkingTests()
    {
        // On the ground the street covers z -8 to 0, the shop z 0 to 10 and x -5 to 5, and the
        // garden z 55 to 65. Street and shop share the line z = 0 although the shop floor is 0.1
        // higher.
        walking = stage.World.Walking;
        Area("Roads", new(0, 0, -4), new(60, 8));
        Area("Shop", new(0, 0.1f, 5), new(10, 10));
        Area("Garden", new(0, 0, 60), new(10, 10));
    }

    public void Dispose()
    {
        Assert.Empty(stage.Complaints);
        stage.Dispose();
    }

    /// <summary>
    /// The position is the middle of the area, and the size is given as width along X and depth
    /// along Z.
    /// </summary>
    static WalkArea Area(string name, Vector3 centre, Vector2 size)
    {
        var area = new SceneObject(name).Add<WalkArea>();
        area.Transform.Position = centre;
        (area.Area, area.Size) = (name, size);
        return area;
    }

    static WalkBlock Block(float x, float z, float width, float depth)
    {
        var block = new SceneObject("block").Add<WalkBlock>();
        block.Transform.Position = new(x, 0, z);
        block.Size = new(width, depth);
        return block;
    }

    static Walker Walker(float x, float z)
    {
        var walker = new SceneObject("walker").Add<Walker>();
        walker.Transform.Position = new(x, 0, z);
        return walker;
    }

    /// <summary>
    /// Both conditions are asked for: a remaining distance of 0 counts as arrival only when no path
    /// is pending.
    /// </summary>
    void Arrive(Walker walker) =>
        Assert.True(stage.World.RunUntil(() => !walker.PathPending && walker.RemainingDistance == 0, 60, 1 / 60f));

    [Fact]
    public void NearestPointsKeepToTheirAreas()
    {
        // The asked point hangs at height 3 above the shop; the answer keeps its X and Z but takes
        // the floor height of 0.1.
        Assert.True(walking.Nearest(new(1, 3, 2), 20, walking.Mask("Shop"), out var inside));
        Assert.Equal(new(1, 0.1f, 2), inside);
        // The same place is inside the shop, but the mask admits only the street, so the answer is
        // moved to the street's edge at z = 0.
        Assert.True(walking.Nearest(new(1, 0, 2), 20, walking.Mask("Roads"), out var street));
        Assert.True(Vector3.Distance(street, new(1, 0, 0)) < 0.03f);
        // From z = 35 the garden's edge is 20 away and the shop's 25, so a radius of 19 finds
        // nothing and one of 21 finds the garden.
        Assert.False(walking.Nearest(new(0, 0, 35), 19, Walking.AllAreas, out _));
        Assert.True(walking.Nearest(new(0, 0, 35), 21, Walking.AllAreas, out var garden));
        Assert.Equal(55, garden.Z, 0.1f);
        // No area here bears this name, so even a wide radius must find nothing.
        Assert.False(walking.Nearest(default, 100, walking.Mask("Inn_Hero"), out _));
    }

    [Fact]
    public void WalkersArriveExactlyAndMoveInEveryFrame()
    {
        // Covers x -3 to 3 and z 1 to 2, right across the straight way to the goal, so the walker
        // has to go round.
        Block(0, 1.5f, 6, 1);
        var walker = Walker(0, -4);
        var goal = new Vector3(0.3f, 0.1f, 6.2f);
        Assert.True(walker.SetDestination(goal));
        Assert.True(walker.PathPending && walker.HasPath && walker.Destination == goal);
        var before = walker.Transform.Position;
        int frames = 0;
        // The small step of 1/240 second shows standstills that longer frames would hide. The
        // limit keeps a stuck walker from looping for ever; the distance check below then fails.
        while (frames++ < 2000)
        {
            stage.World.Frame(1 / 240f);
            if (walker.RemainingDistance == 0)
                break;
            var at = walker.Transform.Position;
            Assert.NotEqual(before, at);
            Assert.False(MathF.Abs(at.X) < 3 && at.Z is > 1 and < 2, $"through the furniture at {at}");
            before = at;
        }
        Assert.True(Vector3.Distance(goal, walker.Transform.Position) < 1e-5f);
        // On arrival the path is given up, but its status still says that it was complete.
        Assert.Equal((PathStatus.Complete, false), (walker.PathStatus, walker.HasPath));
        stage.World.Frame(0.1f);
        Assert.Equal(0, walker.CurrentSpeed);
    }

    [Fact]
    public void PathsAreCompletePartialOrNone()
    {
        var path = new WalkPath();
        Assert.True(walking.FindPath(new(0, 0, -4), new(2, 0, 8), path));
        Assert.Equal((PathStatus.Complete, 2), (path.Status, path.Corners.Count));
        // The garden has no link to the street, so the path ends at the reachable edge nearest to
        // it, the shop's back at z = 10.
        Assert.True(walking.FindPath(new(0, 0, -4), new(0, 0, 60), path));
        Assert.Equal((PathStatus.Partial, 10f), (path.Status, MathF.Round(path.Corners[^1].Z)));
        // The start lies on no area, so there is no path at all, and the reused path object must
        // lose its earlier result.
        Assert.False(walking.FindPath(new(0, 0, 30), new(0, 0, 8), path));
        Assert.Equal(PathStatus.Invalid, path.Status);

        Block(2, 8, 1, 1); // a taken cell, and one behind a wall of furniture
        // This block and the next close off the corner of x -5 to -2 and z 7.5 to 10, in which the
        // goal (-3, 9) lies.
        Block(-3, 7, 4, 1);
        Block(-1.5f, 8.5f, 1, 3);
        Assert.True(walking.FindPath(new(0, 0, -4), new(2, 0, 8), path) && path.Status == PathStatus.Partial);
        Assert.True(walking.FindPath(new(0, 0, -4), new(-3, 0, 9), path) && path.Status == PathStatus.Partial);

        var walker = Walker(0, 30);
        Assert.False(walker.SetDestination(new(0, 0, 8)));
        Assert.False(walker.SetPath(new()));
        // Here the walker stands well, but the goal is 20 away from the nearest area. That is
        // refused, unlike a goal on an area that cannot be reached, which gives a partial path.
        Assert.False(Walker(0, 1).SetDestination(new(0, 0, 30)));
    }

    [Fact]
    public void NewFurnitureLiftsWalkersAndTurnsThemAside()
    {
        var standing = Walker(2.2f, 5);
        var going = Walker(0, -4);
        going.SetDestination(new(0, 0, 9));
        stage.World.Run(1);
        // Spans x -4 to 4 inside a shop of x -5 to 5, so a gap of 1 remains on both sides for the
        // walker already on its way.
        var block = Block(0, 4, 8, 1);
        Block(2, 5, 1, 1);
        stage.World.Frame(1 / 60f);
        // The larger of the two axis distances tells whether a point is outside a square. The
        // block reaches 0.5 from its middle, so the walker must stand just beyond the edge and not
        // be thrown far.
        Assert.InRange(MathF.Max(MathF.Abs(standing.Transform.Position.X - 2), MathF.Abs(standing.Transform.Position.Z - 5)), 0.5f, 0.6f);
        while (going.RemainingDistance != 0)
        {
            stage.World.Frame(1 / 60f);
            Assert.False(MathF.Abs(going.Transform.Position.X) < 4 && going.Transform.Position.Z is > 3.5f and < 4.5f);
        }
        Assert.Equal(9, going.Transform.Position.Z, 0.01f);
        block.Object.DestroyNow();
        going.SetDestination(new(0, 0, 0.5f));
        Arrive(going);
    }

    [Fact]
    public void ALargerShopIsCoveredAtOnce()
    {
        var path = new WalkPath();
        Assert.False(walking.FindPath(new(0, 0, 1), new(0, 0, 14), path) && path.Status == PathStatus.Complete);
        var shop = stage.World.Main.Find("Shop")!.Get<WalkArea>()!;
        // Size and position change together to keep the door side at z = 0: the middle at 8 and a
        // depth of 16 give z 0 to 16. No frame runs before the next search, so the change must
        // count at once.
        shop.Size = new(10, 16);
        shop.Transform.Position = new(0, 0, 8);
        Assert.True(walking.FindPath(new(0, 0, 1), new(0, 0, 14), path) && path.Status == PathStatus.Complete);
    }

    [Fact]
    public void SpeedChangesOnTheWay()
    {
        var walker = Walker(-29, -4);
        (walker.Speed, walker.Acceleration) = (2, 100);
        walker.SetDestination(new(29, 0, -4));
        // The way is 58 long and only about 12 of it is walked, so the end does not slow the
        // walker. Two seconds at speed 4 give 8, and the tolerance leaves room for speeding up.
        stage.World.Run(2);
        float slow = walker.Transform.Position.X;
        walker.Speed = 4;
        stage.World.Run(2);
        Assert.Equal(8, walker.Transform.Position.X - slow, 0.3f);
        // Without a path the walker reports its own position as its destination.
        walker.ResetPath();
        Assert.Equal((0f, false, walker.Transform.Position), (walker.RemainingDistance, walker.HasPath, walker.Destination));
    }

    [Fact]
    public void ACrowdAllocatesNothing()
    {
        // Five rows of six blocks stand at z 1.25, 3.25 and so on. The integer division picks the
        // row and the remainder the place in it. The goals in Send lie at z 2.25, 4.25 and so on,
        // in the aisles between the rows.
        for (int i = 0; i < 30; i++)
            Block(i % 6 * 1.5f - 4, i / 6 * 2 + 1.25f, 1, 1);
        var crowd = Enumerable.Range(0, 40).Select(i => Walker(i - 20, -4)).ToArray();
        void Send()
        {
            for (int i = 0; i < crowd.Length; i++)
                crowd[i].SetDestination(new(i % 10 - 4.5f, 0, i / 10 * 2 + 2.25f));
        }
        void Return()
        {
            for (int i = 0; i < crowd.Length; i++)
                crowd[i].SetDestination(new(i - 20, 0, -4));
        }
        // One trip there and back lets the buffers grow before measuring. The measured 300 frames
        // then cover walkers that have just been sent off again.
        Send();
        stage.World.Run(20);
        Return();
        stage.World.Run(20);
        Send();
        long allocated = Allocated.By(() =>
        {
            for (int i = 0; i < 300; i++)
                stage.World.Frame(1 / 60f);
        });
        Assert.True(allocated < 2000);
    }
}
