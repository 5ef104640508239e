using System.Collections;

namespace Morvex;

/// The machine's helper beside the shop. A tap leads to it.
public sealed class RobotTrigger : Component, IPointerDown, IPointerClick
{
    const string Board = "Assets/Prefabs/UI/Machine/Obj_FloatingMachine.prefab";

    /// From where it is looked at.
    public Vector3 campos = new(65, 35, 141);

    FloatboardElem? _FloatBoard;
    Routine? approach;

    /// None until it has loaded.
    public SceneObject? FloatBoard => _FloatBoard?.RectTransform_.Live()?.Object;

    /// The camera is on its way here.
    public bool Approached => approach is { Over: false };

    protected override void OnStart()
    {
        Object.Get<BoxCollider>()?.Trigger = true;
        TryCreateFloatboard();
    }

    protected override void OnDestroy()
    {
        if (Approached)
            Leave();
        if (_FloatBoard != null)
            WindowFloatBoard.Remove(_FloatBoard);
    }

    public static string Prefab(bool broken) => broken ? "Assets/Prefabs/NPC/Robot_1.prefab" : "Assets/Prefabs/NPC/Robot.prefab";

    public void TryCreateFloatboard() =>
        _FloatBoard ??= WindowFloatBoard.Add(Board, Transform, FloatRelativePositionType.CenterTop, null, FloatboardElemType.Shopmain);

    public static RobotTrigger? Standing => World.Instance.FindAll<RobotTrigger>().FirstOrDefault();

    /// It is better now, and glad of it.
    public void DoLevelUp()
    {
        Object.Get<Animator>()?.SetTrigger("win");
        if (Object.Find("fx") is not { } effect)
            return;
        effect.Active = false;
        effect.Active = true;
    }

    /// Nothing behind it is pressed.
    public void OnPointerDown(PointerEvent? e) { }

    public void OnPointerClick(PointerEvent? e)
    {
        if (e is { Dragging: true } || Approached || ShopController.Instance == null || ShopCamera.GetInstance is not { } camera)
            return;
        Me.DoGuideClick("MachineClick");
        SystemUIHelper.CloseAllSetWindow();
        SystemUIHelper.HideShopMain(true, "PanelMachine");
        WindowFloatBoard.SetFloatElemVisible(FloatboardElemType.Shopmain, false);
        camera.PushMove(campos);
        approach = Run(OpenAfter(camera.MoveSeconds));
    }

    /// By the clock: if something else took the camera, the player would be left without any screen.
    static IEnumerator OpenAfter(float seconds)
    {
        yield return Wait.Seconds(seconds);
        PanelMachine.Open();
    }

    /// Back to the shop.
    public static void Leave()
    {
        SystemUIHelper.HideShopMain(false, "PanelMachine");
        WindowFloatBoard.SetFloatElemVisible(FloatboardElemType.Shopmain, true);
        ShopCamera.GetInstance?.PopMove(null, WindowFloatBoard.UpdateAllBoard);
    }
}
