using System.Collections;

namespace Morvex;

/// <summary>Somebody who comes into the shop from the street and leaves again: figure, path and bubble. Derived classes add what the guest came for.</summary>
public abstract class ShopGuest : Component, IShopSceneNavAgentListener
{
    /// <summary>Range of walking speeds, in metres a second. Each guest has their own.</summary>
    const float Slowest = 1.35f,
        Fastest = 1.75f;

    /// <summary>Speed factor outside the shop, where there is nothing to look at.</summary>
    const float Brisk = 1.45f;

    /// <summary>Quiet is a period of standing still, in seconds; the guest looks around after QuietTimes of them.</summary>
    const float Quiet = 5;
    const int QuietTimes = 3;

    /// <summary>Frames between two updates of the speed.</summary>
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

    /// <summary>Positions of the guests who were in the shop when the player left it; they are still there when the player returns.</summary>
    sealed class Waiting() : Dictionary<object, Vector3>(ReferenceEqualityComparer.Instance);

    /// <summary>True if this guest was in the shop when the player left it.</summary>
    public static bool StoodHere(object visit) => LocalPlayer.ThisRun<Waiting>().ContainsKey(visit);

    /// <summary>True once the guest is in the shop.</summary>
    public bool PastDoor { get; set; }

    /// <summary>The record in the player's state that this visit belongs to.</summary>
    protected abstract object Visit { get; }

    /// <summary>Path of the figure's template.</summary>
    protected abstract string Looks { get; }

    /// <summary>Runs once the guest has arrived in the shop.</summary>
    protected abstract IEnumerator _OnArrivedShop();

    /// <summary>Called when the guest has left, or was sent away before appearing.</summary>
    protected abstract void OnGone();

    protected override void OnCreate() => (Agent, _navAgent) = (Object.GetOrAdd<Walker>(), Object.GetOrAdd<ShopSceneNavAgent>());

    protected override void OnDestroy()
    {
        if (waits)
            LocalPlayer.ThisRun<Waiting>()[Visit] = Transform.Position;
        if (board != null)
            WindowFloatBoard.Remove(board);
    }

    /// <summary>Sends the guest in from one of the points where people appear. Guests who were inside when the player left are inside again.</summary>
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

    /// <summary>Leaves for the inn, or for where people come from. A guest whose figure hasn't loaded yet disappears.</summary>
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

    /// <summary>Replaces the figure while the guest walks on; only the latest request counts.</summary>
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

    /// <summary>Creates a plain pillar for a guest whose figure is missing, so that they can still be seen, clicked and served.</summary>
    SceneObject StandInFigure()
    {
        var shape = StandIn.Instance.Model;
        var made = Template.Of("StandIn", shape).Make(Object);
        var collider = made.GetOrAdd<BoxCollider>();
        (collider.Centre, collider.Size) = ((shape.Min + shape.Max) / 2, shape.Max - shape.Min);
        made.Transform.LocalScale = new(1, 3, 1);
        return made;
    }

    /// <summary>Reloads the figure if its looks have changed.</summary>
    protected void RefreshLooks()
    {
        if (figure != null && Looks != lastModelRequest)
            UpdateAppearance();
    }

    /// <summary>Multiplies the walking speed; in a sale fever everybody hurries.</summary>
    public void UpdateSpeed(float multi)
    {
        hurry = multi;
        (Agent.Speed, Agent.Acceleration) = (pace * multi * (Shop.InShopArea(Transform.Position) ? 1 : Brisk), 4 * pace * multi);
    }

    public void SetVisible(bool visible) => figure?.Active = visible;

    /// <summary>Fades the figure in or out.</summary>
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

    /// <summary>Plays an animation of looking around, but only after several quiet periods.</summary>
    public void ChangeIdle()
    {
        nextIdle = World.Time + Quiet;
        if (++idleTimes < QuietTimes)
            return;
        idleTimes = 0;
        _animator?.SetTrigger("idle02");
    }

    static Quaternion TowardsPlayer => Turning.Yaw(MathHelper.GetRandom(310, 319));

    protected IEnumerator FacePlayer() => GradualTurn.To(Transform, TowardsPlayer);

    /// <summary>Stands in the shop until told to leave; finds another cell when pushed out of this one.</summary>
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

    /// <summary>The guest's bubble, or null if there is none or it is still loading.</summary>
    public FloatingShoppingIcons? FloatShoppingIcon => board?.RectTransform_.Live()?.Object.Get<FloatingShoppingIcons>();

    /// <summary>Runs `act` on the bubble now, or once it has loaded; until then only the latest `act` counts.</summary>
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

    // ---- events on the way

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

    /// <summary>Called at every attempt to leave, so a complaint stays until the guest really walks; otherwise it would change every second.</summary>
    public void OnBeginLeave() => leaving = true;

    public void OnInterruptLeave() => Complain(static icon => icon.outerror());

    public void OnEndLeave() => Vanish();

    void Complain(Action<FloatingShoppingIcons> say)
    {
        if (barred)
            return;
        EndComplaint(); // whatever else the guest was saying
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
