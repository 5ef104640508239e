namespace Morvex;

/// <summary>Shared by orders, appeals and the raid: which pieces can be handed in, and how to craft more.</summary>
public static class HandIn
{
    /// <summary>Number of pieces of this quality or better that are neither worn nor locked.</summary>
    public static int Held(EquipmentKey goods) => Me.SpareOrBetter(goods.DataID, goods.eQuality).Count;

    /// <summary>Submits, but asks first if epic or better pieces would have to go, too.</summary>
    public static void Confirm(EquipmentKey goods, int count, Action submit)
    {
        int precious = Held(new(goods.DataID, goods.eQuality > Quality.Epic ? goods.eQuality : Quality.Epic));
        if (precious == 0 || Held(goods) - precious >= count)
            submit();
        else
            SystemUIHelper.CreateWarning(Words("ConfirmSubmitHighLevelItem"), "", false, null, submit);
    }

    public static ProductCheckerGroup Check(EquipmentKey goods) =>
        new ProductCheckerGroup(Me).TestProductCondition(goods, isMachineWorker: false);

    public static bool HasSlot(ProductCheckerGroup check) => Me.New_GetIdleProductSlotIndex(check.NeedAdvanceProduct) >= 0;

    /// <summary>Opens the build panel, or says why the goods cannot be made.</summary>
    public static void OpenBuildPanel(EquipmentKey goods)
    {
        var check = Check(goods);
        SystemUIHelper.ProductClick(check, goods.DataID, HasSlot(check), formachine: false, BuildIt);

        void BuildIt()
        {
            if (Me.GetUnlockedBlueprintInfo(goods.DataID) is { } recipe)
                NewLackBuildPanel.OpenLackBuildPanel(recipe, machineworker: false);
        }
    }

    /// <summary>Fills the bar to this share and labels it like "3/5".</summary>
    public static void ShowShare(this ProgressBar bar, Text label, int part, int whole) =>
        (bar.Value, label.Value) = (Share(part, whole), $"{part}/{whole}");

    public static float Share(int part, int whole) => whole > 0 ? (float)part / whole : 0;
}
