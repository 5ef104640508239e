namespace Morvex;

/// <summary>A bar labelled with a count and its limit, such as "3/10".</summary>
public sealed class CountBar : Component
{
    public ProgressBar Bar;
    public Text Label;

    public void Show(long count, long of) => (Bar.Value, Label.Value) = (of == 0 ? 0 : (float)count / of, $"{count:n0}/{of:n0}");
}
