using System.Numerics;

namespace Morvex;

/// Shares the screen out among the customers' bubbles. Every wish is in sight, and none lies over another, over a waiting face or under a button.
/// Where there is room near by, it leaves all of everybody in sight. Words get the room that is left, or are not shown. It is a graphic on the layer of the boards so that it works right after they have moved.
public sealed class BubbleRoom : Graphic
{
    /// Kept free around a bubble, and along the edges of the screen.
    const float Gap = 3,
        Rim = 6;

    /// So many may be heard at once, and so far from their places.
    const int Voices = 2;
    const float Earshot = 90;

    /// So near, the hand is about to press.
    const float Aiming = 90;

    /// A head, in metres. Hair may be covered.
    const float HeadWidth = 0.7f,
        HeadHeight = 0.6f,
        Hair = 0.2f;

    /// What is seen below it, and how far a bubble moves for that.
    const float BodyWidth = 0.5f,
        BodyHeight = 0.5f,
        Courtesy = 56;

    /// A little less than he measures.
    const float KeeperHeight = 1.45f;

    /// Bubbles have their full size where a metre is so many units long; they shrink a little with the shop.
    const float FullMetre = 64,
        Smallest = 0.72f;

    /// Places that are tried for one bubble, and frames from one look at the buttons to the next.
    const int Tries = 96,
        Rhythm = 10;

    /// Who has stood longest comes first, and keeps his place.
    readonly List<FloatingShoppingIcons> bubbles = [];
    readonly List<Box2> taken = [],
        faces = [],
        bodies = [];
    int buttons;
    Vector2 hand;
    Vector3 view;
    bool moving;

    protected override void OnCreate() => Touchable = false;

    public void Add(FloatingShoppingIcons bubble) => bubbles.Add(bubble);

    /// Tails hang down, so a lower wish lies over a higher one. One that does not comes to the front in each frame.
    protected override void OnUpdate(float seconds)
    {
        var (lowest, height) = ((SceneObject?)null, float.MaxValue);
        for (int i = 0; i < Object.Children.Count; i++)
        {
            if (Object.Children[i].Get<FloatingShoppingIcons>() is not { Wish: { Placed: true, Running: true } } bubble)
                continue;
            float own = bubble.Rect.AnchoredPosition.Y + bubble.Wish.Aim.Y;
            if (own > height + Balloon.Lift)
            {
                lowest!.MoveToLast();
                return;
            }
            if (own < height)
                (lowest, height) = (bubble.Object, own);
        }
    }

    protected override void Draw(Painter painter)
    {
        bubbles.RemoveAll(static bubble => bubble.Gone);
        if (bubbles.Count == 0 || ShopController.Instance == null || Object.Get<WindowFloatBoard>()?.Camera is not { } camera)
            return;
        WalkersLast();
        if (buttons == 0 || World.FrameNumber % Rhythm == 0)
            FindButtons();
        taken.RemoveRange(buttons, taken.Count - buttons);

        var middle = ShopController.Instance!.Shop.GetCenterPosition();
        float metre = ScenePlace.ToDesign(camera, middle + camera.Transform.Right).X - ScenePlace.ToDesign(camera, middle).X;
        float scale = Math.Clamp(metre / FullMetre, Smallest, 1);
        FindPeople(camera, metre);
        hand = ScenePlace.ToDesign(camera, World.Input.Position);
        bool unsettled = ViewHasMoved(ScenePlace.ToDesign(camera, middle) with { Z = metre });

        // Who has a place keeps it, and wishes come before the faces of those who leave. Only then do the others look for theirs.
        foreach (bool face in (ReadOnlySpan<bool>)[false, true])
        foreach (var bubble in bubbles)
        {
            if (bubble.FaceImage.Object.Active != face)
                continue;
            var stand = ScenePlace.ToDesign(camera, bubble.Owner.Transform.Position).AsVector2();
            bubble.Wish.Steady(bubble.Rect.AnchoredPosition - stand);
            bubble.Wish.Settled = Shows(bubble) && Keep(bubble.Wish, scale, unsettled);
        }
        foreach (var bubble in bubbles)
            if (Shows(bubble) && !bubble.Wish.Settled)
                Place(bubble.Wish, scale, must: true);
            else if (!bubble.Wish.Settled && bubble.MainFrame.ActiveInTree)
                bubble.Wish.Withhold(scale);
        // Who has begun to speak may finish.
        int voices = 0;
        foreach (bool begun in (ReadOnlySpan<bool>)[true, false])
        foreach (var bubble in bubbles)
            if (bubble.DialogFrame.ActiveInTree && bubble.Speech.Placed == begun && Speak(bubble, scale, voices < Voices))
                voices++;
    }

