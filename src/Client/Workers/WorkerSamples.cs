/*
 * Sets up scenes of workers, their windows and their tutorial steps, one for each method marked as
 * a sample. Several window samples load the records from Staffed through SampleWorld.Play and then
 * open a window, some of them by way of List. Samples set in the shop go through
 * ShopSamples.Enter, and the tutorial ones then use Guide to trigger a guide and settle the world.
 * Records must be loaded before Me, a window or a figure is used, because these show the player
 * loaded last.
 */
namespace Morvex;

static class WorkerSamples
{
    /// <summary>Five workers of different levels: one has points to assign, one is held at the level limit, one isn't hired.</summary>
    public static PlayerRecords Staffed()
    {
        var records = Veteran.WithShop(9);
        var staff = records.Detail.WorkerInfos;
        // Needs at least five workers in the veteran's records, because a negative count would
        // throw.
        staff.RemoveRange(5, staff.Count - 5);
        // Equals the number of workers hired in the loop below, so every place is taken.
        records.Detail.CurrentWorkerHireCapacity = 4;
        records.Items.RemoveAll(item => item.SourceID == Gamer.WorkerPlaceItem);
        records.Brief.FeatureUnlocked.Add(Feature.UnlockFixTown);
        // Gives levels 8, 6, 4, 2 and 0 under a common limit of 8 and hires the first four, so
        // just the first worker has reached the limit.
        for (int i = 0; i < staff.Count; i++)
        {
            var worker = staff[i];
            (worker.Level, worker.LevelLimit, worker.Hired) = (8 - 2 * i, 8, i < 4);
            // Comes after the level is set, so that LevelupExp is read for the new level.
            worker.Exp = worker.LevelupExp * 2 / 5;
            // Spare points go to the craft in which the worker is already best. The second worker
            // is skipped and keeps theirs to assign.
            var craft = Enum.GetValues<CraftType>().MaxBy(worker.GetFinalCraftPoints);
            if (i != 1)
                worker.CraftPointsAssign[(int)craft] += worker.getWorkerSkillPointOverage();
        }
        // Adds a whole level's experience to the two fifths already held. The worker is at level 8
        // of 8, so this leaves them waiting at the limit.
        staff[0].Learn(staff[0].LevelupExp);
        return records;
    }

    /// <summary>
    /// Opens the list on a worker, who is given by ID and not by position among the staff.
    /// </summary>
    static NewWindowWorkerList List(int worker = 0)
    {
        SampleWorld.Play(Staffed());
        NewWindowWorkerList.Open(Me.GetWorker(worker));
        SampleWorld.Settle(World.Instance, 0);
        return NewWindowWorkerList.GetInstance()!;
    }

    [Sample]
    static void WorkerList() => List();

    /// <summary>
    /// List runs before its argument is evaluated, so Find already searches the staffed records,
    /// where the fifth worker isn't hired.
    /// </summary>
    [Sample]
    static void WorkerForHire() => List().SelectWorker(Me.DetailData.WorkerInfos.Find(worker => !worker.Hired)!.DataID);

    /// <summary>
    /// Takes the worker from the configuration, because the player's records have been cut to five.
    /// </summary>
    [Sample]
    static void WorkerToCome() => List().SelectWorker(ConfigCache.WorkerSourceArray[^1].SourceID);

    [Sample]
    static void WorkerPoints() => List(2).RaiseSkillPoint(Enum.GetValues<CraftType>().MaxBy(Me.GetWorker(2)!.GetFinalCraftPoints), 3);

    [Sample(Idle = ["AddSlot", "Account", "HeroSwitch", "close"])]
    static void WorkerGroups() => List().ShowCraftGroupHelperPanel();

    [Sample]
    static void WorkerPlace()
    {
        SampleWorld.Play(Staffed());
        AddWorkerSlot.Open();
    }

    [Sample]
    static void CraftAccount()
    {
        SampleWorld.Play(Staffed());
        CraftAccountList.Open();
    }

