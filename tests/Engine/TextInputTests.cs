using System.Numerics;

namespace Morvex.Tests.Engine;

public sealed class TextInputTests : IDisposable
{
    readonly Desk desk = new();
    readonly TextInput input;
    readonly List<string> told = [];

    public TextInputTests()
    {
        var field = desk.Box("field", 0, 0, 200, 40);
        input = field.Add<TextInput>();
        input.Label = desk.Plain("label", 0, 0, 180, 30, field).Add<Text>();
        input.Changed.Add(text => told.Add(text));
    }

    public void Dispose() => desk.Dispose();

    /// <summary>Plays keys: letters are typed, names in brackets pressed, with ^ for Control and + for Shift.</summary>
    void Play(string keys)
    {
        for (int i = 0; i < keys.Length; i++)
        {
            if (keys[i] != '[')
            {
                int end = keys.IndexOf('[', i) is >= 0 and var next ? next : keys.Length;
                foreach (var rune in keys[i..end].EnumerateRunes())
                    desk.Hand.Type(rune.ToString());
                i = end - 1;
                continue;
            }
            int close = keys.IndexOf(']', i);
            string name = keys[(i + 1)..close];
            desk.Hand.Press(Enum.Parse<Key>(name.Trim('^', '+')), name.Contains('+'), name.Contains('^'));
            i = close;
        }
    }

    [Theory]
    [InlineData("héllo 你好", "héllo 你好", "")]
    [InlineData("abc[Left][Left]x[End]y[Home]z", "zaxbcy", "")]
    [InlineData("one two,三四[^Left]x[^Left][^Left][+^Right]", "one two,x三四", ",")]
    [InlineData("a👩‍🚀b[Left][Backspace]", "ab", "")]
    [InlineData("😀😀[Left][Delete][Left][Right]c", "😀c", "")]
    [InlineData("abc[+Left][+Left][^C][End][^V][^V]", "abcbcbc", "")]
    [InlineData("abc def[^A][^X]x[^V]", "xabc def", "")]
    [InlineData("abc def[^Backspace]x[^Z][^Z][^Z]", "abc", "")]
    [InlineData("abc def[^Backspace][^Z][^+Z]", "abc ", "")]
    [InlineData("abc[^A]x[^Z]", "abc", "abc")]
    [InlineData("abc[+Home][Left]x", "xabc", "")]
    public void KeysEdit(string keys, string text, string selected)
    {
        desk.Hand.Click("field");
        Play(keys);
        Assert.Equal((text, selected), (input.Value, input.Selection));
        Assert.Equal(text, input.Label!.Value);
    }

    /// <summary>While an input method composes a word, the window also reports the keys meant for it.</summary>
    [Fact]
    public void KeysOfAnInputMethodChangeNothing()
    {
        string submitted = "";
        input.Submitted.Add(text => submitted += text + ".");
        desk.Hand.Click("field");
        Play("你好");
        Compose("sh[Backspace][Backspace]", "");
        Play("[Backspace]");
        Compose("shijie[Left][Enter]", "世界");
        Assert.Equal(("你世界", ""), (input.Value, submitted));
        Play("[Enter]");
        Assert.Equal("你世界.", submitted);

        void Compose(string keys, string word)
        {
            desk.Stage.Device.LetterKeys = keys.IndexOf('[');
            desk.World.Run(0.1f);
            Play(keys[keys.IndexOf('[')..] + word);
        }
    }

    /// <summary>Happens with fast typing on a slow machine, and with password managers.</summary>
    [Fact]
    public void LettersAndKeysOfOneFrameKeepTheirOrder()
    {
        var second = desk.Box("second", 0, 100, 200, 40).Add<TextInput>();
        second.Label = desk.Plain("label", 0, 0, 180, 30, second.Object).Add<Text>();
        string submitted = "";
        second.Submitted.Add(text => submitted = text);
        desk.Hand.Click("field");
        desk.Stage.Device.Type("anne");
        desk.Stage.Device.Press(Key.Backspace);
        desk.Stage.Device.Press(Key.Tab);
        desk.Stage.Device.Type("secret1");
        desk.Stage.Device.Press(Key.Enter);
        desk.World.Frame(0.1f);
        Assert.Equal(("ann", "secret1", "secret1"), (input.Value, second.Value, submitted));
    }

