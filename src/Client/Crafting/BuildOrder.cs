namespace Morvex;

/// <summary>What every build button does: orders the item, or shows what prevents it.</summary>
static class BuildOrder
{
    public static int IdleSlot(bool machine, bool senior = false) =>
        machine ? Me.New_GetIdleMachineSlotIndex() : Me.New_GetIdleProductSlotIndex(senior);

    public static void Place(int id, bool machine)
    {
        var check = new ProductChecker(Me).TestProductCondition(BlueprintLook.KeyOf(id), machine, isAdvanceMode: false);
        if (!check.CanBuild)
            Explain(check, machine);
        else if (IdleSlot(machine) < 0)
            NoSlot(machine);
        else if (check.LackStuff)
            NewLackBuildPanel.OpenLackBuildPanel(Me.GetUnlockedBlueprintInfo(id)!, machine);
        else
        {
            Me.DoGuideClick("CraftItem");
            Confirm(check.NeedHighLevelEquip, () => BuildIt(id, machine));
        }
    }

    /// <summary>Says that all slots are busy, and slides in the strip of slots if there is one: it may hold a finished item.</summary>
    public static void NoSlot(bool machine)
    {
        var busy = machine ? [] : Me.GetProductingSlots();
        WindowFloatup.Add(
            busy.Count == 0 || busy.Exists(static slot => slot.EquipmentHasDone)
                ? Words("CanBuildWarning2")
                : MultiStringHelper.Format(
                    "AllSlotsBusy",
                    TimeHelper.GetRemainTimeStrAuto(SecondsTo(busy.Min(static slot => slot.CompletionTime)))
                ),
            clock: true
        );
        SlotStrip? strip = machine ? PanelMachineContinueProduct.GetInstance() : PanelContinueProduct.GetInstance();
        strip?.Ask();
    }

    static int SecondsTo(DateTime time) => Math.Max(1, (int)Math.Ceiling((time - SystemClock.UtcNow).TotalSeconds));

    /// <summary>Like <see cref="Place"/>, but for a window that already shows what is missing.</summary>
    public static void Try(ProductChecker check, bool precious, int id, bool machine, bool advanced = false)
    {
        if (!check.CanBuild)
            Explain(check, machine);
        else if (check.LackStuff)
            WindowFloatup.Add(Words("CanBuildWarning4"));
        else
            Confirm(precious, () => BuildIt(id, machine, advanced));
    }

    /// <summary>Says why the item can't be made even with all the material.</summary>
    public static void Explain(ProductChecker check, bool machine)
    {
        if (check.LackBlueprintIDs is [_, ..] unknown)
        {
            if (!SystemUIHelper.CreateProductRelationWarning(unknown[MathHelper.GetRandom(0, unknown.Count - 1)], null))
                WindowFloatup.Add(Words("CanBuildWarning1"));
        }
        else if (check.FailReasons.Contains(CannotProductReason.LowQuality))
            WindowFloatup.Add(Words("CanBuildWarning3"));
        else
            CantBuildHelp.Open(
                [.. check.NotEnoughCraftSourceEntity],
                null,
                machine,
                MaterialNeed.ToCome(check.NeedCostResource.Keys, check.NeedCostSpecialResource.Keys)
            );
    }

    /// <summary>Calls `build`, but asks first if a valuable part would be used up.</summary>
    public static void Confirm(bool precious, Action build)
    {
        if (precious)
            SystemUIHelper.CreateWarning(Words("WillUseOneHighlevelItemToProduct"), "", false, null, build);
        else
            build();
    }

    /// <summary>Requests the item, unless another request is still unanswered. An advanced order also makes the item's parts.</summary>
    public static void BuildIt(int id, bool machine, bool advanced = false)
    {
        int slot = IdleSlot(machine, advanced);
        if (slot < 0 || advanced && !machine && Me.GetProductSlot(slot) is not { SlotLevel: > 0 })
            NoSlot(machine);
        else if (!NewEquipmentViewCell.RequestingBuilding)
        {
            NewEquipmentViewCell.RequestingBuilding = true;
            if (machine)
                Netware.Instance.RequestAddMachineProduct(id, advanced);
            else if (advanced)
                Netware.Instance.RequestProduceEquipment_Senior(id, slot);
            else
                Netware.Instance.RequestProduceEquipment(id, slot);
        }
    }
}
