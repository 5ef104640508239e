/*
 * Shows one portrait picture or frame and handles a click on it. UpdateShow stores the look in
 * `_source`, which OnClickCell later reads, so a cell must be filled before it can be clicked.
 */
namespace Morvex;

/// <summary>A picture or a frame for the portrait. It can't be tried on: a click uses it immediately, or offers to buy it.</summary>
public sealed class AvatarIconCell : LookCell
{
    AvatarIconSource _source;

    protected override void UpdateShow(ILook look)
    {
        var icon = _source = (AvatarIconSource)look;
        int id = icon.SourceID;
        Show(icon, icon.ResPath, MultiStringHelper.AvatarFrameName(id), Me.HasOwn(icon), () =>
            MultiStringHelper.AvatarFrameGotDescription(id)
        );
        // One cell class serves pictures and frames, so the look is compared with both current
        // choices.
        SelectedFlag.Active = InUseFlag.Active = icon == Me.SelectingAvatarIconCenterSource || icon == Me.SelectingAvatarIconBorderSource;
    }

    public void OnClickCell()
    {
        // Buy captures this local, so refilling the cell while the question is open doesn't change
        // what is bought.
        var icon = _source;
        AudioManager.TryPlaySFX(AudioManager.sound_click);
        string name =
            $"【{MultiStringHelper.AvatarFrameName(icon.SourceID)}】{(icon.Type == AvatarIconType.Center ? Words("KeeperPage_Tab3") : "")}";
        string question = MultiStringHelper.Format("FirmStoreBuyslot", name);
        // Gems take precedence if both prices are set. An unowned look without a price only plays
        // the sound.
        if (Me.HasOwn(icon))
            Netware.Instance.UpdateAvatarIcon(icon);
        else if (icon.CostCurrency != 0)
            SystemUIHelper.CreateCostGemConfirm(icon.CostCurrency, question, null, Buy);
        else if (icon.CostCoin != 0)
            SystemUIHelper.CreateCostCoinConfirm(icon.CostCoin, question, null, Buy);

        void Buy() => Netware.Instance.RequestBuyAvatarIcon(icon);
    }
}
