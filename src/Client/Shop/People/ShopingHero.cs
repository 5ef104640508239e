using System.Collections;
using System.Numerics;

namespace Morvex;

/// A customer: walks in, looks round, wants something, waits for the player, and goes.
public sealed class ShopingHero : Component, IShopSceneNavAgentListener
{
    public enum Status { Entering = 0, Shopping = 1, Leaving = 2 }

    /// Everybody has a pace of his own, in metres a second.
    const float Slowest = 1.35f, Fastest = 1.75f;

    /// Seconds of a quiet stand, and how many of them before he looks about.
    const float Quiet = 5;
    const int QuietTimes = 3;

    /// Frames from one look at his speed to the next.
    const int Rhythm = 5;

    /// Seconds that a last word can be read.
    const float LastWord = 2.8f;

    Shop shop;
    ShopSceneNavAgent _navAgent;
    Animator? _animator;
    SceneObject? _appearanceObj;
    FloatboardElem? _wannaEquipFloatBoardElem;
    Action<FloatingShoppingIcons>? face;
    string lastModelRequest = "";
    ShoppingResultType? result;
    float pace;
    double nextIdle;
    int idleTimes;

    public Status State { get; private set; }
    public Walker Agent { get; private set; }
    public int PeopleID => TheShoppingHeroInfo.PeopleDataID;

    /// He has come in.
    public bool PastDoor { get; set; }

    /// Shared with the player's state.
    public CustomerInfo TheShoppingHeroInfo { get; private set; }

    /// None while there is no bubble, or it is still loading.
    public FloatingShoppingIcons? FloatShoppingIcon => _wannaEquipFloatBoardElem?.RectTransform_.Live()?.Object.Get<FloatingShoppingIcons>();


    protected override void OnCreate()
    {
        (Agent, _navAgent) = (Object.GetOrAdd<Walker>(), Object.GetOrAdd<ShopSceneNavAgent>());
        Object.GetOrAdd<ShoppingHeroTrigger>();
        Gamer.DelegateOnHeroInfoChanged.Add(HeroAvatarDressResult);
    }

    protected override void OnDestroy()
    {
        Gamer.DelegateOnHeroInfoChanged.Remove(HeroAvatarDressResult);
        if (_wannaEquipFloatBoardElem != null) WindowFloatBoard.Remove(_wannaEquipFloatBoardElem);
    }

    /// Sets off after so many seconds, so that people come one by one.
    public void Init(CustomerInfo shoppingHeroInfo, Shop shop, float wait = 0)
    {
        (TheShoppingHeroInfo, this.shop) = (shoppingHeroInfo, shop);
        _navAgent.Init(Agent, shop, this);
        Object.Layer = Layer.ShopSceneNPC;
        pace = MathHelper.GetRandom(Slowest, Fastest);
        Run(Come(wait));
    }

    IEnumerator Come(float wait)
    {
        if (wait > 0) yield return Wait.Seconds(wait);
        Transform.Position = shop.SceneEnterPos(out int index);
        UpdateAppearance(Looks, () => _navAgent.EnterShop(ShopSceneNavAgent.InitWayPoint_Enter(index)));
    }

    // ---- looks

    string Looks => TheShoppingHeroInfo.mHumanType == HumanType.Hero
        ? Gamer.Instance.GetCurrentHeroAvatar(PeopleID)?.Prefab ?? ""
        : TheShoppingHeroInfo.GetCivilianSource()?.Avatars.FirstOrDefault()?.Prefab ?? "";

    /// The newest request counts. A walk under way goes on: only the figure changes.
    public void UpdateAppearance(string path, Action? done = null)
    {
        lastModelRequest = path;
        ScenePlace.Make(path, Object, made =>
        {
            if (made == null && _appearanceObj == null) GiveUp();
            if (made == null) return;
            bool first = _appearanceObj == null;
            _appearanceObj?.DestroyNow();
            (_appearanceObj, _animator) = (made, made.Get<Animator>());
            Object.GetOrAdd<Elbowroom>().Figure = made;
            if (first) Run(Fade(0, 1));
            made.Get<BoxCollider>()?.Trigger = true;
            Layers.SetLayer(made, Layer.ShopSceneNPC, recursive: true);
            UpdateSpeed(NPCController.GetInstance()?.ShoppingHeroSpeedMultiParam ?? 1);
            _wannaEquipFloatBoardElem?.UpdateOffset();
            done?.Invoke();
        }, () => lastModelRequest == path);
    }

