using System.Runtime.InteropServices;

namespace Morvex.Engine;

/// <summary>
/// The light of a scene. The sun shines along its object's forward direction, the sky lights surfaces that face up, and the
/// ground those that face down. Cameras of scenes without one use a soft studio light.
/// </summary>
public sealed class Daylight : Component
{
    public Color Sun { get; set; } = new(1, 0.732f, 0.477f);
    public float SunStrength { get; set; } = 1.88f;
    public Color Sky { get; set; } = new(0.448f, 0.40f, 0.528f);
    public Color Ground { get; set; } = new(0.42f, 0.27f, 0.24f);

    /// <summary>A weak light from the camera's side, so that no face is lost in the shade.</summary>
    public Color Fill { get; set; } = new(0.42f, 0.34f, 0.30f);

    /// <summary>Whether the sun casts shadows.</summary>
    public bool Shadows { get; set; } = true;

    /// <summary>The evening outside the room, into which this light fades. By default the light doesn't fade.</summary>
    public Outdoors Outdoors { get; set; }

    protected override void OnEnable() => SpaceObjects.Instance.Daylights.Add(this);

    protected override void OnDisable() => SpaceObjects.Instance.Daylights.Remove(this);
}

/// <summary>
/// The evening around a lit room. The shaders read it directly from memory, as five vectors. Room: lowest x and z, then
/// highest x and z. Fading: the share of the room's light that is lost per metre beyond each of these sides. Shade: the sky's
/// light out there. Afterglow: what is left of the sun. Haze: its colour, and how much of it each metre from the room adds.
/// </summary>
[StructLayout(LayoutKind.Sequential)]
public readonly record struct Outdoors(Vector4 Room, Vector4 Fading, Vector4 Shade, Vector4 Afterglow, Vector4 Haze);

/// <summary>
/// A warm light at its object's position, with a halo around it. Only the first 32 that a camera sees light up their surroundings.
/// If a lamp moves or flickers, the picture of the static objects is redrawn in every frame: let its halo flicker instead.
/// </summary>
public sealed class Lamp : Component
{
    public Color Color { get; set; } = new(1, 0.58f, 0.24f);
    public float Strength { get; set; } = 1.15f;

    /// <summary>Diameter of the halo in metres; 0 for none.</summary>
    public float Halo { get; set; } = 2.2f;

    protected override void OnEnable() => SpaceObjects.Instance.Lamps.Add(this);

    protected override void OnDisable() => SpaceObjects.Instance.Lamps.Remove(this);
}

/// <summary>
/// Sunlight that falls through a window and fades towards the floor. Its object is in the middle of the window and faces
/// into the room. Nothing is drawn while the sun is on the other side.
/// </summary>
public sealed class SunBeam : Component
{
    public Vector2 Size { get; set; } = new(0.8f, 0.9f);
    public Color Color { get; set; } = new(1, 0.72f, 0.4f);

    protected override void OnEnable() => SpaceObjects.Instance.Beams.Add(this);

    protected override void OnDisable() => SpaceObjects.Instance.Beams.Remove(this);
}

/// <summary>The light values that the shaders get for one picture.</summary>
record struct Light(
    Vector3 ToSun,
    Vector3 Sun,
    Vector3 Sky,
    Vector3 Ground,
    Vector3 Fill,
    Vector3 ToFill,
    bool Shadows,
    float Vignette,
    Outdoors Outdoors = default
)
{
    public static Light Of(Camera camera)
    {
        foreach (var day in SpaceObjects.Instance.Daylights)
            if (day.Object.Scene == camera.Object.Scene)
                return new(
                    -day.Transform.Forward,
                    Rgb(day.Sun) * day.SunStrength,
                    Rgb(day.Sky),
                    Rgb(day.Ground),
                    Rgb(day.Fill),
                    -camera.Transform.Forward,
                    day.Shadows,
                    0.8f,
                    day.Outdoors
                );
        return Studio(camera.Transform.Right, camera.Transform.Up, camera.Transform.Forward);
    }

    /// <summary>Returns the studio light, which comes from the viewer's upper left.</summary>
    public static Light Studio(Vector3 right, Vector3 up, Vector3 forward) =>
        new(
            Vector3.Normalize(up * 0.75f - right * 0.5f - forward * 0.6f),
            new(1.6f, 1.25f, 0.95f),
            new(0.50f, 0.46f, 0.56f),
            new(0.42f, 0.30f, 0.27f),
            new(0.42f, 0.34f, 0.30f),
            -forward,
            false,
            0
        );

    public static Vector3 Rgb(Color color) => new(color.R, color.G, color.B);
}
