/*
 * Handles a player's requests about furniture by changing the player's own lists in place.
 * Requests for a single piece look it up by id and ignore one that isn't there; what the rules
 * forbid is refused by throwing a Refusal. An upgrade starts in BeginUpgrade, which stores its end
 * time, and finishes in Raise, which EndUpgrade reaches by waiting, and HurryUpgrade and
 * SkipUpgrade by paying gems. A resource bin has to be settled up to Now before its place, level
 * or content changes.
 */
namespace Morvex.Realm;

/// <summary>
/// Buys, places, upgrades and empties furniture. The client applies all of this immediately and numbers new pieces itself, so every purchase uses up an id
/// here, even a refused one.
/// </summary>
sealed class FurnitureArea : Area
{
    public FurnitureArea(GameServer server)
        : base(server)
    {
        On(FurnitureMessages.BuyResourcebin, (player, design) =>
            Buy(player, ConfigCache.ResourceBinSource.GetBySourceID(design), player.DetailData.ResourceBinInfos)
        );
        On(FurnitureMessages.BuyStorage, (player, design) =>
            Buy(player, ConfigCache.StorageSource.GetBySourceID(design), player.DetailData.StorageInfos)
        );
        On(FurnitureMessages.BuyRack, (player, design) =>
            Buy(player, ConfigCache.RackSource.GetBySourceID(design), player.DetailData.RackInfos)
        );
        On(FurnitureMessages.BuyDecoration, (player, design) =>
            Buy(player, ConfigCache.DecorationSource.GetBySourceID(design), player.Decorations)
        );
        On(FurnitureMessages.UpdateFurnitureLocation, Place);
        // These messages carry the id before the type, but the methods take the type first, so the
        // lambdas swap them.
        On(FurnitureMessages.FurnitureUpgradeBegin, (player, id, type, _) => Booked(player, () => BeginUpgrade(player, type, id)));
        // Not booked like its neighbours, because finishing in time costs nothing: only the clock
        // is checked.
        On(FurnitureMessages.FurnitureUpgradeDone, (player, id, type, _) => EndUpgrade(player, type, id));
        On(FurnitureMessages.FurnitureQuickDone, (player, id, type, _) => Booked(player, () => HurryUpgrade(player, type, id)));
        On(FurnitureMessages.FurnitureImmDone, (player, id, type) => Booked(player, () => SkipUpgrade(player, type, id)));
        On(FurnitureMessages.GatherResourcebin, (player, id, _) => Gather(player, id));
        On(FurnitureMessages.UpdateCurrentResource, (player, id) =>
        {
            if (player.DetailData.ResourceBinInfos.Find(bin => bin.ID == id) is { } bin)
                bin.Settle(Now);
        });
        On(FurnitureMessages.DislikeDecoration, (player, design) =>
        {
            var copies = player.Decorations.FindAll(piece => piece.DataID == design);
            // The first copy decides for all: if it isn't disliked yet, every copy becomes
            // disliked, otherwise none is. Without any copy the pattern fails and the loop has
            // nothing to do.
            bool mark = copies is [{ dislikeit: false }, ..];
            foreach (var copy in copies)
                copy.dislikeit = mark;
        });
    }

    /// <summary>Null if the player doesn't own the piece, for example because its purchase was refused.</summary>
    static ISceneFurniture? Find(Player player, FurnitureType type, int id) =>
        type switch
        {
            FurnitureType.ResourceBin => player.DetailData.ResourceBinInfos.Find(piece => piece.ID == id),
            FurnitureType.Storage => player.DetailData.StorageInfos.Find(piece => piece.ID == id),
            FurnitureType.Rack => player.DetailData.RackInfos.Find(piece => piece.ID == id),
            FurnitureType.Decoration => player.Decorations.Find(piece => piece.ID == id),
            _ => null,
        };

    // ---- buying

    void Buy<T>(Player player, IFurnitureSource? design, List<T> owned)
        where T : ISceneFurniture, new() => Booked(player, () => owned.Add(Purchase(player, design, owned)));

