/*
 * Looks after the crafting machine from its repair and upgrades to the crafts it knows, its queue
 * slots and what is in them. Each habit reads the player's state and returns one Act carrying the
 * messages to send, or null when there is nothing to do, so the methods meet only through that
 * state. Apart from ImproveMachine, which also handles a broken machine, they give up at once
 * unless MachineWorks holds. TeachMachine decides which recipes the machine can make, and
 * FeedMachine empties finished slots before it fills free ones.
 */
namespace Morvex.Tests.Play;

// The machine: the keeper teaches it the crafts of a few recipes and fills its queue, mainly for the night.
public sealed partial class Keeper
{
    static bool MachineWorks(Player me) => Has(me, Feature.UnlockMachineWorker) && !me.Machine.IsBroken;

    [Habit(Rank.Task, every: 60)]
    Act? ImproveMachine(Player me)
    {
        var machine = me.Machine;
        if (!Has(me, Feature.UnlockMachineWorker) || !machine.CanRise(long.MaxValue, me.GetUpgradeToolCount))
            return null;
        // Entry 0 holds the price of a repair, and other entries are indexed by the level to be
        // reached: at MyLevel 2 the price comes from LevelInfo[3].
        int price = QueueMachineInfo.Source.LevelInfo[machine.IsBroken ? 0 : machine.MyLevel + 1].UpdateCoin;
        // A repair goes through MustPay, an improvement through Buys. The improvement is urgent
        // once income exceeds 40 times the price, so 1,000 coins are urgent from an income above
        // 40,000. The long factor keeps the product from overflowing.
        bool pays = machine.IsBroken ? MustPay(me, price) : Buys(me, price, urgent: price * 40L < me.DetailData.business_income_count);
        return pays
            ? new(machine.IsBroken ? "repairs the machine" : "improves the machine", Trip, CraftingMessages.LevelupMachine.Pack(false))
            {
                Note = $"for {price}",
            }
            : null;
    }

    /// <summary>Spends free points on the most expensive recipe they're enough for, unless the machine can already make a more expensive one.</summary>
    [Habit(Rank.Growth, every: 300)]
    Act? TeachMachine(Player me)
    {
        var machine = me.Machine;
        if (!MachineWorks(me))
            return null;
        foreach (var known in repertoire)
        {
            // Maps each craft that falls short to the missing points: a need of 5 with 3 already
            // given leaves 2.
            var lacking = known
                .Goods.Blueprints.RequireCraft.Where(need => need.Value > machine.getCraftPt(need.Type))
                .ToDictionary(need => need.Type, need => need.Value - machine.getCraftPt(need.Type));
            // This relies on the repertoire starting with the most expensive recipe. Once the
            // machine can make this one, the cheaper ones further on aren't worth points.
            if (lacking.Count == 0)
                return null;
            if (lacking.Values.Sum() <= machine.CraftPtNotSign)
                return new("gives the machine its points", Trip, CraftingMessages.SaveMachinePtAssign.Pack(lacking));
        }
        return null;
    }

    [Habit(Rank.Growth, every: 300)]
    Act? ExtendMachine(Player me)
    {
        if (!MachineWorks(me))
            return null;
        // As long as another slot can be bought, this branch returns either way, so the senior
        // mode is considered only when no slot is left to buy.
        if (GameCalculator.GetBuyMachineQueueSlotCost(me.MachineSlots.Count, out int gems))
            return Treats(me, gems)
                ? new("buys a place in the machine", Look + 2 * Press, CraftingMessages.BuyMachineQueueSlot.Pack()) { Note = $"for {gems}" }
                : null;
        return !me.Machine.advModeUnlocked && Treats(me, QueueMachineInfo.Source.AdvmodeUnlockCostCurrency)
            ? new("makes the machine senior", Trip, CraftingMessages.SwitchMachineAdvMode.Pack())
            : null;
    }

    [Habit(Rank.Chore, every: 90)]
    Act? FeedMachine(Player me)
    {
        if (!MachineWorks(me))
            return null;
        // Judged products in the keeper's own slots count as stock, since they still need a place
        // in the inventory.
        bool room = Stock(me) + me.ProductSlots.Count(slot => slot.IsJudged) < GameCalculator.getCurrentShopMaxInventory(me.DetailData);
        if (room && me.MachineSlots.Find(slot => slot.EquipmentDataID > 0 && slot.CompletionTime <= Now) is { SlotIndex: var done })
            return new(
                "empties the machine",
                Look + 2 * Press,
                CraftingMessages.TryGetMachineProduct.Pack(done),
                CraftingMessages.MachineProductJudgement.Pack(done, false)
            );
        // By day, one item at a time keeps the slots free for the night.
        if (me.MachineSlots.Count(slot => slot.EquipmentDataID > 0) >= (Leaving ? me.MachineSlots.Count : 1))
            return null;
        // The most worthwhile recipe wins, and for each recipe the plain mode is tried before the
        // senior one. By day a job must also end with more than Evening seconds left.
        foreach (var known in repertoire.OrderByDescending(known => Worth(me, known.Recipe)))
        foreach (bool senior in (bool[])(me.Machine.InAdvancedMode ? [false, true] : [false]))
            if (
                Check(me, known.Recipe, machine: true, senior) is var check
                && IsReady(check)
                && (Leaving || check.ProductCostSec < SecondsLeft - Evening)
            )
                return new(
                    "fills the machine",
                    Press + Look + Press,
                    CraftingMessages.AddMachineProduct.Pack(known.Goods.SourceID, senior)
                );
        return null;
    }
}
