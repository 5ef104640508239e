namespace Morvex;

/// What a worker says when he goes to his bench and when he leaves it.
public sealed class WorkerTalking : Component
{
    public const string PrefabFile = "Assets/Prefabs/UI/WindowShop/WorkerTalking.prefab";

    /// The families of texts, and how many each has.
    const string worktext = "WorkerTalk_Begin",
        offworktext = "WorkerTalk_End";
    const int Lines = 7;
    const float Fade = 0.5f,
        Stays = 3;

    public Opacity MainItem;
    public Text InfoText;

    WorkerInfo _worker;

    public void Init(WorkerInfo worker) => (_worker, MainItem.Object.Active) = (worker, false);

    /// Half a remark is not taken up again later.
    protected override void OnDisable() => MainItem.Object.Active = false;

    public void Gowork() => Say(worktext);

    public void OffWork() => Say(offworktext);

    /// Not while his board is up.
    void Say(string family)
    {
        MainItem.Object.Active = _worker is { AwaitsPoints: false, HeldAtLimit: false };
        if (!MainItem.Object.Active)
            return;
        InfoText.Value = Sayings.Next(family, Lines);
        MainItem.KillTweens();
        MainItem.Alpha = 0;
        MainItem.FadeTo(1, Fade).OnDone(() => MainItem.FadeTo(0, Fade).Delay(Stays - Fade).OnDone(() => MainItem.Object.Active = false));
    }
}
