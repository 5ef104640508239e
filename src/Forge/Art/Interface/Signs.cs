using System.Globalization;
using System.Xml.Linq;

namespace Morvex.Forge.Art;

/// <summary>Turns the flat shapes of signs.svg into lit signs with one outline.</summary>
sealed class Signs
{
    static readonly XNamespace Svg = "http://www.w3.org/2000/svg";

    readonly Dictionary<string, SKColor> _color;
    readonly Dictionary<string, (XElement Group, Dictionary<string, string> Swap)> _signs = [];

    public Signs(string file, Dictionary<string, SKColor> color)
    {
        _color = color;
        var root = XDocument.Load(file).Root!;
        foreach (var group in root.Elements(Svg + "g")) _signs.Add(group.Attribute("id")!.Value, (group, []));
        foreach (var use in root.Elements(Svg + "use"))
        {
            var swap = use.Attribute("data-swap")!.Value.Split(' ').Chunk(2).ToDictionary(pair => pair[0], pair => pair[1]);
            _signs.Add(use.Attribute("id")!.Value, (_signs[use.Attribute("href")!.Value[1..]].Group, swap));
        }
    }

    public IEnumerable<string> Names => _signs.Keys;

    /// <summary>Draws the sign with this name on a grid of 64 x 64.</summary>
    public void Draw(Brush brush, string name)
    {
        var (group, swap) = _signs[name];
        var shapes = Read(group, SKMatrix.Identity, swap).ToList();
        foreach (var (path, _, _) in shapes.Where(s => !s.Flat)) brush.Line(path, _color["ink"], 7);
        foreach (var (path, paint, flat) in shapes)
            if (flat) brush.Fill(path, paint);
            else brush.Solid(path, paint);
    }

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
            yield return (path, _color[swap.GetValueOrDefault(classes[0], classes[0])].Fade(Get("opacity", 1)), classes.Contains("flat"));
        }
    }

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
