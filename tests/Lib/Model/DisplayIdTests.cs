/*
 * Checks that the number shown for a firm can be turned back into its ID without knowing the time
 * that went into it, and that other texts give 0.
 */
namespace Morvex.Tests.Lib;

public sealed class DisplayIdTests
{
    [Theory]
    [InlineData(7, "2001-02-03T04:05:06.789")]
    [InlineData(12345, "2024-05-10")]
    [InlineData(123456, "2024-05-10T00:00:01")]
    [InlineData(int.MaxValue, "2023-11-05T10:20:30.123")]
    public void DisplayIdsLeadBack(int id, string time)
    {
        string shown = ShowIDConvertor.ConvertFirmID(id, DateTime.Parse(time));
        Assert.Equal(id, ShowIDConvertor.InverseFirmID(shown));
        // Short IDs are filled up to 9 characters; longer ones take 4 more than their digits, so
        // int.MaxValue takes 14.
        Assert.Equal(Math.Max(8, id.ToString().Length + 3) + 1, shown.Length);
    }

    [Theory]
    [InlineData("1234567")]
    [InlineData("1903xx56")]
    [InlineData("9999999999999999")]
    public void OtherTextsAreNoDisplayIds(string text) => Assert.Equal(0, ShowIDConvertor.Inverse(text));
}
