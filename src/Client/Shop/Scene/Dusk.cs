namespace Morvex;

/// <summary>
/// Keeps the warm light inside the shop, whatever its size: the town is in lilac shade, except for the light that falls out over the two open sides.
/// While the player looks into a workspace, the light is there instead.
/// </summary>
public sealed class Dusk : Component
{
    public Color Shade,
        Afterglow,
        Haze;

    /// <summary>In metres from the shop: Spill is where its light has faded, Sight where the haze would hide everything.</summary>
    public float Spill = 4,
        Sight = 30;

    /// <summary>An invisible lamp that makes the middle of the room brighter than its corners.</summary>
    public Lamp Hearth;

    /// <summary>Wall is how far the room's light reaches into its walls, in metres; BehindWall makes it fade at once behind them.</summary>
    const float Wall = 0.3f,
        BehindWall = 8;

    /// <summary>Follow is the seconds that the light takes to a workspace and back, AroundWorkspace the metres over which it fades around one.</summary>
    const float Follow = 0.25f,
        AroundWorkspace = 2.5f;

    Workspace? visited;

    /// <summary>Where the light is: from 0, in the shop, to 1, in the workspace.</summary>
    float away;

    protected override void OnUpdate(float seconds)
    {
        if (ShopController.Instance?.Shop is not { } shop || Object.Get<Daylight>() is not { } light)
            return;
        // the open sides face the least x and the most z
        Vector3 back = shop.Transform.PointToWorld(new(-Wall, 0, -Wall)),
            front = shop.Transform.PointToWorld(new(shop.Column + Wall, 0, shop.Row + Wall));
        Vector4 room = new(front.X, back.Z, back.X, front.Z);
        FollowThePlayer(seconds);
        light.Outdoors = new(
            Vector4.Lerp(room, visited.Live()?.Bounds ?? room, away),
            Vector4.Lerp(new(1 / Spill, BehindWall, BehindWall, 1 / Spill), new(1 / AroundWorkspace), away),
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

    void FollowThePlayer(float seconds)
    {
        var viewed = Array.Find(ShopController.Instance!.Workspaces, static room => room._beViewing);
        if (viewed != null && viewed != visited)
        {
            visited.Live()?.TurnDownLamp(0);
            visited = viewed;
        }
        away = Math.Clamp(away + (viewed != null ? seconds : -seconds) / Follow, 0, 1);
        visited.Live()?.TurnDownLamp(away);
    }

    public static Vector4 Linear(Color color) => new(color.R * color.R, color.G * color.G, color.B * color.B, 0);
}
