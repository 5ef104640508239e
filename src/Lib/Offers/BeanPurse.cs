namespace Morvex.Lib;

/// <summary>Play money that pays for offers. It refills a little every day, up to the price of the most expensive offer, so players have to choose.</summary>
[ProtoContract]
public sealed class BeanPurse
{
    public const int Most = 100;

    const int ADay = 2, // the dialog's text contains this number
        MostAtFirst = 30,
        Cents = 100;

    /// <summary>The beans in the purse, in hundredths.</summary>
    [ProtoMember(1)]
    public int Content { get; set; }

    /// <summary>The last day for which the purse was filled, saved as the middle of that day.</summary>
    [ProtoMember(2)]
    public DateTime Day { get; set; }

    /// <summary>Creates the purse as if it had been filling since the game began.</summary>
    public static BeanPurse Since(DateTime begin, DateTime now)
    {
        var purse = new BeanPurse { Day = Period.Day(begin).Middle };
        purse.Fill(now);
        purse.Content = Math.Min(purse.Content, MostAtFirst * Cents);
        return purse;
    }

    static int Amount(float price) => (int)MathF.Round(price * Cents);

    public float Beans => Content / (float)Cents;

    public void Fill(DateTime now)
    {
        int days = Period.EveryDays(1, Day, now).Number;
        if (days < 1)
            return;
        Content = (int)Math.Min(Most * Cents, Content + (long)days * ADay * Cents);
        Day = Period.Day(now).Middle;
    }

    public bool Holds(float price) => Amount(price) <= Content;

    public void Pay(float price) => Content -= Amount(price);

    /// <summary>Days until the purse holds `price`, if nothing is spent.</summary>
    public int DaysUntil(float price) => Math.Max(0, (Amount(price) - Content + ADay * Cents - 1) / (ADay * Cents));
}
