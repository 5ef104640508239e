using System.Collections;

namespace Morvex;

/// Holds the place of the shop: the sample room, and all that entering and leaving the game asks of the scene "_shop".
/// The real shop's controller takes its place in the scene's template.
public sealed class PlainShop : Component
{
    protected override void OnStart() => Run(Open());

    protected override void OnDestroy() => Netware.Instance.RemoveDisconnectCallback(OnDisconnect);

    IEnumerator Open()
    {
        var room = SampleRoom.Make(World, AssetBundleMgr.Instance!.LoadAsset);
        GameController.SceneCamera = room.GetBelow<Camera>();
        AudioManager.TryPlayBGM(BGMType.Normal);
        yield return Wait.Until(() => !AssetBundleMgr.Instance!.Busy);
        WindowFloatup.Open();
        TeachguideMgr.Instance.Init();
        WindowFloatBoard.Open();
        WindowServerMessage.Open();
        var line = Netware.Instance;
        line.AddDisconnectCallback(OnDisconnect);
        line.EnableEcho = true;
        if (GameController.LastSceneName == GameController.LoginScene) line.RequestOnEnterGame();
        PanelLoading.Close();
        if (Gamer.Instance.Name == "") PanelName.Open(PlainMain.Open);
        else PlainMain.Open();
        // The line may have been lost behind the curtain, when nobody listened.
        if (!line.isConnected) OnDisconnect();
    }

    void OnDisconnect() => WindowWarning.Open(MultiStringHelper.GetLanguageString("Warning_NetworkError"), "", true, GameController.Reconnect,
        MultiStringHelper.GetLanguageString("Warning_NetworkReconnect", "重连"));
}

/// Who plays, and what with; the way to the settings.
public sealed class PlainMain : Component, IWindow, IHome, ITranslated
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowShop/PlainMain.prefab";

    public Text PlayerName, Level, Coins, Gems;

    public static void Open() => UIManager.Instance?.OpenWindow<PlainMain>(PrefabFile);

    public void OnWindowOpen()
    {
        ClientNotifier.Instance.Bind(this);
        Translate();
        if (TaskSource.BeginTask is { TeachGuideSourceID: not 0 and var firstSteps }) Gamer.Instance.StartGuide(firstSteps);
    }

    public void OnWindowClose() => ClientNotifier.Instance.Unbind(this);

    public void Translate() => Refresh(new());

    [Observer(GameLogType.MoneyUpdate), Observer(GameLogType.CoinChanged), Observer(GameLogType.CurrencyChanged), Observer(GameLogType.NickNameChanged)]
    public void Refresh(GameEvent e)
    {
        var gamer = Gamer.Instance;
        (PlayerName.Value, Level.Value) = (gamer.Name, $"{gamer.Level + 1}");
        (Coins.Value, Gems.Value) = ($"{gamer.Coin:N0}", $"{gamer.Currency:N0}");
    }

    public void OpenSettings()
    {
        Gamer.Instance.DoGuideClick("ShopkeeperIconClick");
        KeeperPage.Open();
    }
}
