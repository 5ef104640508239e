namespace Morvex;

/// <summary>The players whose lines are hidden.</summary>
public sealed class WindowBlacklist : Component
{
    const string PrefabFile = "Assets/Prefabs/UI/Chat/WindowBlacklist.prefab";

    public ListItemBlacklist _itemTemp;
    public SceneObject nulllist;

    readonly List<ListItemBlacklist> _items = [];
    int[] listed = [];

    public static WindowBlacklist? Instance => UIManager.TryGetWindow<WindowBlacklist>();

    public static void Open() =>
        UIManager.Instance?.OpenWindow<WindowBlacklist>(PrefabFile, root =>
            root.Get<WindowBlacklist>()!.UpdateShow([.. Me.BriefData.BlackIDList])
        );

    public static void Close() => UIManager.TryCloseWindow<WindowBlacklist>();

    public void CloseMe() => Close();

    public void UpdateShow(int[] blacklist)
    {
        listed = blacklist;
        nulllist.Active = blacklist.Length == 0;
        foreach (var row in _items.FindAll(row => !blacklist.Contains(row.GamerID)))
        {
            _items.Remove(row);
            row.Object.DestroyNow();
        }
        foreach (int id in blacklist.Where(Lacks))
            Acquaintance.Ask(id, AddRow);
        Sort();
    }

    bool Lacks(int id) => listed.Contains(id) && !_items.Exists(row => row.GamerID == id);

    /// <summary>Adds a player's row, unless they have left the blacklist while their profile was loading.</summary>
    void AddRow(Acquaintance other)
    {
        if (Gone || other.Profile == null || !Lacks(other.ID))
            return;
        SystemUIHelper.GetObj(_items.Count, _items, _itemTemp).UpdateShow(other, handleRemoveFromBlacklist);
        Sort();
    }

    void Sort()
    {
        foreach (var row in _items.OrderBy(row => Array.IndexOf(listed, row.GamerID)))
            row.Object.MoveToLast();
    }

    public static void handleRemoveFromBlacklist(int userID) => Netware.Instance.RequestRemoveFromBlacklist(userID);
}

public sealed class ListItemBlacklist : Component
{
    public AvatarIcon _avatarIcon;
    public Text _txtName,
        _txtLevel;

    Action<int>? _handleRemoveFromBlacklist;

    [NotCopied]
    public int GamerID { get; private set; }

    public void UpdateShow(Acquaintance other, Action<int> remove)
    {
        (GamerID, _handleRemoveFromBlacklist) = (other.ID, remove);
        (_txtName.Value, _txtLevel.Value) = (other.Name, other.LevelText);
        other.ShowPortrait(_avatarIcon);
    }

    public void OnClickRemoveFromBlacklist()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_click);
        _handleRemoveFromBlacklist?.Invoke(GamerID);
    }
}
