using System.Collections;

namespace Morvex;

/// <summary>The machine's helper beside the shop; a click on it opens the machine.</summary>
public sealed class RobotTrigger : Component, IPointerDown, IPointerClick
{
    const string Board = "Assets/Prefabs/UI/Machine/Obj_FloatingMachine.prefab";

    /// <summary>Where the camera moves when the robot is clicked.</summary>
    public Vector3 campos = new(65, 35, 141);

    FloatboardElem? _FloatBoard;
    Routine? approach;

    /// <summary>The board above the robot, or null until it has loaded.</summary>
    public SceneObject? FloatBoard => _FloatBoard?.RectTransform_.Live()?.Object;

    /// <summary>True while the camera moves to the robot.</summary>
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

    /// <summary>Plays the robot's cheer and effect after an upgrade.</summary>
    public void DoLevelUp()
    {
        Object.Get<Animator>()?.SetTrigger("win");
        if (Object.Find("fx") is not { } effect)
            return;
        effect.Active = false;
        effect.Active = true;
    }

    /// <summary>Empty, but keeps the press from reaching what is behind the robot.</summary>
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

    /// <summary>
    /// Opens the machine after a fixed time. Waiting for the camera could leave the player without any screen, if something else takes the camera.
    /// </summary>
    static IEnumerator OpenAfter(float seconds)
    {
        yield return Wait.Seconds(seconds);
        PanelMachine.Open();
    }

    /// <summary>Returns to the shop's main screen.</summary>
    public static void Leave()
    {
        SystemUIHelper.HideShopMain(false, "PanelMachine");
        WindowFloatBoard.SetFloatElemVisible(FloatboardElemType.Shopmain, true);
        ShopCamera.GetInstance?.PopMove(null, WindowFloatBoard.UpdateAllBoard);
    }
}
