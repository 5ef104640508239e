/*
 * Checks the text forms of commands: the present three-field GamerCommand, lists of them, and the
 * older GameCommand with its conversion to the present form. Most cases pin down what happens to
 * odd input, which differs by entry point: a faulty command can become None, be dropped from a
 * list, throw, or leave an object unchanged.
 */
namespace Morvex.Tests.Lib;

public sealed class CommandTests
{
    /// <summary>
    /// A type may be a name or a number, and an unknown number is kept. Known types with too few or
    /// too many fields, or with a fraction, become None, and None drops its parameters.
    /// </summary>
    [Theory]
    [InlineData("Add_Coin,0,100", "Add_Coin,0,100")]
    [InlineData(" 256 , 0 , +100 ", "Add_Coin,0,100")]
    [InlineData("9999,1,2", "9999,1,2")]
    [InlineData("Add_Coin", "None,0,0")]
    [InlineData("Add_Coin,1,2,3", "None,0,0")]
    [InlineData("Add_Coin,0,1.5", "None,0,0")]
    [InlineData("0,4,5", "None,0,0")]
    public void TextsAreRead(string text, string command) => Assert.Equal(command, GamerCommand.FromString(text).ToString());

    /// <summary>
    /// The type must be readable: names are case-sensitive, 4294967296 is 2^32 and too large for 32
    /// bits, and a semicolon at the end leaves an empty last command.
    /// </summary>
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
        // The middle command lacks a field, so it is read as None and left out instead of
        // throwing.
        Assert.Equal(
            ["Add_Key,0,1", "Add_Coin,0,2"],
            GamerCommandHelper.ParseGamerCommands("Add_Key,0,1;Add_Hero_Exp,3;Add_Coin,0,2").Select(command => command.ToString())
        );
        Assert.Equal("", GamerCommandHelper.ConvertToString([]));
    }

    [Theory]
    [InlineData(134, GainSource.SplitCoinTrans)]
    [InlineData(135, GainSource.UnCategory)]
    [InlineData(-1, GainSource.UnCategory)]
    public void UnknownReasonsHaveNoCategory(int value, GainSource reason) => Assert.Equal(reason, GainSourceHelper.Parse(value));
}

public sealed class OlderCommandTests
{
    /// <summary>
    /// Fields can change places: in type 22 the amount 50 comes before the hero's 7. In type 29 the
    /// fourth field picks the new type, so 3 leads to the epic one and 6 to null, even though the
    /// text itself was parsed.
    /// </summary>
    [Theory]
    [InlineData("23,5,100", "Add_Coin,0,100")]
    [InlineData("22,0,50,7", "Add_Hero_Exp,7,50")]
    [InlineData("29,0,1201,3,2", "Add_EpicEquipment_Count,1201,2")]
    [InlineData("29,0,1201,6,2", null)]
    [InlineData("47,0,5,6", "Add_Item_Count,5,6")]
    [InlineData("1024,0,5,6", "AccountLTV_Date_CountDay,5,6")]
    [InlineData("10,0", null)]
    public void BecomePresentOnes(string text, string? present)
    {
        Assert.True(GameCommand.TryParser(text, out var command));
        Assert.Equal(present, command.ConvertToGamerCommands()?.ToString());
    }

    /// <summary>
    /// The third field must agree for type 2 but not for type 46, and type 29 also compares the
    /// fourth.
    /// </summary>
    [Theory]
    [InlineData("2,0,1,5", "2,0,1,6", true, 11)]
    [InlineData("2,0,1,5", "2,0,3,6", false, 5)]
    [InlineData("46,0,1,5", "46,0,3,6", true, 11)]
    [InlineData("29,0,1,2,5", "29,0,1,3,6", false, 5)]
    public void MergeWhenTheyGiveTheSame(string text, string more, bool merged, int count)
    {
        GameCommand.TryParser(text, out var command);
        GameCommand.TryParser(more, out var other);
        // The tuple is evaluated from left to right, so the count is read after the merge; a
        // refused merge leaves it at 5.
        Assert.Equal((merged, count), (command.AddCommand(other), command.CommonCount));
    }

    [Fact]
    public void FaultyTextsChangeNothing()
    {
        var command = new GameCommand();
        command.Deserialize("23,135");
        Assert.Equal("23,0,0,0,0", command.Serialize());
        command.Deserialize("24,0,x");
        // The x spoils the whole text, so not even the readable type 24 is taken over.
        Assert.Equal(GameCommandType.AddCoin, command.Type);
    }
}
