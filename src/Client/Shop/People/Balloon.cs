namespace Morvex;

/// <summary>
/// A speech bubble that can move aside for others while its tail keeps pointing at its owner.
/// It is a child of the owner's float board, and its positions are relative to that board.
/// </summary>
public sealed class Balloon : Component
{
    /// <summary>
    /// `Lift` is the gap between head and bubble, `Root` how deep inside the bubble the tail starts, and `Reach` its greatest length outside.
    /// </summary>
    public const float Lift = 13;
    const float Root = 15,
        Reach = 90;

    /// <summary>`Swell` is the seconds that a bubble takes to grow or shrink, `Quick` how fast it glides to a new position.</summary>
    const float Swell = 0.16f,
        Quick = 14;

    /// <summary>The tail's outline is drawn below the bubble, its filling over the bubble's edge.</summary>
    public Image TailEdge,
        Tail;

    /// <summary>True if the owner isn't a customer. The bubble then makes room for customers and their wishes.</summary>
    public bool Sign;

    /// <summary>True for a sign that is shown even if there is little room.</summary>
    public bool Needed;

    float grown,
        phase;
    Vector2 sway;

    /// <summary>Aim is where the bubble's centre belongs, Offset where it is on its way there.</summary>
    [NotCopied]
    public Vector2 Aim { get; private set; }

    [NotCopied]
    public Vector2 Offset { get; private set; }

    /// <summary>True if the bubble got a position in the last frame.</summary>
    [NotCopied]
    public bool Placed { get; private set; }

    /// <summary>True if the bubble has kept its position in this frame.</summary>
    [NotCopied]
    public bool Settled { get; set; }

    /// <summary>World time at which the bubble last had a good position or looked for one; 0 while its owner walks.</summary>
    [NotCopied]
    public double Content { get; set; }

    /// <summary>True if the bubble bounces a little, to attract attention.</summary>
    [NotCopied]
    public bool Eager { get; set; }

    /// <summary>
    /// Lets a new bubble grow from nothing. One that was only hidden is back at once, because in a sale fever the player is already about to click it.
    /// </summary>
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

    /// <summary>
    /// Gives up the bubble's position, so that new words appear wherever there is room. Not needed for a bubble that is only hidden for a while.
    /// </summary>
    public void Leave() => Placed = false;

    /// <summary>Repeats part of the growing, to show that the content is new.</summary>
    public void Pop() => grown = Math.Min(grown, 0.4f);

    /// <summary>Keeps the bubble still while its owner's head sways to let somebody pass. `head` is its offset from the feet, in metres.</summary>
    public void Steady(Vector2 head, float metre)
    {
        Aim += (sway - head) * metre;
        Offset += (sway - head) * metre;
        sway = head;
    }

    /// <summary>Moves the bubble one frame towards `aim`. `room` limits where its centre may be.</summary>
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

    /// <summary>Shrinks the bubble for one frame, because there is no position for it.</summary>
    public void Withhold(float scale)
    {
        Placed = false;
        Grow(-1, scale);
    }

    void Grow(int way, float scale)
    {
        grown = Math.Clamp(grown + way * World.Delta / Swell, 0, 1);
        float rest = 1 - grown;
        Transform.LocalScale = new(scale * (1 + rest * rest * (1.7f - 2.7f * rest))); // grows a little too far, then settles
    }

    void Point(Vector2 tip)
    {
        var half = Rect.Size / 2;
        var inner = Vector2.Max(default, half - new Vector2(Root));
        var root = Vector2.Clamp(tip, -inner, inner);
        // keep the tail away from the round corners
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
