namespace Morvex.Tests.Client;

public sealed class OptionsTests
{
    [Theory]
    [InlineData("--size 100x100", "--size needs WIDTHxHEIGHT, at least 320x200.")]
    [InlineData("--data --bench", "--data needs a folder.")]
    [InlineData("--random", "--random needs a whole number.")]
    [InlineData("--benhc", "Unknown option --benhc. See --help.")]
    [InlineData("--language xx", "--language needs en, tw or cn.")]
    [InlineData("--show all", "--show opens only one window or scene. To save pictures of several, add --shot DIR.")]
    [InlineData("--show Mail,Bank", "--show opens only one window or scene. To save pictures of several, add --shot DIR.")]
    public void WhoMistypesReadsWhatIsWrong(string line, string words)
    {
        Assert.False(Options.TryRead(line.Split(' '), out _, out string problem));
        Assert.Equal(words, problem);
    }
}
