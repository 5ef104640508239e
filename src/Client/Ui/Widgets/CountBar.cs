namespace Morvex;

/// A bar with "so many of so many" written on it.
public sealed class CountBar : Component
{
    public ProgressBar Bar;
    public Text Label;

    public void Show(long count, long of) => (Bar.Value, Label.Value) = (of == 0 ? 0 : (float)count / of, $"{count:n0}/{of:n0}");
}
