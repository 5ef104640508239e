namespace Morvex;

/// <summary>The buy button of a coin offer that is limited in time and number. The gem shop has no such offers at present.</summary>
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

/// <summary>A bar of coins and gems that shows only the fixed numbers of its template.</summary>
public sealed class MoneyTopBanner : Component
{
    public Text _txtCoin,
        _txtGem;

    public void OnClickAddCurrency() => Log.Info(nameof(OnClickAddCurrency));
}
