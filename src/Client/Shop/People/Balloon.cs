namespace Morvex;

/// A box over somebody's head that can give way to others: wherever it stands, its tail points at him.
/// It is a child of his board, and its places count from the point that the board marks.
public sealed class Balloon : Component
{
    /// Between head and box; how deep in the box the tail begins, and how far it reaches out at most.
    public const float Lift = 13;
    const float Root = 15,
        Reach = 90;

    /// Seconds in which it swells or shrinks, and how quickly it glides to a new place.
    const float Swell = 0.16f,
        Quick = 14;

    /// The outline lies under the box, and the filling over its edge.
    public Image TailEdge,
        Tail;

    /// Worn by somebody who is no customer: it gives way to them and their wishes.
    public bool Sign;

    /// A sign that is shown in a throng too.
    public bool Needed;

    float grown,
        phase;
    Vector2 sway;

    /// Where its middle belongs, and where it is on its way there.
    [NotCopied]
    public Vector2 Aim { get; private set; }

    [NotCopied]
    public Vector2 Offset { get; private set; }

    /// It was given a place in the last frame.
    [NotCopied]
    public bool Placed { get; private set; }

    /// It has kept its place in this frame.
    [NotCopied]
    public bool Settled { get; set; }

    /// When it last had a good place, or looked for one. 0 while its owner walks.
    [NotCopied]
    public double Content { get; set; }

    /// It hops a little, to be noticed.
    [NotCopied]
    public bool Eager { get; set; }

    /// One that was only out of sight is there at once: in a sale fever the next click is already on its way.
    protected override void OnEnable()
    {
        if (Placed)
            return;
        (grown, phase) = (0, MathHelper.GetRandom(0, MathF.Tau));
        Transform.LocalScale = default;
    }

    protected override void OnStart()
    {
        if (Sign)
            Object.Parent!.Parent!.GetOrAdd<BubbleRoom>().Add(this);
    }

    /// Says something new, wherever there is room. What is only out of sight for a while returns to its place.
    public void Leave() => Placed = false;

    /// Swells once more: there is something new in it.
    public void Pop() => grown = Math.Min(grown, 0.4f);

    /// His head, so many metres from his feet, moves aside when somebody passes. The box does not.
    public void Steady(Vector2 head, float metre)
    {
        Aim += (sway - head) * metre;
        Offset += (sway - head) * metre;
        sway = head;
    }

    /// One frame of its way to a place. `room` is where its middle may be.
    public void Show(Vector2 aim, Box2 room, float scale)
    {
        Offset = grown > 0 && Placed ? Vector2.Lerp(Offset, aim, 1 - MathF.Exp(-Quick * World.Delta)) : aim;
        Offset = Vector2.Clamp(Offset, room.Min, room.Max);
        (Aim, Placed) = (aim, true);
        Grow(1, scale);
        float hop = Eager ? 2 * MathF.Sin((float)(World.Time * 4 % MathF.Tau) + phase) : 0;
        var at = Rect.AnchoredPosition = Offset + new Vector2(0, hop - Lift * (1 - grown)); // it rises as it swells
        Point(-at / scale);
    }

    /// One frame without a place.
    public void Withhold(float scale)
    {
        Placed = false;
        Grow(-1, scale);
    }

    void Grow(int way, float scale)
    {
        grown = Math.Clamp(grown + way * World.Delta / Swell, 0, 1);
        float rest = 1 - grown;
        Transform.LocalScale = new(scale * (1 + rest * rest * (1.7f - 2.7f * rest))); // a little too far, and back
    }

    void Point(Vector2 tip)
    {
        var half = Rect.Size / 2;
        var inner = Vector2.Max(default, half - new Vector2(Root));
        var root = Vector2.Clamp(tip, -inner, inner);
        // away from the round corners
        if (MathF.Abs(tip.Y) - half.Y >= MathF.Abs(tip.X) - half.X)
            root.X = Math.Clamp(root.X, Math.Min(0, 10 - inner.X), Math.Max(0, inner.X - 10));
        else
            root.Y = Math.Clamp(root.Y, Math.Min(0, 10 - inner.Y), Math.Max(0, inner.Y - 10));
        var way = tip - root;
        float length = Math.Min(way.Length(), Root + Reach);
        var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(way.X, -way.Y));
        Lay(TailEdge.Rect, length + 2);
        Lay(Tail.Rect, length - 3 - length / 10);

        void Lay(RectTransform part, float height) =>
            (part.AnchoredPosition, part.LocalRotation, part.SizeDelta) = (root, turn, part.SizeDelta with { Y = Math.Max(0, height) });
    }
}