    static T Purchase<T>(Player player, IFurnitureSource? design, List<T> owned)
        where T : ISceneFurniture, new()
    {
        // Must stay ahead of the first check, so that each refusal below still uses up the id that
        // the client has already given to the piece.
        player.IfRefusedCorrect(() => player.NextFurnitureID());
        if (design is not { Source: Source.Common, FurinitureLevelDatas: [var first, ..] })
            throw new Refusal(ErrorType.InvalidSourceID);
        // The desk can't be bought: it has no price, and the shop's own one doesn't count towards the limit.
        Refusal.Unless(design is not DecorationSource { subtype: SubFurnitureType.Jiedaitai }, ErrorType.HasOwn);
        if (player.CheckLocked(design))
            throw new Refusal(ErrorType.NotSatisfied);
        // The limit depends on the player's level. With a limit of 2 and two bought, 2 >= 2
        // refuses the third.
        if (
            PlayerFurniture.BoughtCount(owned.Cast<ISceneFurniture>(), design.SourceID)
            >= design.OwnCountLimit(GamerLevelHelper.ExpToLevel(player.Exp), out _)
        )
            throw new Refusal(ErrorType.CountLimit);
        // Comes before NextFurnitureID below, so a refused payment uses up one id through the
        // correction above, not two.
        player.Pay(GainSource.BuyFurniture, first.CostCoins, first.CostCurrency);

        var piece = new T
        {
            ID = player.NextFurnitureID(),
            DataID = design.SourceID,
            Rotation = 90,
            ownsrc = OwnSource.GameBuy,
        };
        if (piece is ResourceBinInfo bin && design is ResourceBinSource row)
        {
            // A new bin starts with the refill capacity of its first level, and its production is
            // counted from now.
            bin.PerHourGetNumber = player.ProductionSpeed(row.ResourceType);
            (bin.CurrentResource, bin.LastCalcResourceTime) = (row.LevelDatas[0].RefillCapacity, Now);
            player.Send(FurnitureMessages.RenewResourceProductionUpgrade, row.ResourceType, bin.PerHourGetNumber);
        }
        if (piece is DecorationInfo decoration)
        {
            // A new copy takes over the mark of the copies already owned, because the dislike
            // request reads only the first one. The piece itself isn't in the list yet: Buy adds
            // it after this returns.
            decoration.dislikeit = player.Decorations.Exists(copy => copy.DataID == design.SourceID && copy.dislikeit);
            player.DetailData.DecorationGetTime[design.SourceID] = Now;
        }
        return piece;
    }

    // ---- placing

    void Place(Player player, FurnitureType type, int id, bool placed, int row, int column, int rotation)
    {
        if (Find(player, type, id) is not { Source: { } design } piece)
            return;
        var shop = player.GetCurrentShopSource();
        bool desk = design is DecorationSource { subtype: SubFurnitureType.Jiedaitai };
        if (placed)
            Booked(player, () =>
            {
                var holders = Footprint.Holders(All(player), shop.Row, shop.Column);
                // A cell held by the piece itself counts as free. Otherwise a piece on columns 3
                // and 4 couldn't move to 4 and 5.
                bool IsFree(Int2 cell) => holders.GetValueOrDefault((design.PlaceLayer, cell), piece) == piece;
                var taken = Footprint.Cells(row, column, piece.GridSize, rotation);
                // Only quarter turns pass: 0, 90, 270 or -90, but not 45.
                if (rotation % 90 != 0 || !Footprint.Fits(design.PlaceLayer, taken, shop.Row, shop.Column, IsFree))
                    throw new Refusal(ErrorType.InvalidIndex);
                // Only pieces on the furniture layer use up floor cells, 6 for a piece of 2 by 3.
                // The desk and the other layers count as 0.
                int cells = design.PlaceLayer == PlaceLayer.Furniture && !desk ? piece.GridSize.x * piece.GridSize.y : 0;
                // Only a piece that comes from storage needs new room. One that moves within the
                // shop has its cells counted already.
                if (!piece.Placed && !player.HasRoom(type, cells, out _, out _))
                    throw new Refusal(ErrorType.NoPlaces);
            });
        // Doesn't send everything again: a client that finds no room for the piece would store it again each time.
        else if (desk || piece.Upgrading)
            throw new Refusal(ErrorType.Forbid);

        var bin = piece as ResourceBinInfo;
        // Settled while Placed still has its old value, so that what the bin produced in the shop
        // until now is kept.
        if (bin != null && !placed)
            bin.Settle(Now);
        // Both are read before Placed is overwritten. For a move within the shop both are false,
        // so no points or bin are sent.
        bool comes = placed && !piece.Placed,
            goes = !placed && piece.Placed;
        (piece.Placed, piece.Row, piece.Column, piece.Rotation) = (placed, row, column, rotation);
        if (piece is DecorationInfo && (comes || goes))
            player.SendDecorationPoints();
        if (bin == null || !comes)
            return;
        // a bin in storage produces nothing
        bin.LastCalcResourceTime = Now;
        SendBin(player, bin);
    }

    public static void SendBin(Player player, ResourceBinInfo bin) =>
        player.Send(FurnitureMessages.SyncResourcebin, bin.ID, bin.CurrentResource, bin.LastCalcResourceTime);

    // ---- upgrades

    static ILevelSourceEntity Next(ISceneFurniture piece) =>
        piece.Source!.FurinitureLevelDatas is { } levels && piece.Level + 1 < levels.Length
            ? levels[piece.Level + 1]
            : throw new Refusal(ErrorType.CountLimit);

    internal static IEnumerable<ISceneFurniture> All(Player player) => Footprint.InOrder(player.DetailData, player.Decorations);

