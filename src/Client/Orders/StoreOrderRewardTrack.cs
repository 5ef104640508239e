/*
 * Shows how far an order's rewards have been earned, as a bar with a reward cell at each stage.
 * Show sets bar and cells at once, while Advance moves the bar first and updates the cells when it
 * arrives. Both take the bar's value from Share and refill the cells through ShowRewards. Each
 * StoreOrderRewardItem draws one GamerCommand and remembers it, which lets CellOf find the cell
 * again and a tap open the equipment's details.
 */
namespace Morvex;

/// <summary>An order's rewards along a progress bar. Each line of the order that is delivered earns the next one.</summary>
public sealed class StoreOrderRewardTrack : Component
{
    public ProgressBar _imgRewardProgress;
    public StoreOrderRewardItem _objRewardItem;

    readonly List<StoreOrderRewardItem> _rewardItems = [];

    /// <summary>
    /// Three of four rewards give 0.75. The lower limit of 1f keeps an order without rewards from
    /// dividing by zero, and makes this a float division.
    /// </summary>
    static float Share(StoreOrderInfo order) => order.GetGainRewardItems().Count / Math.Max(1f, order.RewardItems.Count);

    public void Show(StoreOrderInfo order)
    {
        _imgRewardProgress.Value = Share(order);
        ShowRewards(order);
    }

    public Tween Advance(StoreOrderInfo order, float seconds) =>
        ProgressBarHelper
            ._DoValue(_imgRewardProgress, Share(order), seconds)
            .OnDone(() =>
            {
                ShowRewards(order);
                // The last gained reward is taken as the newest. The cells were refilled just
                // before, so the search sees the current rewards; an empty list or a missing cell
                // skips the effect.
                if (order.GetGainRewardItems() is [.., var newest] && CellOf(newest) is { } cell)
                    SystemUIHelper.ScaleMe(cell.Object);
            });

    /// <summary>
    /// Compares references, so two rewards of the same type and amount keep their own cells.
    /// Inactive cells are passed over because they may still hold a reward from an earlier order.
    /// </summary>
    public StoreOrderRewardItem? CellOf(GamerCommand reward) =>
        _rewardItems.Find(cell => cell.Object.Active && ReferenceEquals(cell.ItemReward, reward));

    void ShowRewards(StoreOrderInfo order) =>
        SystemUIHelper.FillCells(order.RewardItems.Index(), _rewardItems, _objRewardItem, (cell, stage) =>
        {
            cell.SetReward(stage.Item, earned: stage.Index < order.GetSubmitCount);
            // Equal anchors pin the cell to a point on the bar: four rewards sit at 0.25, 0.5,
            // 0.75 and 1, the same scale as Share.
            cell.Rect.AnchorMin = cell.Rect.AnchorMax = new((stage.Index + 1f) / order.RewardItems.Count, 0.5f);
        });
}

/// <summary>One reward of an order: coins, gems, tools or a piece of equipment.</summary>
public sealed class StoreOrderRewardItem : Component
{
    public Image _imgBG,
        _imgIcon;
    public Text _txtRewardCount;
    public SceneObject DonePoint,
        Details;

    [NotCopied]
    public GamerCommand? ItemReward { get; private set; }

    public void SetReward(GamerCommand reward, bool earned)
    {
        (ItemReward, DonePoint.Active, _txtRewardCount.Value) = (reward, earned, $"×{reward.Value}");
        bool piece = GamerCommandHelper.IsAddEquipment(reward.Type);
        SystemUIHelper.UpdateSpriteAsync(
            _imgBG,
            IconPath.getEquipmentQualityBG(piece ? GamerCommandHelper.GetRewardEquipmentQuality(reward) : Quality.Common, false)
        );
        SystemUIHelper.UpdateSpriteAsync(
            _imgIcon,
            reward.Type switch
            {
                GamerCommandType.Add_Coin => IconPath.CoinFile,
                GamerCommandType.Add_Currency => IconPath.CurrencyFile,
                GamerCommandType.Add_SpecUpgradeItem_Count => IconPath.UpgradeToolIcon((UpgradeToolType)reward.Target),
                _ => piece ? IconPath.getEquipmentIconPath(reward.Target, true) : "",
            }
        );
        Details.Active = piece;
    }

    public void OpenRewardEquipDesc()
    {
        // The same test as for Details in SetReward, so a tap before a reward is set, or on coins,
        // gems or tools, does nothing.
        if (ItemReward is { } reward && GamerCommandHelper.IsAddEquipment(reward.Type))
            SubmitEquipmentShowPanel.Open(reward.Target, GamerCommandHelper.GetRewardEquipmentQuality(reward));
    }
}
