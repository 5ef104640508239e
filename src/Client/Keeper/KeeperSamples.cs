/*
 * Puts the keeper's page and related windows into fixed states with a made-up player. Page starts
 * the sample world, opens the page and returns it; the methods marked as samples then select a
 * tab, open a description or try parts on. TryOn changes the looks being edited on the current
 * player, so it has to come after Page.
 */
namespace Morvex;

static class KeeperSamples
{
    static KeeperPage Page(Action open)
    {
        // The player's figures are set before the page opens, because it reads them while opening.
        var player = Veteran.WithShop(9);
        (player.Brief.ShopValue, player.Detail.business_income_count, player.Detail.adventure_success_count) = (184_300, 412_870, 57);
        var gamer = SampleWorld.Play(player);
        (gamer.Name, gamer.DecorationPointsCount) = ("Rosie", 240);
        open();
        // Lets the world settle first, so that the window can be found on the next line.
        SampleWorld.Settle(World.Instance, 0);
        return UIManager.TryGetWindow<KeeperPage>()!;
    }

    static void TryOn(params ReadOnlySpan<string> names)
    {
        // First throws if no part has this icon name, so a misspelt or removed part stops the
        // sample.
        foreach (string name in names)
            Me.SetEditingAvatar(ConfigCache.AvatarSourceArray.First(part => part.IconName == name));
    }

    static void Outfit() => TryOn("body_starry", "face_brown_w", "hair_witch", "wings_butterfly");

    [Sample]
    static void KeeperFigures() => Page(KeeperPage.Open);

    [Sample]
    static void KeeperRecords() => Page(KeeperPage.Open).InfoTabs.DoSelect(1);

    [Sample]
    static void KeeperCharm() => Page(KeeperPage.Open).DescBtnClick(3);

    [Sample]
    static void KeeperDressed()
    {
        var page = Page(KeeperPage.OpenToDress);
        Outfit();
        page._panelKeeperAvatar.UpdateShow(AvatarPart.Hair);
    }

    [Sample]
    static void KeeperPurchase()
    {
        var page = Page(KeeperPage.OpenToDress);
        Outfit();
        // Saves while the outfit is still unsaved, which is the state that this sample needs.
        page.OnClickSave();
    }

    [Sample]
    static void KeeperCat()
    {
        var page = Page(KeeperPage.OpenToDress);
        page.DressTabs.DoSelect(1);
        TryOn("cat_top_hat");
        page._panelCatAvatar.UpdateShow(AvatarPart.CatItem);
    }

    [Sample]
    static void KeeperPortrait() => Page(KeeperPage.OpenToDress).DressTabs.DoSelect(2);

    [Sample]
    static void NewLooks()
    {
        // The second call adds its portrait to the window that the first one asked for, so both
        // kinds of look appear together.
        PanelAvatarItemGet.Open([new AvatarInfo { DataID = 14 }, new AvatarInfo { DataID = 16 }]);
        PanelAvatarItemGet.Open(ConfigCache.AvatarIconSourceArray.GetBySourceID(6)!);
    }

    [Sample]
    static void DeskLooks()
    {
        SampleWorld.Play(Veteran.WithShop(4)).UpdateReceptionDeskInfos([1, 2], 1, 0);
        WindowReceptionDesk.Open();
    }
}
