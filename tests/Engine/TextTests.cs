using System.Numerics;

namespace Morvex.Tests.Engine;

public sealed class TextTests : IDisposable
{
    readonly Desk board = new();

    public void Dispose() => board.Dispose();

    Text Make(string value, float width = 1000, bool rich = true)
    {
        var text = board.Plain("text", 0, 0, width, 400).Add<Text>();
        (text.Value, text.Rich) = (value, rich);
        return text;
    }

    static float Width(Text text, string part)
    {
        var (value, before) = (text.Value, part);
        text.Value = before;
        float width = text.Measure(float.PositiveInfinity).X;
        text.Value = value;
        return width;
    }

    /// <summary>Returns the text with a | at each line break on screen.</summary>
    static string Lines(Text text)
    {
        var lines = new System.Text.StringBuilder();
        for (int i = 0; i < text.Value.Length; i++)
        {
            if (i > 0 && text.MarkAt(i).Y < text.MarkAt(i - 1).Y)
                lines.Append('|');
            lines.Append(text.Value[i]);
        }
        return lines.ToString();
    }

    [Theory]
    [InlineData("one two three", "one two", "one two |three")]
    [InlineData("one two three", "one tw", "one |two |three")]
    [InlineData("你好世界再见", "你好世界", "你好世界|再见")]
    [InlineData("你好世界，再见", "你好世界", "你好世|界，再见")]
    [InlineData("你好世界（再见）", "你好世界（", "你好世界|（再见）")]
    [InlineData("买 sword 吧", "买 sword", "买 sword |吧")]
    [InlineData("unbreakable", "unbrea", "unbrea|kable")]
    [InlineData("a\n\nb", "aaaa", "a\n|\n|b")]
    public void LinesBreakWhereReadersExpectIt(string value, string widest, string expected)
    {
        var text = Make(value);
        text.Rect.SetWidth(Width(text, widest));
        Assert.Equal(expected, Lines(text));
        Assert.Equal(expected.Count(c => c == '|') + 1, (int)MathF.Round(text.PreferredSize.Y / text.Size / text.LineStep));
    }

    [Theory]
    [InlineData("one two three four", "one two three", "one two |three four")]
    [InlineData("extraordinarily so", "extraordinarily ", "extraordinarily |so")]
    [InlineData("你好世界再见了", "你好世界再见", "你好世界|再见了")]
    [InlineData("你好吗，我很好谢谢", "你好吗，我很好", "你好吗，|我很好谢谢")]
    [InlineData("骆驼问起你的健康。都告诉它。", "骆驼问起你的健康。都", "骆驼问起你的健康。|都告诉它。")]
    [InlineData("请勿食用。说的就是你，戈姆。", "请勿食用。说的就是你，", "请勿食用。|说的就是你，戈姆。")]
    [InlineData("从货架上卖出的东西会带来活力", "从货架上卖出的东西会", "从货架上卖出的|东西会带来活力")]
    [InlineData("你的铁匠铺真是了不起啊", "你的铁匠铺真是了不", "你的铁匠铺真|是了不起啊")]
    [InlineData("法律意义上不是蘑菇帽子", "法律意义上不是", "法律意义上|不是蘑菇帽子")]
    public void ACentredTextHasLinesOfLikeLength(string value, string widest, string expected)
    {
        var text = Make(value);
        text.Align = Align.Centre;
        text.Rect.SetWidth(Width(text, widest));
        Assert.Equal(expected, Lines(text));
    }

    [Theory]
    [InlineData("他也是田里的顶梁柱。", true, "他也是田里的|顶梁柱。")]
    [InlineData("他也是田里的顶梁柱。", false, "他也是田里的顶梁|柱。")] // text must not jump while it's being typed
    [InlineData("他也是田里的顶梁\n柱。", true, "他也是田里的顶梁\n|柱。")]
    [InlineData("我来买的，顺便说说闲话。", true, "我来买的，|顺便说说闲话。")]
    public void NoTextEndsWithHalfAWordOnALineOfItsOwn(string value, bool rich, string expected)
    {
        var text = Make(value, rich: rich);
        text.Rect.SetWidth(Width(text, "他也是田里的顶梁"));
        Assert.Equal(expected, Lines(text));
        Assert.Equal(2, (int)MathF.Round(text.PreferredSize.Y / text.Size / text.LineStep));
    }

    [Theory]
    [InlineData("<color=red>red</color> and <b>bold</b>", "red and bold")]
    [InlineData("<color=#FF000080>never closed", "never closed")]
    [InlineData("a < b, <3 and <unknown>", "a < b, <3 and <unknown>")]
    [InlineData("<size=x>no size</size></b>", "no size")]
    [InlineData("<b><color=red>crossed</b></color>", "crossed")]
    [InlineData("<", "<")]
    public void TagsAreNotShownAndWhatIsNoneIs(string value, string shown)
    {
        Assert.Equal(shown.Length, Make(value).Length);
        Assert.Equal(value.Length, Make(value, rich: false).Length);
    }

    [Fact]
    public void ATextFitsIntoTheWidthThatItAskedForAndMarksFindTheirCharacters()
    {
        var text = Make("Ein Zwölftel, 一二三，four five\nsix", width: 120);
        foreach (var align in Enum.GetValues<Align>())
        {
            text.Align = align;
            for (int i = 0; i < text.Value.Length; i++)
                Assert.Equal(i, text.CharacterAt(text.MarkAt(i) + new Vector2(0.01f, 2)));
        }
        float free = text.Measure(float.PositiveInfinity).X;
        Assert.Equal(text.Measure(float.PositiveInfinity), text.Measure(free));
    }
}
