/*
 * Finds the lowest-level item of a type in the equipment config and explains its recipe by the
 * first of three cases that fits: an item of another type that teaches it, a workbench for two
 * particular items, or a sentence chosen by the recipe's source. Show clears the previous result
 * first, so it can be called again for another type.
 */
namespace Morvex;

/// <summary>Shown when the player can't make anything of a type yet: the easiest item of that type, and how to get its recipe.</summary>
public sealed class WayToFirstItem : Component
{
    public Text UnlockDesc,
        FirstEquipwarningName,
        EquipwarningName;
    public Image FirstEquipwarningIcon,
        EquipwarningIcon;
    public SceneObject HintFrom,
        HintArrow;

    public void Show(EquipmentType type)
    {
        // Both searches below use this list, so a teacher must have one of these two sources as
        // well.
        var known = Array.FindAll(ConfigCache.EquipmentConfig.Equipments, row =>
            row.Blueprints.Source is Lib.Source.Common or Lib.Source.Secret
        );
        // On equal levels the earlier row wins. Without a match this is null, and the texts stay
        // empty.
        var first = known.Where(row => row.Type == type).MinBy(row => row.Level);
        FirstEquipwarningIcon.Object.Active = first != null;
        // Only Way turns these on again, so the last case leaves them hidden.
        HintFrom.Active = HintArrow.Active = false;
        FirstEquipwarningName.Value = EquipwarningName.Value = UnlockDesc.Value = "";
        if (first == null)
            return;
        SystemUIHelper.UpdateSpriteAsync(FirstEquipwarningIcon, IconPath.getEquipmentIconPath(first.SourceID, true));
        FirstEquipwarningName.Value = MultiStringHelper.EquipName(first.SourceID);
        // Skips the same type, of which the player can't make anything yet. Takes the first match
        // in config order, whatever its level.
        var teacher = Array.Find(known, row =>
            row.Type != type && Array.Exists(row.Blueprints.Stages, stage => stage.Teaches(first.SourceID))
        );
        if (teacher != null)
            Way(
                IconPath.getEquipmentIconPath(teacher.SourceID, true),
                MultiStringHelper.EquipName(teacher.SourceID),
                "Product_UnlockItemType_Condition1"
            );
        else if (first.SourceID is 11 or 21 && SystemUIHelper.GetWorkbenchSource(CraftType.WoodWorkding) is { } bench)
            Way(
                IconPath.WorkBenchImagePath(bench, 0, small: true),
                MultiStringHelper.WorkBenchNameWithLevel(0, bench.SourceID),
                "Product_UnlockItemType_Condition2"
            );
        else
            UnlockDesc.Value = Words(first.Blueprints.Source == Lib.Source.Secret ? "secret_toshop" : "Product_UnlockItemType_Tasks");

        // Shows where the recipe comes from, in front of the item and with an arrow between them.
        void Way(string icon, string name, string words)
        {
            HintFrom.Active = HintArrow.Active = true;
            SystemUIHelper.UpdateSpriteAsync(EquipwarningIcon, icon);
            EquipwarningName.Value = name;
            UnlockDesc.Value = Words(words);
        }
    }
}
