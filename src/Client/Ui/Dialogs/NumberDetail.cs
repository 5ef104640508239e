/*
 * Hangs a small label below a money bar and keeps it up to date until a press elsewhere closes it.
 * OpenMe creates it, tells it which money to show and fills in the first number; later changes
 * arrive through ClientNotifier.
 */
namespace Morvex;

/// <summary>The exact balance below a money bar, which itself shortens large numbers.</summary>
public sealed class NumberDetail : Component
{
    const string PrefabFile = "Assets/Prefabs/UI/Components/NumberDetail.prefab";

    public Text NumberRText;
    public bool isCoin;

    public static void OpenMe(SceneObject Node, bool Coin) => SystemUIHelper.createPrefabAsync(Node, PrefabFile, made =>
        {
            var label = made.Get<NumberDetail>()!;
            made.Transform.LocalPosition = new(0, -40, 0);
            label.isCoin = Coin;
            // Needs `isCoin` to be set first. The event can be empty, because Refresh doesn't read
            // it.
            label.Refresh(new());
        });

    public void CloseMe() => Object.Destroy();

    /// <summary>Closes on a press anywhere else. The money bar itself handles presses on it.</summary>
    protected override void OnUpdate(float seconds)
    {
        if (World.Pointer.WentDown && !Object.Parent!.Rect.Covers(World.Input.Position))
            CloseMe();
    }

    protected override void OnCreate() => ClientNotifier.Instance.Bind(this);

    /// <summary>
    /// Ends what OnCreate began, so that no event reaches a label that is already destroyed.
    /// </summary>
    protected override void OnDestroy() => ClientNotifier.Instance.Unbind(this);

    [Observer(GameLogType.MoneyUpdate)]
    public void Refresh(GameEvent e)
    {
        // Without a player, the old text stays.
        if (Gamer.Maybe is { } gamer)
            NumberRText.Value = isCoin ? $"{gamer.Coin:N0}" : $"{gamer.Currency:N0}";
    }

    /// <summary>
    /// A change of coins doesn't concern a label for gems, whereas MoneyUpdate refreshes both
    /// kinds.
    /// </summary>
    [Observer(GameLogType.CoinChanged)]
    public void OnCoins(GameEvent e)
    {
        if (isCoin)
            Refresh(e);
    }

    [Observer(GameLogType.CurrencyChanged)]
    public void OnGems(GameEvent e)
    {
        if (!isCoin)
            Refresh(e);
    }
}
