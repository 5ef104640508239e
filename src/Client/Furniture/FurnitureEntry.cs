using Type = Morvex.PanelFurniture.Type;

namespace Morvex;

/// An entry of a furniture list, as it stands when it is shown: a design, and what the player has of it.
sealed class FurnitureEntry
{
    public FurnitureEntry(Type list, FurnitureListKey key)
    {
        (List, Key, Design) = (list, key, PanelFurniture.SourceOf(key));
        nextplaceInfo = Unplaced.OrderBy(piece => piece.Level == key.level ? 0 : 1).ThenByDescending(piece => piece.Level).FirstOrDefault();
        blocked = !Owned && Design != null && Me.IsLock(Design);
    }

    public Type List { get; }
    public FurnitureListKey Key { get; }
    public ISource? Design { get; }

    /// The piece that placing takes. A decoration's entry stands for its copies of any level.
    public ISceneFurniture? nextplaceInfo { get; }

    /// What opens the design has not happened yet.
    public bool blocked { get; }

    public bool Owned => List == Type.Inventory;

    /// The level that it shows. A design that is to be had shows its first.
    public int Level => Owned ? nextplaceInfo?.Level ?? 0 : 0;

    // ---- the player's pieces of this design

    IEnumerable<ISceneFurniture> Copies =>
        Key.category switch
        {
            PanelFurniture.Category.ResourceBin => Me.getResourceBinInfos(Key.id),
            PanelFurniture.Category.Storage => Me.getStorageInfos(Key.id),
            PanelFurniture.Category.Rack => Me.getRackInfos(Key.id),
            PanelFurniture.Category.Floor or PanelFurniture.Category.Wall => [],
            _ => Me.getDecorationInfos(Key.id),
        };

    IEnumerable<ISceneFurniture> Unplaced => Copies.Where(static piece => !piece.Placed);

    public int UnplacedCount => Unplaced.Count(piece => Key.isDecoration || piece.Level == Key.level);

    /// Only what was bought in the game counts against a limit.
    public int Bought =>
        Design is ShopAvatarSource skin
            ? (Me.OwnShopAvatar.ContainsKey(skin.SourceID) ? 1 : 0)
            : PlayerFurniture.BoughtCount(Copies, Key.id);

    /// Only what came from elsewhere than the catalogue can be split.
    public bool CanSplit =>
        Owned && Design is DecorationSource { SplitPrice: > 0 } && Unplaced.Any(static piece => piece.ownsrc != OwnSource.GameBuy);

    public bool InUse =>
        Owned
        && Design is ShopAvatarSource skin
        && skin.SourceID == (skin.Type == ShopAvatarComponentType.Wall ? Me.UsingWallID : Me.UsingFloorID);

    /// Cells that it covers. Murals and carpets take no room.
    public int mSizeValue =>
        Design is IFurnitureSource { FurinitureLevelDatas.Length: > 0 } design
        && (design.Type != FurnitureType.Decoration || design.PlaceLayer == PlaceLayer.Furniture)
        && design.FurinitureLevelDatas.GetByIndex(Level) is var level
            ? level.OccupyRows * level.OccupyColumns
            : 0;

    // ---- what it costs

    /// One of the two is 0.
    public (int Coins, int Gems) Price =>
        Design switch
        {
            ShopAvatarSource skin => (skin.Coin, skin.Currency),
            IFurnitureSource { FurinitureLevelDatas: [var first, ..] } => (first.CostCoins, first.CostCurrency),
            _ => default,
        };

    public int price_splitcoin => (Design as DecorationSource)?.ExchangePrice ?? 0;

    /// How many the exchange still has.
    public int Stock => Me.MySplitDecorationInfo?.ShopItemDic.GetValueOrDefault(Key.id) ?? 0;

    // ---- what is new to the player

    public bool IsNew =>
        !Owned ? Me.GetNew(Key.category).Contains(Key.id)
        : Design is ShopAvatarSource ? Me.GetShopavatarNewInComeIDs().Contains(Key.id)
        : Key.isDecoration && Me.GetDecorationNewInComeIDs().Contains(Key.id);

    /// The player has done something with it.
    public void ForgetNew()
    {
        if (Owned && Design is ShopAvatarSource)
            Me.RemoveShopavatarNewInComeItem(Key.id);
        else if (Owned && Key.isDecoration)
            Me.RemoveDecorationNewInComeItem(Key.id);
        if (Me.GetNew(Key.category).Contains(Key.id))
            Me.RemoveNew(Key.category, Key.id);
    }
}
