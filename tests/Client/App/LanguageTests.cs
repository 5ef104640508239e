using System.Text.RegularExpressions;
using Morvex.Engine;

namespace Morvex.Tests.Client;

public sealed class LanguageTests(SampleStage stage) : IClassFixture<SampleStage>
{
    /// In every language.
    static readonly string[] names = ["Rosie", "English", "Morvex"];

    /// The settings themselves, and the screens over which they open.
    [Theory]
    [InlineData("Settings")]
    [InlineData("ShopOrders")]
    [InlineData("FeverRunning")]
    [InlineData("DungeonEntrance")]
    [InlineData("TownGrown")]
    [InlineData("LoginForm")]
    public void ANewLanguageLeavesNoWordOfTheOld(string sample)
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find(sample)!);
        LanguageSelector.Use(2);
        stage.Settle();
        SampleStage.None(
            from root in SampleStage.Roots()
            from text in root.GetAllBelow<Text>(inactiveToo: true)
            where Regex.IsMatch(text.Value, "[A-Za-z]{4,}") && !names.Contains(text.Value)
            select $"{SampleStage.PathOf(text)}: {text.Value}"
        );
    }

    [Fact]
    public void Numbers_in_texts_mark_their_thousands_and_know_one_from_many()
    {
        using var entered = stage.Enter();
        Assert.Equal("2,800 gems in all", MultiStringHelper.Format("Vip_GemsInAll", 2800));
        Assert.Equal("1 gem in all", MultiStringHelper.Format("Vip_GemsInAll", "1"));
    }
}
