using Type = Morvex.PanelFurniture.Type;

namespace Morvex;

/// <summary>An entry of a furniture list: a design, and what the player has of it.</summary>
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

    /// <summary>The piece that would be placed. For decorations, it can be a copy of any level.</summary>
    public ISceneFurniture? nextplaceInfo { get; }

    /// <summary>True if the design is still locked.</summary>
    public bool blocked { get; }

    public bool Owned => List == Type.Inventory;

    /// <summary>The level to show; for a design that isn't owned, the first.</summary>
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

    /// <summary>Number of copies that were bought in the game. Only these count against a limit.</summary>
    public int Bought =>
        Design is ShopAvatarSource skin
            ? (Me.OwnShopAvatar.ContainsKey(skin.SourceID) ? 1 : 0)
            : PlayerFurniture.BoughtCount(Copies, Key.id);

    /// <summary>True if a copy can be split. That excludes those bought from the catalogue.</summary>
    public bool CanSplit =>
        Owned && Design is DecorationSource { SplitPrice: > 0 } && Unplaced.Any(static piece => piece.ownsrc != OwnSource.GameBuy);

    public bool InUse =>
        Owned
        && Design is ShopAvatarSource skin
        && skin.SourceID == (skin.Type == ShopAvatarComponentType.Wall ? Me.UsingWallID : Me.UsingFloorID);

    /// <summary>Number of cells that the piece takes up. Murals and carpets take none.</summary>
    public int mSizeValue =>
        Design is IFurnitureSource { FurinitureLevelDatas.Length: > 0 } design
        && (design.Type != FurnitureType.Decoration || design.PlaceLayer == PlaceLayer.Furniture)
        && design.FurinitureLevelDatas.GetByIndex(Level) is var level
            ? level.OccupyRows * level.OccupyColumns
            : 0;

    // ---- what it costs

    /// <summary>The price in coins or in gems; the other one is 0.</summary>
    public (int Coins, int Gems) Price =>
        Design switch
        {
            ShopAvatarSource skin => (skin.Coin, skin.Currency),
            IFurnitureSource { FurinitureLevelDatas: [var first, ..] } => (first.CostCoins, first.CostCurrency),
            _ => default,
        };

    public int price_splitcoin => (Design as DecorationSource)?.ExchangePrice ?? 0;

    /// <summary>Number of copies that the exchange still has.</summary>
    public int Stock => Me.MySplitDecorationInfo?.ShopItemDic.GetValueOrDefault(Key.id) ?? 0;

    // ---- what is new to the player

    public bool IsNew =>
        !Owned ? Me.GetNew(Key.category).Contains(Key.id)
        : Design is ShopAvatarSource ? Me.GetShopavatarNewInComeIDs().Contains(Key.id)
        : Key.isDecoration && Me.GetDecorationNewInComeIDs().Contains(Key.id);

    /// <summary>Removes the "new" mark, because the player has done something with the entry.</summary>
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
