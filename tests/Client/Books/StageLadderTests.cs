namespace Morvex.Tests.Client;

public sealed class StageLadderTests : IDisposable
{
    readonly Lib.Game game = new();

    public void Dispose() => game.Dispose();

    /// <summary>Four stages divide the ladder into five steps of 106 units, with a margin of 5 at each end.</summary>
    [Theory]
    [InlineData(0, 5)]
    [InlineData(5, 58)]
    [InlineData(10, 111)]
    [InlineData(45, 270)]
    [InlineData(100, 429)]
    [InlineData(150, 482)]
    [InlineData(9000, 540)]
    public void TheMarkerMovesEvenlyFromStageToStage(int made, float place)
    {
        ProductStageSourceEntity[] stages =
        [
            .. new[] { 10, 30, 60, 100 }.Select(count => new ProductStageSourceEntity { LevelupProductCount = count }),
        ];
        ConfigCache.EquipmentConfig = new()
        {
            Equipments =
            [
                new()
                {
                    SourceID = 1,
                    Blueprints = new() { Stages = stages },
                },
            ],
        };
        Assert.Equal(place, StageLadder.Fill(new() { EquipmentDataID = 1, ProduceCount = made }) * 540, 0.01);
    }
}
