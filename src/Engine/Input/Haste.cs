using System.Diagnostics;

namespace Morvex.Engine;

/// <summary>
/// Decides whether a click was intended. If the pointer has moved since the last click, a click counts as soon as the player
/// can have seen its target. If it hasn't, the player may just be clicking on and on, so buttons whose effect can't be undone
/// only react after a pause.
/// </summary>
public sealed class Haste
{
    /// <summary>A player's reaction time, in seconds.</summary>
    const float Reaction = 0.3f;

    /// <summary>Seconds for which a player may keep clicking on the same spot out of habit, for example after closing several pages.</summary>
    const float Rhythm = 0.8f;

    readonly Afterimage afterimage = new();
    SceneObject? clicked;
    (string? Style, object? Question) meaning;
    Vector2 place;
    double time = double.NegativeInfinity;
    bool stays,
        paged;

    /// <summary>True while the player races the clock and knows where everything will appear. Fewer clicks are ignored then.</summary>
    public bool Racing { get; set; }

    /// <summary>True if the pointer has moved between the previous click and this one.</summary>
    public bool Arrived { get; private set; }

    /// <summary>
    /// Call when a click has closed a page. Further quick clicks on the same spot are then ignored, so that they don't hit what was behind the page.
    /// </summary>
    public void ClickedAway() => paged = true;

    /// <summary>Call when the player closes something with a key. They expect what is behind it, so their next click counts immediately.</summary>
    public void Expects() => afterimage.Forget();

    internal void Step(World world)
    {
        afterimage.Step(world);
        stays &= Trembles(world, place);
    }

    /// <summary>Records the press that starts a click, unless the click is ignored.</summary>
    internal void Pressed(World world, SceneObject? target)
    {
        (Arrived, stays, paged) = (!stays, true, false);
        (place, time) = (world.Input.Position, world.Time);
        MeantFor(target);
    }

    /// <summary>Records the moment when the click takes effect.</summary>
    internal void Released(World world) => time = world.Time;

    internal void MeantFor(SceneObject? target) => (clicked, meaning) = (target, MeaningOf(target));

    /// <summary>True if a click at the pointer, which would reach this target, comes too soon to be intended.</summary>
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

    /// <summary>True if the pointer has moved so little (8 canvas units at the reference size) that it may just be an unsteady hand.</summary>
    internal static bool Trembles(World world, Vector2 from) =>
        Vector2.Distance(from, world.Input.Position) < 8f * world.Renderer.Width / 1334;

    /// <summary>Logs an ignored click, so that developers can see why a button doesn't react.</summary>
    [Conditional("DEBUG")]
    internal static void Tell(SceneObject? target)
    {
        if (target != null)
            Log.Info($"A click on '{target}' came too soon to be meant for it.");
    }
}
