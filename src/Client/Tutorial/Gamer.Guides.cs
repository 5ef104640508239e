namespace Morvex;

/// <summary>The player's progress in the guides for newcomers, and what starts their steps.</summary>
public sealed partial class Gamer
{
    List<TeachGuideInfo> _teachguideinfos = [];

    /// <summary>Sets the progress in all guides. An unfinished guide that begins by highlighting something starts again.</summary>
    public void InitTeachInfos(List<TeachGuideInfo> guides)
    {
        _teachguideinfos = guides.FindAll(guide => guide.MyGuideSource != null);
        foreach (var guide in _teachguideinfos)
            if (!guide.isGuideDone && guide.GetStepData(0) is { HasHighlight: true })
                guide.ResetSteps();
    }

    public TeachGuideInfo? GetGuide(int id) => _teachguideinfos.Find(guide => guide.SourceID == id);

    public bool HadDoneTeachGuide(int id) => GetGuide(id) is { isGuideDone: true };

    public void ResetGuide(int id) => GetGuide(id)?.ResetSteps();

    /// <summary>Returns the guide, and starts it if necessary. Null if it is done or doesn't exist.</summary>
    public TeachGuideInfo? ActiveGuide(int id, bool tellServer)
    {
        // Windows that are still open after a lost connection refresh before it is known which guides are done.
        if (ClientNotifier.Instance.Muted)
            return null;
        if (GetGuide(id) is { } held)
            return held.isGuideDone ? null : held;
        var guide = Unbegun(id);
        if (guide.MyGuideSource == null)
            return null;
        _teachguideinfos.Add(guide);
        if (tellServer)
            Netware.Instance.RequestActiveNewTeach(id);
        return guide;
    }

    // ---- what starts a step: true when one is queued

    public void DoUIGuideCheck(TeachUIConditions shown) => ActiveNewGuide_ConditionUI(shown);

    public bool DoOtherGuideCheck(TeachOtherConditions happened) => ActiveNewGuide_ConditionOther(happened);

    public bool ActiveNewGuide_ConditionUI(TeachUIConditions shown) => StartStep(guide => CheckActiveCondition_UI(guide, shown, out _));

    public bool ActiveNewGuide_ConditionOther(TeachOtherConditions happened) =>
        StartStep(guide => CheckActiveCondition_Other(guide, happened, out _));

    public bool ActiveNewGuide_ConditionFunc(Feature unlocked) => StartStep(guide => CheckActiveCondition_Func(guide, unlocked, out _));

    public static bool CheckActiveCondition_UI(TeachGuideInfo info, TeachUIConditions uiType, out int Step) =>
        CurrentStep(info, out Step)?.ActiveCondition_UI == uiType && uiType != TeachUIConditions.None;

    public static bool CheckActiveCondition_Other(TeachGuideInfo info, TeachOtherConditions otherType, out int Step) =>
        CurrentStep(info, out Step)?.ActiveCondition_Other == otherType && otherType != TeachOtherConditions.None;

    public static bool CheckActiveCondition_Func(TeachGuideInfo info, Feature funcType, out int Step) =>
        CurrentStep(info, out Step)?.ActiveCondition_Func == funcType && funcType != Feature.None;

    /// <summary>The first step that isn't done.</summary>
    static TeachStepData? CurrentStep(TeachGuideInfo guide, out int index) => guide.GetStepData(index = guide.StepDone.IndexOf(false));

    /// <summary>
    /// Continues the guide whose current step `waits` accepts, or else starts a new guide that it accepts. Returns false if there is neither.
    /// </summary>
    bool StartStep(Predicate<TeachGuideInfo> waits)
    {
        if (_teachguideinfos.Find(waits) is { } running)
        {
            TeachguideMgr.Instance.AddActiveGuideStep(running, CurrentStep(running, out _)!);
            return true;
        }
        var next = Array.Find(ConfigCache.TeachGuideSourceArray, row => GetGuide(row.SourceID) == null && waits(Unbegun(row.SourceID)));
        return next != null && QueueFirstStep(ActiveGuide(next.SourceID, tellServer: true));
    }

