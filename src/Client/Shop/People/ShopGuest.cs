using System.Collections;

namespace Morvex;

/// Somebody who comes into the shop from the street and goes again: figure, way, bubble. What he comes for is in the classes below.
public abstract class ShopGuest : Component, IShopSceneNavAgentListener
{
    /// Everybody has a pace of his own, in metres a second.
    const float Slowest = 1.35f,
        Fastest = 1.75f;

    /// In the street there is nothing to look at.
    const float Brisk = 1.45f;

    /// Seconds of a quiet stand, and how many of them before he looks about.
    const float Quiet = 5;
    const int QuietTimes = 3;

    /// Frames from one look at his speed to the next.
    const int Rhythm = 5;

    FloatboardElem? board;
    Action<FloatingShoppingIcons>? face;
    SceneObject? figure;
    bool barred,
        leaving,
        waits;
    string lastModelRequest = "";
    float pace,
        hurry = 1;
    double nextIdle;
    int idleTimes;

    protected Shop shop;
    protected ShopSceneNavAgent _navAgent;
    protected Animator? _animator;

    public Walker Agent { get; private set; }

    /// Where those stood whom the player left in the shop. When he comes back, they stand there still.
    sealed class Waiting() : Dictionary<object, Vector3>(ReferenceEqualityComparer.Instance);

    /// He was in the shop when the player left it.
    public static bool StoodHere(object visit) => LocalPlayer.ThisRun<Waiting>().ContainsKey(visit);

    /// He has come in.
    public bool PastDoor { get; set; }

    /// The player's own record of this visit.
    protected abstract object Visit { get; }

    /// The template of his figure.
    protected abstract string Looks { get; }

    /// He stands in the shop.
    protected abstract IEnumerator _OnArrivedShop();

    /// He has left, or never was here.
    protected abstract void OnGone();

    protected override void OnCreate() => (Agent, _navAgent) = (Object.GetOrAdd<Walker>(), Object.GetOrAdd<ShopSceneNavAgent>());

    protected override void OnDestroy()
    {
        if (waits)
            LocalPlayer.ThisRun<Waiting>()[Visit] = Transform.Position;
        if (board != null)
            WindowFloatBoard.Remove(board);
    }

    /// Sets off from one of the points where people appear, unless he is here already.
    protected void Come(Shop shop)
    {
        this.shop = shop;
        _navAgent.Init(Agent, shop, this);
        Object.Layer = Layer.ShopSceneNPC;
        pace = MathHelper.GetRandom(Slowest, Fastest);
        if (LocalPlayer.ThisRun<Waiting>().Remove(Visit, out var place) && shop.IsInShop(place))
        {
            (Transform.Position, Transform.Rotation, PastDoor) = (place, TowardsPlayer, true);
            UpdateAppearance(() => _navAgent.EnterShop([]));
            return;
        }
        Transform.Position = shop.SceneEnterPos(out int index);
        UpdateAppearance(() => _navAgent.EnterShop(ShopSceneNavAgent.InitWayPoint_Enter(index)));
    }

    /// To where people come from, or to the inn. Who has not appeared yet never will.
    protected void Go(Transform? inn = null)
    {
        waits = false;
        if (figure != null)
            _navAgent.LeaveShop(inn);
        else
        {
            lastModelRequest = "";
            Vanish();
        }
    }

    // ---- looks

    /// The newest request counts. A walk under way goes on: only the figure changes.
    public void UpdateAppearance(Action? done = null)
    {
        string path = lastModelRequest = Looks;
        ScenePlace.Make(
            path,
            Object,
            made =>
            {
                if (made == null && figure != null)
                    return;
                made ??= StandInFigure();
                if (figure == null)
                    Run(Fade(0, 1, made.Get<ModelView>()));
                figure?.DestroyNow();
                (figure, _animator) = (made, made.Get<Animator>());
                var room = Object.GetOrAdd<Elbowroom>();
                (room.Figure, room.Crowd) = (made, shop);
                made.Get<BoxCollider>()?.Trigger = true;
                Layers.SetLayer(made, Layer.ShopSceneNPC, recursive: true);
                UpdateSpeed(NPCController.GetInstance()?.ShoppingHeroSpeedMultiParam ?? 1);
                board?.FollowTarget = made.Transform;
                board?.UpdateOffset();
                done?.Invoke();
            },
            () => lastModelRequest == path
        );
    }

    /// A plain pillar for somebody whose figure is missing: he can still be seen, clicked and served.
    SceneObject StandInFigure()
    {
        var shape = StandIn.Instance.Model;
        var made = Template.Of("StandIn", shape).Make(Object);
        var collider = made.GetOrAdd<BoxCollider>();
        (collider.Centre, collider.Size) = ((shape.Min + shape.Max) / 2, shape.Max - shape.Min);
        made.Transform.LocalScale = new(1, 3, 1);
        return made;
    }

