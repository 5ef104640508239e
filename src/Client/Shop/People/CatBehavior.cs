/*
 * Runs the cat's endless routine, which starts once DoAction has supplied the shop. A loop picks
 * at random between a stroll and a rest, yields that routine until it ends, then pauses briefly.
 * Meanwhile the frame update passes the walking speed to the animator.
 */
using System.Collections;

namespace Morvex;

/// <summary>The shop's cat: strolls, washes, sits, and looks at the player.</summary>
public sealed class CatBehavior : Component
{
    const int Rhythm = 5;

    public float _IdleMinSeconds = 1,
        _IdleMaxSeconds = 3,
        _IntervalMinSeconds = 0.8f,
        _IntervalMaxSeconds = 1.6f;
    public bool _faceToCamera = true;

    Shop shop;
    ShopSceneNavAgent nav;
    Animator? _animator;

    public Walker Agent { get; private set; }

    protected override void OnCreate() => (Agent, nav) = (Object.GetOrAdd<Walker>(), Object.GetOrAdd<ShopSceneNavAgent>());

    /// <summary>
    /// Needs Agent and nav from OnCreate, and sets the shop and animator before the loop that uses
    /// them starts.
    /// </summary>
    public void DoAction(Shop shop)
    {
        this.shop = shop;
        nav.Init(Agent, shop);
        _animator = Object.Get<Animator>();
        (Agent.Speed, Agent.Acceleration) = (0.9f, 4);
        shop.SetStandPosition(Agent);
        Run(DoBehavior());
    }

    protected override void OnUpdate(float seconds)
    {
        if (World.FrameNumber % Rhythm == 0)
            _animator?.SetFloat("speed", Agent.CurrentSpeed);
    }

    IEnumerator DoBehavior()
    {
        while (true)
        {
            yield return MathHelper.GetRandom(0f, 1f) > 0.5f ? RandomWalkInShop() : RandomIdle();
            yield return Wait.Seconds(MathHelper.GetRandom(_IntervalMinSeconds, _IntervalMaxSeconds));
        }
    }

    IEnumerator RandomIdle()
    {
        string? pose = MathHelper.GetRandom(0, 9) switch
        {
            < 3 => "sit",
            < 6 => "idle02",
            _ => null,
        };
        if (pose != null)
            _animator?.SetBool(pose, true);
        float rest = MathHelper.GetRandom(_IdleMinSeconds, _IdleMaxSeconds);
        // Waits in slices of at most one second, so that the cat gets up early if its place stops
        // being suitable: 2.5 seconds become 1, 1 and 0.5.
        for (; rest > 0 && shop.IsWellPlaced(Agent); rest--)
            yield return Wait.Seconds(Math.Min(1, rest));
        // Also reached after a rest cut short, so the pose doesn't last into the next stroll.
        if (pose != null)
            _animator?.SetBool(pose, false);
    }

    IEnumerator RandomWalkInShop()
    {
        yield return nav.Stroll(shop.AskStandPosition(Agent));
        if (_faceToCamera)
            yield return GradualTurn.ToCamera(Transform);
    }
}
