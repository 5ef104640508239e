namespace Morvex;

/// <summary>The progress bar of the start-up.</summary>
public sealed class WindowProgress : Component
{
    const float Slide = 0.5f;

    public Slider _slider;
    public Text _txtTip,
        _txtTipProgress;

    public static WindowProgress? Instance => Host.Find<WindowProgress>().Live();

    protected override void OnCreate()
    {
        Host.Set(this);
        Object.Active = false;
    }

    public void Show(string tip)
    {
        Show(tip, "");
        _slider.KillTweens();
        _slider.Value = 0;
    }

    public void Show(string tip, int currentStep, int totalStep)
    {
        Show(tip, $"{currentStep}/{totalStep}");
        SlideTo((float)currentStep / totalStep);
    }

    public void Show(string tip, float progress)
    {
        Show(tip, $"{progress:P1}");
        SlideTo(progress);
    }

    void Show(string tip, string figure)
    {
        Object.Active = true;
        (_txtTip.Value, _txtTipProgress.Value) = (tip, figure);
    }

    void SlideTo(float share)
    {
        _slider.KillTweens();
        _slider.ValueTo(share, Slide);
    }

    public static void Close() => Instance?.Object.Active = false;
}
