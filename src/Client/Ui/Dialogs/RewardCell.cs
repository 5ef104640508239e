namespace Morvex;

/// <summary>One reward: its picture, its count or name, and the frame of its quality.</summary>
public sealed class RewardCell : Component
{
    public Image _imgItem,
        _imgQualityBG;
    public Text _txtCount;
    public QualityImage? _imgQuality;

    /// <summary>Label for the reward's name. If a template has it, <see cref="_txtCount"/> shows only the amount.</summary>
    public Text? NameLab;

    /// <summary>Shown once the cell has dropped into place.</summary>
    public SceneObject? _animOverShow;

    /// <summary>The box that the picture is fitted into.</summary>
    public Vector2 RewardSetSize = new(72);

    public bool CanShow(GamerCommandType type) => true;

    public void UpdateShow(GamerCommand reward)
    {
        _imgQualityBG.Object.Active = false;
        SystemUIHelper.ProcessEventReward(reward, _imgItem, _txtCount, RewardSetSize);
        if (NameLab != null)
            (NameLab.Value, _txtCount.Value) = (RewardFacts.Name(reward), RewardFacts.Amount(reward));
        if (!GamerCommandHelper.IsAddEquipment(reward.Type))
            return;
        var quality = GamerCommandHelper.GetRewardEquipmentQuality(reward);
        _imgQualityBG.Object.Active = true;
        SystemUIHelper.UpdateSpriteAsync(
            _imgQualityBG,
            IconPath.getEquipmentQualityBG(quality, GamerCommandHelper.GetRewardEquipmentSource(reward)?.CantSale ?? false)
        );
        _imgQuality?.SetQuality(quality);
    }

    public void UpdateShow(GamerCommand reward, int index, Action? callback)
    {
        UpdateShow(reward);
        Enter(index, callback);
    }

    public void UpdateShowBusinessBadge(int badgecount, int index, Action? callback)
    {
        _imgQualityBG.Object.Active = false;
        SystemUIHelper.UpdateSpriteAsyncWithSetSize(_imgItem, IconPath.BusinessBadge, RewardSetSize);
        _txtCount.Value = $"{badgecount}";
        NameLab?.Value = Words("business_badge");
        Enter(index, callback);
    }

    /// <summary>Lets the cell drop into place, each a moment after the one before.</summary>
    void Enter(int index, Action? callback)
    {
        Object.KillTweens();
        if (_animOverShow != null)
            _animOverShow.Active = false;
        var opacity = Object.GetOrAdd<Opacity>();
        opacity.Alpha = 0;
        opacity.FadeTo(1, 0.2f).Delay(index * 0.25f);
        Transform.LocalScale = new(2, 2, 1);
        Transform
            .ScaleTo(Vector3.One, 0.5f)
            .Delay(index * 0.25f)
            .Ease(Ease.OutCubic)
            .OnDone(() =>
            {
                if (_animOverShow != null)
                    _animOverShow.Active = true;
                callback?.Invoke();
            });
    }
}

public static class RewardCellHelper
{
    public static RewardCell? GetMatchCell(RewardCell[] cells, GamerCommandType rewardType) =>
        Array.Find(cells, cell => cell.CanShow(rewardType));
}