    void BeginUpgrade(Player player, FurnitureType type, int id)
    {
        if (Find(player, type, id) is not { Source: not null } piece)
            return;
        // Only one piece of any type can be upgrading at a time.
        if (All(player).Any(other => other.Upgrading))
            throw new Refusal(ErrorType.RepeatOperation);
        // Throws at the highest level, before any item or coin is taken.
        var next = Next(piece);
        if (next.SpecialUpgradeItemCount > 0)
            player.Change(next.SpecialUpgradeItemType, -next.SpecialUpgradeItemCount);
        // Waiting is paid in coins and perhaps items. The gem price of the level, CostCurrency, is
        // only for SkipUpgrade.
        player.Pay(GainSource.FurnitureUpgrade, next.CostCoins);
        (piece.Upgrading, piece.UpgradeBeginTime, piece.UpgradeDoneTime) = (
            true,
            Now,
            Now.AddSeconds(GlobalVar.FurnitureUpgradeTest ? 30 : next.BuildSeconds)
        );
        TellTime(player, type, piece);
    }

    static void TellTime(Player player, FurnitureType type, ISceneFurniture piece) =>
        player.Send(FurnitureMessages.SyncFurnitureUpgradeInfo, type, piece.ID, SecondsLeft(piece));

    /// <summary>
    /// Rounds up, so that 0.2 seconds left are told as 1 and the client doesn't see 0 too early. An
    /// end time in the past gives 0.
    /// </summary>
    static int SecondsLeft(ISceneFurniture piece) => Math.Max(0, (int)Math.Ceiling((piece.UpgradeDoneTime - Now).TotalSeconds));

    void EndUpgrade(Player player, FurnitureType type, int id)
    {
        // Raise clears Upgrading, so a repeated request ends here and can't raise the level twice.
        if (Find(player, type, id) is not { Upgrading: true } piece)
            return;
        // A client that asks too early gets the remaining seconds instead of the level.
        if (!Due(piece.UpgradeDoneTime))
            TellTime(player, type, piece);
        else
            Raise(player, type, piece);
    }

    void HurryUpgrade(Player player, FurnitureType type, int id)
    {
        if (Find(player, type, id) is not { Upgrading: true } piece)
            return;
        // Rounds down, unlike SecondsLeft: with 59.9 seconds left, the player pays for 59.
        int seconds = Math.Max(0, (int)(piece.UpgradeDoneTime - Now).TotalSeconds);
        player.Pay(GainSource.FurnitureUpgradeQuickDone, gems: GameCalculator.UpgradePriceByCurrency(seconds));
        Raise(player, type, piece);
    }

    void SkipUpgrade(Player player, FurnitureType type, int id)
    {
        if (Find(player, type, id) is not { Source: not null } piece)
            return;
        // An upgrade that has been paid for can only be sped up.
        Refusal.Unless(!piece.Upgrading, ErrorType.RepeatOperation);
        player.Pay(GainSource.FurnitureUpgradeimmediately, gems: Next(piece).CostCurrency);
        Raise(player, type, piece);
    }

    static void Raise(Player player, FurnitureType type, ISceneFurniture piece)
    {
        // Called only for its exception: with 5 levels, a piece at level 4 is at the top and is
        // refused before anything changes.
        Next(piece);
        if (piece is ResourceBinInfo bin)
        {
            // Settled before the level rises, so that the time until now counts at the old level.
            bin.Settle(Now);
            SendBin(player, bin);
        }
        piece.Level++;
        if (piece is DecorationInfo { Source.subtype: SubFurnitureType.Jiedaitai })
            player.SendDecorationPoints();
        piece.Upgrading = false;
        player.Send(FurnitureMessages.UpgradeFurniture, type, piece.ID, false);
        player.Did(new FurnitureImproved());
    }

    // ---- resource bins

    /// <summary>
    /// Empties a resource bin as far as there is room. Always answers, because the client may have used the same free space for several bins.
    /// </summary>
    static void Gather(Player player, int id)
    {
        // A bin in storage can't be emptied, and gets no answer either.
        if (player.DetailData.ResourceBinInfos.Find(piece => piece.ID == id) is not { Placed: true, Source: { } row } bin)
            return;
        bin.Settle(Now);
        var held = player.DetailData.ResourcesInfo.GetValueOrDefault(row.ResourceType)
            ?? (player.DetailData.ResourcesInfo[row.ResourceType] = new());
        // With a capacity of 500, 450 held and 80 in the bin, 50 are taken and 30 stay. If the
        // player already holds more than the capacity, the room is 0, not negative.
        int room = (int)Math.Max(0, GameCalculator.GetCurCommonResourceCapacity(row.ResourceType, player.DetailData) - held.CurrentCount),
            taken = Math.Min(room, bin.CurrentResource);
        bin.CurrentResource -= taken;
        held.CurrentCount += taken;
        held.IncomeCount += taken;
        SendBin(player, bin);
        // quietly: the client raises the counter when the flying icon arrives
        player.Send(NetMessages.SyncResource, false, true, (int)row.ResourceType, held);
        // Raised even when nothing fitted, then with a count of 0.
        player.Did(new Gathered(row.ResourceType, taken));
    }
}
