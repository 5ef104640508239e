namespace Morvex;

/// <summary>A character's speech about a guide's step, in pages. Slides in from its side of the screen.</summary>
public sealed class GuideSpeech : Component
{
    public DialogFrame Tip;
    public bool AtLeft;

    readonly Queue<string> WordArray = new();
    bool turnedByTap;

    /// <summary>Distance from the screen's side.</summary>
    float margin;

    int Side => AtLeft ? -1 : 1;

    /// <summary>Shows the first page, with "Go on" below it if the step only waits for a click.</summary>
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

    /// <summary>Moves the speech out of the way if it covers the thing after the view has moved.</summary>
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

    /// <summary>Shows the next page, or returns false if there is none.</summary>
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
