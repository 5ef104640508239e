using System.Numerics;

namespace Morvex.Tests.Engine;

public sealed class AnimatorTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    static Model Figure(params (string Name, float Seconds, bool Loops)[] clips) =>
        new()
        {
            Skeleton = [new("root", default, -1)],
            Clips =
            [
                .. clips.Select(clip => new Model.Clip(
                    clip.Name,
                    clip.Seconds,
                    clip.Loops,
                    [Quaternion.Identity, Turning.Yaw(90)],
                    [0, 1]
                )),
            ],
        };

    Animator Add()
    {
        var figure = new SceneObject("figure");
        new SceneObject("body", figure).Add<ModelView>().Model = Figure(
            ("idle", 2, true),
            ("walk", 0.8f, true),
            ("hi01", 1, false),
            ("win", 0.5f, true)
        );
        return figure.Add<Animator>();
    }

    [Fact]
    public void ParametersDecideWhatPlays()
    {
        var animator = Add();
        Assert.Equal("idle", animator.Current);
        Assert.Equal((1f, 0f), (animator.Length("hi01"), animator.Length("nothing")));

        animator.SetFloat("speed", 1.4f);
        stage.World.Frame(0.1f);
        Assert.Equal("walk", animator.Current);
        animator.SetTrigger("hi01");
        animator.SetTrigger("nothing");
        stage.World.Run(0.8f, 0.1f);
        Assert.Equal("hi01", animator.Current);
        stage.World.Run(0.3f, 0.1f);
        Assert.Equal("walk", animator.Current);

        animator.SetBool("win", true);
        animator.SetBool("lose", true); // the model has no such clip
        stage.World.Run(3, 0.1f);
        Assert.Equal("win", animator.Current);
        animator.SetBool("win", false);
        animator.SetFloat("speed", 0);
        stage.World.Frame(0.1f);
        Assert.Equal("idle", animator.Current);
    }

    [Fact]
    public void OneClipGivesWayToTheNextWithoutAJump()
    {
        var animator = Add();
        var model = animator.Object.GetBelow<ModelView>()!.Model!;
        stage.World.Run(1, 0.1f); // idle is at its second step: turned by 90 degrees
        var turns = new Quaternion[1];
        float Angle()
        {
            animator.Turn(model, turns);
            return Turning.Between(Quaternion.Identity, turns[0]);
        }
        float before = Angle();
        Assert.InRange(before, 70, 91);
        animator.SetTrigger("hi01");
        Assert.Equal(before, Angle(), 0.1f);
        for (int i = 0; i < 20; i++)
        {
            stage.World.Frame(0.01f);
            float now = Angle();
            Assert.InRange(MathF.Abs(now - before), 0, 12);
            before = now;
        }
    }

    [Fact]
    public void WhatIsWornFollowsTheFigure()
    {
        Model Part(Model.Clip[] clips) => new() { Skeleton = [new("root", default, -1), new("hand", new(1, 1, 0), 0)], Clips = clips };
        var figure = new SceneObject("figure");
        var hat = new SceneObject("hat", figure).Add<ModelView>();
        hat.Model = Part([]);
        var body = new SceneObject("body", figure).Add<ModelView>();
        body.Model = Part([new("idle", 1, true, [Turning.Yaw(90), Quaternion.Identity], [0.5f])]);
        var sword = new SceneObject("sword", body.Object);
        sword.Add<Mount>().Joint = "hand";
        var animator = figure.Add<Animator>();
        stage.World.Run(1, 0.1f);

        var turns = new Quaternion[2];
        Assert.Equal(0.5f, animator.Turn(hat.Model, turns));
        Assert.Equal(90, Turning.Between(Quaternion.Identity, turns[0]), 0.1f);
        Assert.True(Vector3.Distance(new(0, 1.5f, -1), sword.Transform.Position) < 0.001f);
        Assert.True(Vector3.Distance(Vector3.UnitX, sword.Transform.Forward) < 0.001f);
    }

    sealed class Egg : Component
    {
        public readonly List<string> Calls = [];
        public bool Closes;

        public void ShowFurniture() => Calls.Add("show");

        public void AnimOver()
        {
            Calls.Add("over");
            if (Closes)
                Object.Active = false;
        }
    }

    (Egg Egg, SceneObject Light, Animator Animator) AddPanel(bool loops = false)
    {
        var window = new SceneObject("window", flat: true);
        var egg = window.Add<Egg>();
        var panel = new SceneObject("panel", window, flat: true, active: false);
        var light = new SceneObject("Light", panel, flat: true);
        light.Add<Opacity>();
        var motion = panel.Add<Motion>();
        (motion.Clip, motion.Seconds, motion.Loops) = ("enter", 0.5f, loops);
        motion.Moves = ". scale 0:0 0.2:1; Light alpha 0.1:0 0.3:1; Light x 0:0 0.5:50";
        motion.Calls = "0.2:ShowFurniture 0.5:AnimOver";
        var animator = panel.Add<Animator>();
        return (egg, light, animator);
    }

    [Theory]
    [InlineData(0.05f)]
    [InlineData(0.13f)]
    [InlineData(3)]
    public void APanelMovesAndCallsOnceWhateverTheFrameRate(float step)
    {
        var (egg, light, animator) = AddPanel();
        animator.Object.Active = true; // enabling it starts "enter"
        Assert.Equal(0, animator.Transform.LocalScale.X);
        Assert.Equal(0.5f, animator.Length("enter"));
        stage.World.Run(1, step);
        Assert.Equal(["show", "over"], egg.Calls);
        Assert.Equal((1f, 1f, 50f), (animator.Transform.LocalScale.X, light.Get<Opacity>()!.Alpha, light.Transform.LocalPosition.X));

        animator.Object.Active = false;
        animator.Object.Active = true;
        stage.World.Run(1, step);
        Assert.Equal(["show", "over", "show", "over"], egg.Calls);
        Assert.Empty(stage.Complaints);
    }

    [Fact]
    public void ACallMayCloseItsWindow()
    {
        var (egg, _, animator) = AddPanel();
        egg.Closes = true;
        animator.Object.Active = true;
        stage.World.Run(2, 0.1f);
        Assert.Equal(["show", "over"], egg.Calls);
        Assert.Empty(stage.Complaints);
    }

    [Fact]
    public void UnreadableMotionsAreNamed()
    {
        var (_, _, animator) = AddPanel();
        var motion = animator.Object.Get<Motion>()!;
        (motion.Moves, motion.Calls) = ("Nobody x 0:1; . size 0:1; . y 0:1", "0:Nothing");
        animator.Object.Active = true;
        Assert.Equal(3, stage.Complaints.Count);
        Assert.Equal(1, animator.Transform.LocalPosition.Y);
    }

    [Fact]
    public void ParticlesComeFlyAndEnd()
    {
        var effect = new SceneObject("effect");
        var parent = effect.Add<Particles>();
        (parent.Duration, parent.Rate, parent.Life) = (1, 20, 0.5f);
        var child = new SceneObject("sparks", effect).Add<Particles>();
        (child.Burst, child.Rate, child.PlayOnEnable) = (5, 0, false);
        child.Stop(atOnce: true);
        stage.World.Run(0.9f, 0.1f);
        Assert.True(parent.Emitting && parent.Playing);
        Assert.False(child.Playing);
        stage.World.Run(0.9f, 0.1f);
        Assert.False(parent.Playing);

        parent.Play(); // including its children
        Assert.True(child.Playing);
        parent.Stop();
        Assert.True(child.Playing); // particles in flight finish by themselves
        stage.World.Run(1.5f, 0.1f);
        Assert.False(child.Playing || parent.Playing);
    }
}
