/*
 * Plays the workshop through for the dagger, whose recipe takes a part, and for the machine that
 * works beside the slots. Each test begins with Prosper, which enriches the realm's player and
 * logs in again, and then presses buttons or sends requests. Agree waits for the realm's answers
 * and compares both sides, so the assertions after it can read the client's copy, `Me`. A dagger
 * can begin without its part in storage only in an upgraded slot or with the machine in senior
 * mode; its price then includes the part's materials.
 */
namespace Morvex.Tests.Client;

/// <summary>Pieces whose parts are made along with them, in a senior slot or by the machine.</summary>
public sealed partial class WorkshopTests
{
    /// <summary>Making the dagger takes a `Part` of good quality.</summary>
    const int Dagger = 6,
        Part = 4;

    /// <summary>Gives the player all that the dagger and its part need: mastered recipes, workers, a machine, materials and gems.</summary>
    void Prosper()
    {
        house.Change(player, player =>
        {
            var detail = player.DetailData;
            // Set before the call of Earn below, which adds to it. The other way round, the 5000
            // gems would be lost.
            detail.Currency = 100;
            foreach (int recipe in (int[])[Dagger, Part])
                player.LearnBlueprint(recipe, GainSource.UnCategory);
            // Runs after the lesson above, so that the two new recipes are among those raised to
            // 1000.
            foreach (var recipe in player.Blueprints)
                recipe.ProduceCount = 1000;
            // Every workbench stands at its last level. Levels count from zero here: five rows of
            // level data give level 4.
            detail.WorkBenchInfos =
            [
                .. ConfigCache.WorkbenchSourceArray.Select(row => new WorkBenchInfo
                {
                    DataID = row.SourceID,
                    Level = row.LevelDatas.Length - 1,
                }),
            ];
            detail.WorkerInfos = [.. ConfigCache.WorkerSourceArray.Select(row => PlayerRecords.Worker(row.SourceID, hired: true)!)];
            // The list keeps its length and each entry becomes 80, whatever the worker began with.
            foreach (var worker in detail.WorkerInfos)
                worker.CraftPointsAssign = [.. worker.CraftPointsAssign.Select(_ => 80)];
            foreach (var type in Enum.GetValues<ResourceType>())
                player.Change(type, 500, GainSource.GMGrant);
            foreach (var row in ConfigCache.SpecialResourceSourceArray)
                player.ChangeSpecial(row.SourceID, 50, GainSource.GMGrant);
            player.Unlock(Feature.UnlockSeniorProduct);
            player.Unlock(Feature.UnlockMachineWorker);
            player.Earn(GainSource.GMGrant, gems: 5000);
            (player.Machine.Exp, player.Machine.CraftPtNotSign) = (0, 1000);
            // Gives each craft the difference between its two values: with 30 for ValueForTime and
            // 18 for Value, 12 points are assigned. UpdateCraftValues has to follow, when all
            // points are in place.
            foreach (var craft in QueueMachineInfo.Source.Crafts)
                player.Machine.AssignPt(craft.Type, craft.ValueForTime - craft.Value);
            player.Machine.UpdateCraftValues();
        });
        // The realm's player was changed behind the client's back. A new login sends everything
        // again, so `Me` knows the recipes before a test asks for them.
        Netware.Instance.Close(false);
        Enter();
    }

    /// <summary>
    /// Needs Prosper first, because the client must already know the dagger's recipe. The flag
    /// decides whether the panel works for the machine or for the slots.
    /// </summary>
    void OpenDagger(bool machine)
    {
        NewLackBuildPanel.OpenLackBuildPanel(Me.GetBlueprint(Dagger)!, machine);
        stage.Settle(0.8f);
    }

    /// <summary>
    /// Reads the client's copy, so it is up to date only after an Agree.
    /// </summary>
    static int Iron => Me.getResourceCount(ResourceType.Tie);

    /// <summary>Iron needed for the dagger and its part together.</summary>
    static int IronForBoth =>
        ((int[])[Dagger, Part]).Sum(id =>
            Me.GetBlueprint(id)!.RequireResources.Where(need => need.Type == ResourceType.Tie).Sum(need => need.Value)
        );

