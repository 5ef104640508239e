namespace Morvex;

// Shows whether the item can be made and what it takes, and orders it.
public sealed partial class NewEquipmentViewCell
{
    sealed class Gate
    {
        public bool RequestingBuilding;
    }

    /// <summary>True while a request to make an item is unanswered. No cell sends another one until then.</summary>
    public static bool RequestingBuilding
    {
        get => LocalPlayer.ThisRun<Gate>().RequestingBuilding;
        set => LocalPlayer.ThisRun<Gate>().RequestingBuilding = value;
    }

    void CheckCanBuild()
    {
        var check = new ProductChecker(Me).TestProductCondition(CurrentKey, ForMachineWorker, isAdvanceMode: false);
        (UseResource.Active, LockedInfoGroup.Active) = (check.CanBuild, !check.CanBuild);
        BuffTimeGroup.Active = false;
        if (check.CanBuild)
        {
            UpdateResourceView(check);
            ShowBuffTime(check);
        }
        else
            ShowWhatIsMissing(check);
        EquipmentLook.Offer(BuildBtn, check);
        UpdatePowerPriceTime(check);
    }

    // ---- requirements

    void UpdateResourceView(ProductChecker check)
    {
        int count = 0;
        foreach (var need in MaterialNeed.Of(check))
            SystemUIHelper.GetObj(count++, rescell, TmpCellRes).updateResCell(need);
        SystemUIHelper.HideOtherObj(count, rescell);
    }

    /// <summary>Shows everything that is missing, so that nobody pays for one thing and then learns of the next.</summary>
    void ShowWhatIsMissing(ProductChecker check)
    {
        int count = 0;
        foreach (var craft in check.NotEnoughCraftSourceEntity)
        {
            if (check.LackWorkbench.ContainsKey(craft.Type))
                SystemUIHelper.GetObj(count++, craftcell, TmpCellCraft).updateBenchCell(craft, ForMachineWorker);
            else
                SystemUIHelper.GetObj(count++, craftcell, TmpCellCraft).updateCraftCell(craft, ForMachineWorker);
        }
        SystemUIHelper.HideOtherObj(count, craftcell);
    }

    // ---- bonuses that the recipe relies on

    void ShowBuffTime(ProductChecker check)
    {
        liskct = [.. check.NeedBuffer.Keys];
        BuffTimeGroup.Active = check.FirstBonusEnd != null;
        if (check.FirstBonusEnd is { } ends)
            BuffTime.CountTo(ends, () =>
            {
                CraftBufferPanel.Close();
                CheckCanBuild();
            });
    }

    public void OpenBufferPanel()
    {
        List<BuildingSource> buildingsourcelist = [.. liskct.Select(Gamer.FindBuildingByCraft).OfType<BuildingSource>().Distinct()];
        if (buildingsourcelist.Count > 0)
            CraftBufferPanel.Open(buildingsourcelist, liskct);
    }

    // ---- the order

    public void Btn_ProductIt()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_click);
        ViewNew();
        NewWindowProductList.GetInstance()?.Make(EquipmentID);
    }

    /// <summary>Shows where to get what the recipe lacks.</summary>
    public void Btn_LackCondition()
    {
        ViewNew();
        CantBuildHelp.Open(
            bpInfo!.GetRequireCraftList(),
            null,
            ForMachineWorker,
            MaterialNeed.ToCome(
                bpInfo.RequireResources.Select(static need => need.Type),
                bpInfo.RequireSpecialResources.Select(static need => need.ID)
            )
        );
    }

    public void Btn_ToDetail()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_click);
        Me.DoGuideClick("CraftItem");
        Me.DoGuideClick("ItemInfoClick");
        ViewNew();
        NewWindowProductList.GetInstance()?.Opendetail(this);
    }
}
