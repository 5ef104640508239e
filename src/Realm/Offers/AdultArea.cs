using System.Security.Cryptography;
using System.Text;

namespace Morvex.Realm;

/// Identity numbers that are registered, as fingerprints: none can be read back.
[ProtoContract]
public sealed class RegisteredCards
{
    [ProtoMember(1)]
    public byte[] Key { get; set; } = RandomNumberGenerator.GetBytes(32);

    [ProtoMember(2)]
    public HashSet<string> Prints { get; set; } = [];
}

/// When the player's time was last counted, and since when the present visit counts for today.
[ProtoContract]
public sealed class PlayTime
{
    [ProtoMember(1)]
    public DateTime Since { get; set; }

    [ProtoMember(2)]
    public DateTime Seen { get; set; }
}

/// Limits how long minors play and what they pay, where the realm's owner has it switched on.
sealed class AdultArea : Area
{
    static readonly TimeSpan step = TimeSpan.FromSeconds(10);

    /// The client, which counts for itself, closes the game first.
    const double Grace = 60;

    /// Whose time is over may still register, and keep his line meanwhile.
    static readonly HashSet<CSMsgID> alwaysHeard =
    [
        CSMsgID.Echo,
        CSMsgID.ServerTime,
        CSMsgID.OnEnterGame,
        CSMsgID.RequestCheckCanPlayerOnline,
        CSMsgID.SetAdultIDCardNum,
    ];

    public AdultArea(GameServer server)
        : base(server)
    {
        On(NetMessages.RequestCheckCanPlayerOnline, player =>
        {
            Count(player);
            player.Send(
                NetMessages.AdultSystemCanPlayerOnlineResult,
                AdultRules.CanPlay(player.Adult, player.Adult.online_seconds_today + player.SecondsOnline),
                player.SecondsOnline
            );
        });
        On(NetMessages.SetAdultIDCardNum, Register);
    }

    public override void SendLists(Player player)
    {
        if (Server.Options.Minors)
        {
            Count(player);
            player.Adult.online_seconds_today += player.SecondsOnline;
            player.Adult.last_online_datetime = player.PlayTime.Since = player.PlayTime.Seen = Now;
        }
        player.SendAdultInfo();
    }

    public override void Advance(Player player)
    {
        if (Server.Options.Minors && player.Online && Now - player.PlayTime.Seen >= step)
            Count(player);
    }

    /// Refuses what a player asks who may not play now.
    internal static void Hold(Player player, CSMsgID id) =>
        Refusal.Unless(
            !player.Server.Options.Minors
                || player.IsNeighbour
                || alwaysHeard.Contains(id)
                || player.Read(me => AdultRules.CanPlay(me.Adult, me.Adult.online_seconds_today + me.SecondsOnline - Grace))
                    == AdultSystemErrorType.None,
            ErrorType.Forbid
        );

    /// The time until now, if the player is here; a new day begins with none.
    static void Count(Player player)
    {
        var time = player.PlayTime;
        var today = SystemClock.ServerDayStart(Now);
        if (time.Seen < today)
        {
            player.Adult.online_seconds_today = 0;
            time.Since = Now - time.Seen < 2 * step ? today : Now;
            time.Seen = Now;
        }
        else if (Now - time.Seen < 2 * step)
            time.Seen = Now;
    }

    void Register(Player player, string number)
    {
        var fault = Server.Options.Minors ? IdentityNumber.Check(number) : AdultSystemErrorType.CardNumFormatError;
        if (fault == AdultSystemErrorType.None && AdultRules.IsRegistered(player.Adult))
            fault = AdultSystemErrorType.CardNumExist;
        if (fault == AdultSystemErrorType.None)
        {
            var cards = Server.Record<RegisteredCards>("identity cards");
            if (!cards.Prints.Add(Convert.ToHexString(HMACSHA256.HashData(cards.Key, Encoding.UTF8.GetBytes(number.ToUpperInvariant())))))
                fault = AdultSystemErrorType.CardNumExist;
        }
        if (fault == AdultSystemErrorType.None)
            player.Adult.id_card_number = IdentityNumber.Mask(number);
        player.Send(NetMessages.SetAdultIDCardNumResult, fault);
        // The client learns of its registration only from its record.
        if (fault == AdultSystemErrorType.None)
            player.SendAdultInfo();
    }
}
