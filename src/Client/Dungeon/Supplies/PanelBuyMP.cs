using static Morvex.DungeonUi;

namespace Morvex;

/// <summary>Sells food for gems: one portion, or as much as fits.</summary>
public sealed class PanelBuyMP : Component
{
    public Text buylab,
        costbuy,
        costfull;

    int fullcost;

    public static void Open() => OpenWindow<PanelBuyMP>("PanelAddSecretMP", window => window.UpdateView());

    public static void Close() => UIManager.TryCloseWindow<PanelBuyMP>();

    public void CloseMe() => Close();

    void UpdateView()
    {
        fullcost = Record.FillPrice();
        buylab.Value = MultiStringHelper.Format("SecretGame_AddMP", Table.currency2mp.getmp);
        (costbuy.Value, costfull.Value) = ($"{Table.currency2mp.costcurrency:N0}", $"{fullcost:N0}");
    }

    public void BuySome() => Buy(Table.currency2mp.costcurrency, buylab.Value, Netware.Instance.RequestAskFillSecretMPWithValue);

    public void BuyFull() => Buy(fullcost, Words("SecretGame_AddMP_Tips"), Netware.Instance.RequestAskFillSecretMPMax);

    static void Buy(int price, string question, Action request) => SystemUIHelper.AskForGems(price, question, () =>
        {
            Close();
            request();
        });
}
