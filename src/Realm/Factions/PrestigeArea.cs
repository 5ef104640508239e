namespace Morvex.Realm;

/// <summary>Gives players the factions' rewards for prestige, and opens chests for badges and keys.</summary>
sealed class PrestigeArea : Area
{
    /// <summary>Gems given in place of a recipe that the player already knows.</summary>
    const int GemsForKnownRecipe = 50;

    public PrestigeArea(GameServer server)
        : base(server)
    {
        On(FactionMessages.GetLegionPrestigeReward, Claim);
        On(FactionMessages.AceChestOpen, OpenChest);
        On(NetMessages.CostBuyItem, BuyKeys);
    }

    static void Claim(Player player, int faction, LegionPrestigeStage stage)
    {
        player.IfRefused(why => player.Send(FactionMessages.GetLegionPrestigeRewardResult, false, (int)why, stage));
        var relation = player.Relation(faction);
        Refusal.Unless(stage >= 0 && (int)stage <= relation.PrestigeStage);
        Refusal.Unless(!relation.HasGotPrestigeStageReward((int)stage), ErrorType.RepeatOperation);
        relation.SetGotPrestigeStageReward((int)stage);
        player.Send(FactionMessages.GetLegionPrestigeRewardResult, true, faction, stage);
        if (relation.Source!.PrestigeStagesInfo[(int)stage].Reward is not { } reward)
            return;
        if (reward.Type == GamerCommandType.Unlock_Blueprints && player.GetUnlockedBlueprintInfo(reward.Value) != null)
        {
            reward = new(GamerCommandType.Add_Currency, GemsForKnownRecipe);
            player.Send(CraftingMessages.BluePrintsToCurrency, true);
        }
        player.Give(reward, GainSource.LegionPrestigeReward);
    }

    static void SendKeys(Player player) => player.Send(NetMessages.SyncKey, player.DetailData.KeyCount);

    static void BuyKeys(Player player, int count)
    {
        player.IfRefusedCorrect(() => SendKeys(player));
        Refusal.Unless(count is > 0 and <= GlobalVar.BuyItemMaxCount, ErrorType.CountLimit);
        player.Pay(GainSource.BuyLegionKey, gems: count * GlobalVar.SinglePrice_Key);
        player.DetailData.KeyCount += count;
        SendKeys(player);
    }

    void OpenChest(Player player, int faction, int grade)
    {
        player.IfRefusedCorrect(() =>
        {
            SendKeys(player);
            player.Send(FactionMessages.UpdateLegionRelationList, player.DetailData.LegionRelationInfos);
        });
        var chest = ConfigCache.LegionConfig.AceChests.ElementAtOrDefault(grade) ?? throw new Refusal(ErrorType.InvalidIndex);
        Refusal.Unless(player.DetailData.KeyCount >= chest.KeyCost);
        player.DetailData.KeyCount -= chest.KeyCost;
        SendKeys(player);
        player.ChangeBadges(faction, -chest.BadgeCost);
        var content = Draw(player, player.Relation(faction).Source!, chest, Server.Dice);
        player.Give(content, GainSource.AceChest);
        player.Send(FactionMessages.AceChestReward, content);
    }

    /// <summary>Draws what is in a chest. A recipe is always one that the player doesn't know.</summary>
    static GamerCommand Draw(Player player, LegionSource faction, AceChestData chest, Random dice)
    {
        int[] recipes = Array.FindAll(faction.PeculiarBlueprintIDs, id => player.GetUnlockedBlueprintInfo(id) == null);
        GamerCommand Piece(Quality quality) => FactionGoods.Gift(faction, chest.EquipLevel_D, chest.EquipLevel_U, quality, dice);
        (int Rate, Func<GamerCommand> Make)[] contents =
        [
            (chest.RateEquipment_Great, () => Piece(Quality.Great)),
            (chest.RateEquipment_Epic, () => Piece(Quality.Epic)),
            (chest.RateEquipment_Legendary, () => Piece(Quality.Legendary)),
            (recipes.Length > 0 ? chest.RateBluePrint : 0, () => new(GamerCommandType.Unlock_Blueprints, dice.OneOf(recipes))),
            (faction.PeculiarDecorations.Length > 0 ? chest.RateDecoration : 0, () =>
                new(GamerCommandType.Add_Decoration_Count, dice.OneOf(faction.PeculiarDecorations), 1)
            ),
        ];
        return dice.OneOf(contents, content => content.Rate).Make();
    }
}
