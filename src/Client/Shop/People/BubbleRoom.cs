namespace Morvex;

/// Shares the screen out among the customers' bubbles. Every wish is in sight, and none lies over another, over a waiting face or under a button.
/// Where there is room near by, it leaves all of everybody in sight. Words, and the signs that others wear, get the room that is left, or are not shown. It is a graphic on the layer of the boards so that it works right after they have moved.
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

    /// So far from its owner's head, a wish looks for a better place.
    const float Astray = 70;

    /// Seconds for which a wish has hung badly before it moves: none gives way to a cat.
    const float Patience = 1.5f;

    /// A better place is nearer by so much.
    const float Gain = 10;

    /// So far away it may hang, if there it is plainly his: as far as right below his chin.
    const float Reach = 165;

    /// So far beyond the edge of the screen somebody's wish is still shown.
    const float Beyond = 80;

    /// A head, in metres. Hair may be covered.
    const float HeadWidth = 0.7f,
        HeadHeight = 0.6f,
        Hair = 0.2f;

    /// Of somebody who is no customer, on the screen.
    const float Forehead = 24;

    /// What is seen below it, and how far a bubble moves for that.
    const float BodyWidth = 0.5f,
        BodyHeight = 0.5f,
        Courtesy = 56;

    /// A little less than he measures.
    const float KeeperHeight = 1.45f;

    /// Bubbles have their full size where a metre is so many units long; they shrink a little with the shop.
    const float FullMetre = 64,
        Smallest = 0.72f;

    /// Frames from one look at the buttons to the next.
    const int Rhythm = 10;

    /// Who has stood longest comes first, and keeps his place.
    readonly List<FloatingShoppingIcons> bubbles = [];
    readonly List<Balloon> signs = [];
    readonly List<Box2> taken = [],
        faces = [],
        bodies = [];
    readonly List<Vector2> heads = [], // of the bubbles among them
        people = []; // all who wait
    int buttons,
        screenParts; // of the buttons, those of the main screen
    Vector2 hand;
    Vector3 view,
        arranged; // the view for which places were looked for
    bool moving;

    protected override void OnCreate() => Touchable = false;

    public static BubbleRoom? Instance => WindowFloatBoard.Instance?.Object.Get<BubbleRoom>();

    public void Add(FloatingShoppingIcons bubble) => bubbles.Add(bubble);

    public void Add(Balloon sign) => signs.Add(sign);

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

        // Who has a place keeps it, and wishes come before the faces of those who leave. Only then do the others look for theirs.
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
        // Who has begun to speak may finish.
        int voices = 0;
        foreach (bool begun in (ReadOnlySpan<bool>)[true, false])
        foreach (var bubble in bubbles)
            if (bubble.DialogFrame.ActiveInTree && bubble.Speech.Placed == begun && Speak(bubble, scale, voices < Voices))
                voices++;
    }

    /// As soon as the player has moved the view, everybody looks once for a better place: he is about to aim. A visit to somebody who buys moves nothing.
    bool ViewHasMoved(Vector3 now)
    {
        moving = Vector3.Distance(now, view) > 0.01f;
        view = now;
        if (moving || World.Input.Down || Vector3.Distance(now, arranged) < 1)
            return false;
        arranged = now;
        return true;
    }

    /// A feeling goes out of sight with its owner, and a wish a step later.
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

    /// Its owner walks about among buttons and customers, so it often looks for a place nearer to him.
    /// While a button hides his head, it would seem to belong to the button.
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
        heads.Add(board);
        balloon.Show(spot - board, room with { Min = room.Min - board }, scale);
    }

    /// False when it has no place yet, or a worse one than it could have. Under the hand it stays, and in a sale fever the hand is everywhere.
    bool Keep(Balloon balloon, float scale, bool unsettled)
    {
        if (!balloon.Placed)
            return false;
        var (board, half, room) = Measure(balloon, scale);
        var spot = board + balloon.Aim;
        if (!room.Inset(-1, -1, -1, -1).Contains(spot) || FreeSpots.InTheWay(taken, spot, half) != null)
            return false;
        bool looks = unsettled || World.FrameNumber % Rhythm == 0 && Restless(balloon, board, spot, half, scale);
        // After the view has moved, the hand lies anywhere.
        if (looks && !(unsettled ? Me.IsExcitedState : AimedAt(spot, half)))
            return false;
        Take(balloon, spot, scale);
        return true;
    }

    /// What drove it far away, or over a face, may have gone.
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

    /// Right over the head.
    static Vector2 Home(Vector2 board, Vector2 half, float scale) => board + new Vector2(0, Balloon.Lift * scale + half.Y);

    /// Nobody chases wishes: they move while he reads something else. Who serves knows where the next one is.
    static bool Unwatched =>
        UIManager.Instance?.TopWindow is { IsNews: false } top && top.Type != typeof(WindowShopMain) && top.Type != typeof(WindowSale);

    bool AimedAt(Vector2 spot, Vector2 half)
    {
        var distance = Vector2.Abs(hand - spot) - half;
        return Me.IsExcitedState || Math.Max(distance.X, distance.Y) < Aiming;
    }

    /// False when there is no room near by, unless it must be seen.
    bool Place(Balloon balloon, float scale, bool must)
    {
        var (board, half, room) = Measure(balloon, scale);
        var home = Home(board, half, scale);
        var (before, wide) = (balloon.Placed ? board + balloon.Aim : home, half + new Vector2(Gap));
        int own = taken.Count;
        taken.AddRange(faces);
        int seen = taken.Count;
        taken.AddRange(bodies);
        // One that hides nobody at all, if it is near (but not while the view moves: then each frame asks anew);
        // else one that hides no face, and plainly belongs to him.
        var apart = (new Strung(taken, buttons, heads, people), board);
        var found = moving ? null : FreeSpots.Near(taken, home, before, wide, room, Courtesy, apart);
        taken.RemoveRange(seen, taken.Count - seen);
        found ??= FreeSpots.Near(taken, home, before, wide, room, Reach, apart) ?? FreeSpots.Near(taken, home, before, wide, room);
        taken.RemoveRange(own, taken.Count - own);
        if (must)
            found ??= FreeSpots.Near(taken, home, before, wide, room) ?? FreeSpots.Any(taken, before, wide, room);
        // It does not wander about between places that are no better.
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

    /// For what belongs to no head: the nearest place at which it hides nobody, no wish and no button.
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

    /// Whoever asks later in this frame looks for another place.
    public void Reserve(Vector2 spot, Vector2 half) => taken.Add(new(spot - half, 2 * half));

    // ---- what else is on the screen

    /// Whether a board, or a part of it, lies under a part of the main screen. Of shop and town, each has its own.
    public bool Covers(RectTransform board) => Covers(ScreenParts.Cover(board, Rect));

    public bool Covers(Box2 place)
    {
        for (int i = 0; i < screenParts; i++)
            if (taken[i].Intersect(place) is { Size: { X: > 0, Y: > 0 } })
                return true;
        return false;
    }

    /// The nearest place at which a board is not under a part of the main screen.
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
        // A panel that had driven wishes away has gone, or another has come: everybody looks once more. For a single sign nobody moves.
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
