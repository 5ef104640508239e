namespace Morvex.Realm;

/// The last lines of a channel. Their times rise strictly, for the client names the newest that it holds.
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

        /// What a player typed, or what a neighbour says in each language. None for an emoji.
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

    /// In a full log the oldest chatter gives way, and what people said only when there is no other. These speakers chatter.
    public void Add(Line line, DateTime at, IReadOnlyList<int> chatterers)
    {
        line.Time = Math.Max(at.Ticks, Newest + 1);
        if (Lines.Count >= Longest)
            Lines.RemoveAt(Math.Max(0, Lines.FindIndex(old => chatterers.Contains(old.Speaker))));
        Lines.Add(line);
    }
}

/// A player's own side of the chat.
[ProtoContract]
sealed class Chatter
{
    /// By channel: the time of the newest line that he has asked for.
    [ProtoMember(1)]
    public Dictionary<ChatChannel, long> Read { get; } = [];

    [ProtoMember(2)]
    public DateTime MutedUntil { get; set; }

    /// While he stands in the owner's file.
    [ProtoMember(4)]
    public DateTime MutedByOwner { get; set; }

    /// The name that stands there, in games of earlier builds.
    [ProtoMember(5)]
    public string MutedAs { get; set; } = "";

    /// By channel: the earliest time of his next line.
    [ProtoMember(3)]
    public Dictionary<ChatChannel, DateTime> NextLine { get; } = [];
}

public sealed record Spoke(ChatChannel Channel) : Deed;
