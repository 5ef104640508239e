namespace Morvex;

/// A mark of the catalogue: the picture that it stands on is shown while there is something new.
public abstract class FlagChecker : Component
{
    Image FlagImg => Object.Get<Image>()!;

    protected abstract bool HasNews(Gamer gamer);

    public void CheckActive() => FlagImg.Enabled = Gamer.Maybe is { } gamer && HasNews(gamer);
}

/// On the tab of what is for sale.
public sealed class NewUnlockFurnitureFlagChecker : FlagChecker
{
    protected override bool HasNews(Gamer gamer) => gamer.HasNewFurnitureToSee;
}

/// On the tab of what the player owns.
public sealed class NewOwnFurnitureFlagChecker : FlagChecker
{
    protected override bool HasNews(Gamer gamer) => gamer.UnplacedNews.Any();
}

/// On one category, of whichever list is shown.
public sealed class CategoryNewFlagChecker : FlagChecker
{
    public PanelFurniture.Category CurrentCategory;

    public PanelFurniture.Type CurrentType { get; set; }

    protected override bool HasNews(Gamer gamer) =>
        CurrentType switch
        {
            PanelFurniture.Type.OnSale => gamer.IsMarked(CurrentCategory),
            PanelFurniture.Type.Inventory => gamer.UnplacedNews.Any(row => Gamer.CategoryOf(row) == CurrentCategory),
            _ => false,
        };
}
