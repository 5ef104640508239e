/*
 * Sets up the faction windows for viewing, one scene for each method marked as a sample. All but
 * two first call Play from SampleFactions and then open a page or window on its data. Offering,
 * Waiting and Resting pick the faction, and with it the order that is shown.
 */
using static Morvex.SampleFactions;

namespace Morvex;

static class FactionSamples
{
    /// <summary>
    /// Runs Play before the page opens, and returns the page so that a sample can go on to one of
    /// its dialogs.
    /// </summary>
    static CurrentLegionView Page(int faction, int tab = CurrentLegionView.OrdersTab)
    {
        Play();
        return OpenPage(faction, tab);
    }

    [Sample]
    static void Factions()
    {
        Play();
        OpenList();
    }

    [Sample]
    static void FactionsHelp()
    {
        Play();
        OpenList().OpenDescMainEvent();
    }

    [Sample]
    static void FactionStrengthHelp() => Page(Offering, CurrentLegionView.NewsTab).OpenDescLegionForce();

    [Sample]
    static void FactionOffer() => Page(Offering);

    [Sample]
    static void FactionOrder() => Page(Waiting);

    [Sample]
    static void FactionAskGuild() => Page(Waiting).infopage2.processPage.OpenHelpOrderWarning(2);

    [Sample]
    static void FactionEndEarly() => Page(Waiting).infopage2.processPage.btnStopOrder_Click();

    [Sample]
    static void FactionDonors()
    {
        var page = Page(Waiting);
        Appeal();
        // Takes the second appeal, so Appeal has to run first and leave at least two in the list.
        page.infopage2.processPage.ShowHelperPanel(Me.FirmLegionOrderAppeals[1]);
    }

    [Sample]
    static void FactionRests() => Page(Resting);

    [Sample]
    static void FactionChests() => Page(Offering, CurrentLegionView.ChestsTab);

    [Sample]
    static void FactionNews() => Page(Resting, CurrentLegionView.NewsTab);

    [Sample]
    static void FactionDeliver()
    {
        Play();
        SingleItemSubmitPanel.Open(73, Quality.Common, Waiting, 1);
    }

    [Sample]
    static void FactionSettled()
    {
        Play();
        // Play must have provided an order for this faction, because the result is not checked for
        // null.
        LegionOrder_Account.Open(Me.GetLegionOrder(Resting)!);
    }

    [Sample]
    static void FactionGivenUp()
    {
        Play();
        LegionOrder_Account.Open(Me.GetLegionOrder(Waiting)!);
    }

    [Sample]
    static void Appeals()
    {
        Play();
        Appeal();
        WindowFirm.Open(WindowFirm.OrdersTab);
    }

    [Sample]
    static void AppealThanks()
    {
        // Needs no Play, because the window gets its goods and numbers as arguments.
        FirmHelpGet.Open(24, Quality.Common, 3, 54, 1085);
        SampleWorld.Settle(World.Instance, 2, frame: 0.25f);
    }

    /// <summary>
    /// The callback raises the count once the panel exists.
    /// </summary>
    [Sample]
    static void BuyKeys() => SystemUIHelper.CreateBuyPanel(GlobalVar.SinglePrice_Key, panel => panel.RaiseCount());
}
