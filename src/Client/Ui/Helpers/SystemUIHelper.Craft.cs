namespace Morvex;

// Why something cannot be made, and what helps.
public static partial class SystemUIHelper
{
    /// <summary>Shows which items lead to a blueprint, starting with one that the player can make. Returns false if none do.</summary>
    public static bool CreateProductRelationWarning(int id, Action? act)
    {
        var chain = Me.GetRelation(id);
        if (chain.Count == 0)
            return false;
        var names = chain
            .AsEnumerable()
            .Reverse()
            .Select(item => item.SourceID)
            .Append(id)
            .Select(item => $"【<color=#EC6666FF>{MultiStringHelper.EquipName(item)}</color>】");
        WindowWarning.Open($"{Words("NoBluePrintWay1")}\n{string.Concat(names)}\n{Words("NoBluePrintWay2")}", "", false, act);
        return true;
    }

    /// <summary>Runs `act`, which starts crafting the item, or shows why the item can't be made.</summary>
    public static void ProductClick(ProductCheckerGroup pchecker, int id, bool haveslot, bool formachine, Action act)
    {
        if (pchecker.CanProduct && haveslot)
        {
            act();
            return;
        }
        var reasons = pchecker.GetNormal_FailReason;
        if (reasons.Contains(CannotProductReason.NoBlueprint) && !CreateProductRelationWarning(id, null))
            WindowFloatup.Add(Words("CanBuildWarning1"));
        if (reasons.Contains(CannotProductReason.LowQuality))
            WindowFloatup.Add(Words("CanBuildWarning3"));
        else if (reasons.Contains(CannotProductReason.LackCraft) || reasons.Contains(CannotProductReason.LackWorkbench))
        {
            var check = pchecker.NormalChecker;
            CantBuildHelp.Open(
                [.. check.NotEnoughCraftSourceEntity],
                null,
                formachine,
                MaterialNeed.ToCome(check.NeedCostResource.Keys, check.NeedCostSpecialResource.Keys)
            );
        }
        else if (!haveslot)
            BuildOrder.NoSlot(formachine);
    }
}