    /// After he may have changed his clothes.
    protected void RefreshLooks()
    {
        if (figure != null && Looks != lastModelRequest)
            UpdateAppearance();
    }

    /// The sale fever makes everybody hurry.
    public void UpdateSpeed(float multi)
    {
        hurry = multi;
        (Agent.Speed, Agent.Acceleration) = (pace * multi * (Shop.InShopArea(Transform.Position) ? 1 : Brisk), 4 * pace * multi);
    }

    public void SetVisible(bool visible) => figure?.Active = visible;

    /// Nobody appears or disappears from one moment to the next.
    IEnumerator Fade(float from, float to, ModelView? view)
    {
        const float seconds = 0.5f;
        for (float time = 0; view is { Gone: false }; time += World.Delta)
        {
            view.Tint = Color.White with { A = float.Lerp(from, to, Math.Min(1, time / seconds)) };
            if (time >= seconds)
                break;
            yield return null;
        }
    }

    void Vanish()
    {
        StopRoutines();
        Run(Vanishing());
    }

    IEnumerator Vanishing()
    {
        yield return Fade(1, 0, figure?.Get<ModelView>());
        OnGone();
        Object.Destroy();
    }

    protected override void OnUpdate(float seconds)
    {
        if (leaving && barred && Agent.HasPath)
            EndComplaint();
        if (World.FrameNumber % Rhythm != 0 || _animator.Live() is not { } animator)
            return;
        animator.SetFloat("speed", Agent.CurrentSpeed);
        UpdateSpeed(hurry);
        if (Agent.HasPath)
            (nextIdle, idleTimes) = (World.Time + Quiet, 0);
        else if (World.Time >= nextIdle)
            ChangeIdle();
    }

    /// He stands quietly for a while, then looks about.
    public void ChangeIdle()
    {
        nextIdle = World.Time + Quiet;
        if (++idleTimes <= QuietTimes)
            return;
        idleTimes = 0;
        _animator?.SetTrigger("idle02");
    }

    static Quaternion TowardsPlayer => Turning.Yaw(MathHelper.GetRandom(310, 319));

    protected IEnumerator FacePlayer() => Facing.Turn(Transform, TowardsPlayer);

    /// Stands until he leaves. Whoever is pushed from his cell finds another.
    protected IEnumerator KeepPlace()
    {
        while (true)
        {
            yield return Wait.Seconds(1);
            if (shop.IsWellPlaced(Agent))
                continue;
            yield return _navAgent.TakePlace();
            yield return FacePlayer();
        }
    }

    // ---- the bubble

    /// None while there is no bubble, or it is still loading.
    public FloatingShoppingIcons? FloatShoppingIcon => board?.RectTransform_.Live()?.Object.Get<FloatingShoppingIcons>();

    /// Does it now, or as soon as the bubble is there. Then only the last wish counts.
    public void AddFace(Action<FloatingShoppingIcons> act)
    {
        if (FloatShoppingIcon is { } icon)
        {
            act(icon);
            return;
        }
        face = act;
        board ??= WindowFloatBoard.Add(
            FloatingShoppingIcons.PrefabFile,
            figure?.Transform ?? Transform,
            FloatRelativePositionType.CenterTop,
            made =>
            {
                if (Gone || made?.Get<FloatingShoppingIcons>() is not { } loaded)
                    return;
                loaded.Init(Agent);
                face?.Invoke(loaded);
            },
            FloatboardElemType.Shopmain
        );
    }

    // ---- what his way brings

    public void OnBeginEnter()
    {
        barred = false;
        FloatShoppingIcon?.HideMe(true);
    }

    public void OnInterruptEnter() => Complain(static icon => icon.entererror());

    public void OnEndEnter()
    {
        waits = true;
        FloatShoppingIcon?.HideMe(true);
        Run(_OnArrivedShop());
    }

    /// It is told at every try. A complaint stands until he really walks, or it would change every second.
    public void OnBeginLeave() => leaving = true;

    public void OnInterruptLeave() => Complain(static icon => icon.outerror());

    public void OnEndLeave() => Vanish();

    void Complain(Action<FloatingShoppingIcons> say)
    {
        if (barred)
            return;
        EndComplaint(); // whatever else he was saying
        barred = true;
        AddFace(say);
        _animator?.SetTrigger("fidget");
    }

    void EndComplaint()
    {
        barred = false;
        FloatShoppingIcon?.CloseDialog(true);
    }
}
