using System.Text;
using Morvex.Engine;
using Morvex.Lib;
using ViduvuVered;

namespace Morvex.Tests.Client;

/// Opens every sample of the gallery, presses all that can be pressed, closes it and opens it again.
public sealed class GalleryTests(SampleStage stage) : IClassFixture<SampleStage>
{
    public static TheoryData<string> Samples => [.. Sample.All.Select(sample => sample.Name)];

    [Theory, MemberData(nameof(Samples))]
    public void Every_sample_opens_in_every_language_and_again(string name)
    {
        var (sample, misfits) = (Sample.Find(name)!, new List<string>());
        for (int language = 0; language < 3; language++)
        {
            using var entered = stage.Enter(language);
            for (int time = 0; time < 2; time++)
            {
                sample.Open();
                stage.Settle();
                var opened = Roots();
                if (time == 0)
                    misfits.AddRange(opened.SelectMany(root => root.GetAllBelow<Text>()).Select(Misfit).OfType<string>());
                stage.Clear();
                Assert.All(opened, root => Assert.True(root.Gone || !root.Active, $"{root} stayed when it was closed."));
            }
            SampleStage.None(Faults());
        }
        SampleStage.None(misfits.Distinct());
    }

    /// A sample shows a few rows of a table; the others must find room in the same place.
    [Theory]
    [InlineData("MainScreen", "TaskName", "tasks")]
    [InlineData("TaskBoard", "_taskDesc", "tasks")]
    [InlineData("FurnitureList", "SingleName", "furniture")]
    [InlineData("LevelUp", "Caption", "furniture")]
    [InlineData("ProductList", "EName", "equipment")]
    [InlineData("Storage", "EName", "equipment")]
    [InlineData("EquipmentDetail", "EName", "equipment")]
    [InlineData("MaterialRunOut", "EName", "equipment")]
    [InlineData("Judgement", "EquipName", "equipment")]
    [InlineData("NewHero", "About", "heroes")]
    public void Every_row_of_a_table_fits_its_place(string sample, string place, string table)
    {
        var misfits = new List<string?>();
        for (int language = 0; language < 3; language++)
        {
            using var entered = stage.Enter(language);
            Sample.Find(sample)!.Open();
            stage.Settle();
            var text = Roots().SelectMany(root => root.GetAllBelow<Text>()).First(text => text.Object.Name == place);
            foreach (string words in Words(table))
            {
                text.Value = words;
                stage.World.Frame(0);
                misfits.Add(Misfit(text));
            }
        }
        SampleStage.None(misfits.OfType<string>());
    }

    static IEnumerable<string> Words(string table) =>
        table switch
        {
            "tasks" => ConfigCache.TaskSourceArray.Select(row =>
                new TaskInfo { DataID = row.SourceID, GroupType = TaskGroup.MainTask }.GetTaskName()
            ),
            "heroes" => ConfigCache.HeroSourceArray.Select(row => MultiStringHelper.GetHeroDescInfo(row.SourceID)),
            "equipment" => ConfigCache.EquipmentConfig.Equipments.Select(row => MultiStringHelper.EquipName(row.SourceID)),
            _ => ConfigCache.DecorationSource.Select(row => MultiStringHelper.FurnitureName(row.SourceID, FurnitureType.Decoration)),
        };

    /// Why a text cannot be read well; none when it can.
    static string? Misfit(Text text)
    {
        const float Smallest = 13,
            Slack = 2;
        if (!text.Running || string.IsNullOrWhiteSpace(text.Value) || text.Object.GetAbove<TextInput>() != null)
            return null;
        var (needed, room) = (text.PreferredSize, text.Rect.Size);
        needed.Y -= text.Size * (text.LineStep - 1); // the air above the first line and below the last
        string? fault =
            text.Size < Smallest ? $"is only {text.Size} high"
            : needed.X > room.X + Slack || needed.Y > room.Y + Slack ? $"needs {needed:f0} and has {room:f0}"
            : text.Object.Parent?.Get<LayoutGroup>() is { } row && Beyond(text.Rect, row.Rect) is > Slack and var over
                ? $"stands {over:f0} outside its row"
            : null;
        return fault == null ? null : $"{PathOf(text)}: \"{text.Value}\" {fault}";
    }