    /// <summary>
    /// The same press is tried before and after the slot's upgrade: first nothing may begin, then
    /// dagger and part are paid and made together.
    /// </summary>
    [Fact]
    public void ASeniorSlotMakesThePartsAlongWithThePiece()
    {
        Prosper();
        int iron = Iron;
        OpenDagger(machine: false);
        DoubleClick("NewLackBuildPanel/BuildBtn"); // the part is missing
        Assert.Empty(Me.GetProductingSlots());
        NewLackBuildPanel.Close();

        // Only slot 1 is upgraded. Slot 0 stays plain and is free as well, so the assertion on the
        // slot index below shows that the piece looks for the senior slot.
        Widget(1).OpenUpgradeWarning();
        stage.Settle(0.8f);
        UIManager.TryGetWindow<ProductSlotUpgradeWarning>()!.DoUpgrade();
        Agree();
        OpenDagger(machine: false);
        Assert.True(NewLackBuildPanel.GetInstance()!.SeniorMark.Active);
        DoubleClick("NewLackBuildPanel/BuildBtn");
        Assert.Equal([(1, Dagger)], Me.GetProductingSlots().Select(slot => (slot.SlotIndex, slot.EquipmentDataID)));
        // If the dagger took 10 iron and the part 5, exactly 15 would be gone. A second start by
        // the double click would show here too.
        Assert.Equal(iron - IronForBoth, Iron);

        house.MoveClock(TimeSpan.FromHours(11));
        Until(() => Me.GetProductSlot(1)!.EquipmentHasDone, "it is done");
        stage.Settle(1.5f);
        PressSlot(1);
        Press("Panel_EquipmentJudgeView/Take");
        Agree();
        OpenDagger(machine: false);
        Press("NewLackBuildPanel/BuildBtn");
        Agree();
        // One dagger lies in the storage and no part, since the part went into the piece.
        Assert.Equal((1, 0), (Me.getEquipmentCount(Dagger), Me.getEquipmentCount(Part)));
        // The second dagger is in slot 1 again, so collecting the first did not take the slot's
        // level away.
        Assert.Equal((Dagger, 1), (Me.GetProductSlot(1)!.EquipmentDataID, Me.GetProductSlot(1)!.SlotLevel));
    }

    /// <summary>
    /// No slot is upgraded here, so the dagger's page offers only the way to the missing part,
    /// while the sword can begin at once.
    /// </summary>
    [Fact]
    public void ARecipesPageMakesWhatItCanAndLeadsToWhatIsMissing()
    {
        Prosper();
        NewEquipDetailPanel.Open(new(Dagger, Quality.Common), forProduct: true, machine: false);
        Press("NewEquipDetailPanel/CannotBuild");
        Assert.NotNull(NewLackBuildPanel.GetInstance());
        NewLackBuildPanel.Close();
        NewEquipDetailPanel.Close();
        NewEquipDetailPanel.Open(new(Sword, Quality.Common), forProduct: true, machine: false);
        stage.Settle(0.8f);
        DoubleClick("NewEquipDetailPanel/CanBuild");
        Assert.Equal([Sword], Me.GetProductingSlots().Select(slot => slot.EquipmentDataID));
    }

    /// <summary>The question closes automatically. If another question has replaced it by then, that one stays.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheQuestionAboutAWaitingPieceGoesWhenItsTurnComes(bool replaced)
    {
        Prosper();
        // With a second place in the queue, the second part waits at index 1 while the first is
        // worked on.
        Netware.Instance.RequestBuyMachineQueueSlot();
        Netware.Instance.RequestAddMachineProduct(Part, false);
        Netware.Instance.RequestAddMachineProduct(Part, false);
        Agree();
        PanelMachine.Open();
        stage.Settle(0.2f);
        PanelMachine.GetInstance()!.Object.GetAllBelow<TmpMachineSlot>().Find(slot => slot.isWaitingCraft)!.BtnClick();
        stage.Settle(0.2f);
        Assert.NotNull(UIManager.TryGetWindow<WindowWarning>());
        if (replaced)
        {
            UIManager.TryCloseWindow<WindowWarning>();
            WindowWarning.Open("Something else", "", true);
        }
        // Long enough for both parts, one after the other.
        house.MoveClock(TimeSpan.FromHours(11));
        Until(() => Me.GetMachineQueueSlot(1)!.EquipmentHasDone, "it is done");
        stage.Settle(0.5f);
        Assert.Equal(replaced, UIManager.TryGetWindow<WindowWarning>() != null);
    }

