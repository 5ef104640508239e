/*
 * Shows the decorations of the current offer, how many split coins the player holds and the time
 * left. While enabled, it redraws whenever the update event fires, and a repeated check refreshes
 * the countdown and requests another offer when the present one is missing or over.
 */
namespace Morvex;

/// <summary>Sells decorations for split coins. The offer changes every few days.</summary>
public sealed class PanelFurnitureExchange : Component
{
    public ScrollList List;
    public Text Countdown,
        SplitCoinCountLab;

    static SplitDecorationInfo? Offer => Me.MySplitDecorationInfo;

    /// <summary>True once a new offer has been requested: if the answer doesn't bring one, requests must not go on forever.</summary>
    bool asked;

    protected override void OnEnable()
    {
        asked = false;
        Gamer.DelegateUpdateMySplitDecorationInfo.Add(UpdateShow);
        UpdateShow(Offer);
        Repeat(CheckTime, 0, 1);
    }

    protected override void OnDisable() => Gamer.DelegateUpdateMySplitDecorationInfo.Remove(UpdateShow);

    void UpdateShow(SplitDecorationInfo? info)
    {
        // Draws from Offer, not from the argument; without an offer the previous texts and list
        // stay as they are.
        if (Offer is not { } offer)
            return;
        ShowTime();
        SplitCoinCountLab.Value = $"{offer.CoinCount:N0}";
        // Ids without a row in the configuration are dropped, and a row without a category goes
        // under Decoration.
        List<FurnitureListKey> keys =
        [
            .. from id in offer.ShopItemDic.Keys
            let row = ConfigCache.DecorationSource.GetBySourceID(id)
            where row != null
            select new FurnitureListKey(id, 0, Gamer.CategoryOf(row) ?? PanelFurniture.Category.Decoration),
        ];
        List.Refill(keys.Count, new PanelFurniture.ListData(PanelFurniture.Type.Exchange, keys, null));
    }

    void ShowTime() =>
        Countdown.Value = TimeHelper.GetRemainTimeStr3(Offer is { IsOver: false } offer ? offer.End - SystemClock.UtcNow : TimeSpan.Zero);

    void CheckTime()
    {
        ShowTime();
        // A missing offer counts as over. Only OnEnable clears asked, so each enabling sends at
        // most one request.
        if (asked || Offer is { IsOver: false })
            return;
        asked = true;
        Netware.Instance.RequestGetSplitDecorationList();
    }
}