    /// After the player has moved the view, everybody looks once for a better place.
    bool ViewHasMoved(Vector3 now)
    {
        moving |= Vector3.Distance(now, view) > 0.01f;
        view = now;
        if (!moving || World.FrameNumber % Rhythm != 0)
            return false;
        moving = false;
        return true;
    }

    /// A feeling goes out of sight with its owner.
    bool Shows(FloatingShoppingIcons bubble) => bubble.MainFrame.ActiveInTree && (!bubble.FaceImage.Object.Active || InSight(bubble));

    void FindPeople(Camera camera, float metre)
    {
        faces.Clear();
        bodies.Clear();
        foreach (var bubble in bubbles)
            if (bubble.Object.Active && bubble.MainFrame.Active && !bubble.Owner.HasPath)
            {
                faces.Add(Part(bubble.Rect.AnchoredPosition - new Vector2(0, Hair * metre), HeadWidth, HeadHeight - Hair));
                bodies.Add(Part(bubble.Rect.AnchoredPosition - new Vector2(0, HeadHeight * metre), BodyWidth, BodyHeight));
            }
        if (NPCController.GetInstance()?.ShopKeeper.Live() is { } keeper)
            bodies.Add(
                Part(
                    ScenePlace.ToDesign(camera, keeper.Transform.Position + new Vector3(0, KeeperHeight, 0)).AsVector2(),
                    HeadWidth,
                    HeadHeight + BodyHeight
                )
            );

        Box2 Part(Vector2 top, float width, float height) =>
            new(top - new Vector2(width / 2, height) * metre, new Vector2(width, height) * metre);
    }

    bool InSight(FloatingShoppingIcons bubble) => new Box2(default, Rect.Size).Contains(bubble.Rect.AnchoredPosition);

    void WalkersLast()
    {
        for (int i = 0, end = bubbles.Count; i < end; i++)
        {
            if (bubbles[i] is not { Owner.HasPath: true } walker)
                continue;
            bubbles.RemoveAt(i--);
            bubbles.Add(walker);
            end--;
        }
    }

    bool Speak(FloatingShoppingIcons bubble, float scale, bool may)
    {
        if (may && InSight(bubble) && (Keep(bubble.Speech, 1, unsettled: false) || Place(bubble.Speech, 1, must: false)))
            return true;
        bubble.Speech.Withhold(1);
        return false;
    }

    // ---- places

    (Vector2 Board, Vector2 Half, Box2 Room) Measure(Balloon balloon, float scale)
    {
        var half = balloon.Rect.Size * scale / 2;
        var rim = half + new Vector2(Rim);
        return (((RectTransform)balloon.Transform.Parent!).AnchoredPosition, half, new(rim, Vector2.Max(default, Rect.Size - 2 * rim)));
    }

    void Take(Balloon balloon, Vector2 spot, float scale)
    {
        var (board, half, room) = Measure(balloon, scale);
        taken.Add(new(spot - half, 2 * half));
        balloon.Show(spot - board, room with { Min = room.Min - board }, scale);
    }

    /// False when it has no place yet, or a worse one than it could have. Under the hand it stays, and in a sale fever the hand is everywhere.
    bool Keep(Balloon balloon, float scale, bool unsettled)
    {
        if (!balloon.Placed)
            return false;
        var (board, half, room) = Measure(balloon, scale);
        var spot = board + balloon.Aim;
        if (!room.Inset(-1, -1, -1, -1).Contains(spot) || InTheWay(taken, spot, half) != null)
            return false;
        var distance = Vector2.Abs(hand - spot) - half;
        bool aimedAt = Me.IsExcitedState || Math.Max(distance.X, distance.Y) < Aiming;
        if (!aimedAt && (unsettled || World.FrameNumber % Rhythm == 0 && InTheWay(faces, spot, half) != null))
            return false;
        Take(balloon, spot, scale);
        return true;
    }

    /// False when there is no room near by, unless it must be seen.
    bool Place(Balloon balloon, float scale, bool must)
    {
        var (board, half, room) = Measure(balloon, scale);
        var home = board + new Vector2(0, Balloon.Lift * scale + half.Y);
        var (before, wide) = (balloon.Placed ? board + balloon.Aim : home, half + new Vector2(Gap));
        int own = taken.Count;
        taken.AddRange(faces);
        int seen = taken.Count;
        taken.AddRange(bodies);
        // One that hides nobody at all, if it is near; else one that hides no face.
        var found = FreeSpot(home, before, wide, room, Courtesy);
        taken.RemoveRange(seen, taken.Count - seen);
        found ??= FreeSpot(home, before, wide, room);
        taken.RemoveRange(own, taken.Count - own);
        if (must)
            found ??= FreeSpot(home, before, wide, room) ?? AnySpot(before, wide, room);
        if (found is not { } spot || !must && Vector2.Distance(spot, home) > Earshot)
            return false;
        Take(balloon, spot, scale);
        return true;
    }

