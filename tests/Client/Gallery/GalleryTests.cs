namespace Morvex.Tests.Client;

/// <summary>
/// Opens the samples of an area, presses all that can be pressed, closes each and opens it again.
/// A class tests the samples of the folder that it is named after: <c>class TownGalleryTests(SampleStage stage) : GalleryTests&lt;TownGalleryTests&gt;(stage);</c>
/// Samples of folders without a class are tested by <see cref="OtherGalleryTests"/>.
/// </summary>
public abstract class GalleryTests<TSelf>(SampleStage stage) : IClassFixture<SampleStage>
{
    public static TheoryData<string> Samples =>
        [.. Sample.All.Where(sample => GalleryAreas.Of(sample) == typeof(TSelf)).Select(sample => sample.Name)];

    protected SampleStage Stage => stage;

    [Theory, MemberData(nameof(Samples))]
    public void EverySampleOpensInEveryLanguageAndAgain(string name)
    {
        var (sample, misfits) = (Sample.Find(name)!, new List<string>());
        for (int language = 0; language < 3; language++)
        {
            using var entered = stage.Enter(language);
            for (int time = 0; time < 2; time++)
            {
                var opened = stage.Open(sample);
                if (time == 0)
                    misfits.AddRange(opened.SelectMany(root => root.GetAllBelow<Text>()).Select(TextFit.Misfit).OfType<string>());
                stage.Clear();
                Assert.All(opened, root => Assert.True(root.Gone || !root.Active, $"{root} stayed when it was closed."));
            }
            SampleStage.None(Faults());
        }
        SampleStage.None(misfits.Distinct());
    }

    [Theory, MemberData(nameof(Samples))]
    public void EveryButtonDoesSomething(string name)
    {
        using var entered = stage.Enter();
        SampleStage.None(new ButtonTrial(stage).PressAll(Sample.Find(name)!));
        SampleStage.None(Faults());
    }

    /// <summary>How expected messages begin. There is no connection, so requests fail; the others are intended.</summary>
    static readonly string[] expected =
    [
        "Request ",
        "The game server does not answer",
        "move into WindowGuid",
        "Wanna open same type window",
        "The scene _town could not be loaded",
    ];

    /// <summary>Errors, and texts or pictures that are missing.</summary>
    IEnumerable<string> Faults() => stage.Complaints.Where(text => !Array.Exists(expected, text.StartsWith));
}

static class GalleryAreas
{
    static readonly Dictionary<string, Type> byFolder = typeof(GalleryAreas)
        .Assembly.GetTypes()
        .Where(type => type.BaseType is { IsGenericType: true } above && above.GetGenericTypeDefinition() == typeof(GalleryTests<>))
        .ToDictionary(type => type.Name.Replace("GalleryTests", ""));

    /// <summary>Returns the test class of the innermost folder that has one.</summary>
    public static Type Of(Sample sample) =>
        sample.Folders.Select(byFolder.GetValueOrDefault).LastOrDefault(type => type != null) ?? typeof(OtherGalleryTests);
}

public sealed class OtherGalleryTests(SampleStage stage) : GalleryTests<OtherGalleryTests>(stage);
