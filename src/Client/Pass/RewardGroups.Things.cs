namespace Morvex;

/// <summary>Rewards that have only a picture: money, items, frames, floors.</summary>
public sealed class BusinessRewardNormalGroup : RewardGroup
{
    public CellGameCommand Cell;
    public Text Desc;

    public override void UpdateView(GamerCommand reward)
    {
        Cell.UpdateShowHeaped(reward);
        tName.Value = reward.Type switch
        {
            GamerCommandType.Add_Coin or GamerCommandType.Add_Currency => MultiStringHelper.GetTheName("SpecGamerRewardName_Currency"),
            GamerCommandType.Add_AvatarIcon => MultiStringHelper.GetTheName(
                ConfigCache.AvatarIconSourceArray.GetBySourceID(reward.Value)?.Type == AvatarIconType.Border
                    ? "SpecGamerRewardName_AvatarIconFrame"
                    : "SpecGamerRewardName_AvatarIconCenter"
            ),
            GamerCommandType.Add_ShopAvatar => MultiStringHelper.Format(
                "Named",
                Words("Decoration"),
                ConfigCache.ShopAvatarSourceArray.GetBySourceID(reward.Value)?.Type == ShopAvatarComponentType.Wall
                    ? Words("Furniture_Tab_Paint")
                    : Words("Furniture_Tab_Floor")
            ),
            _ => RewardFacts.Name(reward),
        };
        Desc.Value = reward.Type switch
        {
            GamerCommandType.Add_AvatarIcon or GamerCommandType.Add_ShopAvatar => RewardFacts.Name(reward),
            GamerCommandType.Add_Currency => Words(reward.StandsForALook() ? "Reward_Instead" : "Reward_GemsHint"),
            GamerCommandType.Add_SpecUpgradeItem_Count => Words("Reward_ToolsHint"),
            _ => RewardFacts.Purpose(reward),
        };
    }
}

/// <summary>A piece of equipment, or its recipe.</summary>
public sealed class BusinessRewardEquipGroup : RewardGroup
{
    public CellGameCommand Cell;
    public Text EquipLvLab,
        Desc,
        PowerValue,
        PriceValue;

    public override void UpdateView(GamerCommand reward)
    {
        bool recipe = reward.Type == GamerCommandType.Unlock_Blueprints;
        var quality = recipe ? GamerCommandHelper.GetUnlockBlueprintsQuality(reward) : GamerCommandHelper.GetRewardEquipmentQuality(reward);
        if (ConfigCache.EquipmentConfig.Equipments.GetBySourceID(recipe ? reward.Value : reward.Target) is not { } row)
            return;
        Cell.UpdateShow(reward);
        Cell.SetImage(IconPath.getEquipmentIconPath(row.SourceID, false));
        (tName.Value, Desc.Value) = (
            MultiStringHelper.EquipName(row.SourceID),
            MultiStringHelper.EquipDescInfo($"EquipmentInfo_{row.SourceID}")
        );
        EquipLvLab.Value = MultiStringHelper.Format("XLevelX", row.Level + 1);
        (PowerValue.Value, PriceValue.Value) = (
            $"{GameCalculator.getEquipPowerCalc(row.BasePower, quality)}",
            $"{GameFormula.getEquipmentBasePrice(row, quality):n0}"
        );
    }
}

/// <summary>A piece of furniture, as a rotating model.</summary>
public sealed class BusinessRewardFurnitureGroup : RewardGroup
{
    public FurnitureShowNode Model;
    public Text Desc;

    public override void UpdateView(GamerCommand reward)
    {
        if (RewardFacts.Furniture(reward) is not { FurinitureLevelDatas: [var first, ..] } row)
            return;
        FurnitureShowPanel.SetFurnitureNameAndDesc(row, 0, tName, Desc);
        Model.ShowFurniture(first.Prefab);
    }

    public override void DoClean() => Model.DoClean();
}
