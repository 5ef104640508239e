namespace Morvex;

/// <summary>A bar with the current and the expected experience, and the level. Animates a gain level by level.</summary>
public sealed class PredictionExpBar : Component
{
    public Text _txtLevel;
    public ProgressBar _imgCurrentExp,
        _imgPredictionExp;

    /// <summary>Shows a level, counted from 0, and its experience.</summary>
    public void SetExp(float fill, int level)
    {
        ShowLevel(level);
        SetFills(fill, fill);
    }

    public void ShowLevel(int level) => _txtLevel.Value = $"{level + 1}";

    public void SetFills(float current, float predicted) => (_imgCurrentExp.Value, _imgPredictionExp.Value) = (current, predicted);

    public void SetView(int exp, int added, int needed) => SetFills(Share(exp, needed), Share(exp + added, needed));

    /// <summary>How full the bar is, from 0 to 1. It is full if nothing more is needed.</summary>
    public static float Share(float exp, float needed) => needed > 0 ? Math.Min(1, exp / needed) : 1;

    /// <summary>Plays a gain of experience. Without `lastNeed`, the last level needs as much as the first.</summary>
    public void UpdateShow(int fromLevel, int toLevel, int fromExp, int toExp, float firstNeed, float lastNeed = -1)
    {
        SetExp(Share(fromExp, firstNeed), fromLevel);
        if (toLevel > fromLevel)
            Play(fromLevel, [.. Enumerable.Repeat(1f, toLevel - fromLevel), Share(toExp, lastNeed > 0 ? lastNeed : firstNeed)]);
        else if (toExp > fromExp)
            Play(fromLevel, [Share(toExp, firstNeed)]);
    }

    /// <summary>Plays one fill per level. After each, `filled` is called with true if a new level has begun.</summary>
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
