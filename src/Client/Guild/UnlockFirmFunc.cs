namespace Morvex;

/// <summary>Base of announcements that fill the screen. A tap closes them once their last line has faded in.</summary>
public abstract class FirmCelebration : Component, IWindow
{
    const float FadeSeconds = 2;

    public Text _txtContinue;

    bool canClose;

    public void OnWindowOpen()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_complete);
        (canClose, _txtContinue.Alpha) = (false, 0);
        _txtContinue
            .FadeTo(1, FadeSeconds)
            .OnDone(() =>
            {
                canClose = true;
                _txtContinue.FadeTo(0, FadeSeconds).Ease(Ease.InQuad).Loop(way: LoopWay.YoYo);
            });
    }

    public void OnWindowClose() => _txtContinue.KillTweens();

    public void OnTap()
    {
        if (!canClose)
            return;
        canClose = false;
        AudioManager.TryPlaySFX(AudioManager.sound_cancel);
        UIManager.Instance?.CloseWindow(Object);
    }
}

/// <summary>Announces that guilds have been unlocked.</summary>
[News("guilds-open")]
public sealed class UnlockFirmFunc : FirmCelebration
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowShop/UnlockFirmFunc.prefab";

    public static void Open() => UIManager.Instance?.OpenSecondaryModalWindow<UnlockFirmFunc>(PrefabFile);
}

/// <summary>Congratulates the player on founding a guild.</summary>
[News("guild-founded")]
public sealed class PanelFirmCreated : FirmCelebration
{
    const string PrefabFile = WindowFirm.Folder + "PanelCreateFirm.prefab";

    public Text _txtFirmName;
    public FirmBadge _firmBadge;

    public static void Open(string name) => UIManager.Instance?.OpenWindow<PanelFirmCreated>(PrefabFile, root =>
        {
            var window = root.Get<PanelFirmCreated>()!;
            window._txtFirmName.Value = name;
            if (Me.SelfFirmInfo is { } firm)
                window._firmBadge.Show(firm);
        });

    public static void Close() => UIManager.TryCloseWindow<PanelFirmCreated>();
}
