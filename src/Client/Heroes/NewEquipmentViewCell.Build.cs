namespace Morvex;

// Whether the item can be made, what it takes, and the order to make it.
public sealed partial class NewEquipmentViewCell
{
    sealed class Gate
    {
        public bool RequestingBuilding;
    }

    /// A production was asked for and not answered yet: no cell asks for another.
    public static bool RequestingBuilding { get => Host.Get<Gate>().RequestingBuilding; set => Host.Get<Gate>().RequestingBuilding = value; }

    void CheckCanBuild()
    {
        pchecker = ProductChecker.Check(Me, CurrentKey, ForMachineWorker, isAdvanceMode: false);
        bool can = pchecker.CanBuild;
        (UseResource.Active, LockedInfoGroup.Active) = (can, !can);
        StopBuffTime();
        if (can)
        {
            UpdateResourceView();
            ShowBuffTime();
        }
        else ShowWhatIsMissing();
        // It can still be pressed, and tells why it does not go.
        BuildBtn.Style = can && !pchecker.LackStuff ? "button.primary" : "button.dull";
        UpdatePowerPriceTime();
    }

    // ---- requirements

    void UpdateResourceView()
    {
        int count = 0;
        foreach (var need in bpInfo!.RequireResources) Need(IconPath.Resource(need.Type), Me.getResourceCount(need.Type), need.Value, null);
        foreach (var need in bpInfo.RequireSpecialResources) Need(IconPath.SpecResource(need.ID), Me.getSpecResourceCount(need.ID), need.Value, null);
        foreach (var need in bpInfo.RequireEquipments) Need(IconPath.getEquipmentIconPath(need.ID, true), Me.GetEquipmentsCount(need.ID, need.eQuality, true, false, false, false), need.Count, need.eQuality);
        SystemUIHelper.HideOtherObj(count, rescell);

        void Need(string icon, int owned, int wanted, Quality? part)
        {
            if (wanted > 0) Fill(SystemUIHelper.GetObj(count++, rescell, TmpCellRes), icon, $"{owned}/{wanted}", owned >= wanted, part);
        }
    }

    static void Fill(SceneObject cell, string icon, string value, bool enough, Quality? part)
    {
        var (frame, picture, text) = (cell.Find("BG")!.Get<Image>()!, cell.Find("Icon")!.Get<Image>()!, cell.Find("Count")!.Get<Text>()!);
        frame.Object.Active = part != null;
        if (part is { } quality) SystemUIHelper.UpdateSpriteAsync(frame, IconPath.getEquipmentQualityBG(quality, false));
        SystemUIHelper.UpdateSpriteAsync(picture, icon);
        text.Value = value;
        text.Color = Styles.Instance.Color(enough ? "brown" : "warning");
        cell.Find("Chip")!.Get<Image>()!.Color = Styles.Instance.Color(enough ? "cream" : "white");
    }

    /// Benches before points: without the bench no points help.
    void ShowWhatIsMissing()
    {
        int count = 0;
        foreach (var craft in BlueprintOf.RequireCraft)
        {
            if (pchecker!.LackWorkbench.ContainsKey(craft.Type) && SystemUIHelper.GetWorkbenchSource(craft.Type) is { } bench)
                Fill(Cell(), IconPath.WorkBenchImagePath(bench, craft.BenchLevel, small: true), MultiStringHelper.Format("Product_NeedBench", craft.BenchLevel + 1), enough: false, null);
            else if (pchecker.LackWorkbench.Count == 0 && pchecker.LackCraft.ContainsKey(craft.Type))
                Fill(Cell(), IconPath.getCraftTypeImagePath(craft.Type), $"{Me.DetailData.GetCraftPoint(craft.Type)}/{craft.Value}", enough: false, null);
        }
        SystemUIHelper.HideOtherObj(count, craftcell);

        SceneObject Cell() => SystemUIHelper.GetObj(count++, craftcell, TmpCellCraft);
    }

    BlueprintsSource BlueprintOf => bpInfo!.Source!;

    // ---- bonuses that it relies on

    void ShowBuffTime()
    {
        var now = SystemClock.UtcNow;
        var ends = pchecker!.NeedBuffer.Values.Where(buffer => buffer?.EndTime > now).Select(buffer => buffer!.EndTime).DefaultIfEmpty().Min();
        BuffTimeGroup.Active = ends > now;
        if (ends > now) BuffTicks = Ticks.Instance.Add(ends, 1, left => BuffTime.Value = TimeHelper.GetRemainTimeStr3(left), CheckCanBuild, immediatelyInvoke: true);
    }

    void StopBuffTime()
    {
        Ticks.Instance.Remove(BuffTicks);
        BuffTicks = null;
        BuffTimeGroup.Active = false;
    }

    // ---- the order

    int IdleSlot => ForMachineWorker ? Me.New_GetIdleMachineSlotIndex() : Me.New_GetIdleProductSlotIndex(false);

    public void Btn_ProductIt()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_click);
        ViewNew();
        var check = pchecker!;
        if (check.CanBuild && IdleSlot >= 0 && !check.LackStuff)
        {
            Me.DoGuideClick("CraftItem");
            if (check.NeedHighLevelEquip) SystemUIHelper.CreateWarning(Words("WillUseOneHighlevelItemToProduct"), "", false, null, BuildIt);
            else BuildIt();
            return;
        }
        if (check.FailReasons.Contains(CannotProductReason.NoBlueprint))
        {
            if (!SystemUIHelper.CreateProductRelationWarning(EquipmentID, null)) WindowFloatup.Add(Words("CanBuildWarning1"));
        }
        else if (!check.CanBuild) CantBuildHelp.Open(BlueprintOf.RequireCraft, null, ForMachineWorker);
        else if (IdleSlot >= 0) NewLackBuildPanel.OpenLackBuildPanel(bpInfo!, ForMachineWorker);
        else WindowFloatup.Add(Words("CanBuildWarning2"));
    }

    public void BuildIt()
    {
        int slot = IdleSlot;
        if (slot < 0) WindowFloatup.Add(Words("CanBuildWarning2"));
        else if (!RequestingBuilding)
        {
            RequestingBuilding = true;
            if (ForMachineWorker) Netware.Instance.RequestAddMachineProduct(EquipmentID, false);
            else Netware.Instance.RequestProduceEquipment(EquipmentID, slot);
        }
    }

    public void Btn_ToDetail()
    {
        Me.DoGuideClick("CraftItem");
        Me.DoGuideClick("ItemInfoClick");
        ViewNew();
        NewWindowProductList.GetInstance()?.Opendetail(this);
    }
}
