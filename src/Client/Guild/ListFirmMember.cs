/*
 * Shows the guild's members and keeps their cells in order. UpdateShow removes the cells of those
 * who left, updates the rest and queues the newcomers, for whom OnUpdate then adds cells. A
 * member's level arrives only with their profile, so each cell gets Sort as a callback and the
 * order is set again when the profile is known.
 */
namespace Morvex;

/// <summary>Lists the guild's members, sorted by title and then by level.</summary>
public sealed class ListFirmMember : Component
{
    public ListItemFirmMember _tmpCell;

    readonly List<ListItemFirmMember> cells = [];
    Queue<FirmMemberInfo> newcomers = new();

    /// <summary>Updates the list. Members who stay keep their cells.</summary>
    public void UpdateShow(List<FirmMemberInfo> members)
    {
        // FindAll returns a new list, so cells can shrink inside the loop.
        foreach (var gone in cells.FindAll(cell => !members.Exists(member => member.UserID == cell.Member.UserID)))
        {
            cells.Remove(gone);
            gone.Object.DestroyNow();
        }
        // Each remaining cell has its member in the list, because the others have just been
        // removed.
        foreach (var cell in cells)
            cell.UpdateShow(members.Find(member => member.UserID == cell.Member.UserID)!, Sort);
        // Replaces the old queue, so a member who left before their turn gets no cell.
        newcomers = new(members.Where(member => !cells.Exists(cell => cell.Member.UserID == member.UserID)));
        Sort();
    }

    /// <summary>Adds one new member per frame, because a large guild would hold up its window.</summary>
    protected override void OnUpdate(float seconds)
    {
        if (!newcomers.TryDequeue(out var member))
            return;
        SystemUIHelper.GetObj(cells.Count, cells, _tmpCell).UpdateShow(member, Sort);
        Sort();
    }

    /// <summary>
    /// Moving each cell to the end in sorted order leaves the last one moved at the bottom. The
    /// list of cells itself keeps its order.
    /// </summary>
    void Sort()
    {
        foreach (var cell in cells.OrderBy(cell => cell.Member.Position).ThenByDescending(cell => cell.mylevel))
            cell.Object.MoveToLast();
    }

    /// <summary>
    /// Tests the list's own area too, because a cell may be scrolled out of it.
    /// </summary>
    public bool HitTest(Vector2 pixels) => Rect.Covers(pixels) && cells.Exists(cell => cell.Rect.Covers(pixels));
}

public sealed class ListItemFirmMember : Component
{
    public SceneObject _objPresident,
        _objOfficer,
        _objSelf,
        _objSelected;
    public Text _txtName,
        _txtLevel,
        _txtLastLogin;
    public AvatarIcon _avatarIcon;
    public RectTransform _menuAnchor;

    readonly ProfileWait profile = new();

    [NotCopied]
    public FirmMemberInfo Member { get; private set; }

    /// <summary>The member's level, counted from 0. Also 0 until their profile is known.</summary>
    [NotCopied]
    public int mylevel { get; private set; }

    public void UpdateShow(FirmMemberInfo member, Action? shown)
    {
        Member = member;
        _objSelf.Active = member.UserID == Me.UserID;
        (_objPresident.Active, _objOfficer.Active) = (member.Position == FirmTitle.President, member.Position == FirmTitle.Officer);
        profile.Ask(member.UserID, _txtName, _txtLevel, other =>
        {
            mylevel = other.Level;
            other.ShowPortrait(_avatarIcon);
            _txtLastLogin.Value = _objSelf.Active || other.Profile == null ? "" : LastSeen(other.Profile);
            shown?.Invoke();
        });
    }

    public static string LastSeen(OtherGamerInfo profile)
    {
        if (profile.Online)
            return Words("Status_isOnline");
        // At least one minute, so 20 seconds ago, or a login that is ahead of this clock, reads as
        // one minute.
        var away = TimeSpan.FromMinutes(Math.Max(1, (SystemClock.UtcNow - profile.LastLoginDate).TotalMinutes));
        string ago = MultiStringHelper.Format("TimeFormat9", TimeHelper.GetLeftTimeDescription(away, shortshow: true));
        return MultiStringHelper.Format("Login_Title_Login", ago);
    }

    public void OnClick()
    {
        if (Object.GetAbove<PanelMyFirm>() is not { } view)
            return;
        AudioManager.TryPlaySFX(AudioManager.sound_click);
        // Marked before the view gets the click, because the menu's Popup can close at once and
        // unselect the cell. Marking it afterwards would undo that.
        _objSelected.Active = true;
        view.OnClickMember(this);
    }

    public void Unselect() => _objSelected.Active = false;
}
