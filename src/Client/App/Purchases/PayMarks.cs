using System.Numerics;

namespace Morvex;

/// The way to the reward for the first purchase. It takes no place while there is none to get.
public sealed class FirstChargeCheck : Component
{
    public const float Height = 92;

    public SceneObject Flag;
    public Image Icon;
    public LayoutElement? le;

    protected override void OnCreate()
    {
        le ??= Object.Get<LayoutElement>();
        Transform.LocalScale = default;
        ClientNotifier.Instance.Bind(this);
    }

    protected override void OnDestroy() => ClientNotifier.Instance.Unbind(this);

    protected override void OnEnable()
    {
        if (Gamer.Maybe is { isActiveChargeReward: true, CurrentChargeReward: { IconPath: not "" } offer })
            SystemUIHelper.UpdateSpriteAsync(Icon, offer.IconPath);
        Check(new());
    }

    [Observer(GameLogType.CheckFirstCharge)]
    public void Check(GameEvent e)
    {
        var state = Gamer.Maybe?.GetPlayerRechageState() ?? FirstChargeState.HaveGotRewards;
        bool shown = Gamer.Maybe is { isActiveChargeReward: true } && state != FirstChargeState.HaveGotRewards;
        Transform.LocalScale = shown ? Vector3.One : default;
        le?.Height = shown ? Height : 0;
        Flag.Active = state == FirstChargeState.Purchased;
    }

    public void OpenPanel() => FirstCharge.OpenFirstCharge();
}

/// Marks a button while VIP gems of the day wait.
public sealed class PayCheck : Component
{
    public SceneObject Flag;

    TickInfo? CheckTick;

    protected override void OnEnable()
    {
        ClientNotifier.Instance.Bind(this);
        Check(new());
    }

    protected override void OnDisable()
    {
        ClientNotifier.Instance.Unbind(this);
        Ticks.Instance.Remove(CheckTick);
    }

    [Observer(GameLogType.BuyVipCardResult), Observer(GameLogType.GetVipDailyRewardResult)]
    public void Check(GameEvent e)
    {
        Flag.Active = false;
        Ticks.Instance.Remove(CheckTick);
        CheckTick = null;
        if (Gamer.Maybe is not { IsVip: true } gamer)
            return;
        if (!gamer.HasGotVipDailyReward)
            Flag.Active = true;
        else
            CheckTick = Ticks.Instance.Add(gamer.TomorrowVipDailyRewardRefreshTime, () => Check(new()));
    }
}
