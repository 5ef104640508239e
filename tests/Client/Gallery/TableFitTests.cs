namespace Morvex.Tests.Client;

/// <summary>The names of tasks, furniture, goods and heroes must fit wherever they are shown.</summary>
public sealed class TableFitTests(SampleStage stage) : IClassFixture<SampleStage>
{
    [Theory]
    [InlineData("MainScreen", "TaskName", "tasks")]
    [InlineData("TaskBoard", "_taskDesc", "tasks")]
    [InlineData("FurnitureList", "SingleName", "furniture")]
    [InlineData("ProductList", "EName", "equipment")]
    [InlineData("Storage", "EName", "equipment")]
    [InlineData("EquipmentDetail", "EName", "equipment")]
    [InlineData("MaterialRunOut", "EName", "equipment")]
    [InlineData("Judgement", "EquipName", "equipment")]
    [InlineData("NewHero", "About", "heroes")]
    public void EveryRowOfATableFitsItsPlace(string sample, string place, string table) => stage.AllFit(sample, place, () => Words(table));

    static IEnumerable<string> Words(string table) =>
        table switch
        {
            "tasks" => ConfigCache.TaskSourceArray.Select(row =>
                new TaskInfo { DataID = row.SourceID, GroupType = TaskGroup.MainTask }.GetTaskName()
            ),
            "heroes" => ConfigCache.HeroSourceArray.Select(row => MultiStringHelper.GetHeroDescInfo(row.SourceID)),
            "equipment" => ConfigCache.EquipmentConfig.Equipments.Select(row => MultiStringHelper.EquipName(row.SourceID)),
            _ => ConfigCache.DecorationSource.Select(row => MultiStringHelper.FurnitureName(row.SourceID, FurnitureType.Decoration)),
        };
}
