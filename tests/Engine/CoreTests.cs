using System.Collections;
using System.Numerics;

namespace Morvex.Tests.Engine;

public sealed class CoreTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    sealed class Diary : Component
    {
        public List<string> Lines;
        public Diary? Friend;
        public int Number;

        [NotCopied]
        public int Own;

        protected override void OnCreate() => Note("create");

        protected override void OnEnable() => Note("enable");

        protected override void OnStart() => Note("start");

        protected override void OnUpdate(float seconds) => Note("update");

        protected override void OnDisable() => Note("disable");

        protected override void OnDestroy() => Note("destroy");

        void Note(string what) => Lines?.Add($"{Object.Name} {what}");
    }

    [Fact]
    public void HooksComeInOrder()
    {
        var lines = new List<string>();
        var parent = new SceneObject("a", active: false);
        var child = new SceneObject("b", parent);
        parent.Add<Diary>().Lines = lines;
        child.Add<Diary>().Lines = lines;
        Assert.Empty(lines);

        parent.Active = true;
        Assert.Equal(["a create", "b create", "a enable", "b enable"], lines);
        lines.Clear();
        stage.World.Frame(0.1f);
        Assert.Equal(["a start", "b start", "a update", "b update"], lines);
        lines.Clear();
        child.Active = false;
        child.Active = true;
        parent.Destroy();
        Assert.False(parent.Gone);
        stage.World.Frame(0.1f);
        Assert.Equal(["b disable", "b enable", "a update", "b update", "a disable", "b disable", "b destroy", "a destroy"], lines);
        Assert.Null(child.Live());
    }

    [Fact]
    public void RoutinesRunTheirFirstStepAtOnceAndEndWithTheirObject()
    {
        var steps = new List<string>();
        var owner = new SceneObject("owner").Add<Diary>();
        owner.Run(Work());
        Assert.Equal(["begin", "inner"], steps);
        stage.World.Frame(0.1f);
        Assert.Equal(["begin", "inner", "back"], steps);
        stage.World.Run(1);
        Assert.Equal(["begin", "inner", "back", "waited"], steps);
        owner.Object.Active = false;
        stage.World.Run(1);
        Assert.Equal("cleaned", steps[^1]);

        IEnumerator Work()
        {
            steps.Add("begin");
            yield return Inner();
            steps.Add("back");
            yield return Wait.Seconds(0.5f);
            steps.Add("waited");
            try
            {
                yield return Wait.Seconds(100);
            }
            finally
            {
                steps.Add("cleaned");
            }
        }

        IEnumerator Inner()
        {
            steps.Add("inner");
            yield return null;
        }
    }

    [Fact]
    public void ARoutineAlsoEndsWithAnObjectThatWasNeverActive()
    {
        var owner = new SceneObject("owner", active: false).Add<Diary>();
        var routine = owner.Run(Work());
        owner.Object.DestroyNow();
        Assert.True(routine.Over);

        static IEnumerator Work()
        {
            while (true)
                yield return null;
        }
    }

    [Fact]
    public void ARoutineThatStopsItselfFinishesItsStep()
    {
        var steps = new List<string>();
        var owner = new SceneObject("owner").Add<Diary>();
        owner.Run(Work());
        stage.World.Run(1);
        Assert.Equal(["begun", "stopped", "cleaned"], steps);

        IEnumerator Work()
        {
            string[] words = ["begun", "stopped", "cleaned", "never"];
            steps.Add(words[0]);
            try
            {
                yield return null;
                owner.StopRoutines();
                steps.Add(words[1]);
                yield return null;
                steps.Add(words[3]);
            }
            finally
            {
                steps.Add(words[2]);
            }
        }
    }

    [Fact]
    public void ACloneRefersToItsOwnParts()
    {
        var original = new SceneObject("original", flat: true);
        var outside = new SceneObject("outside").Add<Diary>();
        var inside = new SceneObject("inside", original, flat: true).Add<Diary>();
        var root = original.Add<Diary>();
        (root.Friend, inside.Friend, root.Number, root.Own) = (inside, outside, 7, 8);
        original.Rect.SizeDelta = new(30, 40);

        var copy = original.Clone().Get<Diary>()!;
        Assert.Same(copy.Object.Children[0].Get<Diary>(), copy.Friend);
        Assert.Same(outside, copy.Friend!.Friend);
        Assert.Equal((7, 0, new Vector2(30, 40)), (copy.Number, copy.Own, copy.Rect.Size));
    }

    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(42, 135, 0)]
    [InlineData(10, 270, 30)]
    [InlineData(350, 20, 200)]
    public void AnglesSurviveTheRoundTrip(float x, float y, float z)
    {
        var angles = Turning.ToAngles(Turning.FromAngles(new(x, y, z)));
        Assert.True(Vector3.Distance(new(x, y, z), angles) < 0.01f, angles.ToString());
    }

    [Fact]
    public void SpaceIsLeftHanded()
    {
        var turned = new SceneObject("turned").Transform;
        turned.LocalAngles = new(0, 90, 0);
        Assert.True(Vector3.Distance(turned.Forward, Vector3.UnitX) < 1e-5f); // positive yaw turns forward towards right
        var camera = new SceneObject("camera").Add<Camera>();
        camera.Transform.Position = new(0, 0, -10);
        var seen = camera.ToScreen(new(1, 1, 0));
        Assert.True(seen.X > 667 && seen.Y > 375 && MathF.Abs(seen.Z - 10) < 1e-4f, seen.ToString());
        var ray = camera.ScreenRay(new(seen.X, seen.Y));
        Assert.True(Vector3.Distance(ray.At(new Vector3(1, 1, 10).Length()), new(1, 1, 0)) < 1e-3f);
    }

    [Fact]
    public void RectanglesFollowTheirAnchors()
    {
        var parent = new SceneObject("parent", flat: true);
        parent.Rect.SizeDelta = new(200, 100);
        var child = new SceneObject("child", parent, flat: true).Rect;
        child.Fill(10, 20, 30, 40);
        Assert.Equal(new Vector2(160, 40), child.Size);
        Assert.Equal(new Vector3(-10, -10, 0), child.LocalPosition);
        child.Place(Edge.Right, 5, 50);
        Assert.Equal((50f, 70f), (child.Size.X, child.LocalPosition.X));
        child.LocalPosition = new(1, 2, 3);
        Assert.Equal(new Vector3(1, 2, 3), child.LocalPosition);
    }
}
