/*
 * Plays tweens and sequences on one scene object and checks where its values stand at chosen
 * moments. Time moves only through Pass, which feeds frames to the stage's world, so the expected
 * numbers follow from duration, ease and seconds passed. End actions and sequence calls write
 * words to a shared log, whose content shows what ran, how often and, in several tests, in which
 * order. After each test Dispose also demands that the stage has collected no complaints.
 */
using System.Collections;
using System.Numerics;

namespace Morvex.Tests.Engine;

public sealed class TweenTests : IDisposable
{
    readonly Stage stage = new();
    readonly List<string> log = [];
    readonly Transform box;

    /// <summary>
    /// Field initializers run before this body, so the stage already exists when the object is made
    /// without being handed a world.
    /// </summary>
    public TweenTests() => box = new SceneObject("box").Transform;

    public void Dispose()
    {
        Assert.Empty(stage.Complaints);
        stage.Dispose();
    }

    /// <summary>
    /// Gives back an action and logs nothing itself; the word enters the log only when a tween or
    /// sequence runs that action.
    /// </summary>
    Action Note(string what) => () => log.Add(what);

    /// <summary>
    /// Splits the time into equal frames. With the default of one frame the whole span arrives in a
    /// single step, which tests how a long frame is handled.
    /// </summary>
    void Pass(float seconds, int frames = 1)
    {
        for (int i = 0; i < frames; i++)
            stage.World.Frame(seconds / frames);
    }

    /// <summary>
    /// Rounded to three decimals, because summed frame lengths are floats and would otherwise miss
    /// an exact comparison.
    /// </summary>
    float X => MathF.Round(box.LocalPosition.X, 3);

    [Fact]
    public void ATweenWaitsMovesAndEndsOnce()
    {
        box.LocalPosition = new(2, 5, 0);
        var tween = box.MoveXTo(10, 1).Delay(0.5f).Ease(Ease.Linear).OnDone(Note("done")).OnEnded(Note("ended"));
        Pass(0.4f);
        box.LocalPosition = new(0, 5, 0); // the start is read when the delay is over
        // One second has now passed, of which 0.5 was delay, so the move is half done: 0 to 10
        // gives 5. A start read at creation would give 2 + 8 / 2 = 6.
        Pass(0.6f);
        Assert.Equal(5, X);
        Pass(0.5f, 15);
        Assert.Equal((10f, 5f, true), (X, box.LocalPosition.Y, tween.Over));
        // Time goes on after the end to show that neither action runs a second time.
        Pass(1);
        Assert.Equal(["done", "ended"], log);
    }

    /// <summary>
    /// After 1.2 seconds the second round is 0.2 old. Restart gives 0 + 2 = 2, YoYo walks back to
    /// 10 - 2 = 8, and Incremental goes on from 10 to 12. The last column is where two full rounds
    /// end.
    /// </summary>
    [Theory]
    [InlineData(LoopWay.Restart, 2, 10)]
    [InlineData(LoopWay.YoYo, 8, 0)]
    [InlineData(LoopWay.Incremental, 12, 20)]
    public void LoopsGoOnInTheirWay(LoopWay way, float second, float end)
    {
        box.MoveXTo(10, 1).Ease(Ease.Linear).Loop(2, way);
        Pass(1.2f);
        Assert.Equal(second, X);
        Pass(5);
        Assert.Equal(end, X);
    }

    [Fact]
    public void StoppingKeepsTheValueAndSkipsTheEndAction()
    {
        var other = new SceneObject("other").Transform;
        box.MoveXTo(10, 1).Ease(Ease.Linear).OnDone(Note("done")).OnEnded(Note("ended"));
        new Sequence().Append(box.ScaleTo(3, 1)).Call(Note("call")).OnEnded(Note("sequence"));
        new Sequence().Append(box.ScaleTo(3, 1)).Join(other.MoveXTo(10, 1)).Call(Note("other"));
        Pass(0.5f);
        // Stopping leaves X at 5 and runs OnEnded but not OnDone. The first sequence holds only a
        // tween of this object, so it ends without its call. The second also holds a tween of
        // another object, so it plays on and reaches its call.
        box.Object.KillTweens();
        Pass(1);
        Assert.Equal((5f, 10f), (X, other.LocalPosition.X));
        Assert.Equal(["ended", "sequence", "other"], log);
    }

