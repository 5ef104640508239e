/*
 * Covers the workers, their craft points and the machine's production slot. xUnit makes a new
 * instance for each test, so each has its own house and a stocked seat whose product slots are
 * empty. The tests send crafting messages through that seat, and write state directly where
 * playing up to it would take too long.
 */
namespace Morvex.Tests.Realm;

public sealed class WorkersTests : IDisposable
{
    const int Plank = 11,
        Carpenter = 2;

    readonly RealmHouse house = new();
    readonly Seat ann;

    public WorkersTests() =>
        ann = house.Seat(
            "Ann",
            player =>
            {
                player.Unlock(Feature.UnlockMachineWorker);
                // An EquipmentDataID of 0 marks an empty slot, so slot 0 is free for the piece
                // that a test starts.
                foreach (var slot in player.ProductSlots)
                    slot.EquipmentDataID = 0;
            },
            stocked: true
        );

    public void Dispose() => house.Dispose();

    [Fact]
    public void AWorkerStaysUntilHisPieceIsTakenAndHisBenchMayRiseMeanwhile()
    {
        ann.Do(CraftingMessages.ProduceEquipment, Plank, 0, house.Now);
        // The worker is still hired after the request because his piece lies in slot 0. The reply
        // carries his unchanged state.
        Assert.True(ann.Do(CraftingMessages.FireWorker, Carpenter).One(CraftingMessages.RenewWorkerInfo).Hired);
        int level = ann.Ask(player => player.GetWorkbenchInfo(CraftType.WoodWorkding, 0)!.Level);
        // The bench may start to rise while the piece is being made on it.
        Assert.Equal(ErrorType.NoError, ann.Do(CraftingMessages.WorkbenchUpgradeBegin, Carpenter, house.Now).Error);

        house.Pass(TimeSpan.FromDays(1));
        ann.Do(CraftingMessages.WorkbenchUpgradeDone, Carpenter, house.Now);
        ann.Do(CraftingMessages.EquipmentIsDone, Plank, Quality.Common, 0);
        // The judgement takes the piece out of its slot, and only then does letting the worker go
        // succeed.
        Assert.True(ann.Do(CraftingMessages.DoEquipmentJudgement, 0, false).Has(CraftingMessages.ProductEquipmentDone));
        Assert.False(ann.Do(CraftingMessages.FireWorker, Carpenter).One(CraftingMessages.RenewWorkerInfo).Hired);
        Assert.Equal(level + 1, ann.Ask(player => player.GetWorkbenchInfo(CraftType.WoodWorkding, 0)!.Level));
    }

    /// <summary>The task asks for three workers who are hired at the same time.</summary>
    [Fact]
    public void AWorkerWhoWasLetGoDoesNotCountForThreeWorkers()
    {
        const int HaveThree = 57;
        ann.Change(player =>
        {
            // Hires the workers with IDs up to 2 and no others, which matches the progress of 2
            // below. Letting one go must bring the progress down to 1.
            player.DetailData.WorkerInfos.ForEach(worker => worker.Hired = worker.DataID <= Carpenter);
            player.DetailData.CurrentTask = new()
            {
                DataID = HaveThree,
                GroupType = TaskGroup.MainTask,
                Progress = 2,
            };
        });
        Assert.Equal(1, ann.Do(CraftingMessages.FireWorker, Carpenter).One(QuestMessages.UpdateTaskProgress).Progress);
    }

    [Fact]
    public void TheSamePointsSentTwiceCountOnce()
    {
        ann.Change(player => player.DetailData.WorkerInfos.Find(worker => worker.DataID == Carpenter)!.Study(100));
        List<int> points = [.. new int[GlobalVar.CraftTypeCount]];
        // Puts all points that the worker has at level 1 into a single craft, and keeps their
        // number for comparison.
        int free = points[(int)CraftType.WoodWorkding] = ann.Ask(_ =>
            ConfigCache.WorkerSourceArray.GetBySourceID(Carpenter)!.GetWorkerTotalCraftPointsByLevel(1)
        );
        int Assigned() =>
            ann.Do(CraftingMessages.UpdateWorkerCraftAssign, Carpenter, points, false)
                .One(CraftingMessages.RenewWorkerInfo)
                .GetTotalAssignedPoints();

        // The list holds totals, not additions. Adding it a second time would give twice the free
        // points.
        Assert.Equal((free, free), (Assigned(), Assigned()));
        // Asks for 1,000 points more than he has; the assigned total must stay as it was.
        points[(int)CraftType.WoodWorkding] += 1000;
        Assert.Equal(free, Assigned());
    }

    [Fact]
    public void TheMachinesPieceWaitsThroughANightAndAFullStorage()
    {
        ann.Do(CraftingMessages.AddMachineProduct, Plank, false);
        ann.Change(player =>
        {
            // Fills the storage to its limit with planks. Each needs its own UID, taken from the
            // player's running counter.
            while (!player.IsInventoryFull())
                player.Equipments.Add(new() { UID = ++player.DetailData.LastEquipGenerateID, DataID = Plank });
        });
        ann.Leave();
        house.Pass(TimeSpan.FromHours(9));
        ann.Reconnect();

        // With a full storage the finished piece isn't handed out, but it isn't lost either: the
        // same request succeeds once the planks are gone.
        Assert.False(ann.Do(CraftingMessages.TryGetMachineProduct, 0).Has(CraftingMessages.JudgedProductInfo));
        ann.Change(player => player.Equipments.RemoveAll(piece => piece.DataID == Plank));
        Assert.True(ann.Do(CraftingMessages.TryGetMachineProduct, 0).Has(CraftingMessages.JudgedProductInfo));
        // The judgement empties the machine's slot, which shows as 0 again.
        Assert.Equal(
            0,
            ann.Do(CraftingMessages.MachineProductJudgement, 0, false).One(CraftingMessages.SyncQueueProductSlots)[0].EquipmentDataID
        );
    }
}
