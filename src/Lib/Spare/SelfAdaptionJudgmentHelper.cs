namespace Morvex.Lib;

public static class SelfAdaptionJudgmentHelper
{
    public delegate bool SelfAdaptionJudgment(float value);

    /// <summary>Returns a function that compares values with a target. After `threshold` failures in a row, their mean becomes the target.</summary>
    public static SelfAdaptionJudgment GetSelfAdaptionJudgment(bool lessOrEqualPasses, float target, int threshold)
    {
        int failures = 0;
        float sum = 0;
        return value =>
        {
            bool passes = lessOrEqualPasses ? value <= target : value > target;
            if (!passes)
            {
                sum += value;
                if (++failures < threshold)
                    return false;
                target = sum / failures;
            }
            (failures, sum) = (0, 0);
            return passes;
        };
    }
}
