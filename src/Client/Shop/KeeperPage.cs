/*
 * Shows the player's name, ID and settings. While the window is open it is bound to the notifier,
 * so a changed nickname reaches it; Translate fills all the texts, and closing unbinds the page
 * and applies the settings.
 */
namespace Morvex;

/// The page about the player and the shop. So far it has the settings and what concerns the account.
public sealed partial class KeeperPage : Component, IWindow, ITranslated
{
    const string PrefabFile = "Assets/Prefabs/UI/PanelKeeperPage.prefab";

    public SettingGroup _SettingGroup;
    public Text PlayerName,
        PlayerID;

    public static void Open() => UIManager.Instance?.OpenWindow<KeeperPage>(PrefabFile);

    public static void OpenToDress() => NotBuilt.Tell<KeeperPage>();

    /// <summary>
    /// Does nothing if the page isn't open.
    /// </summary>
    public static void Close() => UIManager.TryGetWindow<KeeperPage>()?.CloseMe();

    public void CloseMe() => UIManager.TryCloseWindow<KeeperPage>();

    public void OnWindowOpen()
    {
        ClientNotifier.Instance.Bind(this);
        Translate();
    }

    public void OnWindowClose()
    {
        ClientNotifier.Instance.Unbind(this);
        _SettingGroup.apply_Setting();
    }

    public void Translate()
    {
        // An empty event is enough, because the handler reads the name from Gamer.
        NickNameChanged(new());
        PlayerID.Value = $"ID: {Gamer.Instance.ShowID}";
        _SettingGroup.init_SettingGroup();
        // Offered only while the server uses the adult system and the player hasn't registered;
        // skipped if there is no such button.
        Btn_Register?.Active = AdultSystemMgr.is_adultsystem_server && !Gamer.Instance.AdultSystem_Registed;
    }

    [Observer(GameLogType.NickNameChanged)]
    public void NickNameChanged(GameEvent e) => PlayerName.Value = Gamer.Instance.Name;
}
