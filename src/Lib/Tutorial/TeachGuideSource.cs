namespace Morvex.Lib;

/// <summary>A guide for newcomers.</summary>
public class TeachGuideSource : ISource
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";

    [Ref<TeachGuideSource>]
    public int NextStepSourceID { get; set; }
    public TeachStepData[] TeachStepDataList { get; set; } = [];
    public bool isBlockedGuide { get; set; }
    public int SourceVersion { get; set; }
}

/// <summary>A step of a guide: what it points at, what starts it, what finishes it.</summary>
public class TeachStepData : ISourceEntity
{
    /// <summary>The step is skipped if this condition doesn't hold, because there is nothing left to do.</summary>
    public string If { get; set; } = "";
    public bool DarkScreen { get; set; }

    [TextKey]
    public string GuideText { get; set; } = "";
    public bool TextAtLeftSide { get; set; }
    public GuidArrowSide ArrowSide { get; set; }
    public string CamFocusItemName { get; set; } = "";
    public string TouchItemName { get; set; } = "";
    public int TouchItemID { get; set; }
    public string Desc { get; set; } = "";
    public string OptFuncName { get; set; } = "";
    public TeachUIConditions ActiveCondition_UI { get; set; }
    public Feature ActiveCondition_Func { get; set; }
    public TeachOtherConditions ActiveCondition_Other { get; set; }
    public string CopyItemName { get; set; } = "";
    public int CopyItemID { get; set; }
    public int CopyItemState { get; set; }
    public int TouchItemState { get; set; }
    public string ValidCheckMethodName { get; set; } = "";

    public bool HasArrow => TouchItemName != "";
    public bool HasHighlight => CopyItemName != "";

    /// <summary>Whether a marker's states (bit n for state n) include all that the step requires of its target.</summary>
    public bool CheckSatifyTouchState(int stateBits) => (TouchItemState & ~stateBits) == 0;

    public bool CheckSatifyCopyState(int stateBits) => (CopyItemState & ~stateBits) == 0;

    public bool RequireTouchItemState(TeachUnitState state) => (TouchItemState & 1 << (int)state) != 0;

    public bool RequireCopyItemState(TeachUnitState state) => (CopyItemState & 1 << (int)state) != 0;

    public void DoSetTouchItemState(TeachUnitState state) => TouchItemState |= 1 << (int)state;

    public void DoResetTouchItemState(TeachUnitState state) => TouchItemState &= ~(1 << (int)state);

    public void DoSetCopyItemState(TeachUnitState state) => CopyItemState |= 1 << (int)state;

    public void DoResetCopyItemState(TeachUnitState state) => CopyItemState &= ~(1 << (int)state);

    // Steps are only read from the table, so they need no text form.
    public string Serialize() => "";

    public void Deserialize(string data) { }
}
