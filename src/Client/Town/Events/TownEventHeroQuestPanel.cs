/*
 * Runs a hero event through three states, which UpdateShow picks from the progress record:
 * choosing a team, waiting for it and collecting the reward. While choosing, TeamMember holds the
 * team by slot, and the ITeamEditor methods change it and redraw the cells and the power.
 * SendPrepartTeam sends the list to the realm, and the base class calls UpdateShow again when the
 * event's progress changes. Once the reward is granted, Celebrate fills the experience bars before
 * the base class shows the rewards.
 */
using System.Collections;

namespace Morvex;

/// <summary>An event that asks for heroes: the player chooses a team, waits for it and collects the reward.</summary>
public sealed class TownEventHeroQuestPanel : TownEventPanel, ITeamEditor
{
    const string PrefabFile = "Assets/Prefabs/UI/TownEvent/TownEventHeroQuestPanel.prefab";

    /// <summary>How long the heroes' experience bars fill before the reward covers them.</summary>
    const float ExpSeconds = 1.2f;

    public SceneObject Status_Prepare,
        Status_Doing,
        Status_Done,
        PrepareDisableBtn,
        Together;
    public Button TeamOut;
    public Text MyPower,
        TogetherPower,
        QuestTime;
    public Countdown TimeValue;
    public ProgressBar TimePrcess;
    public RectTransform TimePos;
    public PrepareMemberCell PrepareTmp;
    public DoingMemberCell DoingTmp;
    public DoneMemberCell DoneTmp;

    readonly List<PrepareMemberCell> PrepareCells = [];
    readonly List<DoingMemberCell> DoingCells = [];
    readonly List<DoneMemberCell> DoneCells = [];
    int _cpos;

    TownEventObjectiveProgress Quest => _townEventInfo.Progresses[0];
    TownEventObjective Objective => Quest.Objective!;
    /// <summary>
    /// Slots for which GetHero finds no hero drop out, so this list can be shorter than TeamMember
    /// and its positions are not slot numbers.
    /// </summary>
    List<HeroInfo> Team => [.. TeamMember.Select(Me.GetHero).OfType<HeroInfo>()];
    int Power => Me.TeamPower(Team);
    bool powerEnough => Power >= Objective.ForceRequirement;

    public HeroUsage Usage => HeroUsage.TownEvent;
    /// <summary>
    /// One entry per slot, with -1 for an empty one. UpdateShow gives it the length HeroCountLimit,
    /// and the methods that write by index rely on that.
    /// </summary>
    public List<int> TeamMember { get; } = [];

    /// <summary>The slot for the next hero chosen. Always the first one while that is empty.</summary>
    public int CurrentHeroPos
    {
        get => _cpos;
        set => _cpos = HaveMemberInPos(0) ? value : 0;
    }

    public static bool Open(TownEventInfo info) => Open<TownEventHeroQuestPanel>(PrefabFile, info);

    public static TownEventHeroQuestPanel? GetInstance() => UIManager.TryGetWindow<TownEventHeroQuestPanel>();

    public static void Close() => GetInstance()?.ClosePanel();

    public override void OnWindowClose()
    {
        StopRoutines();
        // Row needs the event, which is missing if the window closes before Begin. This notice
        // ends the one that UpdateShow sends with true.
        if (_townEventInfo != null)
            ClientNotifier.Instance.NotifyAll(GameLogType.DoubleTimeShow, new(Row.BuildingID, false));
        base.OnWindowClose();
    }

    protected override void UpdateShow()
    {
        var away = Quest.QuestHerosID;
        // The three states exclude one another: nobody sent means preparing, and otherwise
        // IsSatisfied separates done from doing.
        Status_Prepare.Active = ReplayBtn.Active = away.Count == 0;
        Status_Done.Active = GetRewardBtn.Object.Active = away.Count > 0 && Quest.IsSatisfied;
        Status_Doing.Active = away.Count > 0 && !Quest.IsSatisfied;
        TeamOut.Interactable = GetRewardBtn.Interactable = true;
        // Starts again with empty slots, so a refresh discards a team that is chosen but not yet
        // sent.
        TeamMember.Clear();
        TeamMember.AddRange(Enumerable.Repeat(-1, Objective.HeroCountLimit));
        if (Status_Prepare.Active)
            InitPrepareUI();
        else if (Status_Doing.Active)
            InitDoingUI(away);
        else
            InitDoneUI(away);
        ClientNotifier.Instance.NotifyAll(GameLogType.DoubleTimeShow, new(Row.BuildingID, true));
    }

    // ---- choosing the team

