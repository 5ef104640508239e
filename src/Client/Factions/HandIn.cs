namespace Morvex;

/// What orders, appeals and the raid share: the pieces that may be handed in, and the way to more of them.
public static class HandIn
{
    /// Of that quality or better, and neither worn nor locked.
    public static int Held(EquipmentKey goods) => Me.SpareOrBetter(goods.DataID, goods.eQuality).Count;

    /// Asks first when the plain pieces do not suffice.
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

    /// Opens the build panel, or says why the goods cannot be made.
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

    /// "3/5" over a bar that is filled so far.
    public static void ShowShare(this ProgressBar bar, Text label, int part, int whole) =>
        (bar.Value, label.Value) = (Share(part, whole), $"{part}/{whole}");

    public static float Share(int part, int whole) => whole > 0 ? (float)part / whole : 0;
}
