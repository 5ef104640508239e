using Morvex.Lib;

namespace Morvex.Tests.Lib;

public sealed class CommandTests
{
    [Theory]
    [InlineData("Add_Coin,0,100", "Add_Coin,0,100")]
    [InlineData(" 256 , 0 , +100 ", "Add_Coin,0,100")]
    [InlineData("9999,1,2", "9999,1,2")]
    [InlineData("Add_Coin", "None,0,0")]
    [InlineData("Add_Coin,1,2,3", "None,0,0")]
    [InlineData("Add_Coin,0,1.5", "None,0,0")]
    [InlineData("0,4,5", "None,0,0")]
    public void TextsAreRead(string text, string command) => Assert.Equal(command, GamerCommand.FromString(text).ToString());

    [Theory]
    [InlineData("")]
    [InlineData(" ,0,1")]
    [InlineData("add_coin,0,1")]
    [InlineData("4294967296,0,1")]
    [InlineData("Add_Coin,0,1;")]
    public void NoTypeIsAnError(string text) => Assert.Throws<FormatException>(() => GamerCommandHelper.ParseGamerCommands(text));

    [Fact]
    public void ListsKeepTheirOrderAndDropNothings()
    {
        Assert.Equal(["Add_Key,0,1", "Add_Coin,0,2"], GamerCommandHelper.ParseGamerCommands("Add_Key,0,1;Add_Hero_Exp,3;Add_Coin,0,2").Select(command => command.ToString()));
        Assert.Equal("", GamerCommandHelper.ConvertToString([]));
    }

    [Theory]
    [InlineData(134, GainSource.SplitCoinTrans)]
    [InlineData(135, GainSource.UnCategory)]
    [InlineData(-1, GainSource.UnCategory)]
    public void UnknownReasonsHaveNoCategory(int value, GainSource reason) => Assert.Equal(reason, GainSourceHelper.Parse(value));
}
