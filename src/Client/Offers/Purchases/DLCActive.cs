namespace Morvex;

/// <summary>Celebrates that a VIP card or the business pass is active now.</summary>
[News]
public sealed class DLCActive : Component
{
    const string PrefabPath = "Assets/Prefabs/UI/Pay/PanelDLCActived.prefab";
    const int Priority = 5000;

    public SceneObject MainBG,
        BusinessWord,
        VipWord,
        ContinueWord;

    bool canclose;

    public static void Open(bool activeVip) =>
        UIManager.Instance?.OpenSecondaryModalWindow<DLCActive>(
            PrefabPath,
            made =>
            {
                AudioManager.TryPlaySFX(AudioManager.sound_complete);
                made.Get<DLCActive>()!.UpdateShow(activeVip);
            },
            PriorityLevel: Priority
        );

    public void UpdateShow(bool activeVip)
    {
        (VipWord.Active, BusinessWord.Active, ContinueWord.Active) = (activeVip, !activeVip, false);
        canclose = false;
        MainBG.KillTweens();
        MainBG.Transform.LocalScale = new(0.01f, 0.01f, 1);
        MainBG.Transform.ScaleTo(Vector3.One, 0.5f).Delay(0.25f).Ease(Ease.OutBack).OnDone(ShowClickContinue);
    }

    void ShowClickContinue() => canclose = ContinueWord.Active = true;

    public void Close()
    {
        if (!canclose)
            return;
        AudioManager.TryPlaySFX(AudioManager.sound_cancel);
        UIManager.TryCloseWindow<DLCActive>();
    }
}
