/*
 * Offers the next pass level for gems. UpdateView stores the price from Me.Pass, and the buy
 * button closes the window before handing that stored price and the server request to
 * SystemUIHelper.WithGems.
 */
namespace Morvex;

/// <summary>Sells the next level of the pass for gems.</summary>
public sealed class BuyBusinessLevel : Component
{
    const string PrefabFile = "Assets/Prefabs/UI/GamerBoard/BuyBusinessLevel.prefab";

    public PassBadge IconA,
        IconB;
    public Text BuyCostLab;

    int currencycost;

    public static void Open() =>
        UIManager.Instance?.OpenWindow<BuyBusinessLevel>(PrefabFile, made => made.Get<BuyBusinessLevel>()!.UpdateView());

    public static void Close() => UIManager.TryCloseWindow<BuyBusinessLevel>();

    public void UpdateView()
    {
        // BusinessLevel counts from 0 and the badges from 1, so at BusinessLevel 4 they read 5 and
        // 6.
        IconA.Show(Me.BusinessLevel + 1);
        IconB.Show(Me.BusinessLevel + 2);
        currencycost = Me.Pass.Price;
        BuyCostLab.Value = $"{currencycost:N0}";
    }

    public void BtnClick_Buy()
    {
        if (currencycost <= 0)
            return;
        Close();
        SystemUIHelper.WithGems(currencycost, Netware.Instance.RequestBuyBusinessLevel);
    }

    public void BtnClick_Cancel() => Close();
}
