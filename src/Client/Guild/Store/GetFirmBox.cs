namespace Morvex;

/// <summary>The surprise box of the guild's store: it rattles, bursts, and shows what was in it.</summary>
public sealed class GetFirmBox : Component, IWindow
{
    const string PrefabFile = WindowFirm.Folder + "GetFirmBox.prefab",
        Clip = "ui-union-gacha";

    /// <summary>How long before the end of the clip the reward appears, in seconds.</summary>
    const float Early = 0.75f;

    public Animator BoxAnim;
    public SceneObject EffectBox,
        MainFrame,
        BtnGroup,
        RewardItem;
    public Image ImageIcon;
    public Text RewardText,
        CostValue;
    public Vector2 RewardItemSetSize = new(128);

    readonly TickSlot animtick = new();

    public static void Open(GamerCommand item)
    {
        Close();
        UIManager.Instance?.OpenWindow<GetFirmBox>(PrefabFile, root => root.Get<GetFirmBox>()!.Rattle(item));
    }

    public static void Close() => UIManager.TryCloseWindow<GetFirmBox>();

    public void CloseMe() => Close();

    public void OnWindowClose()
    {
        animtick.Stop();
        RewardItem.Transform.KillTweens();
    }

    void Rattle(GamerCommand item)
    {
        MainFrame.Active = BtnGroup.Active = false;
        SystemUIHelper.GameObjectReFresh(EffectBox);
        BoxAnim.SetTrigger(Clip);
        AudioManager.TryPlaySFX(AudioManager.sound_build);
        animtick.At(SystemClock.UtcNow.AddSeconds(AnimatorHelper.GetAnimationClipTime(BoxAnim, Clip) - Early), () => Reveal(item));
    }

    void Reveal(GamerCommand item)
    {
        MainFrame.Active = BtnGroup.Active = true;
        CostValue.Value = $"{ConfigCache.src_FirmStore.BoxCostPrice:N0}";
        SystemUIHelper.ProcessEventReward(item, ImageIcon, RewardText, RewardItemSetSize);
        RewardItem.Transform.LocalScale = new(2, 2, 1);
        RewardItem.Transform.ScaleTo(Vector3.One, 0.5f).Ease(Ease.OutCubic);
        AudioManager.TryPlaySFX(AudioManager.sound_resource);
    }

    public void BuyAgain()
    {
        if (!FirmStore.Affords(ConfigCache.src_FirmStore.BoxCostPrice))
            return;
        Close();
        FirmStore.OrderBox();
    }
}
