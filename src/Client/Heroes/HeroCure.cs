namespace Morvex;

/// <summary>Ends one hero's rest for gems.</summary>
public static class HeroCure
{
    public static int Price(HeroInfo hero) => GameCalculator.RestPriceByCurrency(hero.SecondsLeft(SystemClock.UtcNow));

    public static void Offer(HeroInfo hero)
    {
        int price = Price(hero);
        SystemUIHelper.CreateCostGemConfirm(price, Words("QuickDoneRest"), null, SystemUIHelper.IfStill(() => hero.IsResting(), Cure));

        void Cure()
        {
            if (Me.PayGems(price, GainSource.HeroQuickRest))
                Netware.Instance.RequestHealHeroInRest(hero.DataID);
        }
    }
}
