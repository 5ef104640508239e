using System.Globalization;
using System.Xml.Linq;

namespace Morvex.Forge.Art;

/// <summary>
/// The layout of the town. x points to the viewer's right, y towards the viewer, and the fountain is at the origin.
/// Roads and river are defined here. Houses and lamps are read from the scene, so that the land follows when one is moved.
/// </summary>
sealed class TownPlan
{
    public const string Scene = "Assets/Scenes/New Town.xml";
    public const float Square = 6.2f, RiverWidth = 2.3f, WaterLevel = -.45f;

    /// <summary>The land reaches further than the camera can pan, since more of it is visible while the camera flies to a corner.</summary>
    public const int Left = -48, Right = 48, Back = -48, Front = 44;

    public sealed record Road(float Width, bool Cobbled, Vector2[] Points);

    public static readonly Road[] Roads =
    [
        Lay(2.8f, true, -21, 8, -15.5, 4.2, -11, .2, -6, -3.6, 0, -5.2, 6, -3.6, 11.5, .4, 16, 4.2, 21, 8),
        Lay(2.4f, true, 0, 7.8, -10, 8.2, -21, 8.4, -26, 5.5, -24.5, 0, -19.5, -5.2, -14, -10, -8.5, -13.6, 0, -16.5, 6, -15.4, 11.5, -12.5, 17.5, -7.6, 23.5, -1.8, 26, 5, 21, 8.4, 10, 7.8, -1, 7.8),
        Lay(2.6f, true, 0, 5, 0, 10.5),
        Lay(1.9f, false, 0, 15, 0, 18, -1.5, 22, 1.5, 30, 0, 40),
        Lay(1.7f, false, 0, 18.5, 6, 18.6, 10, 21.8, 17, 21.8, 24, 21.8),
        Lay(1.7f, false, 1.2, 30, 6, 30.5, 12, 28.2, 25, 28.2),
        Lay(1.7f, false, 0, 18.5, -6, 19.5, -8, 26.5, -16, 27, -16.3, 22),
        Lay(1.7f, false, -12.5, -11, -14.5, -15.5, -19, -18.6, -29, -17.4),
        Lay(1.7f, false, 15.5, -9.5, 16.5, -14.5, 20, -18, 29.5, -17.4),
    ];

    /// <summary>Areas where nothing may grow: the middle and radius of each house or site.</summary>
    public List<(Vector2 At, float Radius)> Lots { get; } = [];

    /// <summary>Where lamps and lit homes shine on the ground.</summary>
    public List<Vector2> Lights { get; } = [];

    public TownPlan(string content)
    {
        foreach (var thing in XDocument.Load(Path.Combine(content, Scene)).Descendants())
        {
            if (thing.Parent?.Attribute("name")?.Value is not { } group || Numbers(thing, "at") is not [var x, _, var z]) continue;
            float turn = Numbers(thing, "angles") is [_, var yaw, _] ? -yaw * MathF.PI / 180 : 0;
            Vector2 at = new(-x, z), ahead = new(MathF.Sin(turn), MathF.Cos(turn));     // the engine's x axis points the other way
            if (group is "Buildings" or "Homes") Lots.Add((at - ahead * 1.4f, 3.9f));
            if (group == "Corners") Lots.AddRange([(at, 6.5f), (at + new Vector2(4.5f, 0), 6.2f), (at - new Vector2(4.5f, 0), 6.2f)]);
            if (group is "Homes" or "Lamps") Lights.Add(at + ahead * .5f);
        }
    }

    static float[]? Numbers(XElement thing, string name) => thing.Attribute(name)?.Value.Split(' ').Select(word => float.Parse(word, CultureInfo.InvariantCulture)).ToArray();

    /// <summary>A smooth line through the points, in steps of a cobble's length.</summary>
    static Road Lay(float width, bool cobbled, params double[] numbers)
    {
        const float Step = .46f;
        var p = numbers.Chunk(2).Select(pair => new Vector2((float)pair[0], (float)pair[1])).ToList();
        for (int round = 0; round < 3; round++)
            p = [p[0], .. p.Zip(p.Skip(1)).SelectMany(leg => new[] { Vector2.Lerp(leg.First, leg.Second, .25f), Vector2.Lerp(leg.First, leg.Second, .75f) }), p[^1]];
        List<Vector2> even = [p[0]];
        foreach (var next in p)
            while (Vector2.Distance(even[^1], next) >= Step) even.Add(even[^1] + Vector2.Normalize(next - even[^1]) * Step);
        return new(width, cobbled, [.. even]);
    }

    /// <summary>Distance from the nearest of these roads, or from the square, in metres. Negative on them.</summary>
    public static float FromRoads(Vector2 at, IEnumerable<Road> roads) =>
        roads.Select(road => road.Points.Min(point => Vector2.Distance(point, at)) - road.Width / 2).Append(at.Length() - Square).Min();

    public float FromLots(Vector2 at) => Lots.Min(lot => Vector2.Distance(lot.At, at) - lot.Radius);

    /// <summary>The y coordinate of the river's middle at this x.</summary>
    public static float River(float x) => 12.7f + MathF.Sin(x * .16f) * .9f * MathF.Min(1, MathF.Abs(x) / 14) - x * x * x * .00007f;

    public static float FromRiver(Vector2 at) => MathF.Abs(at.Y - River(at.X)) - RiverWidth;

    /// <summary>0 in the dark, 1 below a lamp.</summary>
    public float Lamplight(Vector2 at) => MathF.Min(1, Lights.Sum(light => MathF.Pow(MathF.Max(0, 1 - Vector2.Distance(light, at) / 3.6f), 2)));
}
