namespace Morvex;

/// The beans that the player has, beside the prices that are paid with them: nobody shall take them for real money.
public sealed class PurseCounter : Component
{
    /// What was heard last stands there at once when the next window opens.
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

    /// Nothing where another service takes the money.
    void Show()
    {
        Pill.Active = Last.Purse != null;
        Count.Value = $"{Last.Purse?.Beans:0.##}";
    }
}
