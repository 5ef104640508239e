/*
 * Opens two prefabs from one folder as KitBoard windows. In the long list, KitList asks the scroll
 * list for 500 rows when it starts, and each KitRow fills itself from the configured equipment for
 * the index it is given.
 */
namespace Morvex;

/// <summary>Boards that show the interface kit itself.</summary>
sealed class KitBoard : Component
{
    public void Press() => Log.Info("Pressed.");
}

/// <summary>A long list: only the rows in sight exist.</summary>
sealed class KitList : Component
{
    public const int Rows = 500;

    protected override void OnStart() => Object.Get<ScrollList>()!.Refill(Rows);
}

public sealed class KitRow : Component, IListCell
{
    /// <summary>
    /// Not assigned in this class, so they must be set before the first ScrollCellIndex.
    /// </summary>
    public Image slot,
        icon;
    public Text title,
        caption,
        price;

    int row;

    /// <summary>
    /// Goods and qualities repeat by remainder, so index 7 gets quality 1 and the caption "8 /
    /// 500". The equipment list must not be empty, or the remainder fails.
    /// </summary>
    public void ScrollCellIndex(int index)
    {
        row = index;
        var goods = ConfigCache.EquipmentConfig.Equipments;
        var piece = goods[index % goods.Length];
        var quality = (Quality)(index % 6);
        slot.Sprite = Styles.Instance.Sprite($"slot.{quality.ToString().ToLowerInvariant()}");
        title.Value = MultiStringHelper.EquipName(piece.SourceID);
        caption.Value = $"{index + 1} / {KitList.Rows}";
        price.Value = $"{piece.Level * 40 + 20}";
        SystemUIHelper.UpdateSpriteAsync(icon, IconPath.getEquipmentIconPath(piece.SourceID, false));
    }

    public void Take() => WindowFloatup.Add($"{title.Value} ({row + 1})");
}

static class KitSamples
{
    const string Folder = "Assets/Prefabs/UI/Samples/";

    [Sample(Idle = ["Button"])]
    static void LongList() => UIManager.Instance!.OpenWindow<KitBoard>(Folder + "LongList.prefab");

    [Sample(Idle = ["Button"])]
    static void Dialogs() => UIManager.Instance!.OpenWindow<KitBoard>(Folder + "Dialogs.prefab");
}
