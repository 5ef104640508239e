namespace Morvex;

/// <summary>Shows the state of the quests above the inn in the town: whether one is over, and when the next will be.</summary>
public sealed class FloatingTownInn : Component, ITranslated
{
    public SceneObject TimeCount,
        Done;
    public Countdown timetext;

    protected override void OnEnable()
    {
        ClientNotifier.Instance.Bind(this);
        UpdateTimes(new());
    }

    protected override void OnDisable() => ClientNotifier.Instance.Unbind(this);

    public void Translate() => UpdateTimes(new());

    [Observer(GameLogType.QuestTimeOverAlart)]
    public void UpdateTimes(GameEvent e)
    {
        var quests = Gamer.Maybe?.QuestSlotsInfo.FindAll(slot => !slot.IsEmpty) ?? [];
        (TimeCount.Active, Done.Active) = (quests.Count > 0, quests.Exists(slot => slot.IsCompleted));
        if (quests.Where(slot => !slot.IsCompleted).MinBy(slot => slot.CompletionTime) is { } next)
            timetext.CountTo(next.CompletionTime, () => UpdateTimes(e), left => TimeHelper.GetLeftTimeDescription(left));
        else
            timetext.Stop(Words("QuestHasAllDone"));
    }
}
