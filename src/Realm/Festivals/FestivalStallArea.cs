namespace Morvex.Realm;

/// <summary>Sells goods for a festival's tokens, and spins its turntable.</summary>
sealed class FestivalStallArea : Area
{
    public FestivalStallArea(GameServer server)
        : base(server)
    {
        On(FestivalMessages.ExchangeFestivalGoods, Exchange);
        On(FestivalMessages.PlayFestivalTurntable, Spin);
    }

    static (FestivalSource Row, FestivalUserInfo Info) Running(Player player, int festival) =>
        player.Festival is { Row: { } row, Info: { } info } part && row.id == festival && Now < part.End
            ? (row, info)
            : throw new Refusal(ErrorType.NotSatisfied);

    static void Exchange(Player player, int festival, int index)
    {
        // The client has already deducted the tokens.
        player.IfRefusedCorrect(player.SendFestivalInfo);
        var (row, info) = Running(player, festival);
        var goods = row.goods.ElementAtOrDefault(index);
        Refusal.Unless(
            goods?.reward != null && info.GoodsBought.ElementAtOrDefault(index) < goods.limit_count && info.Token >= goods.require_token
        );
        Refusal.Unless(!player.HasOwnContent(goods.reward), ErrorType.HasOwn);
        info.GoodsBought = [.. row.goods.Select((_, place) => info.GoodsBought.ElementAtOrDefault(place) + (place == index ? 1 : 0))];
        info.Token -= goods.require_token;
        player.Give(goods.reward, GainSource.FestivalExchange, show: true);
        player.SendFestivalInfo();
        player.Send(FestivalMessages.ResultExchangeFestivalGoods, festival, index);
    }

    void Spin(Player player, int festival, bool free)
    {
        player.IfRefused(_ =>
        {
            player.SendFestivalInfo();
            player.Send(FestivalMessages.ResultPlayFestivalTurntable, false, 0, null);
        });
        var (row, info) = Running(player, festival);
        Refusal.Unless(row.turntable is { goods.Count: > 0 });
        var wheel = row.turntable;
        if (free)
        {
            var due = wheel.NextFreePlay(info.LastTurnTableTime);
            Refusal.Unless(Due(due));
            // Noon, so that it stays on the same day in another time zone.
            info.LastTurnTableTime = due.AddHours(12);
        }
        else
            player.Pay(GainSource.FestivalTurntable, gems: wheel.paid_currency);

        int slot = Server.Dice.DrawIndex(wheel.goods, prize => prize.weight);
        player.Give(wheel.goods[slot].command!, GainSource.FestivalTurntable);
        player.SendFestivalInfo();
        player.Send(FestivalMessages.ResultPlayFestivalTurntable, true, slot, wheel.goods[slot].command);
    }
}
