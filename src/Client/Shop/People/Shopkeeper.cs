using System.Collections;

namespace Morvex;

/// <summary>The player's own figure in the shop: strolls about, and greets those who come in.</summary>
public sealed class Shopkeeper : Component
{
    /// <summary>Number of walks between two greetings.</summary>
    const int CoolDown = 50;

    const int Rhythm = 5;

    Shop shop;
    ShopSceneNavAgent nav;
    Animator? _animator;
    SceneObject? _appearanceObj;
    Routine? doing;
    bool _busying;
    int hicount,
        requests;

    public Walker Agent { get; private set; }

    /// <summary>Animation of the last greeting.</summary>
    public string hianim { get; private set; } = "hi01";

    protected override void OnCreate() => (Agent, nav) = (Object.GetOrAdd<Walker>(), Object.GetOrAdd<ShopSceneNavAgent>());

    public void Init(Vector3 position, Quaternion rotation, Shop shop)
    {
        this.shop = shop;
        nav.Init(Agent, shop);
        Object.Layer = Layer.ShopSceneNPC;
        (Transform.Position, Transform.Rotation) = (position, rotation);
        (Agent.Speed, Agent.Acceleration) = (1.3f, 5);
        shop.SetStandPosition(Agent);
        UpdateView();
        Begin(SetStateFreeTime());
    }

    // ---- looks

    /// <summary>Rebuilds the figure where it stands, after the player has changed its looks.</summary>
    public void UpdateView()
    {
        int request = ++requests;
        var builder = ShopkeeperView.GetInstance();
        builder.OnBuildNpcDone = (figure, thing) =>
        {
            if (Gone || request != requests)
                return;
            _appearanceObj?.DestroyNow();
            _appearanceObj = builder.Dress(figure, thing, Object);
            foreach (var box in _appearanceObj.GetAllBelow<BoxCollider>())
                box.Trigger = true;
            _animator = _appearanceObj.Get<Animator>();
            Object.GetOrAdd<Elbowroom>().Figure = _appearanceObj;
            Layers.SetLayer(_appearanceObj, Layer.ShopSceneNPC, recursive: true);
        };
        LoadView();
    }

    /// <summary>Asks <see cref="ShopkeeperView"/> to build the keeper's current figure.</summary>
    public static void LoadView(bool close = false)
    {
        var gamer = Me;
        var worn = new Dictionary<AvatarPart, (int ID, int Color)>();
        foreach (var part in gamer.DetailData.AvatarInfos)
            if (part is { Selected: true, Source: { } row } && row.Suits(gamer.Male))
                worn[row.PartIndex] = (part.DataID, part.SelectedColor);
        var (body, face, hair, item) = (
            Of(AvatarPart.Body),
            Of(AvatarPart.Face),
            Of(AvatarPart.Hair),
            worn.GetValueOrDefault(AvatarPart.Wings)
        );
        var builder = ShopkeeperView.GetInstance();
        builder.SetItem(item.ID, item.Color, true);
        builder.LoadHero(body.ID, body.Color, face.ID, face.Color, hair.ID, hair.Color, false, !gamer.Male, close);

        (int ID, int Color) Of(AvatarPart part) => worn.GetValueOrDefault(part, (-1, 0));
    }

    public void SetVisible(bool visible) => _appearanceObj?.Active = visible;

    protected override void OnUpdate(float seconds)
    {
        if (World.FrameNumber % Rhythm == 0)
            _animator.Live()?.SetFloat("speed", Agent.CurrentSpeed);
    }

    // ---- what the keeper does

    void Begin(IEnumerator steps)
    {
        doing?.Stop();
        doing = Run(steps);
    }

    /// <summary>Walks to another cell every ten to twenty seconds, or sooner if furniture is put on this one.</summary>
    IEnumerator SetStateFreeTime()
    {
        while (true)
        {
            yield return Wait.Seconds(1); // always, even if there was no good cell to stand on
            float wait = MathHelper.GetRandom(10f, 20f);
            while (--wait > 0 && shop.IsWellPlaced(Agent))
                yield return Wait.Seconds(1);
            _busying = true;
            yield return nav.Stroll(shop.AskStandPosition(Agent));
            hicount--;
            yield return GradualTurn.ToCamera(Transform);
            _busying = false;
        }
    }

    /// <summary>Makes the keeper greet towards a place, unless they are busy or have just greeted somebody.</summary>
    public void SayHi(Vector3 target)
    {
        if (_busying || hicount > 0)
            return;
        hicount = CoolDown;
        hianim = MathHelper.GetRandom(0, 100) > 50 ? "hi01" : "hi02";
        Begin(SetStateSayHi(target));
    }

    IEnumerator SetStateSayHi(Vector3 target)
    {
        _busying = true;
        yield return GradualTurn.ToPoint(Transform, target);
        _animator.Live()?.SetTrigger(hianim);
        yield return Wait.Seconds(AnimatorHelper.GetAnimationClipTime(_animator, hianim));
        yield return GradualTurn.ToCamera(Transform);
        _busying = false;
        yield return SetStateFreeTime();
    }
}
