using System.Text.RegularExpressions;

namespace Morvex.Tests.Client;

public sealed class LanguageTests(SampleStage stage) : IClassFixture<SampleStage>
{
    /// In every language.
    static readonly string[] names = ["Rosie", "English", "Morvex", "繁體中文", "简体中文"];

    /// The settings themselves, and the screens over which they open. Short words only stand out in the other direction.
    [Theory]
    [InlineData("Settings")]
    [InlineData("ShopOrders")]
    [InlineData("FeverRunning")]
    [InlineData("DungeonEntrance")]
    [InlineData("TownGrown")]
    [InlineData("LoginForm")]
    public void ANewLanguageLeavesNoWordOfTheOld(string sample)
    {
        Change(from: 0, to: 2, "[A-Za-z]{4,}");
        Change(from: 2, to: 0, @"\p{IsCJKUnifiedIdeographs}");

        void Change(int from, int to, string ofTheOld)
        {
            using var entered = stage.Enter();
            GlobalVar.LanguageIndex = from;
            stage.Open(Sample.Find(sample)!);
            LanguageSelector.Use(to);
            stage.Settle();
            NoneSays(ofTheOld);
        }
    }

    /// What somebody in the shop is just saying stays as it is.
    static void NoneSays(string words) =>
        SampleStage.None(
            from root in SampleStage.Roots()
            from text in root.GetAllBelow<Text>(inactiveToo: true)
            where Regex.IsMatch(text.Value, words) && !names.Contains(text.Value) && text.Object.Name != "InfoText"
            select $"{SampleStage.PathOf(text)}: {text.Value}"
        );

    /// Who has come into a language that he cannot read finds his way out.
    [Fact]
    public void WhetherToChangeItIsAskedInBothLanguages()
    {
        using var entered = stage.Enter();
        GlobalVar.LanguageIndex = 2;
        stage.Open(Sample.Find("LanguageQuestion")!);
        string asked = UIManager.TryGetWindow<WindowWarning>()!.LongText.Value;
        Assert.Contains("Change the language to English?", asked);
        Assert.Contains("英语", asked);
    }

    [Fact]
    public void NumbersInTextsMarkTheirThousandsAndKnowOneFromMany()
    {
        using var entered = stage.Enter();
        Assert.Equal("2,800 gems in all", MultiStringHelper.Format("Vip_GemsInAll", 2800));
        Assert.Equal("1 gem in all", MultiStringHelper.Format("Vip_GemsInAll", "1"));
    }
}