    /// Nobody can see him: he never came.
    void GiveUp()
    {
        Refuse();
        State = Status.Leaving;
        OnEndLeave();
    }

    void HeroAvatarDressResult(HeroInfo info)
    {
        if (TheShoppingHeroInfo is { mHumanType: not HumanType.Civilian } && PeopleID == info.DataID && _appearanceObj != null && Looks != lastModelRequest) UpdateAppearance(Looks);
    }

    /// The sale fever makes everybody hurry.
    public void UpdateSpeed(float multi) => (Agent.Speed, Agent.Acceleration) = (pace * multi, 4 * pace * multi);

    IEnumerator Fade(float from, float to)
    {
        const float seconds = 0.5f;
        for (float time = 0; _appearanceObj.Live()?.Get<ModelView>() is { } view; time += World.Delta)
        {
            view.Tint = Color.White with { A = float.Lerp(from, to, Math.Min(1, time / seconds)) };
            if (time >= seconds) break;
            yield return null;
        }
    }

    public void SetVisible(bool visible) => _appearanceObj?.Active = visible;

    protected override void OnUpdate(float seconds)
    {
        if (World.FrameNumber % Rhythm != 0 || _animator.Live() is not { } animator) return;
        animator.SetFloat("speed", Agent.CurrentSpeed);
        if (Agent.HasPath) (nextIdle, idleTimes) = (World.Time + Quiet, 0);
        else if (World.Time >= nextIdle) ChangeIdle();
    }

    /// He stands quietly for a while, then looks about.
    public void ChangeIdle()
    {
        nextIdle = World.Time + Quiet;
        if (++idleTimes <= QuietTimes) return;
        idleTimes = 0;
        _animator?.SetTrigger("idle02");
    }

    // ---- the bubble

    /// Does it now, or as soon as the bubble is there. Then only the last wish counts.
    public void AddFace(Action<FloatingShoppingIcons> act)
    {
        if (FloatShoppingIcon is { } icon)
        {
            act(icon);
            return;
        }
        face = act;
        _wannaEquipFloatBoardElem ??= WindowFloatBoard.Add(FloatingShoppingIcons.PrefabFile, Transform, FloatRelativePositionType.CenterTop, board =>
        {
            if (board?.Get<FloatingShoppingIcons>() is { } loaded) face?.Invoke(loaded);
        }, FloatboardElemType.Shopmain);
    }

    /// After the trade.
    public void ChangeFaceicon(ShoppingResultType type)
    {
        result = type;
        if (FloatShoppingIcon is not { } icon) return;
        icon.Object.GetBelow<Button>()?.Interactable = false;
        icon.setFace(type, "");
    }

    // ---- in the shop

    IEnumerator _OnArrivedShop()
    {
        for (int sights = MathHelper.GetRandom(1, 3); sights > 0 && !Gamer.Instance.IsExcitedState; sights--)
        {
            if (!shop.FindSight(Agent, out var stand, out var sight)) break;
            yield return _navAgent.Stroll(stand);
            yield return Facing.Point(Transform, sight);
            yield return Muse();
        }
        yield return FacePlayer();
        State = Status.Shopping;
        ShowWish();
        while (true)
        {
            for (int quiet = MathHelper.GetRandom(8, 18); quiet > 0; quiet--)
            {
                yield return Wait.Seconds(1);
                if (shop.IsWellPlaced(Agent)) continue;
                yield return _navAgent.TakePlace();
                yield return FacePlayer();
            }
            yield return PassTime();
            yield return FacePlayer();
        }
    }

    IEnumerator FacePlayer() => Facing.Turn(Transform, Turning.Yaw(MathHelper.GetRandom(310, 319)));

    /// Looks at something, and may have a thought about it.
    IEnumerator Muse()
    {
        if (MathHelper.GetRandom(0, 2) == 0) AddFace(icon => icon.Say(FloatingShoppingIcons.AnyLine("NPC_Look_")));
        _animator?.SetTrigger("idle02");
        yield return Wait.Seconds(MathHelper.GetRandom(3f, 6f));
        FloatShoppingIcon?.HideMe(true);
    }

