namespace Morvex.Tests.Client;

public sealed class NameTests(SampleStage stage) : IClassFixture<SampleStage>
{
    [Theory]
    [InlineData("王", "panelname_shortname")]
    [InlineData("", "panelname_emptyname")]
    [InlineData("王小", null)]
    [InlineData("ABCDEFGHIJKLMNOPQ", "FirmNameIsTooLong")]
    [InlineData("ABCDEFGHIJKLMNOP", null)]
    [InlineData("Bo* fuck", "PanelName_SpecialCharacter")]
    [InlineData("xxfuckyy", "panelname_wordbadname")]
    [InlineData("fucyk", null)]
    [InlineData("aDmins", "panelname_wordbadname")]
    [InlineData("Ａdmin", "panelname_wordbadname")]
    [InlineData("管理員王", "panelname_wordbadname")]
    [InlineData("ab\u200B\u200B", "panelname_shortname")]
    public void NamesAreCheckedInOrder(string name, string? refusal)
    {
        using var entered = stage.Enter();
        stage.Settle(0);
        Assert.Equal(refusal, PanelName.Refusal(name));
    }

    [Fact]
    public void EachLanguageForbidsTheWordsOfAll()
    {
        static string Words(string language) =>
            File.ReadAllText(Path.Combine(Repository.Content, "Assets", "Text", language, "NetWords.json"));
        Assert.Equal(Words("CN"), Words("TW"));
    }

    [Theory]
    [InlineData("九个汉字的名字太长", 16, "九个汉字的名字太")]
    [InlineData("abc", 2, "ab")]
    [InlineData("a😀b", 3, "a")]
    [InlineData("ab?", 3, "ab")]
    public void LongNamesAreCutBetweenLetters(string name, int width, string left) => Assert.Equal(left, PanelName.CtrCut(name, width));

    [Fact]
    public void TheDieDrawsNoNameThatIsRefused()
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find("Naming")!);
        Host.Get<ForbiddenWords>().Add(".q");
        for (int i = 0; i < 200; i++)
        {
            UIManager.TryGetWindow<PanelName>()!.RandomName();
            Assert.Null(PanelName.Refusal(UIManager.TryGetWindow<PanelName>()!.nameField.Value));
        }
        Host.Get<ForbiddenWords>().Add("."); // now every name is forbidden
        UIManager.TryGetWindow<PanelName>()!.RandomName();
        Assert.NotEqual("", UIManager.TryGetWindow<PanelName>()!.nameField.Value);
    }
}
