/*
 * Checks random choices with the chance taken out: a fixed draw, a known sequence and a judgment
 * that remembers its failures.
 */
namespace Morvex.Tests.Lib;

public sealed class RandomTests
{
    sealed class Fixed(int draw) : Random
    {
        public override int Next(int maxValue) => draw;
    }

    /// <summary>
    /// The weights add up to 4: draws 0 to 2 fall to index 1 and draw 3 to index 3, so a weight of
    /// 0 is passed over.
    /// </summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(2, 1)]
    [InlineData(3, 3)]
    public void WeightsDecide(int draw, int index) =>
        Assert.Equal(index, Morvex.Lib.RandomHelper.RandProbabilityArray(new Fixed(draw), [0, 3, 0, 1]));

    [Fact]
    public void SeededDrawsRepeat()
    {
        using var host = new Brevatis.Framework.Host().Enter();
        Assert.Equal([16838, 5758, 10113], [DecisionRandom.Rand(), DecisionRandom.Rand(), DecisionRandom.Rand()]);
        // RandBool(1) starts the sequence again and uses up its first number, so the second one
        // follows.
        Assert.Equal((true, 5758), (DecisionRandom.RandBool(1), DecisionRandom.Rand()));
    }

    [Fact]
    public void TheTargetMovesAfterFailuresInARow()
    {
        var judgment = SelfAdaptionJudgmentHelper.GetSelfAdaptionJudgment(lessOrEqualPasses: true, target: 10, threshold: 3);
        // After 12, 14 and 16 fail in a row the target has risen, and 13 passes. The calls share
        // state, so their order counts.
        Assert.Equal([false, true, false, false, false, true], new[] { 12f, 9, 12, 14, 16, 13 }.Select(judgment.Invoke));
    }
}
