namespace Morvex;

/// <summary>A worker's speech bubble, with a remark when they go to their bench and another when they leave it.</summary>
public sealed class WorkerTalking : Component
{
    public const string PrefabFile = "Assets/Prefabs/UI/WindowShop/WorkerTalking.prefab";

    /// <summary>Key prefixes of the remarks at the start and at the end of work. Each has `Lines` texts.</summary>
    const string worktext = "WorkerTalk_Begin",
        offworktext = "WorkerTalk_End";
    const int Lines = 7;
    const float Fade = 0.5f,
        Stays = 3;

    public Opacity MainItem;
    public Text InfoText;

    WorkerInfo _worker;

    public void Init(WorkerInfo worker) => (_worker, MainItem.Object.Active) = (worker, false);

    /// <summary>Ends a remark, so that it doesn't continue when the boards are shown again.</summary>
    protected override void OnDisable() => MainItem.Object.Active = false;

    public void Gowork() => Say(worktext);

    public void OffWork() => Say(offworktext);

    /// <summary>Shows a remark, but not while the worker has a board about points or limits.</summary>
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
