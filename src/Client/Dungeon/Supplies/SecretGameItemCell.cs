namespace Morvex;

/// <summary>A dungeon item with its name and count.</summary>
public class SecretGameItemCell : Component
{
    public Image itemicon;
    public Text ItemName,
        ItemCount;

    public ItemInfo Curinf { get; private set; }

    public void InitCell(ItemInfo inf)
    {
        Curinf = inf;
        (ItemName.Value, ItemCount.Value) = (MultiStringHelper.GetTheName(inf.Source!.ShowName), $"×{inf.Count:N0}");
        itemicon.Load(inf.Source.Icon);
    }

    public void CellClick() => PanelUseSecretGameItem.Open(Curinf, forceuse: false);
}
