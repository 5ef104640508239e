namespace Morvex;

// Small movements that draw the eye.
public static partial class SystemUIHelper
{
    /// <summary>Deactivates and reactivates an object, so that what it shows starts again.</summary>
    public static void GameObjectReFresh(SceneObject obj)
    {
        obj.Active = false;
        obj.Active = true;
    }

    /// <summary>Makes an object pulse once, such as a counter that has changed.</summary>
    public static void ScaleMe(SceneObject obj)
    {
        obj.Active = true;
        obj.Transform.ScaleTo(1.25f, GlobalVar.DefaultAnimTime).OnDone(() => obj.Transform.ScaleTo(1, GlobalVar.DefaultAnimTime));
    }

    /// <summary>Makes an object pulse until its tweens are stopped.</summary>
    public static void MakeScale(SceneObject obj)
    {
        obj.KillTweens();
        obj.Transform.LocalScale = Vector3.One;
        obj.Transform.ScaleTo(1.25f, 0.5f).Loop(way: LoopWay.YoYo);
    }

    /// <summary>Makes an object swing until its tweens are stopped.</summary>
    public static void MakeShake(SceneObject obj)
    {
        obj.KillTweens();
        obj.Transform.LocalAngles = default;
        new Sequence()
            .Append(obj.Transform.RotateTo(new(0, 0, 15), 0.25f))
            .Append(obj.Transform.RotateTo(new(0, 0, -15), 0.5f))
            .Append(obj.Transform.RotateTo(default, 0.25f))
            .Loop();
    }

    static Color Usable(bool isenable) => isenable ? Color.White : Color.Bytes(128, 128, 128);

    public static void FackBtn_SetEnable(Button btn, Image BtnImage, bool isenable)
    {
        btn.Interactable = isenable;
        BtnImage.Color = Usable(isenable);
    }

    public static void FackBtn_SetColor(Button btn, bool isenable)
    {
        if (btn.Object.Get<Image>() is { } image)
            image.Color = Usable(isenable);
    }
}