    [Fact]
    public void TweensOutliveInactivityButNotTheirObject()
    {
        box.Object.Active = false;
        box.MoveXTo(10, 1).OnDone(Note("done"));
        Pass(1);
        Assert.Equal((10f, "done"), (X, log.Single()));

        var tween = box.MoveXTo(0, 1).OnDone(Note("never")).OnEnded(Note("never"));
        var sequence = new Sequence().Append(box.ScaleTo(0, 0.1f)).Wait(1).Call(Note("never"));
        // The scaling of 0.1 seconds is over by now and the sequence is merely waiting. Destroying
        // the object must still end it, and none of the pending actions may run.
        Pass(0.2f);
        box.Object.DestroyNow();
        Pass(2);
        Assert.True(tween.Over && sequence.Over && log.Count == 1);
    }

    [Fact]
    public void ASequencePlaysInOrderHoweverLongAFrameIs()
    {
        // Calls and appended parts follow each other: the move with its joined scaling takes 1
        // second, the inner sequence 1 and the wait 1, so a round lasts 3. Insert at 0 is written
        // last but plays at the start, so "first" leads the log.
        Sequence Make() =>
            new Sequence()
                .Append(box.MoveXTo(10, 1).OnDone(Note("there")))
                .Join(box.ScaleTo(2, 0.5f).OnDone(Note("big")))
                .Call(Note("turn"))
                .Append(new Sequence().Append(box.MoveXTo(4, 1)).Call(Note("inner")))
                .Wait(1)
                .Call(Note("last"))
                .Insert(0, new Sequence().Call(Note("first")));
        string[] order = ["first", "big", "there", "turn", "inner", "last"];
        Make().OnDone(Note("done"));
        Pass(4, 60);
        Assert.Equal([.. order, "done"], log);
        log.Clear();
        Make().OnDone(Note("done"));
        // One frame covers the whole sequence. Only "done" must keep its place at the end; the
        // other words are sorted before comparing, so their order within the frame is left open.
        Pass(4);
        Assert.Equal([.. order.Order(), "done"], [.. log[..^1].Order(), log[^1]]);
        Assert.Equal((4f, 2f), (X, box.LocalScale.X));
    }

    [Fact]
    public void SequencesLoopWithTheirTweensAndActions()
    {
        new Sequence().Append(box.MoveXTo(10, 1).Ease(Ease.Linear)).Call(Note("call")).Append(box.MoveXTo(20, 1).Ease(Ease.Linear)).Loop(2);
        // A round lasts 2 seconds, so this is 0.5 into the second one. X is 5 only if the first
        // tween starts again from 0; going on from 20 would give 15.
        Pass(2.5f);
        Assert.Equal(5, X);
        Pass(2);
        Assert.Equal((20f, 2), (X, log.Count));

        box.LocalPosition = default;
        new Sequence().Append(box.MoveXTo(10, 1).Ease(Ease.Linear)).Append(box.MoveYTo(10, 1).Ease(Ease.Linear)).Loop(-1, LoopWay.YoYo);
        // The way back starts after 2 seconds with the last tween reversed: at 2.5 Y has sunk to 5
        // while X still is 10. At 3.5 X is halfway back, and at 4.5 it is halfway out again.
        Pass(2.5f, 5);
        Assert.Equal((10f, 5f), (X, MathF.Round(box.LocalPosition.Y, 3)));
        Pass(1, 4);
        Assert.Equal((5f, 0f), (X, MathF.Round(box.LocalPosition.Y, 3)));
        Pass(1);
        Assert.Equal(5, X);
    }

    [Fact]
    public void EmptyOnesCompleteToo()
    {
        new Sequence().OnDone(Note("sequence"));
        box.MoveXTo(7, 0).OnDone(Note("at once"));
        box.ScaleTo(1, 0.5f).OnDone(Note("unchanged"));
        // A short frame is enough for the empty sequence and the tween of zero duration. The
        // scaling has a duration and must use it up, even if its value does not change.
        Pass(0.01f);
        Assert.Equal((7f, 2), (X, log.Count));
        Pass(0.5f);
        Assert.Equal(["sequence", "at once", "unchanged"], log);
    }

    [Fact]
    public void CompleteAndGoToJump()
    {
        // GoTo sets the value at once, without a frame: 40 of 100 seconds on the way to 10 gives
        // 4.
        var tween = box.MoveXTo(10, 100).Ease(Ease.Linear).GoTo(40).OnDone(Note("done"));
        Assert.Equal(4, X);
        Pass(10);
        Assert.Equal(5, X);
        tween.Complete();
        Assert.Equal((10f, "done", true), (X, log.Single(), tween.Over));
        // The jump goes past the end before the action is attached, yet a frame of zero length
        // must still run that action.
        box.MoveXTo(0, 1).GoTo(5).OnDone(Note("late"));
        Pass(0);
        Assert.Equal((0f, "late"), (X, log[^1]));
    }