    [Fact]
    public void AHandlerMayCutTheText()
    {
        input.Changed.Add(text => input.Value = text.Length > 3 ? text[..3] : text);
        desk.Hand.Click("field");
        Play("abcde");
        Assert.Equal("abc", input.Value);
        Assert.Equal(["a", "ab", "abc", "abcd", "abce"], told);
        Play("[Backspace]x");
        Assert.Equal("abx", input.Value);
        input.Value = "";
        Assert.Equal("", told[^1]);
        input.MaxLength = 4;
        Play("ab");
        desk.Stage.Device.Clipboard = "\r\n😀";
        input.Changed.Set(told.Add);
        Play("[^V]");
        Assert.Equal("ab ", input.Value); // there is room for only half of the emoji
    }

    [Fact]
    public void TheGameHearsNoKeysOfATypist()
    {
        var heard = new List<Key>();
        desk.Canvas.Add<Listener>().Heard = heard;
        Play("[Enter][A]x");
        desk.Hand.Click("field");
        Play("[A][Space][Enter][Escape]");
        desk.Hand.MoveTo(new Vector2(5, 5));
        desk.Stage.Device.Down = true;
        desk.World.Frame(0.03f);
        Play("[A]");
        Assert.Equal([Key.Enter, Key.A, Key.Escape, Key.A], heard);
    }

    sealed class Listener : Component
    {
        public List<Key> Heard;

        protected override void OnUpdate(float seconds) => Heard.AddRange(World.Input.Pressed);
    }

    [Fact]
    public void EnterSubmitsWhatWasTypedBeforeIt()
    {
        input.Submitted.Add(text => told.Add("submit " + text));
        desk.Hand.Click("field");
        desk.Stage.Device.Type("hi");
        Play("[Enter]");
        Assert.Equal("submit hi", told[^1]);
        Assert.True(input.Focused);
        input.Ended.Add(text => told.Add("end " + text));
        Play("[Enter]");
        Assert.Equal(["end hi", "submit hi"], told[^2..]);
        Assert.False(input.Focused);
        desk.Hand.Click("field");
        input.Object.Active = false;
        Assert.Equal("end hi", told[^1]);
        Assert.Null(desk.World.Keyboard.Focused);
    }

    [Fact]
    public void TheMouseSelectsAndLongTextsScroll()
    {
        var label = input.Label!;
        input.Value = "many words in a long line that does not fit";
        desk.Hand.Click("field");
        Play("[End]");
        desk.World.Frame(0.03f);
        float end = label.MarkAt(input.Value.Length).X + label.Rect.Shift.X;
        Assert.InRange(end, label.Rect.Box.Max.X - 10, label.Rect.Box.Max.X);
        Play("[Home]");
        desk.World.Frame(0.03f);
        Assert.Equal(0, label.Rect.Shift.X);

        desk.World.Run(1);
        var (from, to) = (
            label.Rect.ToPixels(label.MarkAt(5) + new Vector2(1, 3)),
            label.Rect.ToPixels(label.MarkAt(10) + new Vector2(1, 3))
        );
        desk.Hand.MoveTo(from);
        desk.Stage.Device.Down = true;
        desk.World.Frame(0.03f);
        desk.Hand.MoveTo(to);
        desk.Stage.Device.Down = false;
        desk.World.Frame(0.03f);
        Assert.Equal("words", input.Selection);
        desk.World.Run(1);
        desk.Stage.Device.Position = label.Rect.ToPixels(label.MarkAt(1) + new Vector2(1, 3));
        foreach (bool down in (bool[])[true, false, true, false])
        {
            desk.Stage.Device.Down = down;
            desk.World.Frame(0.03f);
        }
        Assert.Equal("many", input.Selection);
    }

    [Fact]
    public void SeveralLinesHaveTheirOwnEnds()
    {
        (input.Lines, input.Label!.Wrap) = (true, true);
        desk.Hand.Click("field");
        Play("ab[Enter]cdef[Enter]");
        Assert.Equal("ab\ncdef\n", input.Value);
        Play("x[Up][End]y[Up][Home]z[Down][Down]w");
        Assert.Equal("zab\ncdefy\nxw", input.Value);
    }

    [Fact]
    public void APasswordIsNeitherShownNorCopied()
    {
        input.Password = true;
        desk.Hand.Click("field");
        Play("secret[^A][^C]");
        Assert.Equal(("••••••", ""), (input.Label!.Value, desk.Stage.Device.Clipboard));
        input.Password = false;
        Assert.Equal("secret", input.Label.Value);
    }
}
