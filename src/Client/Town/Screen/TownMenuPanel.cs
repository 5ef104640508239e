/*
 * Shows the town's main screen and keeps its texts, buttons and avatar in step with the player's
 * data. Open gives UIManager the prefab and a callback that runs Begin, which fills the whole
 * screen once. After that, the methods marked Observer refresh the part that a game event
 * concerns; OnWindowOpen binds them and OnWindowClose unbinds them. OnWindowClose also stops the
 * team alarms that Begin starts, so the two must stay paired. The buttons to the map, the keeper's
 * page, the shop and the inn go through Leave, which closes the chat first.
 */
namespace Morvex;

/// <summary>The town's main screen: the player's name and level, and the ways to the map, the inn, the guild and back to the shop.</summary>
public sealed class TownMenuPanel : Component, IWindow, IHome, ITranslated
{
    public Text ShopLevel,
        ExpText,
        PlayerName;
    public ProgressBar ShopExpImg;
    public AvatarIcon _avatarIcon;
    public SceneObject FirmBtn;
    public Image InnBtn;
    public UITaskBoard TaskBoard;
    public TabTownBuilding Tabs;

    public static string PrefabFile =>
        $"Assets/Prefabs/UI/Town/{(GlobalVar.phoneXresolution ? "TownMenuPanelFull" : "TownMenuPanel")}.prefab";

    public static TownMenuPanel? Instance => UIManager.TryGetWindow<TownMenuPanel>();

    public static void Open() =>
        UIManager.Instance?.OpenWindow<TownMenuPanel>(
            PrefabFile,
            static root => root.Get<TownMenuPanel>()!.Begin(),
            UIWindowInputType.Default
        );

    public void OnWindowOpen() => ClientNotifier.Instance.Bind(this);

    public void OnWindowClose()
    {
        WindowShopMain.StopTeamAlarms();
        ClientNotifier.Instance.Unbind(this);
    }

    void Begin()
    {
        // If the connection was lost, the last visit may have ended with the menu hidden.
        SystemUIHelper.HideTownMainMenu(false);
        Translate();
        _avatarIcon.ShowMine();
        WindowShopMain.StartTeamAlarms();
        Building.ServePendingJumps();
        LockMenu();
        TaskBoard.CheckGuideOnStart();
        Me.DoUIGuideCheck(TeachUIConditions.TownMainMenu);
        TaskBoard.CheckTask();
    }

    public void Translate()
    {
        // The observer also serves as the first fill. It does not read its event, so an empty one
        // is enough.
        ShopKeeperExpUp(new());
    }

    /// <summary>
    /// A locked guild button is hidden, while a locked inn button stays in view and is only greyed.
    /// </summary>
    void LockMenu()
    {
        FirmBtn.Active = Me.BriefData.HasUnlockFeature(Feature.UnlockFirmFunc);
        SystemUIHelper.SetGray(InnBtn, !Me.BriefData.HasUnlockFeature(Feature.UnlockInn));
    }

    [Observer(GameLogType.UnlockFeature)]
    public void UnlockFeature(GameEvent e)
    {
        // Runs for whichever feature was unlocked, because LockMenu reads both states afresh. The
        // event's argument matters only for the furniture flag.
        LockMenu();
        if (e.Get<Feature>(0) == Feature.UnlockFurnitureUpgrade)
            Panel_FurnitureCFG.Show_upgradebtn_flag = true;
    }

    /// <summary>
    /// Levels count from zero in the data and from one on the screen, so level 4 is shown as 5.
    /// </summary>
    [Observer(GameLogType.ShopKeeperExpUp)]
    public void ShopKeeperExpUp(GameEvent e)
    {
        (PlayerName.Value, ShopLevel.Value) = (Me.Name, $"{Me.Level + 1}");
        (ShopExpImg.Value, ExpText.Value) = (WindowShopMain.ExpShare, WindowShopMain.ExpWords);
        TownController.Instance?.UpdateBoards(); // the new level may allow an upgrade of the hall
        Tabs.Refresh();
    }

    [Observer(GameLogType.NickNameChanged)]
    public void NickNameChanged(GameEvent e) => PlayerName.Value = Me.Name;

    [Observer(GameLogType.UpdateSelectingAvatarIcon)]
    public void UpdateSelectingAvatarIcon(GameEvent e) => _avatarIcon.ShowMine();

    // ---- buttons

    static void Leave(Action go)
    {
        WindowChat.CloseChat();
        go();
    }

    public void OpenMap() => Leave(TownMap.Open);

    public void OpenShopInfoPage()
    {
        Me.DoGuideClick("ShopkeeperIconClick");
        Leave(() => KeeperPage.Open());
    }

    public void BackShopUI() => Leave(GameController.Instance.ChangeToShopScene);

    public bool StepBack()
    {
        BackShopUI();
        return true;
    }

    public void OpenInnClick() =>
        WindowShopMain.Through(Feature.UnlockInn, "unlockname_jiuguan", () => Leave(() => SystemUIHelper.OpenInn(fromtown: true)));

    public void OpenFirm() => FirmEntrance.OpenFirm();
}
