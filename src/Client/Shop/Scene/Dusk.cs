using System.Numerics;

namespace Morvex;

/// Keeps the scene's warm light to the shop, however it grows: the town lies in lilac shade, and the light falls out over the two open sides.
public sealed class Dusk : Component
{
    public Color Shade,
        Afterglow,
        Haze;

    /// Metres from the shop: to where its light has faded, and to where the haze would cover all.
    public float Spill = 4,
        Sight = 30;

    /// Unseen above the middle of the room, which is thus brighter than its corners.
    public Lamp Hearth;

    /// The walls belong to the room; behind them it is evening at once.
    const float Wall = 0.3f,
        BehindWall = 8;

    protected override void OnUpdate(float seconds)
    {
        if (ShopController.Instance?.Shop is not { } shop || Object.Get<Daylight>() is not { } light)
            return;
        // the open sides face the least x and the most z
        Vector3 back = shop.Transform.PointToWorld(new(-Wall, 0, -Wall)),
            front = shop.Transform.PointToWorld(new(shop.Column + Wall, 0, shop.Row + Wall));
        light.Outdoors = new(
            new(front.X, back.Z, back.X, front.Z),
            new(1 / Spill, BehindWall, BehindWall, 1 / Spill),
            Linear(Shade),
            Linear(Afterglow),
            Linear(Haze) with
            {
                W = 1 / Sight,
            }
        );
        float height = (shop.Row + shop.Column) * 0.19f;
        (Hearth.Transform.Position, Hearth.Strength) = ((back + front) / 2 + Vector3.UnitY * height, height * height * 0.62f);
    }

    public static Vector4 Linear(Color color) => new(color.R * color.R, color.G * color.G, color.B * color.B, 0);
}
