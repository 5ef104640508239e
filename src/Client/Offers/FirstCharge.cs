namespace Morvex;

/// The reward for the first purchase.
public sealed class FirstCharge : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/Pay/PanelFirstCharge.prefab";

    public Button GotoMoneyShop,
        GetReward;
    public SceneObject got;
    public Text Title;
    public RewardCell Good;

    readonly List<RewardCell> goods = [];

    public static void OpenFirstCharge() =>
        UIManager.Instance?.OpenWindow<FirstCharge>(PrefabFile, made => made.Get<FirstCharge>()!.UpdateShow());

    public void OnWindowOpen() => ClientNotifier.Instance.Bind(this);

    public void OnWindowClose() => ClientNotifier.Instance.Unbind(this);

    [Observer(GameLogType.CheckFirstCharge)]
    public void Refresh(GameEvent e) => UpdateShow();

    public void UpdateShow()
    {
        var gamer = Gamer.Instance;
        var state = gamer.GetPlayerRechageState();
        var offer = gamer.isActiveChargeReward ? gamer.CurrentChargeReward : null;
        GotoMoneyShop.Object.Active = offer != null && state == FirstChargeState.WaitPurchase;
        GetReward.Object.Active = offer != null && state == FirstChargeState.Purchased;
        got.Active = offer != null && state == FirstChargeState.HaveGotRewards;
        if (offer is { TheName: not "" } && MultiStringHelper.GetTheName(offer.TheName) is { Length: > 0 } name)
            Title.Value = name;
        var rewards = offer?.RewardItems ?? [];
        Good.Object.Active = false;
        for (int i = 0; i < rewards.Length; i++)
            SystemUIHelper.GetObj(i, goods, Good).UpdateShow(rewards[i]);
        SystemUIHelper.HideOtherObj(rewards.Length, goods);
    }

    public void GotoMoneyShopClick() => SystemUIHelper.CreateMoneyShop();

    public void GetRewardClick()
    {
        if (Gamer.Instance is { isActiveChargeReward: true } gamer && gamer.GetPlayerRechageState() == FirstChargeState.Purchased)
            Netware.Instance.AskForFirstChargeReward();
    }

    public void CloseMe()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_cancel);
        UIManager.TryCloseWindow<FirstCharge>();
    }
}
