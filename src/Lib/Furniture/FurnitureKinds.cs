namespace Morvex.Lib;

public enum FurnitureType
{
    WorkBench = 0,
    ResourceBin = 1,
    Storage = 2,
    Rack = 3,
    Decoration = 4,
}

/// <summary>Layers of the placement grid; pieces of different layers may share a cell.</summary>
public enum PlaceLayer
{
    Furniture = 0,
    Floor = 1,
    Wall = 2,
}

/// <summary>Types of decorations. In this order: ornament, floor piece, wall surface, mural, carpet, reception desk.</summary>
public enum SubFurnitureType
{
    Baishe = 0,
    Diban = 1,
    Qiangmian = 2,
    Qiangshi = 3,
    Ditan = 4,
    Jiedaitai = 5,
}

/// <summary>How a piece was obtained. Only bought ones count against the limit of a design.</summary>
public enum OwnSource
{
    Common = 0,
    GameBuy = 1,
    MoneyShopBuy = 2,
    Lottery = 3,
    SplitCoinTrans = 4,
}

public enum LotteryType
{
    General = 0,
    Suite = 1,
    Season = 2,
}

public enum ShopAvatarComponentType
{
    Floor = 0,
    Wall = 1,
}
