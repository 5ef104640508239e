namespace Morvex.Tests.Client;

/// <summary>The dialog that asks for play money, in the game and with a real realm.</summary>
public sealed class PayDialogTests(SampleStage stage) : StagedGameTests(stage)
{
    [Fact]
    public void AnOrderThatHasWaitedTooLongDoesNotKeepItsQuestionOpen()
    {
        Host.Set<ClientUi>(new GameUi());
        house.Change(player, player =>
        {
            player.DetailData.CurrentTask = null;
            player.Role.Name = "Ann";
            player.Guides.Clear();
            player.Guides.AddRange(TeachGuideInfo.AllDone());
            player.Purse.Content = BeanPurse.Most * 100;
        });
        line.LogIn(player, token);
        Until(() => ShopController.Instance != null && UIManager.TryGetWindow<PanelLoading>() == null, "the shop");
        Gamer.DelegateOnGetNewPurchase.Add(PlayMoneyDialog.Open);
        PurchaseManager.BuyCurrency(ConfigCache.CurrencyBagSourceArray[1]);
        Until(() => UIManager.TryGetWindow<PlayMoneyDialog>() != null, "the question");
        house.Pass(TimeSpan.FromHours(1));
        UIManager.TryGetWindow<PlayMoneyDialog>()!.Pay();
        Until(() => UIManager.TryGetWindow<PlayMoneyDialog>() == null, "its end");
        Assert.Equal(0, house.Ask(player, player => player.Purse.Content - BeanPurse.Most * 100));
    }
}
