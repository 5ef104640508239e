using System.Text;
using Morvex.Engine;
using ViduvuVered;

namespace Morvex.Tests.Client;

/// Opens every sample of the gallery, presses all that can be pressed, closes it and opens it again.
public sealed class GalleryTests(SampleStage stage) : IClassFixture<SampleStage>
{
    public static TheoryData<string> Samples => [.. Sample.All.Select(sample => sample.Name)];

    [Theory, MemberData(nameof(Samples))]
    public void Every_sample_opens_in_every_language_and_again(string name)
    {
        var sample = Sample.Find(name)!;
        for (int language = 0; language < 3; language++)
        {
            using var entered = stage.Enter(language);
            for (int time = 0; time < 2; time++)
            {
                sample.Open();
                stage.Settle();
                var opened = Roots();
                stage.Clear();
                Assert.All(opened, root => Assert.True(root.Gone || !root.Active, $"{root} stayed when it was closed."));
            }
            SampleStage.None(Faults());
        }
    }

    [Theory, MemberData(nameof(Samples))]
    public void Every_button_does_something(string name)
    {
        var sample = Sample.Find(name)!;
        using var entered = stage.Enter();
        sample.Open();
        stage.Settle();
        var idle = new List<string>();
        foreach (string path in Buttons().Select(PathOf).Distinct().ToArray())
        {
            if (sample.Idle.Contains(path[(path.LastIndexOf('/') + 1)..])) continue;
            if (Buttons().Find(button => PathOf(button) == path) is not { } target || stage.Hand.Reach(target.Object) == null)
            {
                stage.Clear();          // an earlier press closed the window, changed it or opened another over it
                sample.Open();
                stage.Settle();
                target = Buttons().Find(button => PathOf(button) == path)!;
                if (target == null) continue;
            }
            if (!Press(target)) idle.Add(path);
        }
        SampleStage.None(idle);
        SampleStage.None(Faults());
    }

    static List<SceneObject> Roots() => [.. UIManager.Instance!.OpenedWindows.Select(window => window.WindowInst!)];

    static List<Button> Buttons() => [.. Roots().SelectMany(root => root.GetAllBelow<Button>()).Where(button => button.Interactable && button.Running)];

    /// The same for all cells of a list: one of them stands for all.
    static string PathOf(Component thing)
    {
        string path = thing.Object.Name;
        for (var at = thing.Object.Parent; at?.Parent != null && at.Get<UIManager>() == null; at = at.Parent) path = $"{at.Name}/{path}";
        return path;
    }

    /// Whether anything was sent, opened, shown or changed. What changes by itself does not count.
    bool Press(Button target)
    {
        if (stage.Hand.Reach(target.Object) == null) return IsCutOff(target.Object) || IsCovered(target.Object);
        stage.Hand.MoveTo(stage.Hand.Reach(target.Object)!.Value);
        var before = Seen();
        stage.World.Run(0.3f, 0.1f);
        var restless = before.Except(Seen()).Select(line => line.Thing).ToHashSet();
        int complaints = stage.Complaints.Count;
        before = Seen();
        stage.Hand.Click(target.Object);
        stage.Settle(0.6f);
        return stage.Complaints.Count > complaints || !before.Where(line => !restless.Contains(line.Thing)).ToHashSet().SetEquals(Seen().Where(line => !restless.Contains(line.Thing)));
    }

    /// Scrolled out of sight.
    static bool IsCutOff(SceneObject thing) => thing.GetAbove<Clipping>() != null;

    /// The sample itself opens another window over this one.
    static bool IsCovered(SceneObject thing) => UIManager.Instance!.OpenedWindows[^1].WindowInst is { } top && thing.GetAbove<RaycastTargetGroup>()?.Object != top;

    /// All that the player could notice, but for the looks of pressed controls.
    static HashSet<(object Thing, string Look)> Seen()
    {
        var seen = new HashSet<(object, string)>();
        foreach (var canvas in Canvas.All) Look(canvas.Object, seen);
        return seen;
    }

    static void Look(SceneObject at, HashSet<(object, string)> seen)
    {
        if (!at.Active) return;
        var look = new StringBuilder();
        if (at.Transform is RectTransform rect) look.Append($"{rect.AnchoredPosition:f0} {rect.Size:f0}");
        foreach (var component in at.Components)
            look.Append(component switch
            {
                Text text => text.Value + text.Shown,
                Toggle toggle => toggle.On,
                Slider slider => slider.Value,
                Image image when at.GetAbove<Control>() == null => $"{image.Sprite?.Name} {image.Fill:f2}",
                _ => "",
            });
        seen.Add((at, look.ToString()));
        foreach (var child in at.Children) Look(child, seen);
    }

    /// Errors, and texts or pictures that are missing. Requests that go nowhere are as it should be: nobody is connected.
    List<string> Faults() => stage.Complaints.FindAll(text => !text.StartsWith("Request ") && !text.StartsWith("move into ") && !text.StartsWith("Wanna open same"));
}
