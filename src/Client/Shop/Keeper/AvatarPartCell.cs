/*
 * Draws one cell of the wardrobe grid and handles a press on it. The scroll list calls
 * ScrollCellIndex, which looks the item up in the list's data and hands it to the UpdateShow for
 * its kind; both overloads fill the common widgets through Show. Show also keeps the item in Look,
 * and ClickMe acts on that, so a press concerns whatever was drawn last.
 */
namespace Morvex;

/// A part or a portrait on the shelf: whether it is in use, what it costs, or how it is earned.
public sealed class AvatarPartCell : Component, IListCell
{
    public Image ItemIcon;
    public Text Name,
        LockedInfo;
    public SceneObject InUseFlag,
        SelectedFlag,
        Locked;
    public PanelPrice _panelPrice;

    [NotCopied]
    public ILook? Look { get; private set; }

    /// <summary>
    /// Needs a ScrollList above it whose Data is a list of ILook, as AvatarShelf supplies, and an
    /// index within that list.
    /// </summary>
    public void ScrollCellIndex(int index)
    {
        switch (((IReadOnlyList<ILook>)Object.GetAbove<ScrollList>()!.Data!)[index])
        {
            case AvatarSource part:
                UpdateShow(part);
                break;
            case AvatarIconSource icon:
                UpdateShow(icon);
                break;
        }
    }

    public void UpdateShow(AvatarSource part)
    {
        // The description is passed as a function, so its text is looked up only if the part turns
        // out to be special and not owned.
        Show(part, part.IconPath, MultiStringHelper.AvatarName(part.SourceID), Me.HasOwn(part), () => part.GotDescription);
        (SelectedFlag.Active, InUseFlag.Active) = (Me.IsEditingAvatarSource(part), Me.GetAvatarInfo(part.SourceID) is { Selected: true });
    }

    public void UpdateShow(AvatarIconSource icon)
    {
        int id = icon.SourceID;
        Show(icon, icon.ResPath, MultiStringHelper.AvatarFrameName(id), Me.HasOwn(icon), () =>
            MultiStringHelper.AvatarFrameGotDescription(id)
        );
        // Both flags agree here, because a portrait has no state between tried on and in use.
        SelectedFlag.Active = InUseFlag.Active = icon == Me.SelectingAvatarIconCenterSource || icon == Me.SelectingAvatarIconBorderSource;
    }

    void Show(ILook look, string picture, string name, bool owned, Func<string> specialWay)
    {
        Look = look;
        SystemUIHelper.UpdateSpriteAsync(ItemIcon, picture);
        // A null way means not locked. Ownership is checked first, then a special source, then an
        // unmet condition. An unowned item with neither of the last two stays unlocked and shows
        // its name; a locked one shows the way instead of the name.
        string? way =
            owned ? null
            : look.GotFromSpecial ? specialWay()
            : look.IsEarned() && !Me.SatifyCondition(look.GotCondition!) ? Me.GetConditionDescription(look.GotCondition!)
            : null;
        (Locked.Active, LockedInfo.Value, Name.Object.Active, Name.Value) = (way != null, way ?? "", way == null, name);
        // Independent of the lock, so a price can stand beside the text on how to earn the item.
        _panelPrice.Object.Active = !owned && look.CanBuy;
        _panelPrice.UpdateShow(look.CostCurrency, look.CostCoin);
    }

    public void ClickMe()
    {
        if (Look is AvatarIconSource icon)
            Choose(icon);
        else if (Look is AvatarSource part)
        {
            AudioManager.TryPlaySFX(AudioManager.sound_puton);
            Me.SetEditingAvatar(part);
        }
    }

    /// Portraits are not tried on: the server hears of a choice at once.
    void Choose(AvatarIconSource icon)
    {
        AudioManager.TryPlaySFX(AudioManager.sound_click);
        string name =
            $"【{MultiStringHelper.AvatarFrameName(icon.SourceID)}】{(icon.Type == AvatarIconType.Center ? Words("KeeperPage_Tab3") : "")}";
        string question = MultiStringHelper.Format("FirmStoreBuyslot", name);
        // Owned portraits are put on without a question. If both prices are set, gems win; if both
        // are 0, a press does nothing more.
        if (Me.HasOwn(icon))
            Netware.Instance.UpdateAvatarIcon(icon);
        else if (icon.CostCurrency != 0)
            SystemUIHelper.CreateCostGemConfirm(icon.CostCurrency, question, null, Buy);
        else if (icon.CostCoin != 0)
            SystemUIHelper.CreateCostCoinConfirm(icon.CostCoin, question, null, Buy);

        void Buy() => Netware.Instance.RequestBuyAvatarIcon(icon);
    }
}
