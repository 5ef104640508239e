using System.Text.RegularExpressions;

namespace Morvex.Tests.Client;

public sealed class LanguageTests(SampleStage stage) : IClassFixture<SampleStage>
{
    /// <summary>Names that are the same in every language.</summary>
    static readonly string[] names = ["Rosie", "English", "Morvex", "繁體中文", "简体中文"];

    /// <summary>
    /// Changes the language and back, in the settings and on screens that may be open below them. English words of up to three letters aren't checked.
    /// </summary>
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
            UIManager.Instance!.ClearCaching(); // hidden parts of a reused window can still say what an earlier sample filled in
            GlobalVar.LanguageIndex = from;
            stage.Open(Sample.Find(sample)!);
            LanguageSelector.Use(to);
            stage.Settle();
            NoneSays(ofTheOld);
        }
    }

    /// <summary>Checks that no text on screen matches `words`, except for what people in the shop are saying.</summary>
    static void NoneSays(string words) =>
        SampleStage.None(
            from root in SampleStage.Roots()
            from text in root.GetAllBelow<Text>(inactiveToo: true)
            where Regex.IsMatch(text.Value, words) && !names.Contains(text.Value) && text.Object.Name != "InfoText"
            select $"{SampleStage.PathOf(text)}: {text.Value}"
        );

    /// <summary>Players who have chosen a language that they can't read must find their way back.</summary>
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
