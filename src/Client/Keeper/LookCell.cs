/*
 * Fills one cell of a scrolling list of looks. ScrollCellIndex takes the look from the list's data
 * and gives it to the subclass's UpdateShow, and Show sets the picture, caption, lock and price.
 */
namespace Morvex;

/// <summary>A part or a portrait in the list: whether it is in use, what it costs, or how it is earned.</summary>
public abstract class LookCell : Component, IListCell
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

    protected abstract void UpdateShow(ILook look);

    /// <summary>
    /// The list's data must be an IReadOnlyList of ILook, as AvatarShelf passes it. Another type
    /// fails at the cast.
    /// </summary>
    public void ScrollCellIndex(int index) => UpdateShow(((IReadOnlyList<ILook>)Object.GetAbove<ScrollList>()!.Data!)[index]);

    protected void Show(ILook look, string picture, string name, bool owned, Func<string> specialWay)
    {
        Look = look;
        SystemUIHelper.UpdateSpriteAsync(ItemIcon, picture);
        // The first match wins: an owned look is never locked, a special one names its source, and
        // an earned one shows its condition only while that is unmet. Null means that the name is
        // shown instead of a lock.
        string? way =
            owned ? null
            : look.GotFromSpecial ? specialWay()
            : look.IsEarned() && !Me.SatifyCondition(look.GotCondition!) ? Me.GetConditionDescription(look.GotCondition!)
            : null;
        Locked.Active = way != null;
        LockedInfo.Value = way ?? "";
        Name.Object.Active = way == null;
        Name.Value = name;
        _panelPrice.Object.Active = !owned && look.CanBuy;
        _panelPrice.UpdateShow(look.CostCurrency, look.CostCoin);
    }
}
