namespace Morvex;

/// <summary>A step that waits to be shown, and the markers it points at.</summary>
public sealed class GuideContext(TeachGuideInfo guide, TeachStepData step)
{
    public TeachGuideInfo Guide => guide;
    public TeachStepData Step => step;
    public TeachGuideUnit? ArrowTargetUnit { get; set; }
    public TeachGuideUnit? HighlightTargetUnit { get; set; }

    /// <summary>
    /// True for a speech about something new in the shop, or about a feature that is still to be announced. It waits until announcements and
    /// other windows are gone.
    /// </summary>
    public bool AwaitsShop { get; set; } =
        step is { HasArrow: false, HasHighlight: false, ActiveCondition_UI: TeachUIConditions.None }
            && (step.CamFocusItemName != "" || step.ActiveCondition_Func != Feature.None)
        || step.ActiveCondition_Func != Feature.None && UIManager.Instance is { Announcing: true };

    public bool Ready => !AwaitsShop && (!step.HasArrow || ArrowTargetUnit != null) && (!step.HasHighlight || HighlightTargetUnit != null);
}

/// <summary>Finds the markers for waiting steps, and shows one step at a time in the guides' window. Lasts across scenes.</summary>
public sealed class TeachguideMgr : Component
{
    /// <summary>Seconds for which the shop must be uncovered before a speech about it, because one announcement may follow another.</summary>
    const float CalmSeconds = 0.4f;

    readonly List<TeachGuideUnit> _activeGuideUnits = [];
    readonly List<GuideContext> _waitingGuides = [];
    TeachGuide? _guideWindow;
    float calm;

    public static TeachguideMgr Instance => Maybe ?? new SceneObject("TeachguideMgr").Add<TeachguideMgr>();

    public static TeachguideMgr? Maybe => Host.Find<TeachguideMgr>().Live();

    protected override void OnCreate() => Host.Set(this);

    /// <summary>The guides' window. Null before it is loaded, and after it was closed with all windows.</summary>
    TeachGuide? Window => _guideWindow is { Gone: false, Object.ActiveInTree: true } ? _guideWindow : null;

    /// <summary>Whether a step is being shown.</summary>
    public bool Guiding => Window is { IsShowing: true };

    /// <summary>Opens the guide's window, which then stays open. Each scene with guides calls it at its start.</summary>
    public void Init()
    {
        if (Window != null)
            return;
        UIManager.Instance?.OpenFloatingWindow<TeachGuide>(TeachGuide.PrefabFile, window =>
        {
            _guideWindow = window.GetBelow<TeachGuide>();
            ShowNext();
        });
    }

    protected override void OnUpdate(float seconds)
    {
        var speech = _waitingGuides.Find(static waiting => waiting.AwaitsShop);
        bool shop = UIManager.Instance is { Announcing: false, TopWindow.Type: var top } && top == typeof(WindowShopMain);
        calm = speech != null && !Guiding && shop ? calm + seconds : 0;
        if (calm < CalmSeconds)
            return;
        speech!.AwaitsShop = false;
        if (speech.Ready)
            Show(speech);
    }

    // ---- steps

    public void AddActiveGuideStep(TeachGuideInfo guide, TeachStepData stepData)
    {
        if (_waitingGuides.Exists(waiting => waiting.Step == stepData))
            return;
        if (!StillFits(stepData))
        {
            Me.DoTeachGuide(guide, stepData);
            return;
        }
        var context = new GuideContext(guide, stepData);
        _waitingGuides.Add(context);
        if (stepData.HasArrow)
            context.ArrowTargetUnit = GetActiveGuideUnit(stepData.TouchItemName, stepData.TouchItemID, stepData.TouchItemState);
        if (stepData.HasHighlight)
            context.HighlightTargetUnit = GetActiveGuideUnit(stepData.CopyItemName, stepData.CopyItemID, stepData.CopyItemState);
        if (context.Ready)
            Show(context);
    }

