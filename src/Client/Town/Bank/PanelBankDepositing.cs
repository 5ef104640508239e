namespace Morvex;

/// <summary>Lets the player choose a deposit's term and amount.</summary>
public sealed class PanelBankDepositing : Component
{
    public MyDropDown _dropdownProducts;
    public Text _txtDepositingCoin,
        _txtExpectProfit;
    public Slider _sliderDepositInput;
    public Button _btnInput;

    Color _depositingCoinTextOriginalColor;
    int chosen;

    BankProductSource Product => ConfigCache.BankProductSourceArray.GetByIndex(chosen);
    int InputDepositCoinVal => (int)_sliderDepositInput.Value * (Gamer.Maybe?.BankVipSource?.OnceDeposit ?? 0);

    /// <summary>Returns a text with the product's term and interest rate.</summary>
    public static string BankProductionDescription(BankProductSource product) =>
        MultiStringHelper.Format("BankProduct", product.Period / 60f, product.InterestRate);

    protected override void OnCreate() => _depositingCoinTextOriginalColor = _txtDepositingCoin.Color;

    /// <summary>Fills the list each time it is shown, because the language may have changed.</summary>
    protected override void OnEnable()
    {
        _dropdownProducts.AddOptions([.. ConfigCache.BankProductSourceArray.Select(BankProductionDescription)], null);
        _dropdownProducts.FakeInitIt(OnSelectProductChanged, chosen);
    }

    void OnSelectProductChanged()
    {
        chosen = _dropdownProducts.Value;
        UpdateShow();
    }

    /// <summary>Sets the slider to the most that the player can pay.</summary>
    public void UpdateShow()
    {
        if (Me.BankVipSource is not { } level)
            return;
        _sliderDepositInput.Max = level.DepositCount;
        _sliderDepositInput.Value = Math.Max(1, Me.Coin / level.OnceDeposit);
        UpdatePricipalAndExpectProfit();
    }

    public void UpdatePricipalAndExpectProfit()
    {
        int amount = InputDepositCoinVal;
        (_txtDepositingCoin.Value, _txtExpectProfit.Value) = ($"{amount:N0}", $"+{Product.ExpectProfit(amount):N0}");
        _btnInput.Interactable = Me.Coin >= amount;
        _txtDepositingCoin.Color = _btnInput.Interactable ? _depositingCoinTextOriginalColor : SystemUIHelper.ColorRed;
    }

    public void OnClickInput() => Netware.Instance.SendNewBankDepositInfo(Product.SourceID, InputDepositCoinVal);
}
