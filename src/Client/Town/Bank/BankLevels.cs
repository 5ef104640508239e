/*
 * Shows the bank's client levels in two places: a list in which the player's own level stands out
 * by colour, and a window that sets the deposit range of the old level beside that of the new one.
 * Both read their rows from ConfigCache.BankClientLevelSourceArray and take the range text from
 * WindowBank.Range. The list is filled at each Show, the window in the callback that Open hands to
 * UIManager.
 */
namespace Morvex;

/// <summary>Lists all client levels of the bank.</summary>
public sealed class PanelBankTips : Component
{
    public ItemBankVip _tmpBankVipItem;

    readonly List<ItemBankVip> _itemBankVipList = [];

    public void Show()
    {
        Object.Active = true;
        SystemUIHelper.FillCells(ConfigCache.BankClientLevelSourceArray, _itemBankVipList, _tmpBankVipItem, static (item, level) =>
            item.UpdateShow(level)
        );
    }

    public void Hide() => Object.Active = false;
}

public sealed class ItemBankVip : Component
{
    public Image _imgVipIcon;
    public Text _txtVipName,
        _txtDepositLimit;
    public Color _colorCurrentLevel,
        _colorNotCurrentLevel;

    public void UpdateShow(BankClientLevelSource level)
    {
        SystemUIHelper.UpdateSpriteAsync(_imgVipIcon, level.IconPath);
        (_txtVipName.Value, _txtDepositLimit.Value) = (MultiStringHelper.GetBankuserLevelName(level.SourceID), WindowBank.Range(level));
        // Sets a colour in both cases, so a cell shown again after a level change doesn't keep its
        // old highlight.
        _txtVipName.Color = _txtDepositLimit.Color = level == Me.BankVipSource ? _colorCurrentLevel : _colorNotCurrentLevel;
    }
}

/// <summary>Announces the player's new client level at the bank.</summary>
[News("bank-level")]
public sealed class WindowBankVipLevelup : Component
{
    const string PrefabFile = "Assets/Prefabs/UI/Bank/WindowBankVipLevelUp.prefab";

    public Image _imgVipIcon;
    public Text _txtVipName,
        _txtLastLevelDepositLimit,
        _txtCurrentLevelDepositLimit;

    public static void Open(int lastLevel, int curLevel) =>
        UIManager.Instance?.OpenSecondaryModalWindow<WindowBankVipLevelup>(PrefabFile, root =>
            root.Get<WindowBankVipLevelup>()!.UpdateShow(lastLevel, curLevel)
        );

    public void CloseMe() => UIManager.TryCloseWindow<WindowBankVipLevelup>();

    void UpdateShow(int lastLevel, int curLevel)
    {
        var levels = ConfigCache.BankClientLevelSourceArray;
        // The arguments are positions in the level array, not SourceIDs, so the name below has to
        // go through reached.SourceID.
        var (last, reached) = (levels.GetByIndex(lastLevel), levels.GetByIndex(curLevel));
        AudioManager.TryPlaySFX(AudioManager.sound_levelup);
        SystemUIHelper.UpdateSpriteAsync(_imgVipIcon, reached.IconPath);
        _txtVipName.Value = MultiStringHelper.GetBankuserLevelName(reached.SourceID);
        (_txtLastLevelDepositLimit.Value, _txtCurrentLevelDepositLimit.Value) = (WindowBank.Range(last), WindowBank.Range(reached));
    }
}
