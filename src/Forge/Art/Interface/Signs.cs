using System.Globalization;
using System.Xml.Linq;
using SkiaSharp;

namespace Morvex.Forge.Art;

/// Turns the flat shapes of signs.svg into lit icons with one outline.
sealed class Signs(Atlas atlas, Dictionary<string, SKColor> color)
{
    static readonly XNamespace Svg = "http://www.w3.org/2000/svg";

    public void AddAll(string file)
    {
        var root = XDocument.Load(file).Root!;
        var groups = root.Elements(Svg + "g").ToDictionary(g => g.Attribute("id")!.Value);
        foreach (var (name, group) in groups) Add(name, group, []);
        foreach (var use in root.Elements(Svg + "use"))
        {
            var swap = use.Attribute("data-swap")!.Value.Split(' ').Chunk(2).ToDictionary(pair => pair[0], pair => pair[1]);
            Add(use.Attribute("id")!.Value, groups[use.Attribute("href")!.Value[1..]], swap);
        }
    }

    void Add(string name, XElement group, Dictionary<string, string> swap) => atlas.Add("icon." + name, 64, 64, brush =>
    {
        var shapes = Read(group, SKMatrix.Identity, swap).ToList();
        foreach (var (path, _, _) in shapes.Where(s => !s.Flat)) brush.Line(path, color["ink"], 7);
        foreach (var (path, paint, flat) in shapes)
            if (flat) brush.Fill(path, paint);
            else brush.Solid(path, paint);
    }, bleed: 4);

    IEnumerable<(SKPath Path, SKColor Color, bool Flat)> Read(XElement group, SKMatrix place, Dictionary<string, string> swap)
    {
        if (group.Attribute("transform") is { } turn)
        {
            var n = turn.Value.Split('(', ')')[1].Split(' ').Select(Number).ToArray();
            place = place.PreConcat(SKMatrix.CreateRotationDegrees(n[0], n[1], n[2]));
        }
        foreach (var element in group.Elements())
        {
            if (element.Name == Svg + "g")
            {
                foreach (var inner in Read(element, place, swap)) yield return inner;
                continue;
            }
            float Get(string name, float otherwise = 0) => element.Attribute(name) is { } value ? Number(value.Value) : otherwise;
            var path = element.Name.LocalName switch
            {
                "path" => Brush.Svg(element.Attribute("d")!.Value),
                "circle" => Brush.Disc(Get("cx"), Get("cy"), Get("r")),
                "rect" => Brush.Box(Get("x"), Get("y"), Get("width"), Get("height"), Get("rx")),
                var other => throw new NotSupportedException($"signs.svg: <{other}>"),
            };
            if (Get("stroke-width") is > 0 and var width) path = Brush.Thick(path, width);
            path.Transform(in place);
            var classes = element.Attribute("class")!.Value.Split(' ');
            yield return (path, color[swap.GetValueOrDefault(classes[0], classes[0])].Fade(Get("opacity", 1)), classes.Contains("flat"));
        }
    }

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
