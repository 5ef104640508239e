namespace Morvex;

/// Experience as it is and as it will be, with the level. It plays a gain level by level.
public sealed class PredictionExpBar : Component
{
    public Text _txtLevel;
    public ProgressBar _imgCurrentExp,
        _imgPredictionExp;

    /// Levels count from 0.
    public void SetExp(float fill, int level)
    {
        ShowLevel(level);
        SetFills(fill, fill);
    }

    public void ShowLevel(int level) => _txtLevel.Value = $"{level + 1}";

    public void SetFills(float current, float predicted) => (_imgCurrentExp.Value, _imgPredictionExp.Value) = (current, predicted);

    public void SetView(int exp, int added, int needed) => SetFills(Share(exp, needed), Share(exp + added, needed));

    /// Where nothing is needed any more the bar is full.
    public static float Share(float exp, float needed) => needed > 0 ? Math.Min(1, exp / needed) : 1;

    /// Without a need of its own the last level takes that of the first.
    public void UpdateShow(int fromLevel, int toLevel, int fromExp, int toExp, float firstNeed, float lastNeed = -1)
    {
        SetExp(Share(fromExp, firstNeed), fromLevel);
        if (toLevel > fromLevel)
            Play(fromLevel, [.. Enumerable.Repeat(1f, toLevel - fromLevel), Share(toExp, lastNeed > 0 ? lastNeed : firstNeed)]);
        else if (toExp > fromExp)
            Play(fromLevel, [Share(toExp, firstNeed)]);
    }

    /// One fill a level. After each the action hears whether a new level has begun.
    public void Play(int level, List<float> fills, Action<bool>? filled = null)
    {
        _imgPredictionExp.Value = fills[0];
        _imgCurrentExp.DoValue_Add(fills[0], 0, () =>
        {
            bool rose = fills.Count > 1;
            filled?.Invoke(rose);
            if (!rose)
                return;
            ShowLevel(level + 1);
            Play(level + 1, fills[1..], filled);
        });
    }
}
