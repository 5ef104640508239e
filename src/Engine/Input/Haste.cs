using System.Diagnostics;

namespace Morvex.Engine;

/// Judges whether a click can have been meant. A hand that has moved since its last click means what it clicks, as soon as the eye can
/// have seen it. A hand that has stayed may only be clicking on, so what cannot be undone waits there until it rests.
public sealed class Haste
{
    /// Seconds from the eye to the finger.
    const float Reaction = 0.3f;

    /// For which a hand goes on clicking after pages that it has clicked away.
    const float Rhythm = 0.8f;

    readonly Afterimage afterimage = new();
    SceneObject? clicked;
    (string? Style, object? Question) meaning;
    Vector2 place;
    double time = double.NegativeInfinity;
    bool stays,
        paged;

    /// The player races the clock and knows where everything will be.
    public bool Racing { get; set; }

    /// The hand has moved to where it clicks now.
    public bool Arrived { get; private set; }

    /// What was there has been clicked away, and the next click on the spot belongs to that.
    public void ClickedAway() => paged = true;

    /// The player knows what is about to go, for he takes it away with a key.
    public void Expects() => afterimage.Forget();

    internal void Step(World world)
    {
        afterimage.Step(world);
        stays &= Trembles(world, place);
    }

    /// A click on it that counts begins.
    internal void Pressed(World world, SceneObject? target)
    {
        (Arrived, stays, paged) = (!stays, true, false);
        (place, time) = (world.Input.Position, world.Time);
        MeantFor(target);
    }

    /// It takes effect now.
    internal void Released(World world) => time = world.Time;

    internal void MeantFor(SceneObject? target) => (clicked, meaning) = (target, MeaningOf(target));

    /// Whether a click where the pointer is, on what it would reach there, comes too soon to be meant.
    internal bool IsTooSoon(World world, SceneObject? target)
    {
        if (target?.GetAbove<Unasked>() is { Unseen: true } || !Racing && target != null && afterimage.Covers(world, target, Reaction))
            return true;
        double since = world.Time - time;
        if (!stays || since >= Rhythm)
            return false;
        if (target == clicked && MeaningOf(target).Equals(meaning))
            return since < Reaction && target?.Get<IFlips>() != null;
        return since < Reaction || !Racing && (paged || target?.Get<Button>() is { IsFinal: true });
    }

    static (string?, object?) MeaningOf(SceneObject? target) =>
        target?.Get<Button>() is { } button ? (button.Style, button.Question) : default;

    /// The hand does so during a click: by so many canvas units at the reference size.
    internal static bool Trembles(World world, Vector2 from) =>
        Vector2.Distance(from, world.Input.Position) < 8f * world.Renderer.Width / 1334;

    /// Whoever wonders why his button is dead finds it in the log.
    [Conditional("DEBUG")]
    internal static void Tell(SceneObject? target)
    {
        if (target != null)
            Log.Info($"A click on '{target}' came too soon to be meant for it.");
    }
}
