namespace Morvex;

/// <summary>
/// Arranges the customers' bubbles on the screen. Every wish stays visible and covers no other wish, no waiting customer's face and no button.
/// If there is room near by, it covers nobody at all. Speech, and the signs of other people, get the room that is left or are hidden.
/// It is a Graphic on the float boards' layer, so that it runs right after the boards have moved.
/// </summary>
public sealed class BubbleRoom : Graphic
{
    /// <summary>`Gap` is kept free around a bubble, `Rim` along the edges of the screen.</summary>
    const float Gap = 3,
        Rim = 6;

    /// <summary>Voices is how many speech bubbles are shown at once, Earshot how far one may be from its usual position.</summary>
    const int Voices = 2;
    const float Earshot = 90;

    /// <summary>Distance from the pointer within which the player is probably about to press.</summary>
    const float Aiming = 90;

    /// <summary>Distance from its usual position beyond which a wish looks for a better one.</summary>
    const float Astray = 70;

    /// <summary>Seconds a wish stays in a bad position before it moves, so that it ignores a cat that passes.</summary>
    const float Patience = 1.5f;

    /// <summary>How much better a new position must be for a bubble to move there.</summary>
    const float Gain = 10;

    /// <summary>Greatest distance of a wish from its usual position while it clearly belongs to its owner: as far as right below the chin.</summary>
    const float Reach = 165;

    /// <summary>How far outside the screen a customer's head may be while the wish is still shown.</summary>
    const float Beyond = 80;

    /// <summary>Size of a head, in metres. Bubbles may cover the hair.</summary>
    const float HeadWidth = 0.7f,
        HeadHeight = 0.6f,
        Hair = 0.2f;

    /// <summary>Size of a forehead on the screen, for people who aren't customers.</summary>
    const float Forehead = 24;

    /// <summary>Size of the body below the head, in metres, and how far a bubble moves to leave it visible.</summary>
    const float BodyWidth = 0.5f,
        BodyHeight = 0.5f,
        Courtesy = 56;

    /// <summary>Height of the keeper's head above the floor, in metres. Slightly less than the real one.</summary>
    const float KeeperHeight = 1.45f;

    /// <summary>Bubbles have full size if a metre is at least `FullMetre` long on the screen. In a smaller view they shrink, down to `Smallest`.</summary>
    const float FullMetre = 64,
        Smallest = 0.72f;

    /// <summary>Frames between two checks of the buttons.</summary>
    const int Rhythm = 10;

    /// <summary>The customers' bubbles. Those of customers who have stood longest come first and keep their positions.</summary>
    readonly List<FloatingShoppingIcons> bubbles = [];
    readonly List<Balloon> signs = [];
    readonly List<Box2> taken = [],
        faces = [],
        bodies = [];
    readonly List<Vector2> heads = [], // owners' heads, for the bubbles in `taken`
        people = []; // heads of everybody who waits
    int buttons,
        screenParts; // the first ones among them, which belong to the main screen
    Vector2 hand;
    Vector3 view,
        arranged; // the view for which the bubbles were last rearranged
    bool moving;

    protected override void OnCreate() => Touchable = false;

    public static BubbleRoom? Instance => WindowFloatBoard.Instance?.Object.Get<BubbleRoom>();

    public void Add(FloatingShoppingIcons bubble) => bubbles.Add(bubble);

    public void Add(Balloon sign) => signs.Add(sign);

    /// <summary>Draws lower wishes over higher ones, because tails hang down; moves one bubble per frame at most.</summary>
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
        signs.RemoveAll(static sign => sign.Gone);
        if (buttons == 0 || World.FrameNumber % Rhythm == 0)
            FindButtons();
        taken.RemoveRange(buttons, taken.Count - buttons);
        if (bubbles.Count + signs.Count == 0 || ShopController.Instance == null || Object.Get<WindowFloatBoard>()?.Camera is not { } camera)
            return;
        WalkersLast();
        heads.Clear();

        var middle = ShopController.Instance!.Shop.GetCenterPosition();
        float metre = ScenePlace.ToDesign(camera, middle + camera.Transform.Right).X - ScenePlace.ToDesign(camera, middle).X;
        float scale = Math.Clamp(metre / FullMetre, Smallest, 1);
        FindPeople(camera, metre);
        hand = ScenePlace.ToDesign(camera, World.Input.Position);
        bool unsettled = ViewHasMoved(ScenePlace.ToDesign(camera, middle) with { Z = metre });