    void InitPrepareUI()
    {
        QuestTime.Value = TimeHelper.GetRemainTimeStrAuto(Objective.Duration);
        SystemUIHelper.FillCells(TeamMember.Index(), PrepareCells, PrepareTmp, (cell, place) =>
            cell.UpdateMe(place.Index, place.Item, Row.HeroExp)
        );
        UpdatePower();
    }

    void UpdatePower()
    {
        CostText.Show(MyPower, Power, Objective.ForceRequirement);
        // What the team is worth beyond its heroes taken singly. Heroes of 300 and 400 in a team
        // of 750 show +50, and the mark is hidden if nothing is added.
        int more = Power - Team.Sum(Me.HeroPower);
        (Together.Active, TogetherPower.Value) = (more > 0, $"+{more:N0}");
        PrepareDisableBtn.Active = !powerEnough;
    }

    /// <summary>
    /// Covers both an empty slot, which holds -1, and a position outside the list, for which
    /// ElementAtOrDefault returns 0.
    /// </summary>
    public bool HaveMemberInPos(int position) => TeamMember.ElementAtOrDefault(position) > 0;

    public int GetSelectedMemberIndex() => CurrentHeroPos;

    public void UpdateCellPower(int heroID) => InitPrepareUI();

    public void SetHeroInfo(HeroInfo? hero, bool onlyRefresh = false)
    {
        // Passing null empties the slot.
        TeamMember[CurrentHeroPos] = hero?.DataID ?? -1;
        InitPrepareUI();
    }

    public void PosXQuitTeam(int position)
    {
        TeamMember[position] = -1;
        // The freed slot is the next to be filled, unless the first one is empty. The other heroes
        // keep their places.
        CurrentHeroPos = position;
        InitPrepareUI();
    }

    public void PosSwitcher(int first, int second)
    {
        (TeamMember[first], TeamMember[second]) = (TeamMember[second], TeamMember[first]);
        InitPrepareUI();
    }

    public void SendPrepartTeam()
    {
        // Tested here as well as in UpdatePower, so a click with too little power explains itself
        // and sends nothing.
        if (!powerEnough)
        {
            WindowFloatup.Add(Words("Quest_LowPower"));
            return;
        }
        // Prevents a second start until UpdateShow enables the button again.
        TeamOut.Interactable = false;
        AudioManager.TryPlaySFX(AudioManager.sound_ready);
        // Empty slots go along as -1, so the list keeps its length and order.
        Netware.Instance.RequestFightTownEventBegin(_townEventInfo.TownEventSourceID, TeamMember);
    }

    // ---- while it is away

    void InitDoingUI(List<int> away)
    {
        SystemUIHelper.FillCells(away, DoingCells, DoingTmp, static (cell, hero) => cell.InitMe(hero));
        // The function that formats the remaining time also moves the bar and its marker.
        TimeValue.CountTo(Quest.HeroQuestEndDateTime, UpdateShow, left =>
        {
            // With a duration of 600 seconds and 150 left, the bar stands at 1 - 150 / 600 = 0.75.
            // Math.Max prevents a division by zero, and Clamp holds the bar between empty and
            // full.
            TimePrcess.Value = Math.Clamp(1 - (float)left.TotalSeconds / Math.Max(1, Objective.Duration), 0, 1);
            TimePos.AnchorMin = TimePos.AnchorMax = new(TimePrcess.Value, 0.5f);
            return TimeHelper.GetRemainTimeStr3(left);
        });
    }

    public void OpenQuestDone()
    {
        int id = _townEventInfo.TownEventSourceID;
        TeamQuickDone.Open(
            now => Netware.Instance.RequestFightTownEventQuickDone(id, now),
            Quest.HeroQuestEndDateTime,
            HeroState.TownTask,
            Quest.QuestHerosID
        );
    }

    // ---- when it is back

    void InitDoneUI(List<int> back) =>
        SystemUIHelper.FillCells(back, DoneCells, DoneTmp, (cell, hero) => cell.InitMe(hero, Row.HeroExp, Quest.RestLeft));

    protected override void RequestReward(int eventID) => Netware.Instance.RequestFightTownEventEnd(eventID);

    protected override void Celebrate(Action then)
    {
        // Skips inactive cells, whose heroes are not part of this team.
        foreach (var cell in DoneCells.Where(static cell => cell.Object.Active))
            cell.DoExpAnim();
        // Runs on GameController and not on this window, because the rewards must follow even if
        // the window closes during the wait.
        GameController.Instance.Run(Later());

        IEnumerator Later()
        {
            yield return Wait.Seconds(ExpSeconds);
            then();
        }
    }
}
