namespace Morvex.Tests.Realm;

public sealed partial class ProductionTests
{
    int Gems => Ask(player => player.DetailData.Currency);
    ProductSlotInfo[] Queue => Ask(player => player.MachineSlots.ToArray());

    /// <summary>Gives the player a working machine and gems to spend.</summary>
    void OwnMachine() => house.Change(player, player =>
        {
            player.Unlock(Feature.UnlockMachineWorker);
            (player.Machine.Exp, player.DetailData.Currency) = (0, 5000);
        });

    [Fact]
    public void TheMachineWorksOnceItIsOwnedAndRepaired()
    {
        var repair = Ask(_ => QueueMachineInfo.Source.LevelInfo[0]);
        house.Change(player, player => player.Earn(GainSource.GMGrant, coins: repair.UpdateCoin, gems: 1000));
        client.Send(CraftingMessages.LevelupMachine, true); // not hers yet
        Assert.Equal(1, Count(Answers(), SCMsgID.Error));
        house.Change(player, player => player.Unlock(Feature.UnlockMachineWorker));
        client.Send(CraftingMessages.AddMachineProduct, Sword, false); // broken
        client.Send(CraftingMessages.LevelupMachine, false); // no tools
        var heard = Answers();
        Assert.Equal((1, 1), (Count(heard, SCMsgID.ProduceEquipmentCannotStart), Count(heard, SCMsgID.Error)));

        long coins = Ask(player => player.DetailData.LongCoin);
        house.Change(player, player => player.Change(repair.UpdateToolType, repair.UpdateToolCount));
        for (int i = 0; i < 2; i++)
            client.Send(CraftingMessages.LevelupMachine, false);
        client.Send(CraftingMessages.AddMachineProduct, Sword, false);
        Assert.Equal(1, Count(Answers(), SCMsgID.ProduceEquipmentCanStart));
        Assert.Equal(
            (0, 0, coins - repair.UpdateCoin, 0),
            Ask(player =>
                (player.Machine.Exp, player.Machine.MyLevel, player.DetailData.LongCoin, player.GetUpgradeToolCount(repair.UpdateToolType))
            )
        );
    }

    [Fact]
    public void TheQueueIsWorkedThroughInOrderAndClosesItsGaps()
    {
        OwnMachine();
        for (int i = 0; i < 2; i++)
            client.Send(CraftingMessages.BuyMachineQueueSlot);
        int wood = Wood,
            price = Ask(player => player.GetUnlockedBlueprintInfo(Sword)!.RequireResources[0].Value);
        for (int i = 0; i < 4; i++)
            client.Send(CraftingMessages.AddMachineProduct, Sword, false);
        client.Send(CraftingMessages.CancelMachineProduct, 0); // at work already
        client.Send(CraftingMessages.QuickDoneMachineProduct, 2); // not yet
        Assert.Equal(3, Count(Answers(), SCMsgID.MachineSlotError));
        Assert.Equal((Queue[0].CompletionTime, Queue[1].CompletionTime), (Queue[1].BeginTime, Queue[2].BeginTime));

        for (int i = 0; i < 2; i++)
            client.Send(CraftingMessages.CancelMachineProduct, 1);
        Answers();
        Assert.Equal((wood - 2 * price, 0, Queue[0].CompletionTime), (Wood, Queue[1].EquipmentDataID, Queue[2].BeginTime));

        var (gems, planned) = (Gems, Queue[2].BeginTime);
        for (int i = 0; i < 2; i++)
            client.Send(CraftingMessages.QuickDoneMachineProduct, 0);
        client.Send(CraftingMessages.TryGetMachineProduct, 0);
        for (int i = 0; i < 2; i++)
            client.Send(CraftingMessages.MachineProductJudgement, 0, false);
        Assert.True(Assert.Single(Answers(), message => message.Type == (int)SCMsgID.ProductEquipmentDone).Bool[0]);
        Assert.Equal((gems - 1, 0), (Gems, Queue[0].EquipmentDataID));
        Assert.Equal([Sword], Storage);
        Assert.True(Queue[2].BeginTime < planned && Ask(player => player.Machine.Exp) > 0);
    }

