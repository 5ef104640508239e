namespace Morvex;

/// Keeps the scene's warm light to the shop, however it grows: the town lies in lilac shade, and the light falls out over the two open sides.
/// While the player looks into a workspace, the light is there.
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

    /// Seconds that the light takes to follow the player into a workspace and back (it is there before him), and the metres over which
    /// it fades around one.
    const float Follow = 0.25f,
        AroundWorkspace = 2.5f;

    Workspace? visited;

    /// From 0, in the shop, to 1, in the workspace.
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
