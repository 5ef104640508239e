namespace Morvex;

/// <summary>The town's camera. It keeps its direction, pans and zooms as long as it sees nothing but ground, and flies to what the player chooses.</summary>
public sealed class TownCamera : Component
{
    /// <summary>Tolerance for rounding errors at the ground's edge, in metres.</summary>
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

    /// <summary>The camera's size without the extra height of a tall screen. All sizes in this class leave that out.</summary>
    public float Size
    {
        get => Camera.Size / taller;
        private set => Camera.Size = value * taller;
    }

    float Aspect => Camera.Aspect * taller;

    public float ZoomTotalRange => OrthographicSizeMax - OrthographicSizeMin;

    /// <summary>True during a flight. Gestures are ignored meanwhile.</summary>
    public bool Flying => flight is { Over: false };

    protected override void OnCreate() => Host.Set(this);

    public void SetClampRange(BoxCollider range)
    {
        ground = range;
        Camera.PanFromHere(range);
    }

    /// <summary>Adjusts the view when the window's shape changes, because a wider one could show what lies beyond the ground.</summary>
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

    /// <summary>How far the camera may move in each direction with a view of this size.</summary>
    (Vector2 Least, Vector2 Most) Leeway(float size)
    {
        var ((least, most), half) = (Ground, new Vector2(size * Aspect, size));
        return (least + half, most - half);
    }

    float LargestSize => Ground is var (least, most) ? MathF.Min((most.X - least.X) / Aspect, most.Y - least.Y) / 2 : 0;

    /// <summary>Whether the whole view lies over the ground.</summary>
    public bool Fullof() => Fits(Size);

    bool Fits(float size) => ground != null && Leeway(size) is ({ X: <= Hair, Y: <= Hair }, { X: >= -Hair, Y: >= -Hair });

    // ---- gestures

    /// <summary>Moves the camera within the ground. If a flight has ended beyond the edge, it moves only inwards.</summary>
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

    /// <summary>Moves the camera away from the ground's edge, as far as a view of this size needs.</summary>
    public void MakeRoom(float size)
    {
        if (Flying || ground == null)
            return;
        var (least, most) = Leeway(MathF.Min(MathF.Min(size, OrthographicSizeMax), LargestSize));
        Transform.Position += InWorld(Vector2.Min(Vector2.Max(default, least), most));
    }

    // ---- flights

    /// <summary>
    /// Flies to the target, interrupting a flight back.
    /// If another flight to a target is running, returns false and never calls `arrived`.
    /// </summary>
    public bool PushMoveTo(Vector3 target, float size, Action? arrived)
    {
        if (inPushMoveTo)
            return false;
        if (!Flying)
            pushed = (Transform.Position, Size);
        Fly(target, size, arrived);
        return inPushMoveTo = true;
    }

    /// <summary>Flies back to where the last flight began.</summary>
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

    /// <summary>Camera position that shows the target at `screenPoint`, from (0, 0) to (1, 1).</summary>
    public Vector3 CalcCameraLookPosition(float size, Vector3 target, Vector2 screenPoint) =>
        Transform.Position
        + InWorld(InView(target - Transform.Position) - (screenPoint * 2 - Vector2.One) * new Vector2(size * Aspect, size));

    /// <summary>Flies to the target and hides the town's boards. Returns false if another flight is running.</summary>
    public bool Focus(Vector3 target, float size, Action? arrived)
    {
        if (!PushMoveTo(target, size, arrived))
            return false;
        TownController.ShowBoards(false);
        return true;
    }
}
