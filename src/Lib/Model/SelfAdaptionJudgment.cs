namespace Morvex.Lib;

/// Judges values by a target. After some failures in a row the target moves to their mean.
public sealed class SelfAdaptionJudgment(bool lessOrEqualPasses, float target, int threshold)
{
    int failures;
    float sum;

    public bool Judge(float value)
    {
        bool passes = lessOrEqualPasses ? value <= target : value > target;
        if (!passes)
        {
            sum += value;
            if (++failures < threshold)
                return false;
            target = sum / failures;
        }
        failures = 0;
        sum = 0;
        return passes;
    }
}
