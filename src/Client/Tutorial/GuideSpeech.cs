namespace Morvex;

/// What somebody says beside a step, in pages. It slides in from its side of the screen.
public sealed class GuideSpeech : Component
{
    public DialogFrame Tip;
    public bool AtLeft;

    readonly Queue<string> WordArray = new();
    bool turnedByTap;

    /// To the screen's side.
    float margin;

    int Side => AtLeft ? -1 : 1;

    /// Begins with the first page. "Go on" stands below it when a tap is all that it waits for.
    public void Say(string text, bool waitsForTap, TeachGuideUnit? about, bool arrow, bool dark)
    {
        turnedByTap = waitsForTap;
        Object.Active = true;
        (margin, float height) = SpeechRoom.PlaceFor(this, about, null, arrow, dark);
        Rect.LocalPosition = Rect.LocalPosition with { Y = height };
        foreach (string page in text.Split('_', StringSplitOptions.RemoveEmptyEntries))
            WordArray.Enqueue(page);
        SetCatDesc();
    }

    /// What stands in the scene may have come below it with the view.
    public void StandClear(Transform thing)
    {
        if (!SpeechRoom.Hides(this, thing))
            return;
        var (aside, height) = SpeechRoom.PlaceFor(this, null, thing, arrow: false, dark: false);
        if (aside == margin && MathF.Abs(height - Rect.LocalPosition.Y) < 1)
            return;
        (margin, Rect.LocalPosition) = (aside, Rect.LocalPosition with { Y = height });
        ComeIn();
    }

    /// The next page, if there is one.
    public bool SetCatDesc()
    {
        if (!WordArray.TryDequeue(out string? page))
            return false;
        Tip.SetText(page);
        Tip.Object.Find("GoOn")?.Active = turnedByTap;
        ComeIn();
        return true;
    }

    public void ComeIn()
    {
        Rect.KillTweens();
        Rect.MoveXTo(Side * (GlobalVar.designwidth / 2 - margin), 0.25f).Ease(Ease.OutCubic);
    }

    public void Leave()
    {
        WordArray.Clear();
        Rect.KillTweens();
        Object.Active = false;
        Rect.LocalPosition = new(Side * GlobalVar.designwidth, SpeechRoom.Low, 0);
    }
}
