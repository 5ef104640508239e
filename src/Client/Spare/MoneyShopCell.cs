namespace Morvex;

/// The button of something that is sold for coins, for a time and in a limited number. The gem shop has no such goods at present.
public sealed class MoneyShopCell : Component
{
    readonly TickSlot outoftimetick = new();
    bool timeover,
        canbuynomore;

    public void Offer(DateTime end, int left)
    {
        (timeover, canbuynomore) = (false, left <= 0);
        outoftimetick.At(end, () => timeover = true);
    }

    protected override void OnDestroy() => outoftimetick.Stop();

    public void ClickBuy()
    {
        if (timeover)
            WindowFloatup.Add(Words("MoneyItem_OT"));
        else if (canbuynomore)
            WindowFloatup.Add(Words("MoneyItemOverLimit"));
    }
}

/// A bar of coins and gems whose numbers are the template's own.
public sealed class MoneyTopBanner : Component
{
    public Text _txtCoin,
        _txtGem;

    public void OnClickAddCurrency() => Log.Info(nameof(OnClickAddCurrency));
}
