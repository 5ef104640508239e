/*
 * Checks the small language of trigger conditions, from text to answer. Parser.ParseBool turns a
 * text into a tree or throws FormatException, and Eval asks an IContext for variables and
 * functions; Sheet plays that part here. TriggerConditions.Holds does both for a player and
 * answers false where the parser would throw. The last test also covers conditions built from
 * objects instead of text.
 */
using SimpleExpressionEngine;

namespace Morvex.Tests.Lib;

public sealed class ConditionTests
{
    /// <summary>
    /// Knows one variable, gives 0 for others, and writes down each call so that a test can see
    /// what was evaluated and in which order.
    /// </summary>
    sealed class Sheet : IContext
    {
        public List<string> Calls { get; } = [];

        public double ResolveDoubleVariable(string name) => name == "five" ? 5 : 0;

        public double CallDoubleFunction(string name, double[] arguments)
        {
            Calls.Add($"{name}({string.Join(", ", arguments)})");
            return arguments[0];
        }
    }

    /// <summary>
    /// A number holds when it is above zero, so -1 and the NaN of 0 / 0 don't. The operators
    /// &amp;&amp; and || have equal rank and run from left to right: 1 || 0 &amp;&amp; 0 means (1
    /// || 0) &amp;&amp; 0.
    /// </summary>
    [Theory]
    [InlineData("1", true)]
    [InlineData("0", false)]
    [InlineData("-1", false)]
    [InlineData("five", true)]
    [InlineData("six", false)]
    [InlineData("1 || 0 && 0", false)]
    [InlineData("1 || (0 && 0)", true)]
    [InlineData("!(five > 5)", true)]
    [InlineData("2 < (1 + 2)", true)]
    [InlineData("--3 == 3", true)]
    [InlineData("1 + 2 * 3 == 7", true)]
    [InlineData("2 != 2", false)]
    [InlineData("0 / 0", false)]
    [InlineData("1 / 0 > 1000", true)]
    public void Holds(string text, bool expected) => Assert.Equal(expected, Parser.ParseBool(text).Eval(new Sheet()));

    /// <summary>
    /// A parenthesis at the start encloses a whole condition, so nothing may be compared with it
    /// afterwards, while one after an operator encloses a number. That is why an unclosed one has
    /// two different messages. With null only the exception's type is checked.
    /// </summary>
    [Theory]
    [InlineData("", "Unexpect token: EOF")]
    [InlineData("!!1", "Unexpect token: Not")]
    [InlineData("(1 + 2) > 2", "Unexpected characters at end of expression")]
    [InlineData("one two", "Unexpected characters at end of expression")]
    [InlineData("f()", "Unexpect token: CloseParens")]
    [InlineData("f(1", "Missing close parenthesis")]
    [InlineData("2 < (1", "Missing close parenthesis")]
    [InlineData("(1", "expect a close parens here")]
    [InlineData("a = 1", "unsupport assign local variant yet")]
    [InlineData("a & 1", "unsupport bit-wise and yet")]
    [InlineData("a | 1", "unsupport bit-wise or yet")]
    [InlineData("#", "Unexpected character: #")]
    [InlineData("1.2.3", null)]
    [InlineData(".", null)]
    public void FaultsAreNamed(string text, string? message)
    {
        var fault = Assert.Throws<FormatException>(() => Parser.ParseBool(text));
        if (message != null)
            Assert.Equal(message, fault.Message);
    }

    /// <summary>
    /// A stack overflow can't be caught in .NET and would end the whole test run, so the parser has
    /// to give up with an exception before it nests too deep. The chain of &amp;&amp; shows that
    /// this also goes for texts without parentheses.
    /// </summary>
    [Theory]
    [InlineData("(", "1", ")")]
    [InlineData("-", "1", "")]
    [InlineData("1 && ", "1", "")]
    public void EndlessTextsDoNotEndTheProgram(string before, string middle, string after) =>
        Assert.Throws<FormatException>(() =>
            Parser.ParseBool(string.Concat(Enumerable.Repeat(before, 100_000)) + middle + string.Concat(Enumerable.Repeat(after, 100_000)))
        );

    [Fact]
    public void BothSidesAreAsked()
    {
        var sheet = new Sheet();
        Assert.True(Parser.ParseBool("f(1, 2 * 3) || g(2)").Eval(sheet));
        // f returns 1, which already decides the ||, yet g is still called. Arguments are worked
        // out first, so f sees 6.
        Assert.Equal(["f(1, 6)", "g(2)"], sheet.Calls);
    }

    [Fact]
    public void AFaultyTriggerIsLoggedOnceAndNeverHolds()
    {
        using var game = new Game();
        ConfigCache.ShopKeeperSourceArray = [new(), new() { Exp = 100 }, new() { Exp = 300 }];
        ConfigCache.TaskSourceArray = [new() { SourceID = 1, NextID = 12 }, new() { SourceID = 12, NextID = 13 }, new() { SourceID = 13 }];
        // 299 experience is one short of the row with 300, so the keeper is at level 1. Being at
        // task 13 means that 12, which leads to it, is completed and 13 is not.
        var player = new Player
        {
            Exp = 299,
            DetailData =
            {
                CurrentTask = new() { DataID = 13 },
                BuildingInfos =
                {
                    new() { DataID = 3, Level = 2 },
                },
            },
        };

        Assert.True(TriggerConditions.Holds("Check_KeeperLevel(1) && HaveCompleted_Task(12) && Check_Building_Level(3, 2)", player));
        Assert.False(TriggerConditions.Holds("Check_KeeperLevel(2) || HaveCompleted_Task(13)", player));
        // A missing argument or an unknown function makes its part false without an exception.
        Assert.False(TriggerConditions.Holds("Check_Building_Level(3) || Unheard_Of(1)", player));
        for (int i = 0; i < 3; i++)
            Assert.False(TriggerConditions.Holds("Check_KeeperLevel(1", player));
        // Three questions with the same broken text leave one complaint, and the false answers
        // before them leave none.
        Assert.Single(game.Complaints);

        TownEventTriggerSource done = new() { Type = TownEventTriggerType.CompletedMainTask, Param1 = 12 },
            tooHigh = new() { Type = TownEventTriggerType.KeeperLevel, Param1 = 2 };
        Assert.True(
            player.CheckCondition(
                new()
                {
                    Combination = new()
                    {
                        Param1 = tooHigh,
                        Op = CombinationOp.OR,
                        Param2 = done,
                    },
                }
            )
        );
        // Without an Op both parts must hold, so the keeper level that is too high decides.
        Assert.False(
            player.CheckCondition(
                new()
                {
                    Combination = new() { Param1 = done, Param2 = tooHigh },
                }
            )
        );
    }
}
