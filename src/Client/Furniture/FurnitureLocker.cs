namespace Morvex;

/// <summary>A button of the main screen: locks furniture in place or, with ForSettings, chooses which kinds are shown.</summary>
public sealed class FurnitureLocker : Component, IFlips
{
    const int FromLevel = 3;

    public Image Sign;
    public bool ForSettings;

    SceneObject? frame;

    static bool Open =>
        Gamer.Maybe is { } gamer && (gamer.Level >= FromLevel || gamer.BriefData.HasUnlockFeature(Feature.UnlockFurnitureLocker));

    protected override void OnCreate()
    {
        if (!ForSettings)
            Host.Set(this);
        ClientNotifier.Instance.Bind(this);
        CheckUnlock(new());
    }

    protected override void OnEnable() => CheckUnlock(new());

    protected override void OnDestroy() => ClientNotifier.Instance.Unbind(this);

    /// <summary>Shows the button once it is unlocked. Before that it has no size, but stays active to receive events.</summary>
    [Observer(GameLogType.ShopKeeperExpUp)]
    public void CheckUnlock(GameEvent e)
    {
        Transform.LocalScale = Open ? new(1) : default;
        if (!ForSettings)
            Sign.Sprite = Styles.Instance.Sprite(LocalPlayer.FurnitureEditableLocked == 1 ? "icon.lock" : "icon.unlock");
    }

    [Observer(GameLogType.UnlockFeature)]
    public void UnlockFeature(GameEvent e)
    {
        if (e.Get<Feature>(0) != Feature.UnlockFurnitureLocker)
            return;
        CheckUnlock(e);
        if (frame.Live() == null)
            SystemUIHelper.AddGuideFrameFlag(Object, made => frame = made);
    }

    /// <summary>Reminds the player that the padlock is why furniture ignores clicks.</summary>
    public static void Recall()
    {
        if (Me.IsExcitedState || Host.Find<FurnitureLocker>().Live() is not { } padlock)
            return;
        SystemUIHelper.ScaleMe(padlock.Sign.Object);
        WindowFloatup.Add(Words("FurnitureLockHint"));
    }

    public void ButtonClick()
    {
        frame.Live()?.Destroy();
        if (ForSettings)
        {
            Panel_FurnitureCFG.GetInstance()?.FurnitureCFG_Cancel_BtnClick();
            PanelFurnitureShowSetting.Open();
            return;
        }
        LocalPlayer.FurnitureEditableLocked = 1 - LocalPlayer.FurnitureEditableLocked;
        CheckUnlock(new());
        WindowFloatup.Add(Words(LocalPlayer.FurnitureEditableLocked == 1 ? "FurnitureLocked" : "FurnitureLockDisable"));
    }
}