    [Sample]
    static void CraftBonus()
    {
        List<CraftType> crafts = [CraftType.MetalWorking, CraftType.WoodWorkding];
        foreach (var craft in crafts)
            Me.AddBuffer(
                new()
                {
                    Type = BufferType.IncreCraftPoint,
                    TargetID = (int)craft,
                    Value = 20,
                    EndTime = SystemClock.UtcNow.AddHours(1),
                }
            );
        // OfType also drops crafts for which no building was found.
        CraftBufferPanel.Open([.. crafts.Select(Gamer.FindBuildingByCraft).OfType<BuildingSource>()], crafts);
    }

    /// <summary>The list of workers beside the shop, for players who have hidden them inside.</summary>
    [Sample(Idle = ["Town"])]
    static void WorkerSideList()
    {
        ShopSamples.Enter(Staffed);
        LocalPlayer.WorkerON = false;
        WindowShopMain.GetInstance()!.CheckSimpleListAdded_Worker();
        LocalPlayer.WorkerON = true; // restored, because the setting is saved on this device
    }

    /// <summary>Opens a new shop whose tutorial has reached the workers.</summary>
    static void Newcomer(int guide)
    {
        ShopSamples.Enter(() =>
        {
            var records = PlayerRecords.New();
            records.Brief.FeatureUnlocked.Add(Feature.UnlockWorkerMenu);
            return records;
        });
        Guide(guide, () => Me.StartGuide(guide));
    }

    /// <summary>
    /// Runs the action that leads to a guide. The reset comes first, since afterwards it would undo
    /// what the action has started.
    /// </summary>
    static void Guide(int guide, Action cause)
    {
        Me.ResetGuide(guide);
        cause();
        SampleWorld.Settle(World.Instance, 0);
        SampleWorld.Settle(World.Instance, 2);
    }

    [Sample(Idle = ["DialogpassLayer"])]
    static void GuideToHiring() => Newcomer(457);

    [Sample]
    static void GuideToTheBench() => Newcomer(458);

    [Sample]
    static void GuideToTheSecondWorkspace() => Newcomer(442);

    [Sample(Idle = ["DialogpassLayer"])]
    static void GuideToPoints()
    {
        ShopSamples.Enter(Staffed);
        var worker = Me.GetWorker(2)!;
        worker.Learn(worker.LevelupExp);
        // Cleared after the learning and before MatchWorker, so that the new points still count as
        // unassigned when the guide is triggered.
        worker.NewPointsAssigned = false;
        Guide(204, () => NPCController.GetInstance()!.MatchWorker(worker));
    }

    [Sample(Idle = ["DialogpassLayer"])]
    static void GuideToSeniorSlots()
    {
        ShopSamples.Enter(PlayerRecords.New);
        Guide(324, () => Me.UnlockFeature(Feature.UnlockSeniorProduct));
        // The unlocking can bring up this window. It is closed and the world settled again, so
        // that the guide is in view.
        UIManager.TryCloseWindow<UnlockAdvSlot>();
        SampleWorld.Settle(World.Instance, 2);
    }

    [Sample(Idle = ["DialogpassLayer"])]
    static void GuideToTheMachine()
    {
        ShopSamples.Enter(PlayerRecords.New);
        Guide(335, () => Me.UnlockFeature(Feature.UnlockMachineWorker));
        UIManager.TryCloseWindow<UnlockRobot>();
        SampleWorld.Settle(World.Instance, 2);
    }

    [Sample]
    static void WorkersAtWork()
    {
        ShopSamples.Enter(Staffed);
        ShopCamera.GetInstance!.MoveToLook(
            ShopController.Instance!.getWorkspaceByID(1)!.Floor.Transform.Position,
            ended: WindowFloatBoard.UpdateAllBoard
        );
        // The world settles before the remark is requested, because a bubble is gone 3.5 seconds
        // after it starts.
        for (int i = 0; i < 4; i++)
            SampleWorld.Settle(World.Instance, 2, 0.1f);
        NPCController.GetInstance()!.Get(Me.GetWorker(2)!)!.Talk?.Gowork();
    }
}
