namespace Morvex;

/// The town's camera. It keeps its direction, pans and zooms as long as it sees nothing but ground, and flies to what the player chooses.
public sealed class TownCamera : Component
{
    /// Metres that rounding may cost at the ground's edge.
    const float Hair = 0.001f;

    public float OrthographicSizeMin = 17,
        OrthographicSizeMax = 70,
        _pushMoveDuration = 0.5f;

    BoxCollider? ground;
    Tween? flight;
    (Vector3 Position, float Size)? pushed;
    bool inPushMoveTo;
    float aspect,
        taller = 1;

    public static TownCamera? Instance => Host.Find<TownCamera>().Live();

    public Camera Camera => Object.Get<Camera>()!;

    /// Of what is seen between the bars of a high screen, as all sizes here.
    public float Size
    {
        get => Camera.Size / taller;
        private set => Camera.Size = value * taller;
    }

    float Aspect => Camera.Aspect * taller;

    public float ZoomTotalRange => OrthographicSizeMax - OrthographicSizeMin;

    /// Gestures wait meanwhile.
    public bool Flying => flight is { Over: false };

    protected override void OnCreate() => Host.Set(this);

    public void SetClampRange(BoxCollider range)
    {
        ground = range;
        Camera.PanFromHere(range);
    }

    /// A window that grows wider would show what lies beyond the ground.
    protected override void OnUpdate(float seconds)
    {
        if ((aspect, taller) == (Camera.Aspect, FillScreen.Taller) || ground == null || Flying)
            return;
        float seen = Size;
        (aspect, taller) = (Camera.Aspect, FillScreen.Taller);
        Size = MathF.Min(seen, LargestSize);
        MakeRoom(Size);
        WindowFloatBoard.UpdateAllBoard();
    }

    // ---- the ground, in metres to the camera's right and above it

    Vector2 InView(Vector3 offset) => new(Vector3.Dot(offset, Transform.Right), Vector3.Dot(offset, Transform.Up));

    Vector3 InWorld(Vector2 offset) => Transform.Right * offset.X + Transform.Up * offset.Y;

    (Vector2 Least, Vector2 Most) Ground
    {
        get
        {
            Vector2 least = new(float.MaxValue),
                most = new(float.MinValue);
            var box = Box3.Around(ground!.Centre, ground.Size);
            for (int i = 0; i < 8; i++)
            {
                var corner = InView(ground.Transform.PointToWorld(box.Corner(i)) - Transform.Position);
                (least, most) = (Vector2.Min(least, corner), Vector2.Max(most, corner));
            }
            return (least, most);
        }
    }

    /// How far the camera may move either way with a view of that size.
    (Vector2 Least, Vector2 Most) Leeway(float size)
    {
        var ((least, most), half) = (Ground, new Vector2(size * Aspect, size));
        return (least + half, most - half);
    }

    float LargestSize => Ground is var (least, most) ? MathF.Min((most.X - least.X) / Aspect, most.Y - least.Y) / 2 : 0;

    /// Whether the whole view lies over the ground.
    public bool Fullof() => Fits(Size);

    bool Fits(float size) => ground != null && Leeway(size) is ({ X: <= Hair, Y: <= Hair }, { X: >= -Hair, Y: >= -Hair });

    // ---- gestures

    /// Slides along the edge. From beyond it, where a flight may end, it moves only inwards.
    public void MoveCamera(Vector3 offset)
    {
        if (Flying || ground == null)
            return;
        var (least, most) = Leeway(Size);
        Transform.Position += InWorld(Vector2.Clamp(InView(offset), Vector2.Min(least, default), Vector2.Max(most, default)));
    }

    public void ZoomOrthographicSize(float delta)
    {
        float size = Math.Clamp(Size + delta, OrthographicSizeMin, OrthographicSizeMax);
        if (!Flying && ground != null && (size < Size || Fits(size)))
            Size = size;
    }

    /// Steps back from the edge, as far as a view of that size needs.
    public void MakeRoom(float size)
    {
        if (Flying || ground == null)
            return;
        var (least, most) = Leeway(MathF.Min(MathF.Min(size, OrthographicSizeMax), LargestSize));
        Transform.Position += InWorld(Vector2.Min(Vector2.Max(default, least), most));
    }

    // ---- flights

    /// False while another one runs: then the action never does. It takes the place of a return.
    public bool PushMoveTo(Vector3 target, float size, Action? arrived)
    {
        if (inPushMoveTo)
            return false;
        if (!Flying)
            pushed = (Transform.Position, Size);
        Fly(target, size, arrived);
        return inPushMoveTo = true;
    }

    /// Back to where the last flight began.
    public void PopMove(Action? arrived)
    {
        if (pushed is var (position, size))
            Fly(position, size, arrived);
        else
            arrived?.Invoke();
    }

    void Fly(Vector3 target, float size, Action? arrived)
    {
        var (from, fromSize) = (Transform.Position, Size);
        flight?.Kill();
        inPushMoveTo = false;
        flight = Moves
            .Number(static () => 0, Place, 1, _pushMoveDuration)
            .Ease(Ease.InOutSine)
            .On(this)
            .OnDone(() =>
            {
                (flight, inPushMoveTo) = (null, false);
                arrived?.Invoke();
            });

        void Place(float share)
        {
            (Transform.Position, Size) = (Vector3.Lerp(from, target, share), float.Lerp(fromSize, size, share));
            WindowFloatBoard.UpdateAllBoard();
        }
    }

    /// Where the camera must stand to show the target at that point of the screen, from (0, 0) to (1, 1).
    public Vector3 CalcCameraLookPosition(float size, Vector3 target, Vector2 screenPoint) =>
        Transform.Position
        + InWorld(InView(target - Transform.Position) - (screenPoint * 2 - Vector2.One) * new Vector2(size * Aspect, size));

    /// The town's boards make way for the flight. False when it was refused.
    public bool Focus(Vector3 target, float size, Action? arrived)
    {
        if (!PushMoveTo(target, size, arrived))
            return false;
        TownController.ShowBoards(false);
        return true;
    }
}
