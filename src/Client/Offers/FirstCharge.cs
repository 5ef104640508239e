/*
 * Shows the reward for the first purchase, with a way to the money shop or a button to claim it,
 * depending on the state kept in Gamer. UpdateShow redraws the window from Me, on opening and
 * again on each CheckFirstCharge event that arrives while the window is bound;
 * Gamer.AdvanceFirstCharge sends that event. The rewards are split into equipment and others, and
 * a tapped cell finds its details by its index in one of those two lists.
 */
namespace Morvex;

/// <summary>The reward for the first purchase.</summary>
public sealed class FirstCharge : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/Pay/PanelFirstCharge.prefab";

    public Button GotoMoneyShop,
        GetReward;
    public SceneObject got;
    public Text Title;
    public CellGameCommand Good;

    readonly List<CellGameCommand> goods = [];

    static GamerCommand[] Rewards => Me.isActiveChargeReward ? Me.CurrentChargeReward!.RewardItems : [];
    static GamerCommand[] Equipment => Array.FindAll(Rewards, static reward => GamerCommandHelper.IsAddEquipment(reward.Type));
    /// <summary>
    /// Except returns distinct values, so rewards that compare equal appear here once.
    /// </summary>
    static GamerCommand[] Others => [.. Rewards.Except(Equipment).Where(static reward => reward.Type != GamerCommandType.Add_Currency)];

    public static void OpenFirstCharge() =>
        UIManager.Instance?.OpenWindow<FirstCharge>(PrefabFile, made => made.Get<FirstCharge>()!.UpdateShow());

    public void OnWindowOpen() => ClientNotifier.Instance.Bind(this);

    public void OnWindowClose() => ClientNotifier.Instance.Unbind(this);

    [Observer(GameLogType.CheckFirstCharge)]
    public void Refresh(GameEvent e) => UpdateShow();

    public void UpdateShow()
    {
        var gamer = Me;
        var state = gamer.GetPlayerRechageState();
        var offer = gamer.isActiveChargeReward ? gamer.CurrentChargeReward : null;
        // Without an active reward GetPlayerRechageState still answers WaitPurchase, so the state
        // alone would show the shop button. The test of `offer` keeps all three objects hidden
        // then.
        GotoMoneyShop.Object.Active = offer != null && state == FirstChargeState.WaitPurchase;
        GetReward.Object.Active = offer != null && state == FirstChargeState.Purchased;
        got.Active = offer != null && state == FirstChargeState.HaveGotRewards;
        // The title keeps its text if the offer has no name or the lookup gives an empty one.
        if (offer is { TheName: not "" } && MultiStringHelper.GetTheName(offer.TheName) is { Length: > 0 } name)
            Title.Value = name;
        SystemUIHelper.FillCells(Rewards, goods, Good, (cell, reward) =>
        {
            cell.UpdateShowHeaped(reward);
            cell.SetGotFlagShow(got.Active);
            var button = cell.Object.Get<Button>()!;
            // This can only switch a button on; one that is already interactable stays so for
            // other kinds of reward.
            button.Interactable |= reward.Type == GamerCommandType.Add_BlockImg;
            // The list is picked while the cell is filled, but the index is looked up at the tap.
            button.Click.Set(
                Equipment.Contains(reward)
                    ? () => OpenEquipDesc(Array.IndexOf(Equipment, reward))
                    : () => OpenEquipBpDesc(Array.IndexOf(Others, reward))
            );
        });
    }

    public void OpenEquipDesc(int index) => Describe(Equipment, index);

    public void OpenEquipBpDesc(int index) => Describe(Others, index);

    static void Describe(GamerCommand[] rewards, int index)
    {
        // Math.Clamp throws if the upper bound is below the lower one, which 0 and -1 would be for
        // an empty list.
        if (rewards.Length == 0)
            return;
        // With three rewards, index 5 becomes 2 and -1 becomes 0.
        var reward = rewards[Math.Clamp(index, 0, rewards.Length - 1)];
        if (reward.Type == GamerCommandType.Add_BlockImg)
            GetBlockImgPanel.OpenReview(reward.Value);
        else
            RewardFacts.Details(reward)?.Invoke();
    }

    public void GotoMoneyShopClick() => SystemUIHelper.CreateMoneyShop();

    public void GetRewardClick()
    {
        // Nothing is marked as taken here; the window changes with the next CheckFirstCharge
        // event.
        if (Me is { isActiveChargeReward: true } gamer && gamer.GetPlayerRechageState() == FirstChargeState.Purchased)
            Netware.Instance.AskForFirstChargeReward();
    }

    public void CloseMe()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_cancel);
        UIManager.TryCloseWindow<FirstCharge>();
    }
}
