namespace Morvex;

/// Who plays, and what with; the way to the settings.
public sealed class PlainMain : Component, IWindow, IHome, ITranslated
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowShop/PlainMain.prefab";

    public Text PlayerName, Level, Coins, Gems;
    public Panel_FurnitureCFG CFGObj;

    public static void Open() => UIManager.Instance?.OpenWindow<PlainMain>(PrefabFile);

    public void OnWindowOpen()
    {
        ClientNotifier.Instance.Bind(this);
        CFGObj.Object.Active = false;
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

    public void OpenFurniture()
    {
        Gamer.Instance.DoGuideClick("FurnitureIconClick");
        WindowShopMain.CloseFurnitureCFG();
        SystemUIHelper.OpenFurnitureList();
    }

    public void OpenShopUpgrade() => SystemUIHelper.CreateShopUpgrade();

    // ---- the menu of the piece in the player's hand

    [Observer(GameLogType.MaintainingUnplacedSceneFurnitureBegin)]
    public void EnterMaintainingUnplacedFurnitureMode(GameEvent e) => OpenMenu(e, first: true);

    [Observer(GameLogType.MaintainingPlacedSceneFurnitureBegin)]
    public void EnterMaintainingPlacedFurnitureMode(GameEvent e) => OpenMenu(e, first: false);

    void OpenMenu(GameEvent e, bool first)
    {
        CFGObj.Object.Active = true;
        CFGObj.update_Obj_furniturecfg(e.Get<ISceneFurniture>(0), first);
    }

    [Observer(GameLogType.MaintainingSceneFurnitureEnd)]
    public void QuitMaintainingFurnitureMode(GameEvent e)
    {
        CFGObj.Object.Active = false;
        WindowFloatBoard.SetFloatElemVisible(FloatboardElemType.Shopmain, true);
    }
}