        // First the bubbles that keep their position, wishes before the faces of those who leave. Only then do the others look for one.
        foreach (bool face in (ReadOnlySpan<bool>)[false, true])
        foreach (var bubble in bubbles)
        {
            if (bubble.FaceImage.Object.Active != face)
                continue;
            var stand = ScenePlace.ToDesign(camera, bubble.Owner.Transform.Position).AsVector2();
            bubble.Wish.Steady((bubble.Rect.AnchoredPosition - stand) / metre, metre);
            if (bubble.Owner.HasPath)
                bubble.Wish.Content = 0;
            bubble.Wish.Settled = Shows(bubble) && Keep(bubble.Wish, scale, unsettled);
        }
        foreach (var bubble in bubbles)
            if (Shows(bubble) && !bubble.Wish.Settled)
                Place(bubble.Wish, scale, must: true);
            else if (!bubble.Wish.Settled && bubble.MainFrame.ActiveInTree)
                bubble.Wish.Withhold(scale);
        foreach (var sign in signs)
            if (sign.Running)
                Wear(sign);
        // People who are already speaking may finish.
        int voices = 0;
        foreach (bool begun in (ReadOnlySpan<bool>)[true, false])
        foreach (var bubble in bubbles)
            if (bubble.DialogFrame.ActiveInTree && bubble.Speech.Placed == begun && Speak(bubble, scale, voices < Voices))
                voices++;
    }

    /// <summary>True once after the player has moved the view, so that all bubbles look for a better position. Coming back from a sale doesn't count.</summary>
    bool ViewHasMoved(Vector3 now)
    {
        moving = Vector3.Distance(now, view) > 0.01f;
        view = now;
        if (moving || World.Input.Down || Vector3.Distance(now, arranged) < 1)
            return false;
        arranged = now;
        return true;
    }

    /// <summary>True if the bubble should be visible. A face disappears as soon as its owner leaves the screen, a wish a little later.</summary>
    bool Shows(FloatingShoppingIcons bubble) =>
        bubble.MainFrame.ActiveInTree && InSight(bubble, bubble.FaceImage.Object.Active ? 0 : Beyond);

    void FindPeople(Camera camera, float metre)
    {
        faces.Clear();
        bodies.Clear();
        people.Clear();
        foreach (var bubble in bubbles)
            if (bubble.Object.Active && bubble.MainFrame.Active && !bubble.Owner.HasPath)
            {
                people.Add(bubble.Rect.AnchoredPosition);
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

    bool InSight(Component board, float beyond = 0) =>
        new Box2(default, Rect.Size).Inset(-beyond, -beyond, -beyond, -beyond).Contains(board.Rect.AnchoredPosition);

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

    /// <summary>
    /// Places a sign. Its owner walks about, so it often looks for a nearer position.
    /// It is hidden while a button covers the owner's head, or it would seem to belong to that button.
    /// </summary>
    void Wear(Balloon sign)
    {
        var head = ((RectTransform)sign.Transform.Parent!).AnchoredPosition;
        bool hidden = !sign.Needed && Covers(new Box2(head - new Vector2(Forehead / 2, Forehead), new(Forehead)));
        bool seen =
            !hidden && InSight(sign.Transform.Parent!) && (Keep(sign, 1, World.FrameNumber % Rhythm == 0) || Place(sign, 1, sign.Needed));
        if (!seen)
            sign.Withhold(1);
    }

    bool Speak(FloatingShoppingIcons bubble, float scale, bool may)
    {
        if (may && InSight(bubble) && (Keep(bubble.Speech, 1, unsettled: false) || Place(bubble.Speech, 1, must: false)))
            return true;
        bubble.Speech.Withhold(1);
        return false;
    }

    // ---- positions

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
        heads.Add(board);
        balloon.Show(spot - board, room with { Min = room.Min - board }, scale);
    }

    /// <summary>
    /// Leaves the bubble where it is. Returns false if it has no position yet, or should look for a better one. A bubble that the player may be about to click
    /// stays: one near the pointer and, in a sale fever, any.
    /// </summary>
    bool Keep(Balloon balloon, float scale, bool unsettled)
    {
        if (!balloon.Placed)
            return false;
        var (board, half, room) = Measure(balloon, scale);
        var spot = board + balloon.Aim;
        if (!room.Inset(-1, -1, -1, -1).Contains(spot) || FreeSpots.InTheWay(taken, spot, half) != null)
            return false;
        bool looks = unsettled || World.FrameNumber % Rhythm == 0 && Restless(balloon, board, spot, half, scale);
        // After the view has moved, it doesn't matter where the pointer is.
        if (looks && !(unsettled ? Me.IsExcitedState : AimedAt(spot, half)))
            return false;
        Take(balloon, spot, scale);
        return true;
    }

    /// <summary>True if the bubble's position is bad and it may look for a better one now: what was in the way may have gone.</summary>
    bool Restless(Balloon balloon, Vector2 board, Vector2 spot, Vector2 half, float scale)
    {
        bool bad =
            Vector2.Distance(spot, Home(board, half, scale)) > Astray
            || FreeSpots.InTheWay(faces, spot, half) != null
            || Strung.Nearer(people, board, spot) != null;
        bool walks = balloon.Sign || balloon.Content == 0;
        if (!bad)
            balloon.Content = World.Time;
        return bad && (walks || World.Time - balloon.Content > Patience && Unwatched);
    }

    /// <summary>The usual position, right above the head.</summary>
    static Vector2 Home(Vector2 board, Vector2 half, float scale) => board + new Vector2(0, Balloon.Lift * scale + half.Y);

    /// <summary>True while the player reads a window other than a sale. Wishes move only then, so that nobody has to chase them.</summary>
    static bool Unwatched =>
        UIManager.Instance?.TopWindow is { IsNews: false } top && top.Type != typeof(WindowShopMain) && top.Type != typeof(WindowSale);

    bool AimedAt(Vector2 spot, Vector2 half)
    {
        var distance = Vector2.Abs(hand - spot) - half;
        return Me.IsExcitedState || Math.Max(distance.X, distance.Y) < Aiming;
    }

    /// <summary>Finds a position for the bubble; returns false if there is no room near by, unless `must` is set.</summary>
    bool Place(Balloon balloon, float scale, bool must)
    {
        var (board, half, room) = Measure(balloon, scale);
        var home = Home(board, half, scale);
        var (before, wide) = (balloon.Placed ? board + balloon.Aim : home, half + new Vector2(Gap));
        int own = taken.Count;
        taken.AddRange(faces);
        int seen = taken.Count;
        taken.AddRange(bodies);
        // Prefer a near position that hides nobody (not while the view moves, because this then runs in every frame),
        // else one that hides no face and clearly belongs to the owner.
        var apart = (new Strung(taken, buttons, heads, people), board);
        var found = moving ? null : FreeSpots.Near(taken, home, before, wide, room, Courtesy, apart);
        taken.RemoveRange(seen, taken.Count - seen);
        found ??= FreeSpots.Near(taken, home, before, wide, room, Reach, apart) ?? FreeSpots.Near(taken, home, before, wide, room);
        taken.RemoveRange(own, taken.Count - own);
        if (must)
            found ??= FreeSpots.Near(taken, home, before, wide, room) ?? FreeSpots.Any(taken, before, wide, room);
        // Don't move for a position that is hardly better.
        if (
            balloon.Placed
            && room.Inset(-1, -1, -1, -1).Contains(before)
            && FreeSpots.InTheWay(taken, before, half) == null
            && (found is not { } other || Unease(other) > Unease(before) - Gain)
        )
            found = before;
        if (found is not { } spot || !must && Vector2.Distance(spot, home) > Earshot)
            return false;
        balloon.Content = World.Time;
        Take(balloon, spot, scale);
        return true;

        float Unease(Vector2 at) =>
            Vector2.Distance(at, home)
            + (FreeSpots.InTheWay(bodies, at, half) == null ? 0 : Courtesy)
            + (FreeSpots.InTheWay(faces, at, half) == null ? 0 : Reach)
            + (apart.Item1.Against(board, at, half) == null ? 0 : Reach);
    }

    /// <summary>Returns the position nearest to `home` at which a box without an owner hides nobody, no wish and no button.</summary>
    public Vector2 Near(Vector2 home, Vector2 before, Vector2 half)
    {
        int own = taken.Count;
        taken.AddRange(faces);
        taken.AddRange(bodies);
        var rim = half + new Vector2(Rim);
        bool free = FreeSpots.InTheWay(taken, home, half) == null;
        var room = new Box2(rim, Vector2.Max(default, Rect.Size - 2 * rim));
        var found = free ? home : FreeSpots.Near(taken, home, before, half, room) ?? FreeSpots.Any(taken, home, half, room);
        taken.RemoveRange(own, taken.Count - own);
        return found;
    }

    /// <summary>Reserves this area for the rest of the frame.</summary>
    public void Reserve(Vector2 spot, Vector2 half) => taken.Add(new(spot - half, 2 * half));

    // ---- what else is on the screen

    /// <summary>True if any part of the main screen, of the shop or the town, covers some of this board.</summary>
    public bool Covers(RectTransform board) => Covers(ScreenParts.Cover(board, Rect));

    public bool Covers(Box2 place)
    {
        for (int i = 0; i < screenParts; i++)
            if (taken[i].Intersect(place) is { Size: { X: > 0, Y: > 0 } })
                return true;
        return false;
    }

    /// <summary>The nearest place at which a board is not under a part of the main screen.</summary>
    public Vector2 Uncovered(Vector2 home, Vector2 half)
    {
        var rim = half + new Vector2(Rim);
        return FreeSpots.Near(taken.GetRange(0, screenParts), home, home, half, new(rim, Vector2.Max(default, Rect.Size - 2 * rim)))
            ?? home;
    }

    void FindButtons()
    {
        taken.Clear();
        if ((WindowShopMain.GetInstance()?.Object ?? TownMenuPanel.Instance?.Object) is { } screen)
            ScreenParts.AddTo(taken, screen, Rect);
        // Rearrange the bubbles when a panel has opened or closed, but not for a single sign.
        if (Math.Abs(taken.Count - screenParts) > 1)
            arranged = default;
        screenParts = taken.Count;
        for (int i = 0; i < Object.Children.Count; i++)
            if (Object.Children[i].GetBelow<Balloon>() == null)
                ScreenParts.AddTo(taken, Object.Children[i], Rect);
        ScreenParts.AddSpeeches(taken, Rect);
        buttons = taken.Count;
    }
}
