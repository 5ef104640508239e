/*
 * Runs the crafting machine's queue and upkeep. Jobs run one after another, each slot holding its
 * begin and completion time, and Ahead lists the unfinished ones in order. Add appends a job
 * behind the last of them, while Cancel and Hurry end in CloseUp, which pulls waiting jobs forward
 * and sends the queue. The other requests change the machine's record and send it, after a refusal
 * too. Most of them need a machine that Works, but LevelUp only one that the player Owns, because
 * it also repairs.
 */
namespace Morvex.Realm;

/// <summary>
/// Handles the crafting machine: its queue of jobs, and its levels, craft points and mode. The client changes none of this itself, so every answer contains the
/// machine's record or its queue.
/// </summary>
sealed class MachineArea : Area
{
    public MachineArea(GameServer server)
        : base(server)
    {
        On(CraftingMessages.AddMachineProduct, Add);
        On(CraftingMessages.CancelMachineProduct, Cancel);
        On(CraftingMessages.QuickDoneMachineProduct, Hurry);
        // This only asks for the judgement of a product. Taking it is a separate request, the next
        // one, and only that sends the queue.
        On(CraftingMessages.TryGetMachineProduct, (player, slot) => Line(player).Judge(Line(player).Production(slot)));
        On(CraftingMessages.MachineProductJudgement, (player, slot, better) =>
        {
            Line(player).Take(slot, better);
            SendQueue(player);
        });
        On(CraftingMessages.BuyMachineQueueSlot, BuySlot);
        On(CraftingMessages.SwitchMachineAdvMode, SwitchMode);
        On(CraftingMessages.SaveMachinePtAssign, Assign);
        On(CraftingMessages.ResetMachinePtAssign, Reset);
        On(CraftingMessages.LevelupMachine, LevelUp);
    }

    static ProductionLine Line(Player player) => new(player, machine: true);

    static bool Owns(Player player) => player.BriefData.HasUnlockFeature(Feature.UnlockMachineWorker);

    /// <summary>
    /// A broken machine is still owned, but it takes no new jobs and allows no changes until
    /// LevelUp has repaired it.
    /// </summary>
    static bool Works(Player player) => Owns(player) && !player.Machine.IsBroken;

    // ---- the queue

    static void SendQueue(Player player) => player.Send(CraftingMessages.SyncQueueProductSlots, player.MachineSlots);

    /// <summary>
    /// Sends all slots along with the refusal, so that the client can replace its outdated view of
    /// the queue.
    /// </summary>
    static Refusal WrongSlot(Player player) =>
        new(ErrorType.ProductSlotError, () => player.Send(CraftingMessages.MachineSlotError, player.MachineSlots));

    /// <summary>Slots that are in production or waiting, in order.</summary>
    static List<ProductSlotInfo> Ahead(Player player) =>
        [.. player.MachineSlots.Where(slot => slot.EquipmentDataID > 0 && slot.CompletionTime > Now).OrderBy(slot => slot.BeginTime)];

    static void Add(Player player, int equipment, bool advanced)
    {
        var line = Line(player);
        if (!Works(player))
            throw line.CannotStart(CannotStartReason.Other);
        if (advanced && !player.Machine.InAdvancedMode)
            throw line.CannotStart(CannotStartReason.NoSeniorSlot);
        // A finished job keeps its slot until the product is taken, because only an equipment id
        // below 1 marks a slot as free.
        var slot = player.MachineSlots.Find(slot => slot.EquipmentDataID < 1) ?? throw WrongSlot(player);
        // The new job begins when the last unfinished one ends. With jobs ending at 10:05 and
        // 10:20 it begins at 10:20, and with none left it begins now.
        line.Begin(slot, equipment, advanced, Ahead(player) is [.., var last] ? last.CompletionTime : Now);
        SendQueue(player);
    }

    /// <summary>Cancels a crafting job that hasn't started yet.</summary>
    static void Cancel(Player player, int index)
    {
        var slot = Line(player).Production(index);
        // Refuses jobs that are running or finished, because both began in the past.
        if (slot.BeginTime <= Now)
            throw WrongSlot(player);
        Line(player).Cancel(slot);
        CloseUp(player);
    }

    static void Hurry(Player player, int index)
    {
        var slot = Line(player).Production(index);
        // Only a job that has begun can be hurried. One that is still waiting is refused.
        if (slot.BeginTime > Now)
            throw WrongSlot(player);
        // If this returns false, the completion time stays as it is, but the queue is still sent.
        if (Line(player).PayForTheRest(slot))
            slot.CompletionTime = Now;
        CloseUp(player);
    }

    /// <summary>Moves waiting crafting jobs forward to close gaps in the queue.</summary>
    static void CloseUp(Player player)
    {
        // The earliest time at which the next job may begin. If it is 10:00 and nothing is
        // running, jobs at 10:10 to 10:25 and 10:25 to 10:30 move to 10:00 to 10:15 and 10:15 to
        // 10:20.
        var free = Now;
        foreach (var slot in Ahead(player))
        {
            // A running job began in the past and so never moves. Both times are assigned
            // together, because the duration must be computed from the old begin time.
            if (slot.BeginTime > free)
                (slot.BeginTime, slot.CompletionTime) = (free, free + (slot.CompletionTime - slot.BeginTime));
            free = slot.CompletionTime;
        }
        SendQueue(player);
    }

