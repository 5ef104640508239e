/*
 * Answers requests to hire, heal and dress heroes. Paid handlers check, then charge, then change
 * the hero, so that a refusal at either of the first two steps leaves the hero as it was. Hiring
 * and healing change the state through `Player.Wake`, and both healing requests share `Heal`, each
 * with its own price function. Skins are kept per hero in `UnlockedAvatarIDList`, and the hero has
 * to be known for them, but not hired.
 */
namespace Morvex.Realm;

/// <summary>Hiring, healing and skins.</summary>
sealed class HeroArea : Area
{
    public HeroArea(GameServer server)
        : base(server)
    {
        On(HeroMessages.HireHero, Hire);
        On(HeroMessages.HealHeroInRest, (player, hero, _) => HealOne(player, hero));
        On(HeroMessages.HealAllHeroInQuest, (player, heroes, _) => HealTeam(player, heroes));
        On(HeroMessages.ExchangeHeroAvatar, ExchangeSkin);
        On(HeroMessages.DressHeroAvatar, Dress);
    }

    static void SendHero(Player player, int id)
    {
        if (player.KnownHero(id) is { } hero)
            player.Send(HeroMessages.RenewHeroInfo, hero);
    }

    static void Hire(Player player, int id)
    {
        player.IfRefusedCorrect(() => SendHero(player, id));
        var hero = player.KnownHero(id) ?? throw new Refusal(ErrorType.NotExist);
        Refusal.Unless(hero.State == HeroState.UnHired, ErrorType.HasOwn);
        player.Pay(GainSource.HireHero, coins: hero.Source!.HireCostCoin);
        player.Wake(hero, tell: true);
    }

    // ---- healing (free if the rest has ended in the meantime)

    static void HealOne(Player player, int id)
    {
        player.IfRefusedCorrect(() => SendHero(player, id));
        var hero = player.Hero(id);
        Refusal.Unless(hero.CanChangeEquip, ErrorType.HeroNotReady);
        Heal(player, [hero], GameCalculator.RestPriceByCurrency);
        player.Send(HeroMessages.OneHealed, id);
    }

    static void HealTeam(Player player, List<int> ids)
    {
        Refusal.Unless(ids.Count <= player.TeamLimit, ErrorType.CountLimit);
        // `Distinct` keeps a repeated id from being charged twice. An unhired hero refuses the
        // whole request, while one whose gear can't be changed now is just left out.
        List<HeroInfo> team = [.. ids.Distinct().Select(player.Hero).Where(hero => hero.CanChangeEquip)];
        Heal(player, team, GameCalculator.TeamRestPriceByCurrency);
        player.Send(HeroMessages.AllHealed, team.ConvertAll(hero => hero.DataID));
    }

    static void Heal(Player player, List<HeroInfo> heroes, Func<int, int> price)
    {
        var resting = heroes.FindAll(hero => hero.IsResting());
        // Seconds are added up before pricing: rests with 100 and 50 seconds left cost
        // `price(150)`. This must come before `Wake`, which ends the rests.
        player.Pay(GainSource.HeroQuickRest, gems: price(resting.Sum(hero => hero.SecondsLeft(Now))));
        resting.ForEach(hero => player.Wake(hero, tell: false));
        // Counts once per request, however many heroes were healed, and not at all if nobody was
        // resting.
        if (resting.Count > 0)
            player.Did(new HeroesHealed());
    }

    // ---- skins

    static void ExchangeSkin(Player player, int id, int skinID, bool wear)
    {
        // Zeros and false tell the client that the exchange failed.
        player.IfRefusedCorrect(() => player.Send(HeroMessages.HeroAvatarExchangeResult, 0, 0, false));
        var hero = player.KnownHero(id) ?? throw new Refusal(ErrorType.NotExist);
        var skin = hero.Source!.GetAvatar(skinID);
        Refusal.Unless(skin is { hide: < 1 }, ErrorType.InvalidSourceID);
        Refusal.Unless(!hero.OwnsSkin(skinID), ErrorType.HasOwn);
        // A gem price rules out the requirements: they are charged only when it is 0.
        if (skin.CurrenyPrice != 0)
            player.Pay(GainSource.BuyHeroAvatar, gems: skin.CurrenyPrice);
        else
            foreach (var need in skin.Requirements)
                player.ChangeSpecial(need.SpecResourceID, -need.Count, GainSource.BuyHeroAvatar);
        hero.UnlockedAvatarIDList.Add(skinID);
        player.SendDecorationPoints();
        if (wear)
            hero.AvatarID = skinID;
        player.Send(HeroMessages.RenewHeroInfo, hero);
        player.Send(HeroMessages.HeroAvatarExchangeResult, id, skinID, true);
    }

    static void Dress(Player player, int id, int skinID)
    {
        var hero = player.KnownHero(id);
        Refusal.Unless(hero != null && hero.OwnsSkin(skinID), ErrorType.NotExist);
        hero.AvatarID = skinID;
        player.Send(HeroMessages.RenewHeroInfo, hero);
        player.Send(HeroMessages.HeroAvatarDressResult, id);
    }
}
