/*
 * Opens, fills and leaves the inn's interface. OnWindowOpen binds the observers, draws what the
 * client already knows, and then asks the server for the rest, which arrives as events. Close
 * shuts the windows opened on top before this one, while OnWindowClose unbinds, unloads the scene
 * and restores the camera and the shop's interface.
 */
namespace Morvex;

/// <summary>The interface over the inn: money, special resources, quest slots, and the way back.</summary>
public sealed partial class WindowInn : Component, IWindow, IHome
{
    public SpecResourceView obj_specres;
    public Text InnLevel;

    public static string PrefabFile =>
        $"Assets/Prefabs/UI/WindowInn/{(GlobalVar.phoneXresolution ? "Window_InnFull" : "Window_Inn")}.prefab";

    public static WindowInn? GetInstance() => UIManager.TryGetWindow<WindowInn>();

    public static void Open(Action? act = null) =>
        UIManager.Instance?.OpenWindow<WindowInn>(
            PrefabFile,
            root =>
            {
                TmpMoveOutScreen.DoHide(root, false);
                act?.Invoke();
            },
            UIWindowInputType.Default
        );

    /// <summary>Leaves the inn, with all that was opened in it.</summary>
    public static void Close()
    {
        // Without an open inn nothing happens, so a stray call doesn't change the music or the
        // town menu.
        if (GetInstance() == null)
            return;
        CloseQuestWindows();
        TownDoors.CloseFactions();
        WindowOrderList.Close();
        WindowBank.Close();
        ClientNotifier.Instance.NotifyAll(GameLogType.QuestTimeOverAlart, new(false));
        SystemUIHelper.HideTownMainMenu(false);
        UIManager.TryCloseWindow<WindowInn>();
        // Last, since some of those windows play the inn's music as they close.
        AudioManager.TryPlayBGM(
            GameController.Instance.InTownScene() ? BGMType.Town
            : Me.IsExcitedState ? BGMType.Excited
            : BGMType.Normal
        );
    }

    static void CloseQuestWindows()
    {
        WindowQuestSelect.Close(true);
        TeamQuickDone.Close();
        WindowQuestAccount.Close();
    }

    public void CloseInn() => Close();

    public bool StepBack()
    {
        Close();
        return true;
    }

    public void OnWindowOpen()
    {
        // Bound before the requests below are sent, so that the events their answers raise find
        // this window listening.
        ClientNotifier.Instance.Bind(this);
        initSpecResBar();
        Update_UI_SpecRes(new());
        ShowLevel();
        InitQuestSlots();
        script_Template_QuestSlot.ClickedForGather = Me.AskForLostResult();
        Netware.Instance.RequestLegionRelationList();
        Netware.Instance.RequestFetchEvilWarInfo();
        Me.DoUIGuideCheck(TeachUIConditions.InnUI);
    }

    /// <summary>Also called when a change of scenes closes the window.</summary>
    public void OnWindowClose()
    {
        ClientNotifier.Instance.Unbind(this);
        InnController.Instance.UnloadScene();
        ShopCamera.GetInstance?.PopCullingMask();
        SystemUIHelper.HideShopMain(false, "window_inn");
    }

    void initSpecResBar() => obj_specres.isClosed = !LocalPlayer.SpecResBarOpened;

    /// <summary>
    /// OnWindowOpen calls this with an empty event, so it must not read arguments from `e`.
    /// </summary>
    [Observer(GameLogType.RefreshUISpecResource)]
    [Observer(GameLogType.InventoryUpdate)]
    public void Update_UI_SpecRes(GameEvent e)
    {
        obj_specres.UpdateCount();
        obj_specres.UpdateContainer();
    }

    /// <summary>
    /// The stored level counts from 0, so a stored 2 is shown as 3.
    /// </summary>
    void ShowLevel() => InnLevel.Value = $"{Me.BriefData.InnLevel + 1}";

    /// <summary>
    /// Call after the stored level has been raised, because both the label and the new zone are
    /// read from it.
    /// </summary>
    public void RefreshUIAfterUpgrade()
    {
        ShowLevel();
        SystemUIHelper.ScaleMe(InnLevel.Object.Parent!);
        NewQuestZone.Open(Me.BriefData.InnLevel + 1);
    }
}
