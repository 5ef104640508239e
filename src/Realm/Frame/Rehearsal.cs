namespace Morvex.Realm;

/// A first login for nobody, on a worker: what it compiles would keep the first player waiting for half a second.
static class Rehearsal
{
    public static void Run(TableSet tables)
    {
        using var host = new Host();
        using var entered = host.Enter();
        Log.Guard(() =>
        {
            ConfigCache.Use(tables);
            SerializationHelper.DeepClone(NetMessages.Login.Pack(0, ""));
            var records = PlayerRecords.New();
            Message[] messages =
            [
                NetMessages.GetGamerBriefData.Pack(SerializationHelper.DeepClone(records.Brief)),
                NetMessages.GetGamerDetailData.Pack(SerializationHelper.DeepClone(records.Detail)),
                CraftingMessages.InitBlueprints.Pack(records.Blueprints),
                CraftingMessages.InitProductSlots.Pack(records.ProductSlots),
                CraftingMessages.UpdateMachineWorkerInfo.Pack(records.Machine),
                FurnitureMessages.SendSyncAllDecorations.Pack(records.Decorations),
                QuestMessages.InitQuestSlots.Pack(records.QuestSlots),
                QuestMessages.SyncAllGamerAchieve.Pack(records.Achievements),
                NetMessages.QuickLoginSuceed.Pack(0, 0, "", "", "", false, false, default),
            ];
            var batch = new MessageBatch();
            foreach (var message in messages)
                batch.Messages.Add(message.GetData());
            Frame.Write(SerializationHelper.Serialize(batch));
        });
    }
}
