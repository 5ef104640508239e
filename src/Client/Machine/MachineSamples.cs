/*
 * Sets up sample scenes of the machine: its panel, the broken state, the points, the recipe list
 * and the street. Running builds the records, Open plays them and waits for the panel, and each
 * sample then changes the records beforehand or presses something afterwards.
 */
namespace Morvex;

static class MachineSamples
{
    /// <summary>A queue with one piece done, one in progress, one waiting, and a free slot.</summary>
    static PlayerRecords Running()
    {
        var records = WorkerSamples.Staffed();
        records.Brief.FeatureUnlocked.Add(Feature.UnlockMachineWorker);
        // A workspace that lists one of the removed benches shows its warning instead of its
        // crafts.
        records.Detail.WorkBenchInfos.RemoveAll(bench => bench.DataID > 9);
        records.Machine.DoLevelUp();
        records.Machine.AddExp(90);
        records.MachineSlots.Clear();
        // Each piece takes 16 minutes. Starting at -20 it ended 4 minutes ago, at -4 it has 12
        // minutes left, and at 12 it starts just as the second one ends.
        records.MachineSlots.AddRange([Piece(0, 11, -20), Piece(1, 51, -4), Piece(2, 21, 12), new() { SlotIndex = 3 }]);
        return records;
    }

    static ProductSlotInfo Piece(int slot, int equipment, int minutes) =>
        new()
        {
            SlotIndex = slot,
            EquipmentDataID = equipment,
            BeginTime = SystemClock.UtcNow.AddMinutes(minutes),
            CompletionTime = SystemClock.UtcNow.AddMinutes(minutes + 16),
        };

    static PanelMachine Open(PlayerRecords records)
    {
        SampleWorld.Play(records);
        PanelMachine.Open();
        SampleWorld.Settle(World.Instance, 0);
        return PanelMachine.GetInstance()!;
    }

    [Sample]
    static void Machine() => Open(Running());

    [Sample]
    static void MachineBroken()
    {
        var records = Running();
        // This has to precede Open, because the panel chooses between repair and queue while it
        // opens.
        records.Machine.Exp = -1;
        Open(records);
    }

    [Sample(Idle = ["Press", "AddSlotBtn", "Mode", "Crafts", "CostBtn", "NormalBtn", "close"])]
    static void MachineCrafts()
    {
        var window = Open(Running());
        window.Btn_OpenAssign();
        // The cells exist only once the panel has set up its groups, which Open has seen to.
        window.CraftGroup1.Cells[1].AutoAdd(2);
    }

    [Sample(Idle = ["Press"])]
    static void MachineRecipes()
    {
        SampleWorld.Play(Running());
        SystemUIHelper.OpenMachineProduce();
        SampleWorld.Settle(World.Instance, 0);
        SampleWorld.Settle(World.Instance, 0);
        PanelMachineContinueProduct.GetInstance()!.OpenList();
    }

    [Sample]
    static void MachineInTheStreet() => ShopSamples.Enter(Running);
}
