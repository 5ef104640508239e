using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Morvex.Tests.Client;

/// <summary>Templates and tables that people edit must match what the code expects.</summary>
public sealed partial class TemplateTests(SampleStage stage) : IClassFixture<SampleStage>
{
    static readonly string content = Path.Combine(SampleStage.Folder, "content");

    static IEnumerable<string> Files => Directory.EnumerateFiles(Path.Combine(content, "Assets"), "*.xml", SearchOption.AllDirectories);

    static string? Read(string asset) =>
        Path.Combine(content, Path.ChangeExtension(asset, ".xml")) is var file && File.Exists(file) ? File.ReadAllText(file) : null;

    [Fact]
    public void EveryTemplateMatchesItsClasses()
    {
        using var entered = stage.Enter();
        var problems = new List<string>();
        // parts may call methods of the window that contains them, so they are read there
        var parts = Files.SelectMany(file => XElement.Load(file).Descendants("use").Select(use => use.Attribute("src")?.Value)).ToHashSet();
        foreach (string file in Files)
        {
            string asset = Path.ChangeExtension(Path.GetRelativePath(content, file).Replace('\\', '/'), ".prefab");
            if (parts.Contains(asset))
                continue;
            var template = Template.Parse(asset, File.ReadAllText(file), Read, thorough: true);
            problems.AddRange(template.Problems.Select(problem => $"{problem}"));
            problems.AddRange(
                template.References.Where(path => !AssetBundleMgr.Instance!.Knows(path)).Select(path => $"{asset}: there is no '{path}'")
            );
        }
        SampleStage.None(problems);
    }

    [GeneratedRegex("""(?:GetLanguageString|MultiStringHelper\.Format|Words|ClientUi\.Text|Toast|Priced|Warn)\(\s*"([^"]+)"\s*[,)]""")]
    private static partial Regex KeyInCode { get; }

    [Fact]
    public void EveryTextThatIsAskedForExists()
    {
        using var entered = stage.Enter();
        var known = ConfigCache.LanguageSource.Select(row => row.SourceName).ToHashSet();
        var asked = Files.SelectMany(file =>
            XElement
                .Load(file)
                .DescendantsAndSelf()
                .Attributes()
                .Where(attribute => attribute.Name.LocalName == "key" || attribute.Name.LocalName.EndsWith("Key"))
                .Select(attribute => (Key: attribute.Value, File: file))
        );
        var coded = Directory
            .EnumerateFiles(Path.Combine(SampleStage.Folder, "src", "Client"), "*.cs", SearchOption.AllDirectories)
            .SelectMany(file => KeyInCode.Matches(File.ReadAllText(file)).Select(match => (Key: match.Groups[1].Value, File: file)));
        SampleStage.None(
            asked
                .Concat(coded)
                .Where(text => !known.Contains(text.Key))
                .Select(text => $"{Path.GetFileName(text.File)}: there is no text \"{text.Key}\" in content/Tables/LanguageSource")
                .Distinct()
        );
    }

    [Fact]
    public void EveryWindowHasATemplateAndASample()
    {
        using var entered = stage.Enter();
        var shown = new HashSet<Type>();
        foreach (var sample in Sample.All)
        {
            sample.Open();
            stage.Settle(0.1f);
            shown.UnionWith(UIManager.Instance!.OpenedWindows.Select(window => window.Type));
            stage.Clear();
        }
        SampleStage.None(Windows().Where(type => !shown.Contains(type)).Select(type => type.Name));
    }

    /// <summary>The types that the game's code opens as windows.</summary>
    static IEnumerable<Type> Windows() =>
        Calls
            .In(typeof(UIManager).Assembly)
            .Where(called => called.DeclaringType == typeof(UIManager) && called.Name.StartsWith("Open"))
            .SelectMany(called => called.GetGenericArguments())
            .Where(window => !window.IsGenericParameter);
}