    /// <summary>A sword has no parts, so the panel opens in the plain view whatever the machine's mode is.</summary>
    [Fact]
    public void SeniorWorkAtTheMachineIsChosenAndLeftAgain()
    {
        Prosper();
        Netware.Instance.RequestSwitchMachineAdvMode(); // buys it, and switches it on
        Agree();
        NewLackBuildPanel.OpenLackBuildPanel(Me.GetBlueprint(Sword)!, machineworker: true);
        stage.Settle(0.8f);
        var panel = NewLackBuildPanel.GetInstance()!;
        Assert.False(panel.SeniorMark.Active);
        // The machine's mode is already on while the panel is plain. The first press must
        // therefore bring both to true, and the later ones switch them together.
        foreach (bool senior in (bool[])[true, false, true])
        {
            Press("NewLackBuildPanel/SeniorBtn");
            Agree();
            Assert.Equal((senior, senior), (panel.SeniorMark.Active, Me.Machine_inAdvMode));
        }
    }

    [Fact]
    public void TheMachineWorksThroughItsQueue()
    {
        Prosper();
        var line = Netware.Instance;
        line.RequestBuyMachineQueueSlot();
        ProductSlotUpgradeWarning.OpenForMachine();
        stage.Settle(0.8f);
        UIManager.TryGetWindow<ProductSlotUpgradeWarning>()!.DoUpgrade();
        Press("UseGemConfirm/KBtn");
        Queue(0, 0);
        Assert.True(Me.Machine_inAdvMode);

        int iron = Iron,
            wood = Wood;
        OpenDagger(machine: true);
        DoubleClick("NewLackBuildPanel/BuildBtn");
        Queue(Dagger, 0);
        Assert.Equal(iron - IronForBoth, Iron);

        NewWindowProductList.OpenForMachine();
        stage.Settle(0.8f);
        NewWindowProductList.GetInstance()!.ShowType((int)EquipmentType.Swords);
        stage.Settle(0.8f);
        // One of the two places holds the dagger, so only one sword fits.
        for (int i = 0; i < 2; i++)
            Press("NewWindowProductList/BuildBtn"); // the second finds no slot
        Queue(Dagger, Sword);
        NewWindowProductList.Close();
        line.RequestMachineSlotCancel(Me.GetMachineQueueSlot(1)!);
        Queue(Dagger, 0);
        // The count was taken before the dagger too: cancelling returns all the sword's wood, and
        // the dagger takes none.
        Assert.Equal(wood, Wood);

        // Finishing comes before collecting. Only a finished piece opens the judgement, where it
        // is taken.
        line.RequestMachineSlotQuickDone(Me.GetMachineQueueSlot(0)!);
        line.RequestMachineSlotDone(Me.GetMachineQueueSlot(0)!);
        Press("Panel_EquipmentJudgeView/Take");
        Queue(0, 0);
        Assert.Equal(1, Me.getEquipmentCount(Dagger));
        Assert.True(Me.MyMachine!.Exp > 0);

        // Expects one id for each place in order, 0 for an empty one. The workshop's own slots
        // must stay empty throughout, as the machine does not use them.
        void Queue(params int[] items)
        {
            Agree();
            Assert.Equal(items, Me.GetAllMachineWorkerSlots.Select(slot => slot.EquipmentDataID));
            Assert.Empty(Me.GetProductingSlots());
        }
    }
}
