namespace Morvex.Forge.Art;

/// <summary>The inn, called the Second Ladle, and the characters who are always there.</summary>
static class InnArt
{
    const string Folder = "Assets/Models/Inn/";

    [Recipes]
    static IEnumerable<ArtItem> Room() =>
    [
        ModelArt.Plain(Folder + "floor", InnRoom.Floor),
        ModelArt.Plain(Folder + "walls", InnRoom.Walls),
        ModelArt.Still(Folder + "shelves", InnFurniture.Shelves),
        ModelArt.Still(Folder + "bar", InnFurniture.Bar),
        ModelArt.Still(Folder + "hearth", InnFurniture.Hearth),
        ModelArt.Still(Folder + "pot", InnFurniture.Pot),
        ModelArt.Still(Folder + "corners", InnFurniture.Corners),
        ModelArt.Still(Folder + "table", InnFurniture.Table),
        ModelArt.Still(Folder + "supper", InnFurniture.Supper),
    ];

    [Recipes]
    static IEnumerable<ArtItem> Folk() =>
    [
        .. InnFolk.All.Select(one => ModelArt.Moving(Folder + one.Name, one)),
        PictureArt.Photo("UI/Inn/hen_1", 96, m => InnFolk.Hen(m, pecking: false), near: 1.5),
        PictureArt.Photo("UI/Inn/hen_2", 96, m => InnFolk.Hen(m, pecking: true), near: 1.5),
    ];
}
