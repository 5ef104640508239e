namespace Morvex.Lib;

/// <summary>The ids that players see: the real id mixed with digits of the owner's creation time.</summary>
public static class ShowIDConvertor
{
    const int MinBits = 8;

    public static string Convert(int id, DateTime time)
    {
        string number = id.ToString();
        string digits = new([.. time.Ticks.ToString().Reverse()]);
        digits = digits.Trim('0');
        // Short ids are padded with digits of the time, so the length of the real id is included.
        if (number.Length <= MinBits - 3)
            digits = digits.Insert(2, number.Length.ToString());
        string mixed = digits.Insert(3, number)[..Math.Max(number.Length + 3, MinBits)];
        return mixed.Remove(2, 2).Insert(1, mixed.Substring(2, 2));
    }

    /// <summary>The real id, or 0 if the text isn't a valid display id.</summary>
    public static int Inverse(string showID)
    {
        if (showID.Length < MinBits)
            return 0;
        string mixed = showID.Remove(1, 2).Insert(2, showID.Substring(1, 2));
        string number = mixed[3..];
        if (showID.Length == MinBits)
        {
            int length = mixed[2] - '0';
            if (length < 1 || length > number.Length)
                return 0;
            number = number[..length];
        }
        return int.TryParse(number, System.Globalization.NumberStyles.None, null, out int id) ? id : 0;
    }

    public static string ConvertUserID(int id, DateTime createTime) => Convert(id, createTime);

    public static int InverseUserID(string showID) => Inverse(showID);

    public static string ConvertFirmID(int id, DateTime createTime) => "S" + Convert(id, createTime);

    public static int InverseFirmID(string showID) => showID == "" ? 0 : Inverse(showID[1..]);
}
