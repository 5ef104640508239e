namespace Morvex;

/// <summary>A plain gem counter with a button that buys more.</summary>
public sealed class CurrencyBar : Component
{
    Text? _txtCurrency;
    Button? _btnAddCurrency;

    protected override void OnCreate()
    {
        _txtCurrency = Object.GetBelow<Text>(inactiveToo: true);
        _btnAddCurrency = Object.GetBelow<Button>(inactiveToo: true);
        _btnAddCurrency?.Click.Add(Buy);
        ClientNotifier.Instance.Bind(this);
    }

    protected override void OnDestroy() => ClientNotifier.Instance.Unbind(this);

    protected override void OnEnable()
    {
        Refresh(new());
        // The button is still disabled if the gem shop never opened.
        if (_btnAddCurrency != null)
            _btnAddCurrency.Interactable = true;
    }

    [Observer(GameLogType.MoneyUpdate)]
    public void Refresh(GameEvent e)
    {
        if (_txtCurrency != null)
            _txtCurrency.Value = $"{Gamer.Maybe?.Currency ?? 0}";
    }

    void Buy()
    {
        var button = _btnAddCurrency!;
        button.Interactable = false;
        if (!SystemUIHelper.CreateMoneyShop(_ => button.Interactable = true))
            button.Interactable = true;
    }
}
