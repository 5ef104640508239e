namespace Morvex.Realm;

/// <summary>The puzzle pieces that a player owns, in the order gained. `LastGain` is when each picture's latest piece came.</summary>
[ProtoContract]
public sealed class PuzzleBook
{
    [ProtoMember(1)]
    public List<BlockImgPieces> Pictures { get; set; } = [];

    [ProtoMember(2)]
    public Dictionary<int, DateTime> LastGain { get; set; } = [];

    public List<int> Of(int picture) => Pictures.Find(held => held.PictureID == picture)?.Pieces ?? [];
}

public sealed partial class Player
{
    public PuzzleBook PuzzleBook => Record<PuzzleBook>("puzzle book");

    public int PuzzlePoints => PuzzleBook.Pictures.Sum(held => Puzzles.Points(held.PictureID, held.Pieces.Count));

    /// <summary>The player's food, coins and team. Maps and shops are separate records, because they seldom change.</summary>
    public GamerSecretEnvironmentInfo Dungeon => Record("dungeon", DungeonRules.NewRecord);

    public List<SecretEnvironmentInfo> DungeonMaps => Record<List<SecretEnvironmentInfo>>("dungeon maps");

    public List<SecretStoreItemInfo> DungeonShop(bool gems) =>
        Record<List<SecretStoreItemInfo>>(gems ? "dungeon gem shop" : "dungeon coin shop");

    internal NextDungeonRoll NextDungeonRoll => Record<NextDungeonRoll>("dungeon dice");

    public DungeonDealer Dealer(Random dice) => new(this, (picture, piece) => PuzzleBook.Of(picture).Contains(piece), dice);

    public void SendDungeon()
    {
        GrowFood();
        Send(DungeonMessages.SyncSecretSimple, Dungeon);
    }

    /// <summary>Adds food, even beyond the limit for regrowth. A negative `count` removes food, and is refused if there isn't enough.</summary>
    public void ChangeFood(int count)
    {
        GrowFood();
        if (Dungeon.SecretEnvironmentMP + count < 0)
            throw new Refusal(ErrorType.NotSatisfied);
        Dungeon.SecretEnvironmentMP += count;
    }

    /// <summary>Adds the food that has grown since the last call. It doesn't grow beyond its limit.</summary>
    internal void GrowFood()
    {
        var (record, rate, now) = (Dungeon, DungeonRules.Table.seconds2mp, SystemClock.UtcNow);
        if (record.MissingFood() == 0 || record.LastGetMPDateTime > now)
        {
            record.LastGetMPDateTime = now;
            return;
        }
        long ticks = (long)(now - record.LastGetMPDateTime).TotalSeconds / rate.seconds;
        record.SecretEnvironmentMP += (int)Math.Min(record.MissingFood(), ticks * rate.mp);
        record.LastGetMPDateTime = record.MissingFood() == 0 ? now : record.LastGetMPDateTime.AddSeconds(ticks * rate.seconds);
    }
}

[ProtoContract]
sealed class NextDungeonRoll
{
    /// <summary>True if the next roll has two dice.</summary>
    [ProtoMember(1)]
    public bool TwoDice { get; set; }
}
