namespace Morvex.Tests.Client;

public sealed class OptionsTests
{
    [Theory]
    [InlineData("--size 100x100", "--size needs WIDTHxHEIGHT, at least 320x200.")]
    [InlineData("--data --bench", "--data needs a folder.")]
    [InlineData("--random", "--random needs a whole number.")]
    [InlineData("--benhc", "Unknown option --benhc. --help lists all options.")]
    public void WhoMistypesReadsWhatIsWrong(string line, string words)
    {
        Assert.False(Options.TryRead(line.Split(' '), out _, out string problem));
        Assert.Equal(words, problem);
    }
}
