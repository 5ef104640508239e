namespace Morvex.Realm;

/// <summary>What others see of a player. It is small, so that looking at many costs little.</summary>
[ProtoContract]
public sealed class Card
{
    [ProtoMember(1)]
    public int IconCenter { get; set; }

    [ProtoMember(2)]
    public int IconBorder { get; set; }

    [ProtoMember(3)]
    public long ShopValue { get; set; }

    /// <summary>0 if the player is in no guild.</summary>
    [ProtoMember(4)]
    public int GuildId { get; set; }

    [ProtoMember(5)]
    public int MinutesPlayed { get; set; }

    /// <summary>When minutes and shop value were last brought up to date.</summary>
    [ProtoMember(6)]
    public DateTime Stamped { get; set; }

    /// <summary>The neighbour's number, or 0 for a person.</summary>
    [ProtoMember(7)]
    public int Neighbour { get; set; }

    /// <summary>The client's number for the language: 0 English, 1 traditional Chinese, 2 simplified Chinese.</summary>
    [ProtoMember(8)]
    public int Language { get; set; }

    /// <summary>When a neighbour may apply to a guild again.</summary>
    [ProtoMember(9)]
    public DateTime AppliesAgain { get; set; }

    /// <summary>Guilds that the player left while their hero was on a mission, and that still owe them the reward.</summary>
    [ProtoMember(10)]
    public List<int> OwingGuilds { get; } = [];
}

/// <summary>The card's shop value has changed.</summary>
public sealed record ShopValued(long Value) : Deed;

public sealed partial class Player
{
    public Card Card => Record<Card>("card");

    /// <summary>True if the computer plays this keeper, who has a role and a card but no shop.</summary>
    public bool IsNeighbour => Read(static player => player.Card.Neighbour != 0);

    public DateTime LastSeen =>
        Online || server.Visitor == Id ? SystemClock.UtcNow
        : Card.Stamped > Role.LastLogin ? Card.Stamped
        : Role.LastLogin;

    /// <summary>Returns the active ones of these players: those last seen less than 7 days before the one seen most recently.</summary>
    internal static List<Player> WhoComes(List<Player> players)
    {
        var last = players.Max(player => player.LastSeen);
        return players.FindAll(player => player.LastSeen > last.AddDays(-7));
    }

    /// <summary>Returns the player's name. A neighbour's name is in the reader's language.</summary>
    public string NameFor(Player reader) => NeighbourArea.NameOf(Card.Neighbour, reader.Card.Language) ?? Role.Name;

    public Morvex.Lib.OtherGamerInfo ProfileFor(Player reader) =>
        new()
        {
            ID = Id,
            Name = NameFor(reader),
            Exp = Role.Exp,
            Online = Online,
            LastLoginDate = LastSeen,
            AvatarIconCenter = Card.IconCenter != 0 ? Card.IconCenter : DetailData.SelectingAvatarIconCenterID,
            AvatarIconBorder = Card.IconBorder != 0 ? Card.IconBorder : DetailData.SelectingAvatarIconBorderID,
        };

    /// <summary>Shows others the portrait that the player has chosen.</summary>
    internal void CopyPortrait() =>
        (Card.IconCenter, Card.IconBorder) = (DetailData.SelectingAvatarIconCenterID, DetailData.SelectingAvatarIconBorderID);

    public void SetShopValue(long value)
    {
        if (value != Card.ShopValue)
            Did(new ShopValued(Card.ShopValue = value));
    }
}
