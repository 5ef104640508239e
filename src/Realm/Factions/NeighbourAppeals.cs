/*
 * Simulates the neighbours' side of a guild's appeals whenever a player's area advances. Look
 * first lets neighbours give to players' appeals, then removes expired appeals and the neighbours'
 * own fulfilled ones, and finally opens new ones. Give works out what should have been given by
 * now and hands over only the difference, so irregular calls catch up. The times of the next look
 * and the next request are kept in the guild's AppealBook, and are thus shared by its players.
 */
namespace Morvex.Realm;

/// <summary>How many pieces the neighbours have given a player on one day.</summary>
[ProtoContract]
public sealed class NeighbourHelp
{
    [ProtoMember(1)]
    public DateTime Day { get; set; }

    [ProtoMember(2)]
    public int Pieces { get; set; }
}

/// <summary>
/// Lets a guild's neighbours donate to players' appeals, and make appeals of their own. How much they donate depends on the time that has passed.
/// </summary>
sealed class NeighbourAppeals(GameServer server, Appeals appeals)
{
    /// <summary>
    /// Standing is how many appeals the neighbours of a guild keep open together.
    /// </summary>
    const int Standing = 2,
        FewestPieces = 3,
        MostPieces = 6;

    /// <summary>Neighbours ask for goods up to this many levels below a player's best.</summary>
    const int LevelsBelow = 10;

    static readonly TimeSpan glance = TimeSpan.FromSeconds(20),
        untilHalf = TimeSpan.FromMinutes(10),
        untilAll = TimeSpan.FromHours(1),
        patience = TimeSpan.FromHours(30),
        modesty = TimeSpan.FromMinutes(20);

    /// <summary>Lets the neighbours donate, and ask for goods that `player` can make.</summary>
    public void Look(Player player, DateTime now)
    {
        var book = appeals.Book;
        // A NextLook further ahead than one glance, as after the clock was set back, doesn't hold
        // up the neighbours.
        if (now < book.NextLook && book.NextLook <= now + glance)
            return;
        book.NextLook = now + glance;
        var neighbours = appeals.Guild?.NeighbourIds ?? [];
        bool OfNeighbour(FirmLegionOrderAppeal appeal) => neighbours.Contains(appeal.OrderAppealInfo.UserID);
        bool Fulfilled(FirmLegionOrderAppeal appeal) => OfNeighbour(appeal) && appeal.Missing <= 0;
        // Give must not add or remove appeals, because the list is being enumerated.
        if (neighbours.Count > 0)
            foreach (var appeal in book.Open.Where(appeal => !OfNeighbour(appeal)))
                Give(appeal, neighbours, now);
        // Must run before the withdrawal, which removes these appeals. The pause starts at the
        // last gift, not at this look.
        foreach (var appeal in book.Open.Where(Fulfilled))
            book.NextRequest = appeal.DonateHistories.Max(gift => gift.OccurredTime) + modesty;
        appeals.Withdraw(appeal => appeal.SubmitDeadline <= now || Fulfilled(appeal));
        if (now < book.NextRequest)
            return;
        var content = neighbours
            .Where(id => !book.Open.Exists(appeal => appeal.OrderAppealInfo.UserID == id))
            .OrderBy(_ => server.Dice.Next());
        // Take returns nothing if the number is zero or negative. A neighbour with an open appeal
        // has already been left out.
        foreach (int neighbour in content.Take(Standing - book.Open.Count(OfNeighbour)).ToList())
            Ask(neighbour, player, now);
    }

    /// <summary>The share of a player's missing pieces that neighbours have given after this time.</summary>
    static double Share(TimeSpan waited) =>
        waited < untilHalf ? waited / untilHalf / 2 : Math.Min(1, (1 + (waited - untilHalf) / (untilAll - untilHalf)) / 2);

    void Give(FirmLegionOrderAppeal appeal, List<int> neighbours, DateTime now)
    {
        // Time after the deadline doesn't count, however late the look comes.
        var time = now < appeal.SubmitDeadline ? now : appeal.SubmitDeadline;
        int given = appeal.DonateHistories.Where(gift => neighbours.Contains(gift.DonatorID)).Sum(gift => gift.DonateCount);
        // The share applies to what neighbours have given plus what is missing, so pieces from
        // others reduce their part. Example with 6 pieces: after 10 minutes the share is 0.5, so 3
        // are due; after 35 minutes it is 0.75, and 4.5 rounds to 5, so 2 more follow.
        int due =
            (int)Math.Round((given + appeal.Missing) * Share(time - appeal.OrderAppealInfo.CreateTime), MidpointRounding.AwayFromZero)
            - given;
        if (due <= 0 || server.Find(appeal.OrderAppealInfo.UserID) is not { } owner)
            return;
        var help = owner.Record<NeighbourHelp>("neighbours' help");
        var day = Period.Day(time);
        if (day.Follows(help.Day))
            (help.Day, help.Pieces) = (day.Middle, 0);
        // The limit covers everything that neighbours give this owner in a day, over several
        // appeals.
        due = Math.Min(due, GlobalVar.DonateAppealOrderDailyLimit - help.Pieces);
        if (due <= 0)
            return;
        help.Pieces += due;
        // Pieces are given singly so that each can come from a different neighbour. The members
        // are told once, after the last.
        for (int piece = 0; piece < due; piece++)
            appeals.Receive(appeal, server.Dice.OneOf(neighbours), 1, time);
        appeals.TellGift(appeal);
    }

    void Ask(int neighbour, Player player, DateTime now)
    {
        var dice = server.Dice;
        // Leaves out goods that an open appeal already asks for.
        var known = player
            .Repertoire()
            .FindAll(goods => !appeals.Book.Open.Exists(appeal => appeal.PurchaseItem.EquipmentID == goods.SourceID));
        if (known.Count == 0)
            return;
        var faction = dice.OneOf(ConfigCache.LegionConfig.Legions);
        // With keeper level 30 and best goods of level 24, the range is 14 to 24. Choose takes the
        // closest goods if none are within it.
        int best = Math.Min(player.KeeperLevel(), known.Max(goods => goods.Level));
        var wanted = FactionGoods.Choose(known, faction, best - LevelsBelow, best, 1, dice)[0];
        // NextDouble stays below 1, so the deadline is between 24 and 30 hours away.
        appeals.Open(
            new()
            {
                UserID = neighbour,
                LegionID = faction.SourceID,
                CreateTime = now,
            },
            new() { EquipmentID = wanted.SourceID, eQuality = wanted.Blueprints.BaseQuality },
            dice.Next(FewestPieces, MostPieces + 1),
            now + patience * (1 - dice.NextDouble() / 5)
        );
    }
}
