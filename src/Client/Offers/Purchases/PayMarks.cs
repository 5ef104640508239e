namespace Morvex;

/// <summary>The button to the reward for the first purchase. Takes no space while there is no reward to get.</summary>
public sealed class FirstChargeCheck : Component, ITranslated
{
    public const float Height = 92;

    public SceneObject Flag;
    public Image Icon;
    public Text IconName;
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
        Translate();
        Check(new());
    }

    public void Translate()
    {
        if (
            Gamer.Maybe?.CurrentChargeReward is { TheName: not "" and var key }
            && MultiStringHelper.GetTheName(key) is { Length: > 0 } name
        )
            IconName.Value = name;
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

/// <summary>Marks a button while gems can be taken that were paid for: today's VIP gems, or those of a level of the growth fund.</summary>
public sealed class PayCheck : Component
{
    public SceneObject Flag;

    /// <summary>Whether the mark includes VIP gems and the growth fund.</summary>
    public bool Vip = true,
        Fund = true;

    readonly TickSlot CheckTick = new();

    protected override void OnEnable()
    {
        ClientNotifier.Instance.Bind(this);
        Check(new());
    }

    protected override void OnDisable()
    {
        ClientNotifier.Instance.Unbind(this);
        CheckTick.Stop();
    }

    [Observer(GameLogType.BuyVipCardResult), Observer(GameLogType.GetVipDailyRewardResult), Observer(GameLogType.ShopKeeperExpUp)]
    [Observer(GameLogType.BuyGrowthFundResult), Observer(GameLogType.GetGrowthFundLevelRewardResult)]
    public void Check(GameEvent e)
    {
        CheckTick.Stop();
        Flag.Active = Fund && Gamer.Maybe is { HaveGrowthFundReward: true };
        if (!Vip || Gamer.Maybe is not { IsVip: true } gamer)
            return;
        bool waits = gamer.GetNextTimeGainVipDailyReward(out var next);
        Flag.Active |= waits;
        CheckTick.At(waits ? gamer.VipEndTime : next, () => Check(new()));
    }
}
