namespace Morvex;

/// <summary>A reward's name, its amount, and the window that explains it.</summary>
public static class RewardFacts
{
    public static string Name(GamerCommand reward) =>
        reward.Type switch
        {
            GamerCommandType.Add_Hero_Avatar => MultiStringHelper.Format(
                "Named",
                MultiStringHelper.HeroName(reward.Target),
                MultiStringHelper.HeroNickName(reward.Target, reward.Value)
            ),
            GamerCommandType.Add_BlockImg or GamerCommandType.Add_BlockImg_Part => Words("Reward_Puzzle"),
            GamerCommandType.Add_SecretCoin => Words("Reward_DungeonCoins"),
            GamerCommandType.Add_FirmCredit => Words("Firm_ByCredit"),
            _ when MultiStringHelper.GetGameCommandRewardName(reward, false) is { Length: > 0 } name => name,
            _ => !RewardIcon.ShowsCount(reward.Type) && RegularResourcePath.GetCMDRewardIconAndCount(reward, out _, out string words)
                ? words
                : "",
        };

    /// <summary>Returns the amount as text, such as "×5" or "×1120K"; empty for a single piece and for rewards that aren't counted.</summary>
    public static string Amount(GamerCommand reward)
    {
        bool pieces = GamerCommandHelper.IsAddEquipment(reward.Type) || GamerCommandHelper.IsAddFurniture(reward.Type);
        return reward.Value > (pieces ? 1 : 0) && (pieces || RewardIcon.ShowsCount(reward.Type)) ? $"×{Digits.Short(reward.Value)}" : "";
    }

    /// <summary>Returns an action that opens a window with details, or null if there are none.</summary>
    public static Action? Details(GamerCommand reward)
    {
        if (GamerCommandHelper.IsAddEquipment(reward.Type))
            return () => SubmitEquipmentShowPanel.Open(reward.Target, GamerCommandHelper.GetRewardEquipmentQuality(reward));
        if (reward.Type == GamerCommandType.Unlock_Blueprints)
            return () => SubmitEquipmentShowPanel.Open(reward.Value, GamerCommandHelper.GetUnlockBlueprintsQuality(reward));
        if (Purpose(reward) is { Length: > 0 } words)
            return () => ItemSourceDescPanel.Open(words, Name(reward));
        return Furniture(reward) is { } piece ? () => FurnitureShowPanel.Openpanel(piece, 0) : null;
    }

    /// <summary>Explains what the reward is for; empty if its picture and name make that clear.</summary>
    public static string Purpose(GamerCommand reward) =>
        reward.Type switch
        {
            GamerCommandType.Add_FurnitureCoin => Words("Reward_EggsFor"),
            GamerCommandType.Add_Item_Count when GamerCommandHelper.GetAddItemSource(reward) is { } item => Effect(item.Command),
            _ => "",
        };

    public static IFurnitureSource? Furniture(GamerCommand reward) =>
        reward.Type switch
        {
            GamerCommandType.Add_Decoration_Count => GamerCommandHelper.GetAddDecorationSource(reward),
            GamerCommandType.Add_Storage_Count => GamerCommandHelper.GetAddStorageSource(reward),
            GamerCommandType.Add_Rack_Count => GamerCommandHelper.GetAddRackSource(reward),
            _ => null,
        };

    /// <summary>Explains what happens when an item is used; empty for an item without an explanation.</summary>
    static string Effect(GamerCommand use)
    {
        static string Say(string key, params object[] values) => MultiStringHelper.Fill(MultiStringHelper.GetTheName(key), values);
        return use.Type switch
        {
            GamerCommandType.Add_Resource_Count => Say(
                "ItemUse_AddResource",
                MultiStringHelper.ResourceName((ResourceType)use.Target),
                use.Value
            ),
            GamerCommandType.Add_SpecResource_Count => Say(
                "ItemUse_AddResource",
                MultiStringHelper.GetSpecResourceName(use.Target),
                use.Value
            ),
            GamerCommandType.Add_Worker_Exp => Say("ItemUse_AddWorkerExp", use.Value),
            GamerCommandType.Add_Hero_Exp => Say("ItemUse_AddHeroExp", use.Value),
            GamerCommandType.Add_VipGuard_Days => Say("ItemUse_LightGuardian", use.Value),
            _ => "",
        };
    }
}
