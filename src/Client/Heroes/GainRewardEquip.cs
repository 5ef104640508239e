/*
 * Opens a window that shows one gained piece and holds it open until its entrance has played. Open
 * passes the ID and quality to Init, which fills the pictures and the name and then grows the
 * background parts from nothing. The end of TotalBG's growth sets canclick, and CloseMe ignores
 * presses before that.
 */
namespace Morvex;

/// <summary>Announces one piece that the player has gained.</summary>
[RepeatOpen, News]
public sealed class GainRewardEquip : Component
{
    const string PrefabFile = "Assets/Prefabs/UI/PanelRewardEquip.prefab";
    const float Grow = 0.75f,
        Breath = 2;

    public Image EquipImage,
        EquipBG;
    public Text Equipname,
        ContinueItem;
    public QualityImage qImage;
    public SceneObject TotalBG,
        ImageEfxBG;

    bool canclick;

    public static void Open(int id, Quality quality) =>
        UIManager.Instance?.OpenSecondaryModalWindow<GainRewardEquip>(
            PrefabFile,
            root =>
            {
                AudioManager.TryPlaySFX(AudioManager.sound_complete);
                root.Get<GainRewardEquip>()!.Init(id, quality);
            },
            PriorityLevel: WindowInfo.PresentPriority
        );

    void Init(int id, Quality quality)
    {
        canclick = false;
        SystemUIHelper.SetEquipmentImage(EquipImage, qImage, id, quality, half: false);
        SystemUIHelper.UpdateSpriteAsync(EquipBG, IconPath.getEquipmentQualityBG(quality, false));
        (Equipname.Value, Equipname.Color) = (MultiStringHelper.EquipName(id), SystemUIHelper.QualityNameColor(quality));
        foreach (var part in (SceneObject[])[TotalBG, ImageEfxBG])
        {
            // Tweens left from an earlier Init would go on changing the scale after the reset to
            // zero.
            part.KillTweens();
            part.Transform.LocalScale = Vector3.Zero;
            part.Transform.ScaleTo(1, Grow).Ease(Ease.OutBack);
        }
        TotalBG.Transform.ScaleTo(1, Grow).Ease(Ease.OutBack).OnDone(() => canclick = true);
        ContinueItem.KillTweens();
        ContinueItem.Alpha = 0;
        ContinueItem.FadeTo(1, Breath).Loop(way: LoopWay.YoYo);
    }

    public void CloseMe()
    {
        if (!canclick)
            return;
        // Lowered before closing, so that another press meanwhile neither replays the sound nor
        // asks to close again.
        canclick = false;
        AudioManager.TryPlaySFX(AudioManager.sound_cancel);
        UIManager.TryCloseWindow<GainRewardEquip>();
    }
}
