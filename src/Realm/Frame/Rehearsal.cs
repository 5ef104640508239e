namespace Morvex.Realm;

/// <summary>Simulates a login on a background thread, so that its code is compiled before the first player needs it. Saves them half a second.</summary>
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
