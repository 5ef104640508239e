namespace Morvex;

/// <summary>A "new" mark in the catalogue. Its image is only shown while there is something new.</summary>
public abstract class FlagChecker : Component
{
    Image FlagImg => Object.Get<Image>()!;

    protected abstract bool HasNews(Gamer gamer);

    public void CheckActive() => FlagImg.Enabled = Gamer.Maybe is { } gamer && HasNews(gamer);
}

/// <summary>The "new" mark on the tab of furniture for sale.</summary>
public sealed class NewUnlockFurnitureFlagChecker : FlagChecker
{
    protected override bool HasNews(Gamer gamer) => gamer.HasNewFurnitureToSee;
}

/// <summary>The "new" mark on the tab of furniture that the player owns.</summary>
public sealed class NewOwnFurnitureFlagChecker : FlagChecker
{
    protected override bool HasNews(Gamer gamer) => gamer.UnplacedNews.Any();
}

/// <summary>The "new" mark on one category, for furniture on sale or owned, whichever is shown.</summary>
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