    static float Beyond(RectTransform part, RectTransform whole) =>
        Math.Max(whole.Box.Min.X - (part.LocalPosition.X + part.Box.Min.X), part.LocalPosition.X + part.Box.Max.X - whole.Box.Max.X);

    /// A tab that is chosen already rightly does nothing.
    const string ChosenTab = "Actived";

    /// What a customer says goes by itself, sometimes while the hand is on its way.
    const string Speech = "DialogFrame/Words";

    [Theory, MemberData(nameof(Samples))]
    public void Every_button_does_something(string name)
    {
        var sample = Sample.Find(name)!;
        using var entered = stage.Enter();
        sample.Open();
        stage.Settle();
        var (idle, windows) = (new List<string>(), Roots());
        foreach (string path in Buttons().Select(PathOf).Distinct().ToArray())
        {
            string last = path[(path.LastIndexOf('/') + 1)..];
            if (last == ChosenTab || path.EndsWith(Speech) || sample.Idle.Contains(last))
                continue;
            var target = Find(path);
            if (
                target == null
                || !Roots().SequenceEqual(windows)
                || stage.Hand.Reach(target.Object, out var above) == null && Cover(target.Object, above) != null
            )
            {
                stage.Clear(); // an earlier press closed a window, opened one or a part of one
                sample.Open();
                stage.Settle();
                (target, windows) = (Find(path), Roots());
            }
            if (target != null && Press(target) is { } fault)
                idle.Add($"{path}: {fault}");
        }
        SampleStage.None(idle);
        SampleStage.None(Faults());
    }

    static Button? Find(string path) => Buttons().Find(button => PathOf(button) == path);

    static List<SceneObject> Roots() =>
        [.. UIManager.Instance!.OpenedWindows.Where(window => window.Type != typeof(WindowFloatup)).Select(window => window.WindowInst!)];

    /// Of the windows that take the pointer now.
    static List<Button> Buttons() =>
        [
            .. Roots()
                .Where(root => root.Get<RaycastTargetGroup>() is not { HasDisable: true })
                .SelectMany(root => root.GetAllBelow<Button>())
                .Where(button => button.Interactable && button.Running),
        ];

    /// The same for all cells of a list: one of them stands for all.
    static string PathOf(Component thing)
    {
        string path = thing.Object.Name;
        for (var at = thing.Object.Parent; at?.Parent != null && at.Get<UIManager>() == null; at = at.Parent)
            path = $"{at.Name}/{path}";
        return path;
    }

    /// None when anything was sent, opened, shown or changed. What changes by itself does not count.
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

    /// None for one that is scrolled out of sight, parked, switched off by a mask, or below another window, as in tutorials.
    static string? Cover(SceneObject target, SceneObject? above)
    {
        bool parked = target.GetAbove<TmpMoveOutScreen>() is { hide: true },
            masked = above?.Name.Contains("disable", StringComparison.OrdinalIgnoreCase) == true;
        bool meant = parked || masked || target.GetAbove<Clipping>() != null || above != null && Root(above) != Root(target);
        return meant ? null : $"{above?.ToString() ?? "the screen's edge"} lies over it";
    }

    static SceneObject? Root(SceneObject? thing)
    {
        var at = thing;
        while (at != null && !Roots().Contains(at))
            at = at.Parent;
        return at;
    }

    /// All that the player could notice.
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

    /// Nobody is connected, so requests go nowhere. The others are said on purpose.
    static readonly string[] expected =
    [
        "Request ",
        "The game server does not answer",
        "move into WindowGuid",
        "Wanna open same type window",
        "The scene _town could not be loaded",
    ];

    /// Errors, and texts or pictures that are missing.
    IEnumerable<string> Faults() => stage.Complaints.Where(text => !Array.Exists(expected, text.StartsWith));
}
