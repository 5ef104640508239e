using System.Security.Cryptography;
using System.Text;

namespace Morvex.Realm;

/// <summary>Registered identity numbers, stored as hashes so that none can be read back.</summary>
[ProtoContract]
public sealed class RegisteredCards
{
    [ProtoMember(1)]
    public byte[] Key { get; set; } = RandomNumberGenerator.GetBytes(32);

    [ProtoMember(2)]
    public HashSet<string> Prints { get; set; } = [];
}

/// <summary>`Since` is when the player's current session began, or the day if that began later. `Seen` is when their time was last counted.</summary>
[ProtoContract]
public sealed class PlayTime
{
    [ProtoMember(1)]
    public DateTime Since { get; set; }

    [ProtoMember(2)]
    public DateTime Seen { get; set; }
}

/// <summary>Limits how long minors play and what they pay, where the realm's owner has it switched on.</summary>
sealed class AdultArea : Area
{
    static readonly TimeSpan step = TimeSpan.FromSeconds(10);

    /// <summary>Extra seconds that the realm allows, so that the client, which keeps its own count, closes the game first.</summary>
    const double Grace = 60;

    /// <summary>Requests that are answered even if the player's time is over, so that they stay connected and can register.</summary>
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

    /// <summary>Refuses the request if the player may not play now.</summary>
    internal static void Hold(Player player, CSMsgID id) =>
        Refusal.Unless(
            !player.Server.Options.Minors
                || player.IsNeighbour
                || alwaysHeard.Contains(id)
                || player.Read(me => AdultRules.CanPlay(me.Adult, me.Adult.online_seconds_today + me.SecondsOnline - Grace))
                    == AdultSystemErrorType.None,
            ErrorType.Forbid
        );

    /// <summary>Counts the time until now if the player was online. A new day starts at 0.</summary>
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