    /// Waiting is long: he says something, goes to look at something else, or at what stands beside him. Not while the player attends to a customer.
    IEnumerator PassTime()
    {
        if (UIManager.TryGetWindow<WindowSale>() != null) yield break;
        int whim = MathHelper.GetRandom(0, 5);
        if (whim == 0 && shop.FindSight(Agent, out var stand, out var sight))
        {
            yield return _navAgent.Stroll(stand);
            yield return LookAt(sight);
        }
        else if (whim < 3 && shop.FindNearSight(Transform.Position, out sight)) yield return LookAt(sight);
        else
        {
            string words = Words(0);
            AddFace(icon => icon.Say(words));
            yield return Wait.Seconds(FloatingShoppingIcons.ReadingTime(words));
            FloatShoppingIcon?.CloseDialog(false);
        }
    }

    IEnumerator LookAt(Vector3 sight)
    {
        yield return Facing.Point(Transform, sight);
        yield return Wait.Seconds(2.5f);
    }

    void ShowWish()
    {
        var (id, quality) = (TheShoppingHeroInfo.TradedItem.DataID, TheShoppingHeroInfo.TradedItem.eQuality);
        if (id < 1)
        {
            EmptyCustomerSpeakingLeave();
            return;
        }
        AddFace(icon =>
        {
            icon.UpdateShow(TheShoppingHeroInfo);
            icon.setEquipmentImage(id, quality, !TheShoppingHeroInfo.isBuyOrSale);
        });
    }

    /// Nothing here for him: he says so, and goes when it was read.
    public void EmptyCustomerSpeakingLeave()
    {
        State = Status.Leaving;
        AddFace(icon => icon.emptybuy_error());
        Refuse();
        StopRoutines();
        Run(LeaveLater(LastWord));
    }

    void Refuse()
    {
        Gamer.Instance.RemoveCustomer(TheShoppingHeroInfo);
        Netware.Instance.RequestRefuseTradeWithHero(TheShoppingHeroInfo);
    }

    IEnumerator LeaveLater(float seconds)
    {
        yield return Wait.Seconds(seconds);
        Leave();
    }

    public void Leave()
    {
        State = Status.Leaving;
        StopRoutines();
        Run(GoOut());
    }

    /// He shows how he liked the trade, then he is off with a last word.
    IEnumerator GoOut()
    {
        if (result is not { } liked || Agent.HasPath)
        {
            _navAgent.LeaveShop();
            yield break;
        }
        bool glad = liked == ShoppingResultType.Satisfy;
        string clip = glad ? "win" : "lose", words = Words(glad ? 5 : 6);
        _animator?.SetTrigger(clip);
        yield return Wait.Seconds(AnimatorHelper.GetAnimationClipTime(_animator, clip));
        _navAgent.LeaveShop();
        FloatShoppingIcon?.Say(words);
        yield return Wait.Seconds(FloatingShoppingIcons.ReadingTime(words));
        FloatShoppingIcon?.HideMe(true);
    }

    /// One of his own lines.
    string Words(int status) => TheShoppingHeroInfo.mHumanType == HumanType.Hero ? MultiStringHelper.getSellWindowDialog_Hero(PeopleID, status) : MultiStringHelper.getSellWindowDialog_Npc(PeopleID, status);

    // ---- what his way brings

    public void OnBeginEnter() => FloatShoppingIcon?.HideMe(true);

    public void OnInterruptEnter() => AddFace(static icon => icon.entererror());

    public void OnEndEnter()
    {
        FloatShoppingIcon?.HideMe(true);
        Run(_OnArrivedShop());
    }

    public void OnBeginLeave() => FloatShoppingIcon?.CloseDialog(true);

    public void OnInterruptLeave() => AddFace(static icon => icon.outerror());

    public void OnEndLeave()
    {
        StopRoutines();
        Run(Vanish());
    }

    /// At the street's end; nobody disappears from one moment to the next.
    IEnumerator Vanish()
    {
        yield return Fade(1, 0);
        NPCController.GetInstance()?.OnShopingHeroLeave(this);
        Object.Destroy();
    }
}
