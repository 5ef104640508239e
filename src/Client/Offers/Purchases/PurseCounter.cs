namespace Morvex;

/// <summary>Shows the player's beans beside the prices that are paid with them, so that nobody takes these for real money.</summary>
public sealed class PurseCounter : Component
{
    /// <summary>The last known purse, shown at once when the next window opens.</summary>
    internal sealed class Memory
    {
        public BeanPurse? Purse;
    }

    public SceneObject Pill;
    public Text Count;

    internal static Memory Last => LocalPlayer.ThisRun<Memory>();

    protected override void OnEnable()
    {
        Gamer.DelegateOnPurchaseCompleted.Add(OnPurchased);
        Refresh();
    }

    protected override void OnDisable() => Gamer.DelegateOnPurchaseCompleted.Remove(OnPurchased);

    void OnPurchased(PurchaseInfo order) => Refresh();

    void Refresh()
    {
        Show();
        Run(
            PlayMoney.AskPurse(purse =>
            {
                Last.Purse = purse;
                Show();
            })
        );
    }

    /// <summary>Shows the beans, or nothing if another service handles the payment.</summary>
    void Show()
    {
        Pill.Active = Last.Purse != null;
        Count.Value = $"{Last.Purse?.Beans:0.##}";
    }
}
