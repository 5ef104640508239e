/*
 * Pins down how the small helpers for lists, texts, numbers, chance, encryption and logging behave
 * at their edges. Most tests call static methods directly and compare several results at once as a
 * tuple. The room gives each test a host and shows whether anything reached the log. Many expected
 * values are odd on purpose, such as 7/0 giving 7, and callers may rely on them.
 */
using System.Text;

namespace Morvex.Tests.Framework;

public sealed class HelperTests : IDisposable
{
    readonly Room room = new();

    public void Dispose() => room.Dispose();

    [Fact]
    public void ReadsPastTheEndGiveDefaults()
    {
        List<int> numbers = [5, 7];
        // Dequeue takes from the front and gives the default of the type once the list is empty,
        // instead of throwing.
        Assert.Equal([5, 7, 0], new[] { numbers.Dequeue(), numbers.Dequeue(), numbers.Dequeue() });
        Assert.Equal((0, 0, null), (new[] { 1, 2, 3 }.Get(3), new[] { 1, 2, 3 }.Get(-1), ((List<string>?)null).Get(0)));
        string[] texts = [" 12 ", "12a", "True", "1.5", ""];
        // Spaces around a number are accepted, but "12a" is no number and gives the fallback 3. An
        // index past the end gives its fallback too.
        Assert.Equal(
            (12, 3, true, 1.5f, 9),
            (texts.GetInt(0), texts.GetInt(1, 3), texts.GetBool(2), texts.GetFloat(3), texts.GetInt(8, 9))
        );
        Assert.Equal(default, texts.GetDateTime(4));
    }

    [Fact]
    public void ListsFillUpAndReplace()
    {
        List<int> list = [1, 2];
        // Writes 9 at index 4 and fills the gap before it with 0.
        list.Set(4, 9, 0);
        Assert.Equal([1, 2, 0, 0, 9], list);
        // With isUnique an equal value elsewhere is replaced by the filler. The index -1 writes
        // nowhere, so only the old 9 turns into 0.
        list.Set(-1, 9, 0, isUnique: true);
        Assert.Equal([1, 2, 0, 0, 0], list);

        var groups = new Dictionary<string, List<int>>();
        groups.Add("a", 1, isUniqueItem: true);
        groups.Add("a", 1, isUniqueItem: true);
        Assert.Equal([1], groups["a"]);
        // Removing the last item of a group removes its key as well.
        groups.Remove("a", one => one == 1);
        Assert.Empty(groups);
        // Starts at index 3, goes round the end and stops with index 1: indexes 3, 4, 0 and 1.
        Assert.Equal([4, 5, 1, 2], new List<int> { 1, 2, 3, 4, 5 }.LoopGet(3, 1));
        // Finds the item that meets the first condition, here 3, and searches on from there past
        // the end for the next one that meets the second.
        Assert.Equal(1, new List<int> { 1, 2, 3 }.RoundRobin(one => one == 3, one => one < 3));
    }

    [Theory]
    [InlineData("a, b,,c", 4, 3)]
    [InlineData("", 0, 0)]
    [InlineData(null, 0, 0)]
    public void PiecesKeepTheirSpaces(string? text, int all, int full)
    {
        // Despite its name the method leaves spaces in place, so the second piece is " b". A null
        // text gives no pieces.
        Assert.Equal(all, StringHelper.SplitTrim(text, ",").Length);
        Assert.Equal(full, StringHelper.SplitTrim(text, ",", StringSplitOptions.RemoveEmptyEntries).Length);
        if (all > 1)
            Assert.Equal(" b", StringHelper.SplitTrim(text, ",")[1]);
    }

    [Fact]
    public void FlagTextsGrowWithTheirIds()
    {
        // Ids count from 1 and each owns a slot, one character wide unless a longer value is
        // given. Missing slots are filled with dashes: id 2 with "ab" starts at (2 - 1) * 2 = 2,
        // hence "--ab". Asking past the end gives false.
        Assert.Equal(("111", "1-1", "--ab"), (StringHelper.Set("1-1", 2), StringHelper.Set("1", 3), StringHelper.Set(null, 2, "ab")));
        Assert.Equal([true, false, true, false], Enumerable.Range(1, 4).Select(id => StringHelper.Has("1-1", id)));
        Assert.Equal("ab", StringHelper.Get("--ab", 2, 2));
    }

    [Theory]
    [InlineData("Icon/Hero/hero_01.png", "hero_01")]
    [InlineData("hero_01", "hero_01")]
    [InlineData("a.b/hero", "hero")]
    public void FileNames(string path, string name) => Assert.Equal(name, StringHelper.GetFileNameWithoutSuffix(path));

    [Fact]
    public void TextForms()
    {
        Assert.Equal(("%41", "A"), (StringHelper.Hex("A"), StringHelper.UnHex("%41")));
        // Each Chinese character counts as two, so the length is 2 + 2 * 2 = 6.
        Assert.Equal(("3,10,7", 6), (StringHelper.ToArrayString([3, 10, 7]), StringHelper.GetLength("ab剑士")));
        Assert.Equal(2.5f, StringHelper.ToDictionary<int, float>("1:2.5;3:4;5", ";", ":")[1]);
    }

    /// <summary>
    /// A value a hair below a whole number is lifted to it before the fraction is cut off towards
    /// zero. Values beyond the range of int stop at its limit.
    /// </summary>
    [Theory]
    [InlineData(2.9999999999999996, 3)]
    [InlineData(-2.5, -2)]
    [InlineData(1e12, int.MaxValue)]
    public void NoiseGoesBeforeTruncation(double value, int whole) => Assert.Equal(whole, value.ToInt());

