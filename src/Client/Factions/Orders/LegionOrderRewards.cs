namespace Morvex;

/// <summary>The four rewards of an order along its progress bar.</summary>
public sealed class LegionOrderRewards : Component
{
    public ProgressBar ProcessImg;
    public Text DeliveredCount;
    public LegionOrderRewardCell rewardforce,
        rewardequip,
        rewardkey,
        rewardbadge;

    /// <summary>Shows an order that is only offered. The bar is filled with the pieces that the player holds, and no reward is ticked or grey yet.</summary>
    public void ShowOffer(LegionOrderInfo order, int held) => Show(order, held, stage: null);

    public void ShowProgress(LegionOrderInfo order) => Show(order, order.Delivered, order.Stage);

    void Show(LegionOrderInfo order, int pieces, int? stage)
    {
        (ProcessImg.Value, DeliveredCount.Value) = (HandIn.Share(pieces, order.Needed), $"{pieces:N0}");
        LegionOrderRewardCell[] cells = [rewardforce, rewardequip, rewardkey, rewardbadge];
        foreach (var (index, cell) in cells.Index())
            cell.Show(
                order.StageRewards.FindLast(reward => CellOf(reward) == cell),
                (index + 1) * order.PuchaseCount,
                stage == null ? null : stage > index
            );
    }

    LegionOrderRewardCell? CellOf(GamerCommand reward) =>
        reward.Type switch
        {
            GamerCommandType.Add_Legion_Force => rewardforce,
            GamerCommandType.Add_Key => rewardkey,
            GamerCommandType.Add_Legion_Badge => rewardbadge,
            var type => GamerCommandHelper.IsAddEquipment(type) ? rewardequip : null,
        };
}

public sealed class LegionOrderRewardCell : Component
{
    public Image Background,
        Icon;
    public Text Count,
        needcount;
    public SceneObject DoneFlag;

    GamerCommand? reward;

    /// <summary>Shows a reward and the number of pieces that it needs. `reached` is null while the order is only offered.</summary>
    public void Show(GamerCommand? command, int pieces, bool? reached)
    {
        (reward, Object.Active) = (command, command != null);
        if (command == null)
            return;
        bool strength = command.Type == GamerCommandType.Add_Legion_Force,
            goods = GamerCommandHelper.IsAddEquipment(command.Type);
        (Count.Value, needcount.Value) = (strength ? $"+{command.Value:N0}" : $"×{command.Value:N0}", $"{pieces:N0}");
        (DoneFlag.Active, Background.Object.Active) = (reached == true, goods);
        if (!strength)
            SystemUIHelper.UpdateSpriteAsync(Icon, RewardIcon.Path(command, GlobalVar.LanguageIndex) ?? "");
        if (goods)
            SystemUIHelper.UpdateSpriteAsync(
                Background,
                IconPath.getEquipmentQualityBG(GamerCommandHelper.GetRewardEquipmentQuality(command), false)
            );
        SystemUIHelper.SetGray(Icon, reached == false);
        SystemUIHelper.SetGray(Background, reached == false);
    }

    public void ShowEquipInfo()
    {
        if (reward != null)
            SubmitEquipmentShowPanel.Open(reward.Target, GamerCommandHelper.GetRewardEquipmentQuality(reward));
    }
}
