namespace Morvex;

/// <summary>A text that slides in from the left edge, stays a while and slides out.</summary>
public sealed class PanelDesc : Component
{
    const float Slide = 0.5f,
        Stay = 3;

    public RectTransform Body;
    public Text DescInfo;

    [NotCopied]
    public bool Opened,
        inOpen,
        inClose;

    /// <summary>The index that the last caller passed, or -1 while nothing is shown.</summary>
    [NotCopied]
    public int lastindex = -1;

    Sequence? moves;

    static float Hidden => -500 - SystemUIHelper.OrgScreenSize.X / 2;
    static float Shown => 50 - SystemUIHelper.OrgScreenSize.X / 2;

    protected override void OnEnable()
    {
        lastindex = -1;
        inOpen = inClose = false;
        Park();
    }

    protected override void OnDisable()
    {
        moves?.Kill();
        Opened = false;
        Park();
    }

    void Park() => Body.LocalPosition = Body.LocalPosition with { X = Hidden };

    public void SetDesc(string info, int index)
    {
        lastindex = index;
        moves?.Kill();
        moves = new Sequence();
        if (Opened || inOpen || inClose)
            moves.Append(Body.MoveXTo(Hidden, Slide));
        moves.Call(() =>
        {
            DescInfo.Value = info;
            (Opened, inOpen) = (false, true);
        });
        moves.Append(Body.MoveXTo(Shown, Slide)).Call(() => (Opened, inOpen, inClose) = (true, false, true));
        moves.Wait(Stay).Append(Body.MoveXTo(Hidden, Slide)).Call(() => (lastindex, inClose) = (-1, false));
    }
}
