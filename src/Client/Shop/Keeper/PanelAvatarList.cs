/*
 * Shows the looks of one category at a time, with tabs to change the category. In both panels,
 * UpdateShow with an argument stores the choice, wires the tabs, rewinds the shelf and draws;
 * without one it redraws the current choice. AvatarShelf then fills its rows anew or refreshes
 * them in place.
 */
namespace Morvex;

/// The parts for one slot of the keeper or of the cat, with a tab for each slot.
public sealed class PanelAvatarList : Component
{
    /// <summary>
    /// The order must match the tabs, because positions are used both ways: Hair selects tab 2, and
    /// tab 2 leads back to Hair.
    /// </summary>
    static readonly AvatarPart[] KeeperSlots = [AvatarPart.Body, AvatarPart.Face, AvatarPart.Hair, AvatarPart.Wings],
        CatSlots = [AvatarPart.CatMod, AvatarPart.CatItem];

    /// <summary>
    /// True for the keeper's slots, false for the cat's.
    /// </summary>
    public bool _KeeperOrCat;
    public NewTableList _tabAvatarParts;
    public AvatarShelf Shelf;

    AvatarPart _editingAvatarPart;

    AvatarPart[] Slots => _KeeperOrCat ? KeeperSlots : CatSlots;

    /// <summary>
    /// The slot must belong to the current Slots, or IndexOf gives -1 and no tab matches.
    /// </summary>
    public void UpdateShow(AvatarPart slot)
    {
        _editingAvatarPart = slot;
        _tabAvatarParts.OnSwitchTabCallbacks = index =>
        {
            UpdateShow(Slots[index]);
            return true;
        };
        // The callback is held back because it calls this method again.
        _tabAvatarParts.DoSelect(Array.IndexOf(Slots, slot), dontInvokeCallback: true);
        // Must come before the drawing, since Show refills only when the rows are empty.
        Shelf.Rewind();
        UpdateShow();
    }

    public void UpdateShow() => Shelf.Show(Me.GetSortAvatarSourceList().FindAll(part => part.PartIndex == _editingAvatarPart));
}

/// The portrait's pictures, or its frames.
public sealed class PanelAvatarIconList : Component
{
    public NewTableList _tabAvatarParts;
    public AvatarShelf Shelf;

    /// <summary>
    /// Starts with pictures, so the UpdateShow without an argument has a choice to draw from the
    /// beginning.
    /// </summary>
    bool _editingIconOrFrame = true;

    public void UpdateShow(bool pictures)
    {
        _editingIconOrFrame = pictures;
        _tabAvatarParts.OnSwitchTabCallbacks = index =>
        {
            UpdateShow(index == 0);
            return true;
        };
        _tabAvatarParts.DoSelect(pictures ? 0 : 1, dontInvokeCallback: true);
        Shelf.Rewind();
        UpdateShow();
    }

    public void UpdateShow() =>
        Shelf.Show(Me.GetSortAvatarIconSourceList(_editingIconOrFrame ? AvatarIconType.Center : AvatarIconType.Border));
}

/// The scrolling grid of both.
public sealed class AvatarShelf : Component
{
    public ScrollList Rows;
    public SceneObject _txtNoAvatarTip;

    public void Rewind() => Rows.Clear();

    /// It stays scrolled to where it is.
    public void Show(IReadOnlyList<ILook> looks)
    {
        _txtNoAvatarTip.Active = looks.Count == 0;
        if (Rows.Total == 0)
            Rows.Refill(looks.Count, looks);
        else
            Rows.Refresh(looks.Count, looks);
    }
}
