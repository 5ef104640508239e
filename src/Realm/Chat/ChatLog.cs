namespace Morvex.Realm;

/// <summary>The last lines of a channel. Their times are unique and ascending, because the client asks for lines after its newest one.</summary>
[ProtoContract]
sealed class ChatLog
{
    public const int Longest = 100;

    [ProtoContract]
    public sealed class Line
    {
        [ProtoMember(1)]
        public int Speaker { get; set; }

        [ProtoMember(2)]
        public long Time { get; set; }

        /// <summary>What a player typed, or what a neighbour says in each language. Empty for an emoji.</summary>
        [ProtoMember(3)]
        public List<string> Texts { get; set; } = [];

        [ProtoMember(4)]
        public int Emoji { get; set; }

        public ChatInfo In(int language) =>
            new()
            {
                GamerID = Speaker,
                SaidTimeInTicks = Time,
                Content = Texts.Count == 0 ? "" : Texts[Math.Min(language, Texts.Count - 1)],
                ExpressionID = Texts.Count == 0 ? Emoji : ChatRules.NoEmoji,
            };
    }

    [ProtoMember(1)]
    public List<Line> Lines { get; } = [];

    public long Newest => Lines.Count == 0 ? 0 : Lines[^1].Time;

    /// <summary>Adds a line. A full log drops the oldest line by one of the `chatterers`, or the oldest of all if they have none.</summary>
    public void Add(Line line, DateTime at, IReadOnlyList<int> chatterers)
    {
        line.Time = Math.Max(at.Ticks, Newest + 1);
        if (Lines.Count >= Longest)
            Lines.RemoveAt(Math.Max(0, Lines.FindIndex(old => chatterers.Contains(old.Speaker))));
        Lines.Add(line);
    }
}

/// <summary>A player's chat state: what they have read, when they may write again, and mutes.</summary>
[ProtoContract]
sealed class Chatter
{
    /// <summary>By channel: the time of the newest line that the player has loaded.</summary>
    [ProtoMember(1)]
    public Dictionary<ChatChannel, long> Read { get; } = [];

    [ProtoMember(2)]
    public DateTime MutedUntil { get; set; }

    /// <summary>Until when the realm's owner has muted the player, see <see cref="Mute"/>.</summary>
    [ProtoMember(4)]
    public DateTime MutedByOwner { get; set; }

    /// <summary>The player's name in the owner's file, as earlier builds stored it.</summary>
    [ProtoMember(5)]
    public string MutedAs { get; set; } = "";

    /// <summary>By channel: when the player may write again.</summary>
    [ProtoMember(3)]
    public Dictionary<ChatChannel, DateTime> NextLine { get; } = [];
}

public sealed record Spoke(ChatChannel Channel) : Deed;
