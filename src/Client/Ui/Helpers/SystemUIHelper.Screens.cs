namespace Morvex;

// Moves the shop's main screen, the inn and the town's menu out of view while a window needs their place. They keep running there.
public static partial class SystemUIHelper
{
    sealed class HiddenScreens
    {
        /// <summary>The window that hid the shop's main screen. Only that one can bring it back.</summary>
        public readonly HashSet<string> DicHideShopMain = [];
    }

    static HashSet<string> DicHideShopMain => Host.Get<HiddenScreens>().DicHideShopMain;
    public static bool ShopMainHidden => WindowShopMain.GetInstance() != null && DicHideShopMain.Count > 0;

    public static void HideShopMain(bool hide, string key)
    {
        if (WindowShopMain.GetInstance() is not { } screen)
            return;
        if (!hide)
        {
            if (DicHideShopMain.Contains(key))
                Return(screen);
            return;
        }
        if (DicHideShopMain.Count > 0)
            return;
        DicHideShopMain.Add(key);
        screen.Object.Get<RaycastTargetGroup>()?.DisableAndCacheRaycastTarget();
        WindowChat.CloseChat();
        UITaskBoard.GoBG = true;
        TmpMoveOutScreen.DoHide(screen.Object, true);
        WindowShopMain.CloseFurnitureCFG();
        ParkArrows(true);
    }

    /// <summary>Brings the main screen back, whichever window has hidden it.</summary>
    public static void ResetShopMain(WindowShopMain shopmain)
    {
        if (DicHideShopMain.Count > 0)
            Return(shopmain);
    }

    static void Return(WindowShopMain screen)
    {
        DicHideShopMain.Clear();
        screen.Object.Get<RaycastTargetGroup>()?.RestoreCachedRaycastTarget();
        screen.RefreshUIAfterHide();
        TmpMoveOutScreen.DoHide(screen.Object, false);
        ParkArrows(false);
        ShowPendingTask();
    }

    static void ParkArrows(bool hide)
    {
        if (UIManager.TryGetWindow<PanelAlartGuide>() is { } arrows)
            TmpMoveOutScreen.DoHide(arrows.Object, hide);
    }

    /// <summary>Introduces a task that arrived while the task button was hidden.</summary>
    static void ShowPendingTask()
    {
        if (UITaskBoard.GetInstance() is not { } board)
            return;
        UITaskBoard.GoBG = false;
        if (!UITaskBoard.ActiveTaskInBG)
            return;
        UITaskBoard.ActiveTaskInBG = false;
        board.AddNewTask();
    }

    public static void HideInn(bool hide)
    {
        if (WindowInn.GetInstance() is { } inn)
            TmpMoveOutScreen.DoHide(inn.Object, hide);
    }

    public static void HideInnLayer(bool hide) => WindowFloatBoard.SetFloatElemVisible(FloatboardElemType.Inn, !hide);

    public static void HideTownMainMenu(bool hide)
    {
        if (TownMenuPanel.Instance is not { } menu)
            return;
        if (hide)
            UITaskBoard.GoBG = true;
        else
            menu.Transform.LocalScale = Vector3.One;
        TmpMoveOutScreen.DoHide(menu.Object, hide);
        if (!hide)
            ShowPendingTask();
    }

    public static void HideEvilBattleMenu(bool hide)
    {
        if (hide)
            UIEvilWarBattleStep.Close();
        else
            UIEvilWarBattleStep.Open();
    }

    /// <summary>Hides characters in windows while something covers them, or shows them again.</summary>
    public static void HideNpcModelShow(bool hide) => ClientNotifier.Instance.Notify<NPCModelNode>(GameLogType.HideNpcModelShow, new(hide));

    public static void OpenLoadingPanel(bool open, Action<SceneObject>? act = null)
    {
        if (open)
            PanelLoading.Open(act);
        else
            PanelLoading.Close();
    }

    /// <summary>Goes from the shop or the town into the inn, behind the loading screen.</summary>
    public static void OpenInn(bool fromtown, Action? callback = null) => OpenLoadingPanel(true, _ =>
        {
            // End the editing of furniture now. Ending it later would bring the shop's boards back.
            WindowShopMain.CloseFurnitureCFG();
            if (!InnController.LoadScene(Arrive))
                OpenLoadingPanel(false);

            void Arrive()
            {
                OpenLoadingPanel(false);
                if (fromtown)
                    HideTownMainMenu(true);
                else
                    HideShopMain(true, "window_inn");
                callback?.Invoke();
            }
        });
}