    [Fact]
    public void EndActionsMayStartAndStopTweensOfTheSameObject()
    {
        Tween? next = null;
        box.MoveXTo(10, 0.1f)
            .OnDone(() =>
            {
                // Runs while the world is stepping its tweens, so stopping and starting must be
                // allowed in the middle of that walk. The new tween gets no time from this frame:
                // X still is 10 afterwards.
                box.Object.KillTweens();
                next = box.MoveXTo(0, 0.1f).Ease(Ease.Linear).OnDone(Note("back"));
            });
        box.ScaleTo(5, 0.2f).OnDone(Note("never"));
        Pass(0.1f);
        Assert.Equal((10f, false), (X, next!.Over));
        Pass(0.05f);
        Assert.Equal(5, X);
        Pass(0.05f);
        Assert.Equal(["back"], log);
    }

    [Fact]
    public void RoutinesWaitForTweens()
    {
        // The routine yields a tween and must not resume before that tween is over, here between
        // 0.5 and 1.5 seconds.
        box.Object.Add<Opacity>().Run(Work());
        Pass(0.5f);
        Assert.Empty(log);
        Pass(1, 4);
        Assert.Equal(["after"], log);

        IEnumerator Work()
        {
            yield return box.MoveXTo(10, 1);
            log.Add("after");
        }
    }

    [Fact]
    public void TurningGoesTheShortWayOrAllTheRounds()
    {
        box.LocalAngles = new(0, 350, 0);
        // From 350 to 30 the short way is 40 degrees forward, so half of it ends at 370, which
        // reads as 10.
        box.RotateTo(new(0, 30, 0), 1).Ease(Ease.Linear);
        Pass(0.5f);
        Assert.Equal(10, box.LocalAngles.Y, 0.01f);
        Pass(0.5f);
        box.LocalAngles = default;
        // TurnTo keeps full rounds: an eighth of -1800 is -225, which reads as 135.
        box.TurnTo(new(0, 0, -1800), 2).Ease(Ease.Linear);
        Pass(0.25f);
        Assert.Equal(135, box.LocalAngles.Z, 0.01f);
    }

    [Fact]
    public void APathIsWalkedAtAnEvenSpeed()
    {
        // The path is 3 + 0 + 1 = 4 long and takes 4 seconds, so one unit per second. The doubled
        // point makes a piece of length zero that must cost no time.
        box.MoveAlong([new(0), new(3, 0, 0), new(3, 0, 0), new(3, 1, 0)], 4);
        Pass(1.5f);
        Assert.Equal(1.5f, X);
        Pass(2);
        Assert.Equal(new Vector3(3, 0.5f, 0), box.Position);
    }

    [Fact]
    public void TextsTypeOnlyWhatIsSeen()
    {
        var text = new SceneObject("text", flat: true).Add<Text>();
        text.TypeTo("<b>ab</b>c<d", 1);
        // Five characters are seen, and half of them rounds down to 2. The tags do not count,
        // while the unclosed "<" does.
        Pass(0.5f);
        Assert.Equal(2, text.Shown); // of a, b, c, < and d
        Pass(0.5f);
        Assert.Equal(("<b>ab</b>c<d", -1), (text.Value, text.Shown));
        text.Value = "12";
        text.ChangeTo("345", 1);
        // 0.4 of three characters is 1.2, so one new character replaces the first old one and the
        // rest of the old text stays.
        Pass(0.4f);
        Assert.Equal("32", text.Value);
        Pass(0.6f);
        Assert.Equal("345", text.Value);
    }

    [Fact]
    public void RunningTweensAllocateNothing()
    {
        for (int i = 0; i < 50; i++)
        {
            new SceneObject("one").Transform.MoveTo(new(1, 2, 3), 1).Loop(-1, LoopWay.YoYo);
            new Sequence().Append(box.RotateTo(new(0, 90, 0), 1)).Append(box.ScaleTo(2, 1)).Call(static () => { }).Loop();
        }
        // A first run of 3 seconds takes each kind of tween past the end of a round, so one-time
        // allocations fall outside the measured run.
        Pass(3, 30);
        long allocated = Allocated.By(() => Pass(3, 30));
        Assert.True(allocated < 100);
    }
}
