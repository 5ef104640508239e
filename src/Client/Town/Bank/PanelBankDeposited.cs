/*
 * Switches between two states of a deposit: running, where an early withdrawal asks for
 * confirmation first, and matured, where the money is requested at once. WindowBank passes the
 * deposit to UpdateShow, and the end of the countdown calls WindowBank.UpdateShow, which draws the
 * panel again. GetMoneyWarning keeps the open question from OnClickGet until it is answered or a
 * refresh closes it.
 */
namespace Morvex;

/// <summary>Shows the player's deposit, still running or ready to collect.</summary>
public sealed class PanelBankDeposited : Component
{
    public SceneObject _objLeftTime,
        _objMaturityTip,
        _btnAdvanceDrawDeposited,
        _btnMaturityDrawDeposited;
    public Countdown _txtLeftTime;
    public Text _txtTotalCoin,
        _txtProductDescription,
        _txtPrincipal,
        _txtExpectProfit;

    WindowWarning? GetMoneyWarning;

    public void UpdateShow(BankDepositInfo deposit)
    {
        // Closes a question that the refresh has made out of date. The comparison with the warning
        // now open keeps this from closing one that was asked by something else.
        if (GetMoneyWarning.Live() is { } question && question == UIManager.TryGetWindow<WindowWarning>())
            question.CloseWarning();
        GetMoneyWarning = null;
        bool matured = deposit.HasMaturity;
        // A running deposit without an end time shows neither countdown nor maturity tip, but can
        // still be withdrawn early.
        _objMaturityTip.Active = _btnMaturityDrawDeposited.Active = matured;
        (_objLeftTime.Active, _btnAdvanceDrawDeposited.Active) = (!matured && deposit.EndTime != null, !matured);
        if (deposit.EndTime is { } end && !matured)
            _txtLeftTime.CountTo(
                end,
                static () => WindowBank.Instance?.UpdateShow(),
                static left => TimeHelper.GetRemainTimeStr3(left) + Words("Pay_Gods_CDTime")
            );
        (_txtPrincipal.Value, _txtExpectProfit.Value) = ($"{deposit.Pricipal:N0}", $"+{deposit.ExpectProfit:N0}");
        _txtTotalCoin.Value = $"{deposit.Pricipal + deposit.ExpectProfit:N0}";
        _txtProductDescription.Value = deposit.ProductSource is { } product ? PanelBankDepositing.BankProductionDescription(product) : "";
    }

    public void OnClickGet()
    {
        if (Me.BankDeposit is { HasMaturity: true })
            Netware.Instance.SendGetBankDeposit();
        else
            SystemUIHelper.CreateWarning(Words("BankNotice"), "", false, Forget, Withdraw, onloaded: question =>
            {
                GetMoneyWarning = question;
                WindowWarning.AboutLoss(question);
            });

        void Forget() => GetMoneyWarning = null;

        void Withdraw()
        {
            Forget();
            Netware.Instance.SendGetBankDeposit();
        }
    }
}
