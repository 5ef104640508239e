namespace Morvex.Lib;

/// Play money. It fills by itself, a little every day, up to what the dearest offer costs: so an offer is a choice, as it is with money.
[ProtoContract]
public sealed class BeanPurse
{
    public const int Most = 100;

    const int ADay = 2, // the dialog says so in words
        MostAtFirst = 30,
        Cents = 100;

    /// In hundredths of a bean.
    [ProtoMember(1)]
    public int Content { get; set; }

    /// The middle of the day up to which it is filled.
    [ProtoMember(2)]
    public DateTime Day { get; set; }

    /// For a game that has run since then: it would have filled in that time.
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

    /// Until it holds so much, if none is taken out.
    public int DaysUntil(float price) => Math.Max(0, (Amount(price) - Content + ADay * Cents - 1) / (ADay * Cents));
}
