using System.Text;

namespace Morvex.Tests.Client;

/// <summary>Presses every button of a sample and checks whether anything happens.</summary>
sealed class ButtonTrial(SampleStage stage)
{
    /// <summary>Name of the selected tab, which rightly does nothing.</summary>
    const string ChosenTab = "Actived";

    /// <summary>A customer's speech bubble, which may disappear before it's clicked.</summary>
    const string Speech = "DialogFrame/Words";

    /// <summary>The buttons that did nothing or could not be pressed, and why.</summary>
    public List<string> PressAll(Sample sample)
    {
        var (idle, windows) = (new List<string>(), stage.Open(sample));
        foreach (string path in Buttons().Select(SampleStage.PathOf).Distinct().ToArray())
        {
            string last = path[(path.LastIndexOf('/') + 1)..];
            if (last == ChosenTab || path.EndsWith(Speech) || sample.Idle.Contains(last))
                continue;
            bool asOpened = SampleStage.Roots().SequenceEqual(windows);
            if (asOpened && Find(path) is { } target && Press(target) == null)
                continue;
            stage.Clear(); // an earlier press may have closed a window, opened one or left something moving
            windows = stage.Open(sample);
            if (Find(path) is { } fresh && Press(fresh) is { } fault)
                idle.Add($"{path}: {fault}");
        }
        return idle;
    }

    static Button? Find(string path) => Buttons().Find(button => SampleStage.PathOf(button) == path);

    /// <summary>Returns the buttons of all windows that take the pointer now.</summary>
    static List<Button> Buttons() =>
        [
            .. SampleStage
                .Roots()
                .Where(root => root.Get<RaycastTargetGroup>() is not { HasDisable: true })
                .SelectMany(root => root.GetAllBelow<Button>())
                .Where(button => button.Interactable && button.Running),
        ];

    /// <summary>Returns null if the click sent, opened, showed or changed anything. What changes without a click doesn't count.</summary>
    string? Press(Button target)
    {
        if (stage.Hand.Reach(target.Object, out var above) is not { } place)
            return Cover(target.Object, above);
        stage.Hand.MoveTo(place);
        var before = Seen();
        stage.World.Run(0.3f, 0.1f);
        var restless = before.Except(Seen()).Select(line => line.Thing).ToHashSet();
        int complaints = stage.Complaints.Count;
        before = Seen();
        stage.Hand.Click(target.Object);
        stage.Settle(0.6f);
        bool same = before
            .Where(line => !restless.Contains(line.Thing))
            .ToHashSet()
            .SetEquals(Seen().Where(line => !restless.Contains(line.Thing)));
        return same && stage.Complaints.Count == complaints ? "nothing happens" : null;
    }

    /// <summary>Returns null if the button is covered on purpose: scrolled out of sight, parked, masked, or below another window as in tutorials.</summary>
    static string? Cover(SceneObject target, SceneObject? above)
    {
        bool parked = target.GetAbove<TmpMoveOutScreen>() is { hide: true } || above == null && target.GetAbove<WindowFloatBoard>() != null,
            masked = Masks(above);
        bool meant =
            parked || masked || Dims(above, target) || target.GetAbove<Clipping>() != null || above != null && Root(above) != Root(target);
        return meant ? null : $"{above?.ToString() ?? "the screen's edge"} lies over it";
    }

    /// <summary>True if `above` belongs to a panel that dims its own window, such as a help page.</summary>
    static bool Dims(SceneObject? above, SceneObject target)
    {
        var dim = above;
        while (dim != null && dim.Get<Image>()?.Style is not ("dim" or "dim.deep"))
            dim = dim.Parent;
        return dim?.GetAllBelow<Button>().TrueForAll(button => button.Object != target) == true;
    }

    /// <summary>True if this is, or is part of, a layer that keeps the pointer away.</summary>
    static bool Masks(SceneObject? thing) =>
        thing != null && (thing.Name.Contains("disabl", StringComparison.OrdinalIgnoreCase) || Masks(thing.Parent));

    static SceneObject? Root(SceneObject? thing)
    {
        var at = thing;
        while (at != null && !SampleStage.Roots().Contains(at))
            at = at.Parent;
        return at;
    }

    /// <summary>Returns everything that the player could notice.</summary>
    static HashSet<(object Thing, string Look)> Seen()
    {
        var seen = new HashSet<(object, string)>();
        foreach (var canvas in Canvas.All)
            Look(canvas.Object, seen);
        return seen;
    }

    static void Look(SceneObject at, HashSet<(object, string)> seen)
    {
        if (!at.Active)
            return;
        var look = new StringBuilder();
        if (at.Transform is RectTransform rect)
            look.Append($"{rect.AnchoredPosition:f0} {rect.Size:f0}");
        foreach (var component in at.Components)
            look.Append(
                component switch
                {
                    Text text => text.Value + text.Shown,
                    Toggle toggle => toggle.On,
                    Slider slider => slider.Value,
                    Image image => $"{image.Sprite?.Name} {image.Fill:f2}",
                    _ => "",
                }
            );
        seen.Add((at, look.ToString()));
        foreach (var child in at.Children)
            Look(child, seen);
    }
}
