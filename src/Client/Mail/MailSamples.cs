namespace Morvex;

static class MailSamples
{
    static MailInfo Letter(int daysAgo, string key, string name, params GamerCommand[] attached)
    {
        var sent = SystemClock.UtcNow.AddDays(-daysAgo);
        return new()
        {
            Content = new()
            {
                ID = 100 - daysAgo,
                Title = Words(key + "_Title"),
                Content = MultiStringHelper.Format(key, name),
                AttachedList = [.. attached],
                ValidTime = sent,
                ExpiredTime = sent.AddDays(30),
            },
            ReadDatetime = daysAgo > 1 ? sent : default,
        };
    }

    static void Deliver() =>
        Me.SetMails([
            Letter(9, "Mail_Welcome", "", new GamerCommand(GamerCommandType.Add_Currency, 10)),
            Letter(4, "Mail_Removed", "Angry Teapots"),
            Letter(
                0,
                "Mail_Mission",
                MultiStringHelper.FirmMissionName(1),
                new(GamerCommandType.Add_FirmCredit, 147),
                new(GamerCommandType.Add_Coin, 740)
            ),
        ]);

    [Sample]
    static void Mail()
    {
        Deliver();
        PanelMail.Open();
    }

    [Sample]
    static void MailNone() => PanelMail.Open();

    [Sample]
    static void MailInTheStreet()
    {
        ShopSamples.Enter(PlayerRecords.New);
        Deliver();
    }
}