    /// The free place nearest to home. Whatever is in the way offers four more to try, one on each of its sides.
    Vector2? FreeSpot(Vector2 home, Vector2 before, Vector2 half, Box2 room, float reach = float.MaxValue)
    {
        Span<Vector2> spots = stackalloc Vector2[Tries];
        Span<float> costs = stackalloc float[Tries];
        (spots[0], costs[0]) = (Vector2.Clamp(home, room.Min, room.Max), 0);
        for (int count = 1, tried = 0; tried < count; tried++)
        {
            int best = 0;
            for (int i = 1; i < count; i++)
                if (costs[i] < costs[best])
                    best = i;
            var spot = spots[best];
            if (InTheWay(taken, spot, half) is not { } box)
                return spot;
            costs[best] = float.MaxValue;
            var (low, high) = (box.Min - half, box.Max + half);
            foreach (
                var side in (ReadOnlySpan<Vector2>)
                    [spot with { X = low.X }, spot with { X = high.X }, spot with { Y = high.Y }, spot with { Y = low.Y }]
            )
            {
                var next = Vector2.Clamp(side, room.Min, room.Max);
                if (count == Tries || Vector2.Distance(next, home) > reach || spots[..count].Contains(next))
                    continue;
                // Below the head is worse than above it, and a bubble does not change sides for a small gain.
                (spots[count], costs[count]) = (
                    next,
                    Vector2.Distance(next, home) + Math.Max(0, home.Y - next.Y) / 2 + Vector2.Distance(next, before) / 2
                );
                count++;
            }
        }
        return null;
    }

    /// In a throng: where it is if that is still free, else the nearest free place of a coarse grid over the screen.
    Vector2 AnySpot(Vector2 before, Vector2 half, Box2 room)
    {
        var best = before = Vector2.Clamp(before, room.Min, room.Max);
        if (InTheWay(taken, before, half) == null)
            return before;
        float least = float.MaxValue;
        for (var spot = room.Min; spot.Y <= room.Max.Y; spot = new(room.Min.X, spot.Y + half.Y))
        for (; spot.X <= room.Max.X; spot.X += half.X)
            if (Vector2.Distance(spot, before) is var distance && distance < least && InTheWay(taken, spot, half) == null)
                (best, least) = (spot, distance);
        return best;
    }

    static Box2? InTheWay(List<Box2> boxes, Vector2 spot, Vector2 half)
    {
        foreach (var box in boxes)
        {
            var depth = half + box.Size / 2 - Vector2.Abs(box.Centre - spot);
            if (depth.X > 0.01f && depth.Y > 0.01f)
                return box;
        }
        return null;
    }

    // ---- what else is on the screen

    void FindButtons()
    {
        taken.Clear();
        if (WindowShopMain.GetInstance() is { } screen)
            Find(screen.Object, new(default, Rect.Size));
        for (int i = 0; i < Object.Children.Count; i++)
            if (Object.Children[i].Get<FloatingShoppingIcons>() == null)
                Find(Object.Children[i], new(default, Rect.Size));
        buttons = taken.Count;
    }

    /// A picture and all that stands on it make one box.
    void Find(SceneObject at, Box2 clip, int group = -1)
    {
        if (!at.Active || at.Transform is not RectTransform rect || at.Get<Opacity>() is { Alpha: < 0.1f })
            return;
        if (at.Get<Clipping>() != null)
            clip = clip.Intersect(Cover(rect));
        if (
            at.Get<Graphic>() is { Enabled: true, Alpha: > 0.1f } and (Image { Sprite: not null } or Text { Value.Length: > 0 })
            && clip.Intersect(Cover(rect)) is { Size: { X: > 1, Y: > 1 } } box
            && box.Size.X * box.Size.Y < Rect.Size.X * Rect.Size.Y / 4
        )
        {
            if (group < 0)
            {
                group = taken.Count;
                taken.Add(box);
            }
            var min = Vector2.Min(taken[group].Min, box.Min);
            taken[group] = new(min, Vector2.Max(taken[group].Max, box.Max) - min);
        }
        for (int i = 0; i < at.Children.Count; i++)
            Find(at.Children[i], clip, group);
    }

    /// From the lower left corner of the layer, as the boards count.
    Box2 Cover(RectTransform rect)
    {
        var box = rect.Box;
        var (one, other) = (Here(box.Min), Here(box.Max));
        return new(Vector2.Min(one, other), Vector2.Abs(other - one));

        Vector2 Here(Vector2 point) => Transform.PointToLocal(rect.PointToWorld(new(point, 0))).AsVector2() - Rect.Box.Min;
    }
}
