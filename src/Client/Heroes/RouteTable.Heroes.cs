namespace Morvex;

public static partial class RouteTable
{
    static partial void RouteHeroes(IMessageRoutes on)
    {
        on.On(HeroMessages.RenewHeroInfo, hero => Gamer.Instance.UpdateHeroInfo(hero));
        on.On(HeroMessages.RenewHeroDataAccount, (id, sales, refusals) =>
        {
            if (Gamer.Instance.GetHero(id) is { } hero) (hero.SaleTimesCount, hero.RefuseTimesCount) = (sales, refusals);
        });
        on.On(HeroMessages.OneHealed, id =>
        {
            Gamer.Instance.HealHero(id);
            Tell(GameLogType.OneHeroHealed, new(id));
        });
        on.On(HeroMessages.AllHealed, ids =>
        {
            Gamer.Instance.HealHeros(ids);
            Tell(GameLogType.AllHeroHealed);
        });
    }
}
