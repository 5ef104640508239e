namespace Morvex.Tests.Client;

/// <summary>The dialog that asks for play money, in the game and with a real realm.</summary>
public sealed class PayDialogTests(SampleStage stage) : StagedGameTests(stage)
{
    [Fact]
    public void AnOrderThatHasWaitedTooLongDoesNotKeepItsQuestionOpen()
    {
        const int beans = BeanPurse.Most * 100;
        EnterShop("Ann");
        house.Change(player, player => player.Purse.Content = beans);
        Gamer.DelegateOnGetNewPurchase.Add(PlayMoneyDialog.Open);
        PurchaseManager.BuyCurrency(ConfigCache.CurrencyBagSourceArray[1]);
        Until(() => UIManager.TryGetWindow<PlayMoneyDialog>() != null, "the question");
        house.Pass(TimeSpan.FromHours(1));
        UIManager.TryGetWindow<PlayMoneyDialog>()!.Pay();
        Until(() => UIManager.TryGetWindow<PlayMoneyDialog>() == null, "its end");
        Assert.Equal(beans, house.Ask(player, player => player.Purse.Content));
    }
}