    /// <summary>Ends a step and shows the next one. Call when the step is done.</summary>
    public void RemoveActiveGuideStep(TeachGuideInfo guideInfo, TeachStepData stepData)
    {
        _waitingGuides.RemoveAll(waiting => waiting.Step == stepData);
        if (Window is not { } window || !window.IsUsing(stepData))
            return;
        window.CloseGuide();
        ShowNext(guideInfo);
    }

    /// <summary>Ends all steps of a guide. Call when the guide is skipped.</summary>
    public void RemoveActiveGuideStep(TeachGuideInfo guide)
    {
        _waitingGuides.RemoveAll(waiting => waiting.Guide == guide);
        if (Window is not { } window || !window.IsUsing(guide))
            return;
        window.CloseGuide();
        ShowNext();
    }

    /// <summary>Ends all steps. Call when the player leaves. Active markers are still remembered.</summary>
    public void RemoveAllActiveGuides()
    {
        _waitingGuides.Clear();
        if (Window is { IsShowing: true } window)
            window.CloseGuide();
    }

    void ShowNext(TeachGuideInfo? preferred = null)
    {
        var next = _waitingGuides.Find(waiting => waiting.Ready && waiting.Guide == preferred)
            ?? _waitingGuides.Find(static waiting => waiting.Ready);
        if (next != null)
            Show(next);
    }

    void Show(GuideContext context)
    {
        if (Window is not { IsShowing: false } window)
            return;
        // it may have waited long
        if (StillFits(context.Step))
            window.UpdateShow(context);
        else
            Me.DoTeachGuide(context.Guide, context.Step);
    }

    static bool StillFits(TeachStepData step) => TriggerConditions.StillFits(step.If, Gamer.Maybe);

    // ---- markers

    public void OnGuideUnitActive(TeachGuideUnit unit)
    {
        if (_activeGuideUnits.Contains(unit))
            return;
        _activeGuideUnits.Add(unit);
        GuideContext? ready = null;
        foreach (var waiting in _waitingGuides)
        {
            if (waiting.Ready)
                continue;
            var step = waiting.Step;
            if (step.HasArrow && waiting.ArrowTargetUnit == null && Fits(unit, step.TouchItemName, step.TouchItemID, step.TouchItemState))
                waiting.ArrowTargetUnit = unit;
            if (step.HasHighlight && Fits(unit, step.CopyItemName, step.CopyItemID, step.CopyItemState))
                waiting.HighlightTargetUnit = unit;
            if (waiting.Ready)
                ready ??= waiting;
        }
        if (ready != null)
            Show(ready);
    }

    public void OnGuideUnitDeactive(TeachGuideUnit guideUnit)
    {
        if (!_activeGuideUnits.Remove(guideUnit))
            return;
        if (Window is { } window && window.IsUsing(guideUnit))
            window.CloseGuide();
        foreach (var waiting in _waitingGuides)
        {
            if (waiting.ArrowTargetUnit == guideUnit)
                waiting.ArrowTargetUnit = null;
            if (waiting.HighlightTargetUnit == guideUnit)
                waiting.HighlightTargetUnit = null;
        }
    }

    /// <summary>Returns the first visible marker that fits, or a hidden one if there is no other.</summary>
    public TeachGuideUnit? GetActiveGuideUnit(string requireName, int requireSubID, int requireStateBit)
    {
        TeachGuideUnit? hidden = null;
        foreach (var unit in _activeGuideUnits)
        {
            if (!Fits(unit, requireName, requireSubID, requireStateBit))
                continue;
            if (unit.Object.ActiveInTree)
                return unit;
            hidden ??= unit;
        }
        return hidden;
    }

    static bool Fits(TeachGuideUnit unit, string name, int id, int states) =>
        unit.UnitName == name && (id == 0 || unit.SubID == id) && (states & ~unit.SatisfyStateBit) == 0;
}
