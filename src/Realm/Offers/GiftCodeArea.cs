namespace Morvex.Realm;

/// <summary>
/// A row of gifts.json in the data folder, with a code that the realm's owner hands out:
/// [{ "Code": "SPRING", "Rewards": [{ "Type": "Add_Currency", "Value": 50 }], "End": "2027-04-01" }]
/// </summary>
public sealed class GiftCode
{
    public string Code { get; set; } = "";
    public GamerCommand[] Rewards { get; set; } = [];

    /// <summary>The default date means no end.</summary>
    public DateTime End { get; set; }

    /// <summary>How many players may use the code; 0 means everybody.</summary>
    public int Uses { get; set; }

    /// <summary>If set, only clients of this channel can use the code.</summary>
    public string Channel { get; set; } = "";

    /// <summary>If set, a player can use only one of the codes with this kind.</summary>
    public string Kind { get; set; } = "";
}

/// <summary>Exchanges gift codes, each once per player, and limits wrong guesses.</summary>
sealed class GiftCodeArea : Area
{
    readonly Attempts attempts = new(10, TimeSpan.FromMinutes(10));
    readonly OwnersFile<GiftCode> gifts;

    public GiftCodeArea(GameServer server)
        : base(server)
    {
        gifts = new(server, "gifts.json", [nameof(GiftCode.Code)], FaultOf);
        On(NetMessages.ExchangeGiftCode, Exchange);
    }

    public override void Advance() => gifts.Renew();

    string? FaultOf(GiftCode gift, List<GiftCode> before) =>
        gift.Code.Trim() == "" ? "a gift needs a Code"
        : before.Exists(other => Name(other.Code) == Name(gift.Code)) ? $"another gift already has the code {gift.Code}"
        : gift.Rewards.Length == 0 ? $"{gift.Code} has no Rewards"
        : gift.Rewards.Select(Server.Rewards.Fault).FirstOrDefault(fault => fault != null) is { } fault
            ? $"the code {gift.Code} does not work: {fault}"
        : null;

    void Exchange(Player player, string code, string channel)
    {
        gifts.Renew();
        string key = $"{player.Id}";
        var (state, gift) = attempts.Allows(key, Now) ? Judge(player, code, channel) : (GiftState.UnKnowError, null);
        if (state == GiftState.InvalidCode)
            attempts.Failed(key, Now);
        if (state != GiftState.Succeed)
        {
            player.Send(NetMessages.ExchangeGiftCodeResult, state, []);
            return;
        }
        player.Gifts.Add(Name(gift!.Code));
        if (gift.Kind != "")
            player.Gifts.Add(Kind(gift));
        TimesUsed[Name(gift.Code)] = TimesUsed.GetValueOrDefault(Name(gift.Code)) + 1;
        List<GamerCommand> rewards = [.. gift.Rewards.Select(player.Due)];
        player.Give(rewards, GainSource.GiftCode);
        player.Send(NetMessages.ExchangeGiftCodeResult, state, rewards);
    }

    (GiftState, GiftCode?) Judge(Player player, string code, string channel) =>
        Array.Find(gifts.Rows, gift => Name(gift.Code) == Name(code)) is not { Code: not "" } gift ? (GiftState.InvalidCode, null)
        : player.Gifts.Contains(Name(gift.Code)) || gift.Uses > 0 && TimesUsed.GetValueOrDefault(Name(gift.Code)) >= gift.Uses
            ? (GiftState.Used, null)
        : gift.End != default && gifts.InRealm(gift.End) <= Now ? (GiftState.Expired, null)
        : gift.Channel != "" && !gift.Channel.Equals(channel, StringComparison.OrdinalIgnoreCase) ? (GiftState.ChannelLimit, null)
        : gift.Kind != "" && player.Gifts.Contains(Kind(gift)) ? (GiftState.GotSameType, null)
        : (GiftState.Succeed, gift);

    static string Name(string code) => code.Trim().ToUpperInvariant();

    /// <summary>Returns a gift's kind as it is stored among the used codes: with a space in front, because no code starts with one.</summary>
    static string Kind(GiftCode gift) => " " + gift.Kind;

    Dictionary<string, int> TimesUsed => Server.Record<Dictionary<string, int>>("gift codes used");
}
