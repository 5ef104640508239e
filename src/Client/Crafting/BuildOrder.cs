namespace Morvex;

/// What every button that builds does: it orders the piece, or leads to what is in the way.
static class BuildOrder
{
    public static int IdleSlot(bool machine, bool senior = false) =>
        machine ? Me.New_GetIdleMachineSlotIndex() : Me.New_GetIdleProductSlotIndex(senior);

    /// Of the best quality that the player can make.
    public static EquipmentKey KeyOf(int id) => new(id, Me.GetUnlockedBlueprintInfo(id)?.CanBuildQuality ?? Quality.Common);

    public static void Place(int id, bool machine)
    {
        var check = new ProductChecker(Me).TestProductCondition(KeyOf(id), machine, isAdvanceMode: false);
        if (check.FailReasons.Contains(CannotProductReason.NoBlueprint))
        {
            if (!SystemUIHelper.CreateProductRelationWarning(id, null))
                WindowFloatup.Add(Words("CanBuildWarning1"));
        }
        else if (!check.CanBuild)
            CantBuildHelp.Open([.. check.NotEnoughCraftSourceEntity], null, machine);
        else if (IdleSlot(machine) < 0)
            WindowFloatup.Add(Words("CanBuildWarning2"));
        else if (check.LackStuff)
            NewLackBuildPanel.OpenLackBuildPanel(Me.GetUnlockedBlueprintInfo(id)!, machine);
        else
        {
            Me.DoGuideClick("CraftItem");
            Confirm(check, () => Send(id, machine));
        }
    }

    /// Asks first when a precious part would go into it.
    public static void Confirm(ProductChecker check, Action build)
    {
        if (check.NeedHighLevelEquip)
            SystemUIHelper.CreateWarning(Words("WillUseOneHighlevelItemToProduct"), "", false, null, build);
        else
            build();
    }

    /// One order at a time. An advanced one makes its parts along with it.
    public static void Send(int id, bool machine, bool advanced = false)
    {
        int slot = IdleSlot(machine, advanced);
        if (slot < 0)
            WindowFloatup.Add(Words("CanBuildWarning2"));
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
