namespace Morvex.Tests.Client;

public sealed class ProductOrderTests : IDisposable
{
    readonly Lib.Game game = new();

    public void Dispose() => game.Dispose();

    /// <summary>`made` lists recipes as id:count, the one made last at the end. Both recipes have stages at 10 and 20 items.</summary>
    [Theory]
    [InlineData(0, "1:1 2:1", "", "2 1")] // the last one first
    [InlineData(1, "2:1 1:1", "", "1 2")] // the higher level first
    [InlineData(2, "1:6 2:9", "", "2 1")] // 1 to go before 4 to go
    [InlineData(2, "1:25 2:19", "", "2 1")] // one with a next stage before one without
    [InlineData(2, "1:22 2:25", "", "2 1")] // further past the last stage first
    [InlineData(1, "1:9 2:1", "2", "2 1")] // new ones before all
    [InlineData(7, "2:1 1:1", "1", "2 1")] // an order that only older versions had
    public void TheListIsInOrder(int order, string made, string marked, string expected)
    {
        foreach (var row in ConfigCache.EquipmentConfig.Equipments)
            row.Blueprints = new() { Stages = [new() { LevelupProductCount = 10 }, new() { LevelupProductCount = 20 }] };
        var blueprints = made.Split(' ')
            .Select(
                (text, i) =>
                    text.Split(':') is var parts
                        ? new BlueprintsInfo
                        {
                            EquipmentDataID = int.Parse(parts[0]),
                            ProduceCount = int.Parse(parts[1]),
                            LastProduceTime = Lib.Game.Now.AddMinutes(i),
                        }
                        : null!
            )
            .ToList();
        int[] fresh = marked == "" ? [] : [int.Parse(marked)];
        Assert.Equal(
            expected,
            string.Join(' ', ProductOrder.Sort(blueprints, order, fresh).Select(blueprint => blueprint.EquipmentDataID))
        );
    }
}