    static void BuySlot(Player player)
    {
        player.IfRefused(_ => player.Send(CraftingMessages.BuyQueueProductSlotResult, false, null));
        // The rows are numbered from 1: with three slots, row 4 has the price of the next. A
        // missing row means that no more can be bought.
        if (!Works(player) || ConfigCache.MachineWorkerQueueUnlockSourceArray.GetBySourceID(player.MachineSlots.Count + 1) is not { } row)
            throw new Refusal(ErrorType.CountLimit);
        player.Pay(GainSource.AddMachineQueueSlotCapacity, gems: row.Currency);
        // Unlike the rows, slot indexes start at 0, so the fourth slot gets index 3.
        var slot = new ProductSlotInfo { SlotIndex = player.MachineSlots.Count };
        player.MachineSlots.Add(slot);
        player.Send(CraftingMessages.BuyQueueProductSlotResult, true, slot);
    }

    // ---- the machine itself

    static void SendMachine(Player player) => player.Send(CraftingMessages.UpdateMachineWorkerInfo, player.Machine);

    /// <summary>After a refusal, sends the machine's record, too, because windows wait for it.</summary>
    static void CorrectIfRefused(Player player) => player.IfRefusedCorrect(() => SendMachine(player));

    /// <summary>Switches the machine's advanced mode on or off. The first time, the player buys it.</summary>
    static void SwitchMode(Player player)
    {
        var machine = player.Machine;
        // Must come before the first check, or a refusal there would leave the client without the
        // machine's record.
        CorrectIfRefused(player);
        Refusal.Unless(Works(player));
        // Paid only once, because the assignment below sets advModeUnlocked on every switch.
        if (!machine.advModeUnlocked)
            player.Pay(GainSource.UnlockMachineAdvMode, gems: QueueMachineInfo.Source.AdvmodeUnlockCostCurrency);
        (machine.isAdvancedMode, machine.advModeUnlocked) = (!machine.InAdvancedMode, true);
        SendMachine(player);
    }

    /// <summary>Adds points to the machine's crafts: all that the player has assigned, or none.</summary>
    static void Assign(Player player, Dictionary<CraftType, int> added)
    {
        CorrectIfRefused(player);
        Refusal.Unless(Works(player));
        foreach (var (craft, points) in added)
            Refusal.Unless(player.Machine.AssignPt(craft, points), ErrorType.Forbid);
        // Runs once after the loop, so that the values take in the points of all crafts.
        player.Machine.UpdateCraftValues();
        SendMachine(player);
    }

    static void Reset(Player player)
    {
        CorrectIfRefused(player);
        Refusal.Unless(Works(player) && player.Machine.CanReset);
        // The price depends on the machine's current level, and is paid before the points are
        // reset.
        player.Pay(
            GainSource.ResetMachineCraftPTAssign,
            gems: QueueMachineInfo.Source.LevelInfo.GetByIndex(player.Machine.MyLevel).ResetCost
        );
        player.Machine.ResetPtSign();
        SendMachine(player);
    }

    /// <summary>Raises the machine's level, or repairs a broken machine at the price of the first level.</summary>
    static void LevelUp(Player player, bool withGems)
    {
        var machine = player.Machine;
        CorrectIfRefused(player);
        Refusal.Unless(Owns(player));
        // The maximum level doesn't stop a repair. For an intact machine, this check also keeps
        // the index below within the table.
        Refusal.Unless(machine.IsBroken || !machine.isMaxLevel, ErrorType.CountLimit);
        // Levels count from 0: a machine at level 2 pays the price in row 3, and a broken one
        // always that in row 0.
        var row = QueueMachineInfo.Source.LevelInfo[machine.IsBroken ? 0 : machine.MyLevel + 1];
        if (withGems)
            player.Pay(GainSource.LevelUpMachineWorker, gems: row.UpdateCurrency);
        else
        {
            // Experience and tools are needed only when paying without gems, and a repair needs no
            // experience. The tools are checked before the coins are taken.
            Refusal.Unless(
                (machine.IsBroken || machine.Exp >= row.LevelupExp) && player.GetUpgradeToolCount(row.UpdateToolType) >= row.UpdateToolCount
            );
            player.Pay(GainSource.LevelUpMachineWorker, row.UpdateCoin);
            if (row.UpdateToolCount > 0)
                player.Change(row.UpdateToolType, -row.UpdateToolCount);
        }
        // A repair only sets the experience to 0. It doesn't call DoLevelUp, so the player pays
        // for it without gaining a level.
        if (machine.IsBroken)
            machine.Exp = 0;
        else
            machine.DoLevelUp();
        SendMachine(player);
    }
}
