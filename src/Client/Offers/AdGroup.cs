/*
 * Shows one offer picture at a time and cross-fades to a neighbour, by timer or drag. ADImages,
 * ADImages_Flags and the pages of WindowPay share one index, ad_index. TurnAD makes each change,
 * and adchanging blocks taps, drags and further turns until the fade ends.
 */
namespace Morvex;

/// <summary>A small banner with a picture for each page of the offers. It advances automatically or by a swipe, and a tap leads to the page.</summary>
public sealed class AdGroup : Component, IPointerDown, IPointerClick, IBeginDrag, IDrag
{
    const float Stay = 5,
        Fade = 0.5f,
        Swipe = 5;

    public Opacity[] ADImages = [];
    public SceneObject[] ADImages_Flags = [];

    readonly TickSlot repeat = new();
    int ad_index;
    float dragx;
    bool adchanging;

    protected override void OnEnable()
    {
        // An interrupted fade can leave this set, which would block every turn.
        adchanging = false;
        foreach (var (page, picture) in ADImages.Index())
        {
            picture.KillTweens();
            (picture.Alpha, ADImages_Flags[page].Active) = (page == ad_index ? 1 : 0, page == ad_index);
        }
        repeat.Every(Stay, GotoNextPage, Stay);
    }

    protected override void OnDisable() => repeat.Stop();

    public void GotoNextPage() => TurnAD(next: true);

    public void TurnAD(bool next)
    {
        if (adchanging)
            return;
        // Adding Length - 1 steps back without a negative remainder: with 3 pages, 0 goes to (0 +
        // 2) % 3 = 2.
        int old = ad_index;
        (adchanging, ad_index) = (true, (old + (next ? 1 : ADImages.Length - 1)) % ADImages.Length);
        (ADImages_Flags[old].Active, ADImages_Flags[ad_index].Active) = (false, true);
        ADImages[old].FadeTo(0, Fade);
        ADImages[ad_index]
            .FadeTo(1, Fade)
            .OnDone(() =>
            {
                adchanging = false;
                // The banner may have been disabled during the fade, and its timer must then stay
                // stopped.
                if (Running)
                    repeat.Every(Stay, GotoNextPage, Stay);
            });
    }

    public void OnPointerDown(PointerEvent? e) { }

    public void OnPointerClick(PointerEvent? e)
    {
        if (adchanging || e is { Dragging: true })
            return;
        AudioManager.TryPlaySFX(AudioManager.sound_click);
        WindowPay.Open(ad_index);
    }

    public void OnBeginDrag(PointerEvent e)
    {
        if (adchanging)
            return;
        dragx = Rect.FromPixels(e.Position).X;
        repeat.Stop();
    }

    public void OnDrag(PointerEvent e)
    {
        float moved = Rect.FromPixels(e.Position).X - dragx;
        // From 40 to 34 is -6, beyond Swipe, so the next page comes; exactly 5 isn't enough.
        if (adchanging || Math.Abs(moved) <= Swipe)
            return;
        AudioManager.TryPlaySFX(AudioManager.sound_page);
        TurnAD(next: moved < 0);
    }
}
