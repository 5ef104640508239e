/*
 * Works out both marks afresh from the end times of the hero quests, keeping nothing between runs.
 * UpdateTimes is called on enabling, on event changes, on translation and by the countdown.
 */
namespace Morvex;

/// <summary>Sums up the town events with heroes away: when the next ones return, and whether any are back.</summary>
public sealed class FloatingTownEvent : Component, ITranslated
{
    public SceneObject Done,
        TimeCount;
    public Countdown timetext;

    protected override void OnEnable()
    {
        ClientNotifier.Instance.Bind(this);
        UpdateTimes();
    }

    protected override void OnDisable() => ClientNotifier.Instance.Unbind(this);

    [Observer(GameLogType.UpdateTownEventProcess), Observer(GameLogType.TownEventDone)]
    public void EventChanged(GameEvent e) => UpdateTimes();

    public void Translate() => UpdateTimes();

    public void UpdateTimes()
    {
        // Without a player the list is empty, which hides both marks. Each listed event must have
        // at least one progress entry.
        var ends = (Gamer.Maybe?.getHeroQuestEvent() ?? []).ConvertAll(static held => held.Progresses[0].HeroQuestEndDateTime);
        // With three quests of which one has ended, ends has 3 entries and timelist 2: both marks
        // show, and the clock counts to the earlier of the two.
        var timelist = ends.FindAll(static end => end > SystemClock.UtcNow);
        (TimeCount.Active, Done.Active) = (ends.Count > 0, timelist.Count < ends.Count);
        if (timelist.Count > 0)
            timetext.CountTo(timelist.Min(), UpdateTimes, static left => TimeHelper.GetLeftTimeDescription(left));
        else
            timetext.Stop(Words("QuestHasAllDone"));
    }
}