    /// <summary>An item that was to be used as a part comes back, too, in its original quality.</summary>
    [Fact]
    public void WhatLeavesTheQueueGivesBackAllThatWentIntoIt()
    {
        var bob = house.Seat("Bob", stocked: true);
        var recipe = house.Ask(() => ConfigCache.EquipmentConfig.Equipments.First(row => row.Blueprints.RequireEquipments.Length > 0));
        bob.Change(player =>
        {
            player.LearnBlueprint(recipe.SourceID, GainSource.GMGrant);
            player.Machine.CraftPtNotSign = 1000;
            foreach (var craft in recipe.Blueprints.RequireCraft)
            {
                player.GetWorkbenchInfo(craft.Type, 0)!.Level = craft.BenchLevel;
                player.Machine.AssignPt(craft.Type, craft.Value);
            }
            foreach (var need in recipe.Blueprints.RequireResources)
                player.DetailData.ResourcesInfo[need.Type].CurrentCount = need.Value;
            player.Equipments.Clear();
            player.AddEquipment(recipe.Blueprints.RequireEquipments[0].ID, Quality.Good, GainSource.GMGrant);
            player.MachineSlots.Add(new() { SlotIndex = 1 });
        });
        bob.Do(CraftingMessages.AddMachineProduct, Sword, false);
        string before = Owned();
        bob.Do(CraftingMessages.AddMachineProduct, recipe.SourceID, false).One(CraftingMessages.ProduceEquipmentCanStart);
        Assert.NotEqual(before, Owned());
        bob.Do(CraftingMessages.CancelMachineProduct, 1);
        Assert.Equal(before, Owned());

        string Owned() =>
            bob.Ask(player =>
                string.Join(
                    '\n',
                    [
                        .. player.DetailData.ResourcesInfo.Select(stock => $"{stock.Key} {stock.Value.CurrentCount}"),
                        .. player.DetailData.SpecialResourcesInfo.Select(stock => $"{stock.Key} {stock.Value.CurrentCount}"),
                        .. player.Equipments.Select(piece => $"{piece.Key}"),
                    ]
                )
            );
    }

    [Fact]
    public void PointsOfALevelAreAssignedWholeOrNotAtAll()
    {
        OwnMachine();
        var row = Ask(_ => QueueMachineInfo.Source);
        var (level, gems) = (row.LevelInfo[1], Gems);
        client.Send(CraftingMessages.LevelupMachine, true);
        client.Send(CraftingMessages.SaveMachinePtAssign, new() { [CraftType.Magic] = 1, [CraftType.Alchemy] = level.CraftPoints });
        client.Send(CraftingMessages.SaveMachinePtAssign, new() { [CraftType.Magic] = -5 });
        client.Send(CraftingMessages.SaveMachinePtAssign, new() { [CraftType.Magic] = 2 });
        Assert.Equal(4, Count(Answers(), SCMsgID.UpdateMachineWorkerInfo));
        Assert.Equal(
            (2, level.CraftPoints - 2),
            Ask(player => (player.Machine.CraftValuesData[CraftType.Magic], player.Machine.CraftPtNotSign))
        );

        for (int i = 0; i < 2; i++)
            client.Send(CraftingMessages.ResetMachinePtAssign);
        for (int i = 0; i < 3; i++)
            client.Send(CraftingMessages.SwitchMachineAdvMode);
        Answers();
        Assert.Equal((level.CraftPoints, true), Ask(player => (player.Machine.CraftPtNotSign, player.Machine.InAdvancedMode)));
        Assert.Equal(gems - level.UpdateCurrency - level.ResetCost - row.AdvmodeUnlockCostCurrency, Gems);
    }
}
