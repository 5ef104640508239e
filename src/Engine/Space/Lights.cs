using System.Runtime.InteropServices;

namespace Morvex.Engine;

/// The light of a scene: the sun shines along its object's forward, the sky lights what looks up and the ground what looks down.
/// Cameras of scenes without one use a quiet studio light.
public sealed class Daylight : Component
{
    public Color Sun { get; set; } = new(1, 0.732f, 0.477f);
    public float SunStrength { get; set; } = 1.88f;
    public Color Sky { get; set; } = new(0.448f, 0.40f, 0.528f);
    public Color Ground { get; set; } = new(0.42f, 0.27f, 0.24f);

    /// A weak light from the camera's side, so that no face is lost in the shade.
    public Color Fill { get; set; } = new(0.42f, 0.34f, 0.30f);

    /// Whether the sun casts shadows.
    public bool Shadows { get; set; } = true;

    /// Where this light ends. By default it is everywhere.
    public Outdoors Outdoors { get; set; }

    protected override void OnEnable() => SpaceObjects.Instance.Daylights.Add(this);

    protected override void OnDisable() => SpaceObjects.Instance.Daylights.Remove(this);
}

/// The evening around a lit room. The shaders read it as it lies in memory: five times four numbers.
/// Room: least x and z, then most x and z. Fading: for each of these sides, the share of the room's light that is lost with each metre beyond it.
/// Shade: the light of the sky out there. Afterglow: what is left of the sun. Haze: its colour, and how much of it each metre from the room adds.
[StructLayout(LayoutKind.Sequential)]
public readonly record struct Outdoors(Vector4 Room, Vector4 Fading, Vector4 Shade, Vector4 Afterglow, Vector4 Haze);

/// A warm light at its object's place, with a halo around it. The first 32 that a camera sees light up what is around them.
/// A lamp that moves or flickers makes the standing picture new in each frame: let its halo flicker instead.
public sealed class Lamp : Component
{
    public Color Color { get; set; } = new(1, 0.58f, 0.24f);
    public float Strength { get; set; } = 1.15f;

    /// Metres across; 0 for none.
    public float Halo { get; set; } = 2.2f;

    protected override void OnEnable() => SpaceObjects.Instance.Lamps.Add(this);

    protected override void OnDisable() => SpaceObjects.Instance.Lamps.Remove(this);
}

/// Sunlight that falls in through a window and fades towards the floor. Its object stands in the middle of the window and looks into the room;
/// while the sun is on the other side there is nothing to see.
public sealed class SunBeam : Component
{
    public Vector2 Size { get; set; } = new(0.8f, 0.9f);
    public Color Color { get; set; } = new(1, 0.72f, 0.4f);

    protected override void OnEnable() => SpaceObjects.Instance.Beams.Add(this);

    protected override void OnDisable() => SpaceObjects.Instance.Beams.Remove(this);
}

/// All that the shaders know about the light of one picture.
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

    /// From the upper left of whoever looks.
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
