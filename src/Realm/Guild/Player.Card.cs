namespace Morvex.Realm;

/// What others see of a player. It is small, so that looking at many costs little.
[ProtoContract]
public sealed class Card
{
    [ProtoMember(1)]
    public int IconCenter { get; set; }

    [ProtoMember(2)]
    public int IconBorder { get; set; }

    [ProtoMember(3)]
    public long ShopValue { get; set; }

    /// 0: in none.
    [ProtoMember(4)]
    public int GuildId { get; set; }

    [ProtoMember(5)]
    public int MinutesPlayed { get; set; }

    /// When minutes and shop value were last brought up to date.
    [ProtoMember(6)]
    public DateTime Stamped { get; set; }

    /// The number under which he moved in; 0 for a person.
    [ProtoMember(7)]
    public int Neighbour { get; set; }

    /// As the client numbers them: English, traditional and simplified Chinese.
    [ProtoMember(8)]
    public int Language { get; set; }

    /// A neighbour applies to no guild before this.
    [ProtoMember(9)]
    public DateTime AppliesAgain { get; set; }

    /// Guilds that he left while his hero was under way for them: they owe him the reward.
    [ProtoMember(10)]
    public List<int> OwingGuilds { get; } = [];
}

/// The card's shop value is another.
public sealed record ShopValued(long Value) : Deed;

public sealed partial class Player
{
    public Card Card => Record<Card>("card");

    /// The computer plays him. He has a role and a card, and no shop.
    public bool IsNeighbour => Read(static player => player.Card.Neighbour != 0);

    public DateTime LastSeen =>
        Online || server.Visitor == Id ? SystemClock.UtcNow
        : Card.Stamped > Role.LastLogin ? Card.Stamped
        : Role.LastLogin;

    /// Of these, who still comes: what the realm draws for several counts on them. After a silence, those who came last.
    internal static List<Player> WhoComes(List<Player> players)
    {
        var last = players.Max(player => player.LastSeen);
        return players.FindAll(player => player.LastSeen > last.AddDays(-7));
    }

    /// Neighbours have a name in each language.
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

    /// Others see from now on what he has chosen.
    internal void CopyPortrait() =>
        (Card.IconCenter, Card.IconBorder) = (DetailData.SelectingAvatarIconCenterID, DetailData.SelectingAvatarIconBorderID);

    public void SetShopValue(long value)
    {
        if (value != Card.ShopValue)
            Did(new ShopValued(Card.ShopValue = value));
    }
}
