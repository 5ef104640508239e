namespace Morvex;

/// <summary>Base of the lists of looks: a scrolling grid with tabs above it.</summary>
public abstract class LookList : Component
{
    public NewTableList _tabAvatarParts;
    public AvatarShelf Shelf;

    public abstract void UpdateShow();

    /// <summary>Selects a tab and scrolls to its top.</summary>
    protected void TurnTo(int tab, Action<int> chosen)
    {
        _tabAvatarParts.OnSwitchTabCallbacks = index =>
        {
            chosen(index);
            return true;
        };
        _tabAvatarParts.DoSelect(tab, dontInvokeCallback: true);
        Shelf.Rewind();
        UpdateShow();
    }

    public void OnClickReset() => Me.ResetEditingAvatars();

    public void Close() => Object.Active = false;
}

/// <summary>The parts for one slot of the keeper or of the cat, with a tab for each slot.</summary>
public sealed class PanelAvatarList : LookList
{
    static readonly AvatarPart[] keeperSlots = [AvatarPart.Body, AvatarPart.Face, AvatarPart.Hair, AvatarPart.Wings],
        catSlots = [AvatarPart.CatMod, AvatarPart.CatItem];

    public bool _KeeperOrCat;

    AvatarPart _editingAvatarPart;

    AvatarPart[] Slots => _KeeperOrCat ? keeperSlots : catSlots;

    public void UpdateShow(AvatarPart slot) => TurnTo(Array.IndexOf(Slots, _editingAvatarPart = slot), tab => UpdateShow(Slots[tab]));

    public override void UpdateShow() => Shelf.Show(Me.GetSortAvatarSourceList().FindAll(part => part.PartIndex == _editingAvatarPart));
}

/// <summary>The portrait's pictures, or its frames.</summary>
public sealed class PanelAvatarIconList : LookList
{
    bool _editingIconOrFrame = true;

    public void UpdateShow(bool pictures) => TurnTo((_editingIconOrFrame = pictures) ? 0 : 1, tab => UpdateShow(tab == 0));

    public override void UpdateShow() =>
        Shelf.Show(Me.GetSortAvatarIconSourceList(_editingIconOrFrame ? AvatarIconType.Center : AvatarIconType.Border));
}

/// <summary>The scrolling grid of both lists.</summary>
public sealed class AvatarShelf : Component
{
    public ScrollList Rows;
    public SceneObject _txtNoAvatarTip;

    public void Rewind() => Rows.Clear();

    /// <summary>Shows these looks, and keeps the scroll position.</summary>
    public void Show(IReadOnlyList<ILook> looks)
    {
        _txtNoAvatarTip.Active = looks.Count == 0;
        if (Rows.Total == 0)
            Rows.Refill(looks.Count, looks);
        else
            Rows.Refresh(looks.Count, looks);
    }
}