    static TeachGuideInfo Unbegun(int id)
    {
        var guide = new TeachGuideInfo();
        guide.InitTeachGuideInfo(id);
        return guide;
    }

    bool QueueFirstStep(TeachGuideInfo? guide)
    {
        if (guide?.GetStepData(0) is not { } step)
            return false;
        TeachguideMgr.Instance.AddActiveGuideStep(guide, step);
        return true;
    }

    /// <summary>Starts the guide that follows a finished one.</summary>
    public bool ActiveNewGuide_Continue()
    {
        foreach (var done in _teachguideinfos.FindAll(guide => guide is { isGuideDone: true, MyGuideSource.NextStepSourceID: not 0 }))
        {
            int id = done.MyGuideSource!.NextStepSourceID;
            bool isNew = GetGuide(id) == null;
            if (ActiveGuide(id, tellServer: true) is not { } next)
                continue;
            next.ResetSteps();
            bool queued = canContinueStartTeach(id) && QueueFirstStep(next);
            if (queued || isNew)
                return true;
        }
        return false;
    }

    /// <summary>True if the guide's first step waits for nothing but a window.</summary>
    public static bool canContinueStartTeach(int id) =>
        ConfigCache.TeachGuideSourceArray.GetBySourceID(id)
            is { TeachStepDataList: [{ ActiveCondition_Func: Feature.None, ActiveCondition_Other: TeachOtherConditions.None }, ..] };

    /// <summary>Starts a task's guide from its beginning, unless it is already done.</summary>
    public void StartGuide(int id)
    {
        if (ActiveGuide(id, tellServer: true) is not { } guide)
            return;
        guide.ResetSteps();
        QueueFirstStep(guide);
    }

    // ---- what ends a step

    /// <summary>Tells the guide about a click, which may end its step. Call for every click that a guide may be waiting for, with its name.</summary>
    public void DoGuideClick(string ClickName) => UIManager.TryGetWindow<TeachGuide>()?.OnClickGuide(ClickName);

    /// <summary>Marks a step as done, tells the server, and queues the step that follows.</summary>
    public void DoTeachGuide(TeachGuideInfo shown, TeachStepData step)
    {
        TeachguideMgr.Instance.RemoveActiveGuideStep(shown, step);
        int index = shown.GetStepIndex(step);
        if (GetGuide(shown.SourceID) is not { } guide || index < 0 || index >= guide.StepDone.Count)
            return;
        guide.StepDone[index] = true;
        if (guide is { isGuideDone: true, MyGuideSource.NextStepSourceID: not 0 and var next })
            QueueFirstStep(ActiveGuide(next, tellServer: false));
        else if (
            guide.GetStepData(index + 1) is
            { ActiveCondition_Func: Feature.None, ActiveCondition_Other: TeachOtherConditions.None } following
        )
            TeachguideMgr.Instance.AddActiveGuideStep(guide, following);
        Netware.Instance.RequestGuideDone(guide.SourceID, index);
    }

    /// <summary>Skips the steps that teach a task, up to those about its reward. Call when the task is done, with or without the guide's help.</summary>
    public void CatchUpGuide(int id)
    {
        if (GetGuide(id) is not { isGuideDone: false, MyGuideSource.TeachStepDataList: var steps } guide)
            return;
        int reward = steps.ToList().FindIndex(step => step.ActiveCondition_Other == TeachOtherConditions.FirstDoneMainTask);
        if (reward < 0)
            SkipTeachGuide(id);
        for (int step = 0; step < reward; step++)
            if (!guide.StepDone[step])
                DoTeachGuide(guide, steps[step]);
    }

    public void SkipTeachGuide(int id)
    {
        if (GetGuide(id) is not { } guide)
            return;
        TeachguideMgr.Instance.RemoveActiveGuideStep(guide);
        guide.StepDone = [.. guide.StepDone.Select(static _ => true)];
        Netware.Instance.RequestGuideDone(id, -1);
    }
}
