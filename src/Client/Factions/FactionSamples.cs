namespace Morvex;

static class FactionSamples
{
    [Sample]
    static void BuyKeys() => SystemUIHelper.CreateBuyPanel(GlobalVar.SinglePrice_Key, panel => panel.RaiseCount());
}
