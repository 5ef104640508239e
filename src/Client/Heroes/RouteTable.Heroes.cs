/*
 * Registers what happens when hero, avatar and soul equipment messages arrive. The handlers change
 * the player's data through Me first and then call Tell or open a panel, so whatever reacts finds
 * the new state. Failed results skip the panel that shows the gain, and some show a toast instead.
 * Healing has methods of its own, which follow the same order.
 */
namespace Morvex;

public static partial class RouteTable
{
    static void RouteHeroes(IMessageRoutes on)
    {
        on.On(HeroMessages.RenewHeroInfo, hero => Me.UpdateHeroInfo(hero));
        on.On(HeroMessages.RenewHeroDataAccount, (id, sales, refusals) =>
        {
            // A hero the player doesn't have is skipped, so late counts for one do no harm.
            if (Me.GetHero(id) is { } hero)
                (hero.SaleTimesCount, hero.RefuseTimesCount) = (sales, refusals);
        });
        on.On(HeroMessages.OneHealed, HealOneHero);
        on.On(HeroMessages.AllHealed, HealAllHero);

        // Registered with an empty handler, so the message is accepted and changes nothing.
        on.On(HeroMessages.GetAvatarList, () => { });
        on.On(HeroMessages.GotAvatarResult, (done, part) =>
        {
            // A success without a part has nothing to add or show, so it is treated like a
            // failure.
            if (!done || part == null)
                return;
            Me.AddNewAvatar(part);
            PanelAvatarItemGet.Open([part]);
        });
        on.On(HeroMessages.BuyAvatarResult, (done, parts, why) =>
        {
            // Runs before the result is checked, so parts that come with a failed purchase are
            // still added and put on.
            foreach (var part in parts)
            {
                Me.AddNewAvatar(part);
                Me.UpdateAvatar(part, color: 0);
            }
            if (done)
                PanelAvatarItemGet.Open(parts);
            else
                ToastPoverty(why);
            // Sent in both cases; a failure also carries its reason, so a listener can tell the
            // two apart.
            Tell(GameLogType.AvatarBuyResult, done ? new(true) : new(false, why));
        });
        on.On(HeroMessages.UpdateSelectingAvatar, ids =>
        {
            // Ids for which GetAvatarInfo finds nothing yield null, and OfType drops those.
            foreach (var part in ids.Select(Me.GetAvatarInfo).OfType<AvatarInfo>())
                Me.UpdateAvatar(part, color: 0);
            Tell(GameLogType.UpdateSelectingAvatar);
        });
        on.On(HeroMessages.GotNewAvatarIcon, id =>
        {
            if (ConfigCache.AvatarIconSourceArray.GetBySourceID(id) is not { } icon)
                return;
            Me.AddAvatarIconSource(icon);
            Log.Info("获得新的头像/框!");
            PanelAvatarItemGet.Open(icon);
        });
        on.On(HeroMessages.BuyAvatarIconResult, (done, id) =>
        {
            // An icon missing from the config counts as a failed purchase too, since there would
            // be nothing to add or show.
            if (!done || ConfigCache.AvatarIconSourceArray.GetBySourceID(id) is not { } icon)
            {
                ClientUi.Instance.Toast(ClientUi.Text("ErrorInfo_BuyFail"));
                return;
            }
            Me.AddAvatarIconSource(icon);
            // A bought icon is put on at once, unlike one that was merely received, which is just
            // added.
            Me.UpdateAvatarIcon(icon);
            Tell(GameLogType.UpdateSelectingAvatarIcon);
            PanelAvatarItemGet.Open(icon);
        });
        on.On(HeroMessages.UpdateSelectingAvatarIcon, (frame, picture) =>
        {
            Me.UpdateAvatarIcon(frame, picture);
            Tell(GameLogType.UpdateSelectingAvatarIcon);
        });

        on.On(HeroMessages.HeroAvatarExchangeResult, (hero, skin, done) =>
        {
            // The panel needs a success and a look known to the config. Tell follows either way,
            // so listeners also learn of a refusal.
            if (done && ConfigCache.HeroSourceArray.GetBySourceID(hero)?.GetAvatar(skin) is { } look)
                PanelHeroAvatarGet.Open(hero, look);
            Tell(GameLogType.HeroAvatarExchageResult);
        });
        on.On(HeroMessages.HeroAvatarDressResult, id =>
        {
            // Raises the change with the hero as the player's data holds it; the message brings
            // just the id.
            if (Me.GetHero(id) is { } hero)
                Gamer.DelegateOnHeroInfoChanged.Raise(call => call(hero));
        });
        on.On(HeroMessages.SyncAllSoulEquips, souls => Me.SyncServerSoulEquips(souls));
        on.On(HeroMessages.UpdateSoulEquip, soul => Me.UpdateSoulEquip(soul));
    }

    static void HealOneHero(int id)
    {
        // The hero is healed before Tell, so listeners that read its state see it healed.
        Me.HealHero(id);
        Tell(GameLogType.OneHeroHealed, new(id));
    }

    static void HealAllHero(List<int> ids)
    {
        Me.HealHeros(ids);
        Tell(GameLogType.AllHeroHealed);
    }

    /// <summary>Says if coins or gems are missing. Other errors show no message.</summary>
    static void ToastPoverty(ErrorType why)
    {
        if (why == ErrorType.NoEnoughCoin)
            ClientUi.Instance.Toast(ClientUi.Text("PopUpInfo_NoEnoughCoin"));
        else if (why == ErrorType.NoEnoughCurrency)
            ClientUi.Instance.Toast(ClientUi.Text("PopUpInfo_NoEnoughCurrency"));
    }
}