    /// <summary>
    /// A detour through float would give 123456792, as a float holds only 24 significant bits.
    /// </summary>
    [Fact]
    public void LargeWholeNumbersStayExact() => Assert.Equal(123456789, LinqHelper.ToInt(123456789));

    /// <summary>
    /// Shortening starts at one million. Thousands and millions are rounded to whole numbers, so
    /// 1234.567 becomes 1235K, and billions keep two decimals. Negative numbers stay as they are.
    /// </summary>
    [Theory]
    [InlineData(999_999, "999999")]
    [InlineData(1_000_000, "1000K")]
    [InlineData(1_234_567, "1235K")]
    [InlineData(1_500_000_000, "1500M")]
    [InlineData(12_345_678_901, "12.35B")]
    [InlineData(-5_000_000, "-5000000")]
    public void ShortNumbers(long value, string text) => Assert.Equal(text, MathHelper.ToDigital(value));

    /// <summary>
    /// Powers are taken from the left: (2^3)^2 = 64, not 2^9. Dividing by zero gives the dividend,
    /// and a letter or an open bracket is passed over. Sums that cannot be read give a message as
    /// their result, not an exception.
    /// </summary>
    [Theory]
    [InlineData("1+2*3", "7")]
    [InlineData("-(2+3)*2", "-10")]
    [InlineData("7/0", "7")]
    [InlineData("2^3^2", "64")]
    [InlineData("1 + (2 x", "3")]
    [InlineData("1.2.3", "发现异常数据值.")]
    [InlineData("(1)(2)", "运算没有完成.")]
    [InlineData("", "结果丢失..")]
    public void TypedSums(string sum, string result) => Assert.Equal(result, MathHelper.Calculate(sum));

    [Fact]
    public void DivisionAndScales()
    {
        // DivideLess rounds down and DivideMore up, but DivideMore gives at least 1, even for 0. A
        // divisor of 0 returns the dividend.
        Assert.Equal(
            (3, 4, 3, 1, 1, 5),
            (
                MathHelper.DivideLess(7, 2),
                MathHelper.DivideMore(7, 2),
                MathHelper.DivideMore(6, 2),
                MathHelper.DivideMore(1, 2),
                MathHelper.DivideMore(0, 2),
                MathHelper.DivideLess(5, 0)
            )
        );
        // Each step fills an equal share of the scale: with two steps, 150 is the full first half
        // plus half of the second, 0.5 + 0.25.
        Assert.Equal(
            (0.25f, 0.75f, 1f),
            (MathHelper.GetScale(50, [100, 200]), MathHelper.GetScale(150, [100, 200]), MathHelper.GetScale(200, [100, 200]))
        );
        Assert.Equal(["AB", "AC", "BC"], MathHelper.GetSortList(["A", "B", "C"], 2).Select(pair => string.Concat(pair)));
        Assert.Empty(MathHelper.GetSortList([1, 2, 3], 4));
    }

    [Fact]
    public void ChanceHasBothEnds()
    {
        // The upper bound can be drawn too, and if it lies below the lower one, the lower one is
        // returned.
        Assert.Equal((5, 5), (MathHelper.GetRandom(5, 5), MathHelper.GetRandom(5, 3)));
        Assert.Equal([0, 1], Enumerable.Range(0, 100).Select(_ => MathHelper.GetRandom(0, 1)).Distinct().Order());
        // Chances are given in parts of ten thousand.
        Assert.Equal((false, true), (MathHelper.HasChance(0), MathHelper.HasChance(10000)));
        MathHelper.SetSeed(7);
        int first = MathHelper.GetRandom(0, 1000000);
        MathHelper.SetSeed(7);
        Assert.Equal(first, MathHelper.GetRandom(0, 1000000));
        Assert.Equal([1, 1, 2], RandomHelper.Shuffle([1, 2, 1]).Order()); // keeps duplicates
        Assert.Equal(
            2,
            new List<int> { 1, 2, 3, 4, 5 }
                .Shuffle(2)
                .Distinct()
                .Count()
        );
    }

    [Fact]
    public void TableTextsSurviveTheCipher()
    {
        foreach (string text in (string[])["", "{\"Name\":\"剑\"}", new('a', 16)])
            Assert.Equal(text, RijndaelHelper.Decrypt(RijndaelHelper.Encrypt(text)));
        // Padding always adds something: an empty text becomes one block of 16 bytes, 24
        // characters in Base64, and a text of exactly 16 bytes becomes two blocks, 44 characters.
        Assert.Equal((24, 44), (RijndaelHelper.Encrypt("").Length, RijndaelHelper.Encrypt(new('a', 16)).Length));
        // 17 bytes are not a multiple of the block size, so decrypting throws instead of returning
        // damaged text.
        Assert.ThrowsAny<Exception>(() => RijndaelHelper.Decrypt(Convert.ToBase64String(Encoding.UTF8.GetBytes("seventeen bytes!!"))));
    }

    [Fact]
    public void TheTrailKeepsTheLastLines()
    {
        // Of 25 lines the last 21 are kept, so the oldest is number 5. None of them goes to the
        // room's log.
        for (int i = 1; i <= 25; i++)
            LogHelper.Log(i, "a", true);
        Assert.Equal((21, "5, a, True", 0), (LogHelper.Lines.Count, LogHelper.Lines[0], room.Entries.Count));
        int drawers = 0;
        // The callback runs when the mode turns to drawing, and only the first time: switching off
        // and on again must not add a second drawer.
        LogHelper.DrawWith(() => drawers++);
        LogHelper.Mode = LogMode.PrintOnGUI;
        LogHelper.Mode = LogMode.None;
        LogHelper.Mode = LogMode.PrintOnGUI;
        Assert.Equal(1, drawers);
    }
}
