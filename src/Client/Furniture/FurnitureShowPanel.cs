/*
 * Fills a modal window with the name, description, effect and turning model of one piece of
 * furniture. Openpanel loads the prefab and then calls DoSetFurniture, which writes the texts and
 * hands the model to _furnitureIcon. The window can be dismissed through CloseMe only once
 * canclose is set, which the showcase's callback does. The static text helpers need no open panel.
 */
namespace Morvex;

/// <summary>Shows one piece of furniture from all sides, with its name and description. Cells and rewards all over the game open it.</summary>
public sealed class FurnitureShowPanel : Component, IWindow
{
    public static string PrefabFile => "Assets/Prefabs/UI/WindowShop/FurnitureShowPanel.prefab";

    public FurnitureShowNode _furnitureIcon;
    public Text _furnitureName,
        _furnitureDesc,
        Effect;

    /// <summary>
    /// False until the model is shown, so CloseMe ignores clicks made before that.
    /// </summary>
    bool canclose;

    public static void Openpanel(IFurnitureSource row, int level) =>
        UIManager.Instance?.OpenModalWindow<FurnitureShowPanel>(PrefabFile, root =>
            root.Get<FurnitureShowPanel>()!.DoSetFurniture(row, level)
        );

    public static void Close() => UIManager.TryCloseWindow<FurnitureShowPanel>();

    public void CloseMe()
    {
        if (!canclose)
            return;
        // Cleared first, so a second click while the window closes neither plays the sound nor
        // closes again.
        canclose = false;
        AudioManager.TryPlaySFX(AudioManager.sound_cancel);
        Close();
    }

    public void OnWindowOpen() => canclose = false;

    public void OnWindowClose() => _furnitureIcon.DoClean();

    public void DoSetFurniture(IFurnitureSource row, int level)
    {
        SetFurnitureNameAndDesc(row, level, _furnitureName, _furnitureDesc);
        Effect.Value = FurnitureEffect.Of(row, level) is { Value: > 0 } effect ? $"{effect.Caption} +{effect.Value}" : "";
        if (row is DecorationSource { DecorationPoints: > 0, LevelDatas: [var first, ..] })
            Effect.Value += $" {Words("DecPoint_Why")}\n{Words("ForEnergyLimitUp")} +{first.SpiritAdditional}";
        // A design without levels has no prefab, so no callback would ever set the flag and
        // CloseMe would stay blocked.
        if (row.FurinitureLevelDatas.Length == 0)
            canclose = true;
        else
            _furnitureIcon.ShowFurniture(row.FurinitureLevelDatas.GetByIndex(level).Prefab, () => canclose = true);
    }

    public static string Description(IFurnitureSource row) =>
        row is ResourceBinSource bin
            ? MultiStringHelper.Format("ResourceBinDescInfoTmp", MultiStringHelper.ResourceName(bin.ResourceType))
            : MultiStringHelper.FurnitureDescInfo(row.SourceID, row.Type);

    /// <summary>Returns the design's name, including the level if it can be upgraded.</summary>
    public static string NameOf(IFurnitureSource row, int level)
    {
        string plain = MultiStringHelper.FurnitureName(row.SourceID, row.Type);
        // Levels count from 0 but are shown from 1, so level 0 of an upgradable design reads as 1.
        return row.FurinitureLevelDatas.Length < 2 ? plain : MultiStringHelper.Format("LevelFurnitureName", level + 1, plain);
    }

    public static void SetFurnitureNameAndDesc(IFurnitureSource row, int level, Text name, Text desc) =>
        (name.Value, desc.Value) = (NameOf(row, level), Description(row));

    public static void SetFurnitureNameAndDesc_Workbench(WorkbenchSource row, int level, Text name) =>
        name.Value = MultiStringHelper.WorkBenchNameWithLevel(Math.Clamp(level, 0, row.LevelDatas.Length - 1), row.SourceID);
}
