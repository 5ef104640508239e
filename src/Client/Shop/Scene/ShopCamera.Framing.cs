namespace Morvex;

/// <summary>
/// Decides what the camera shows: the whole shop unless the player chose otherwise, always some of it, and never the edge of the world.
/// A camera position is split into the point on the ground that it looks at and the distance from there.
/// </summary>
public sealed partial class ShopCamera
{
    /// <summary>The share of the screen's height that the room fills. Its corners reach between the bars and buttons.</summary>
    const float RoomHeight = 0.95f;

    /// <summary>How far the room is below the middle of the screen, as a share of its height, because the bars at the top need more room.</summary>
    const float Lowered = 0.018f;

    const float WallHeight = 2.7f;

    /// <summary>How far the middle of the picture may leave the shop, as a share of the picture's height.</summary>
    const float Leeway = 0.36f;

    BoxCollider? stage;

    /// <summary>Where the player or the game has moved the camera; null while it shows the whole shop.</summary>
    Vector3? chosen;

    /// <summary>Position and chosen view from before a guide moved the camera.</summary>
    (Vector3 Place, Vector3? Chosen)? beforeGuide;

    /// <summary>True between PushMove and PopMove.</summary>
    bool pushed;

    (float Lens, float Uncovered) shape;

    /// <summary>Half the height of the view, in metres, at a distance of one metre.</summary>
    float Lens => MathF.Tan(Camera.FieldOfView * MathF.PI / 360);

    /// <summary>The share of the window's height that lies between its bars, if it has any.</summary>
    float Uncovered =>
        MathF.Min(1, Camera.Aspect * GlobalVar.designheight / FillScreen.DesignWidth(Camera.PixelWidth, Camera.PixelHeight).Width);

    float DistanceOf(Vector3 position) => position.Y / -Transform.Forward.Y;

    public void ShowWholeShop(bool atOnce = false)
    {
        (chosen, beforeGuide) = (null, null);
        if (!atOnce)
            MoveTo(WholeShop(), WindowFloatBoard.UpdateAllBoard, WindowFloatBoard.UpdateAllBoard);
        else
        {
            _interpMovement?.Stop();
            Transform.Position = WholeShop();
            WindowFloatBoard.UpdateAllBoard();
        }
    }

    /// <summary>Adjusts the view when the window changes its shape. A close-up stays as it is.</summary>
    protected override void OnUpdate(float seconds)
    {
        if (stage == null || Moving || pushed || !Camera.Enabled || shape == (Camera.FieldOfView, Uncovered))
            return;
        shape = (Camera.FieldOfView, Uncovered);
        Transform.Position = PlayersView();
        WindowFloatBoard.UpdateAllBoard();
    }

    Vector3 PlayersView() => chosen is { } place ? Clamp(place) : WholeShop();

    Vector3 WholeShop()
    {
        if (ShopController.Instance?.Shop is not { } shop)
            return Transform.Position;
        var (room, view) = (shop.Transform, Transform);
        Vector3 top = room.PointToWorld(new(0, WallHeight, 0)),
            bottom = room.PointToWorld(new(shop.Column, 0, shop.Row));
        Vector3 left = room.PointToWorld(new(shop.Column, 0, 0)),
            right = room.PointToWorld(new(0, 0, shop.Row));
        float high = Vector3.Dot(top - bottom, view.Up) / RoomHeight;
        float distance = high / Uncovered / 2 / Lens;
        // the near corner looks larger than the far one
        float nearer = Vector3.Dot(top - bottom, view.Forward) / 2 / distance * high * RoomHeight / 2;
        var middle = (top + bottom) / 2 + view.Up * (high * Lowered - nearer);
        middle += view.Right * Vector3.Dot((left + right) / 2 - middle, view.Right);
        return Clamp(middle - view.Forward * distance);
    }

    /// <summary>Limits a position to the range of the zoom, with some of the shop in view.</summary>
    Vector3 NearShop(Vector3 position)
    {
        if (stage.Live() == null || ShopController.Instance?.Shop is not { } shop)
            return position;
        var ahead = Transform.Forward;
        float distance = DistanceOf(position),
            first = DistanceOf(_orignalPosition);
        var point = position + ahead * distance;
        distance = MathF.Min(MathF.Max(distance, first - _zoomInLength), MathF.Min(first + _zoomOutLength, Farthest()));
        var inShop = shop.Transform.PointToLocal(point);
        var nearest = Vector3.Clamp(inShop, default, new(shop.Column, 0, shop.Row));
        float off = Vector3.Distance(inShop, nearest),
            leeway = 2 * Lens * distance * Leeway;
        if (off > leeway)
            point = shop.Transform.PointToWorld(Vector3.Lerp(nearest, inShop, leeway / off));
        return OnStage(point - ahead * distance);
    }

    /// <summary>How far the view extends over the ground from its middle, for each metre of distance.</summary>
    (float Side, float Ahead, float Back) Reach()
    {
        float lens = Lens * Uncovered,
            sine = -Transform.Forward.Y,
            cosine = MathF.Sqrt(1 - sine * sine);
        return (Lens * Camera.Aspect * sine / (sine - lens * cosine), lens / (sine - lens * cosine), lens / (sine + lens * cosine));
    }

    /// <summary>The distance beyond which the view would be larger than the ground.</summary>
    float Farthest()
    {
        var (side, ahead, back) = Reach();
        return MathF.Min(stage!.Size.X / (2 * side), stage.Size.Z / (ahead + back));
    }

    /// <summary>Moves a position sideways until nothing beyond the ground shows. The ground's collider is turned like the camera.</summary>
    Vector3 OnStage(Vector3 position)
    {
        if (stage.Live() is not { } ground)
            return position;
        var (side, ahead, back) = Reach();
        float distance = DistanceOf(position);
        Vector3 sight = Transform.Forward * distance,
            half = ground.Size / 2,
            point = ground.Transform.PointToLocal(position + sight);
        point.X = MathF.Max(MathF.Min(point.X, half.X - side * distance), side * distance - half.X);
        point.Z = MathF.Max(MathF.Min(point.Z, half.Z - ahead * distance), back * distance - half.Z);
        return ground.Transform.PointToWorld(point) - sight;
    }
}
