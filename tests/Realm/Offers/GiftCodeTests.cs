namespace Morvex.Tests.Realm;

public sealed class GiftCodeTests : IDisposable
{
    readonly RealmHouse house = RealmHouse.Bare();

    public GiftCodeTests() =>
        File.WriteAllText(
            Path.Combine(house.Folder, "gifts.json"),
            """
            [
              { "Code": "Spring", "Rewards": [{ "Type": "Add_Currency", "Value": 50 }], "Kind": "season" },
              { "Code": "SUMMER", "Rewards": [{ "Type": "Add_Currency", "Value": 50 }], "Kind": "season" },
              { "Code": "OLD", "Rewards": [{ "Type": "Add_Currency", "Value": 50 }], "End": "2020-01-01" },
              { "Code": "PHONES", "Rewards": [{ "Type": "Add_Currency", "Value": 50 }], "Channel": "phones" },
              { "Code": "FLAMES", "Rewards": [{ "Type": "Add_VipGuard_Days", "Value": 3 }] },
              { "Code": "FIRST", "Uses": 1, "Rewards": [{ "Type": "Add_Currency", "Value": 50 }] }
            ]
            """
        );

    public void Dispose() => house.Dispose();

    static GiftState Use(RealmClient client, string code)
    {
        client.Send(NetMessages.ExchangeGiftCode, code, "desktop");
        return (GiftState)client.Until(SCMsgID.ExchangeGiftCodeResult).Int[0];
    }

    [Fact]
    public void ACodeCountsOnceAPlayer()
    {
        using var ann = house.Play("Ann", out var account);
        using var bo = house.Play("Bo", out _);
        GiftState[] heard =
        [
            Use(ann, " spring "),
            Use(ann, "SPRING"),
            Use(ann, "SUMMER"),
            Use(ann, "OLD"),
            Use(ann, "PHONES"),
            Use(ann, "FLAMES"), // nothing in the realm gives them
            Use(ann, ""),
            Use(ann, "FIRST"),
            Use(bo, "FIRST"),
            Use(bo, "SPRING"),
        ];
        Assert.Equal(
            [
                GiftState.Succeed,
                GiftState.Used,
                GiftState.GotSameType,
                GiftState.Expired,
                GiftState.ChannelLimit,
                GiftState.InvalidCode,
                GiftState.InvalidCode,
                GiftState.Succeed,
                GiftState.Used,
                GiftState.Succeed,
            ],
            heard
        );
        int gems = 0;
        house.Change(account.id, player => gems = player.DetailData.Currency);
        Assert.Equal(15 + 100, gems);
    }

    [Fact]
    public void NobodyGuessesForLong()
    {
        using var client = house.Play("Ann", out _);
        for (int i = 0; i < 10; i++)
            Assert.Equal(GiftState.InvalidCode, Use(client, $"{i}"));
        Assert.Equal(GiftState.UnKnowError, Use(client, "SPRING"));
        house.MoveClock(TimeSpan.FromHours(1));
        Assert.Equal(GiftState.Succeed, Use(client, "SPRING"));
    }

    /// <summary>A code can be used only once, so one whose gift is faulty must be refused until it's corrected.</summary>
    [Fact]
    public void AFaultIsNamedWithItsLineAndCostsNoSoundRow()
    {
        var complaints = new List<string>();
        void Write(string rows, int minute)
        {
            string file = Path.Combine(house.Folder, "gifts.json");
            File.WriteAllText(file, rows);
            File.SetLastWriteTimeUtc(file, house.Now.AddMinutes(minute)); // two writes may fall into one tick of the disk's clock
        }
        using var ann = house.Play("Ann", out _);
        house.Change(1, _ => Log.Instance.Written += (text, _, kind) => complaints.AddRange(kind == LogKind.Error ? [text] : []));
        Write(
            """
            [
              "BARE",
              { "Code": "MISSPELT", "Reward": [{ "Type": "Add_Currency", "Value": 50 }] },
              { "Code": "EMPTY" },
              { "Code": "LATE", "Rewards": [{ "Type": "Add_Currency", "Value": 50 }], "End": "01.04.2037" },
              { "Code": "NOTHING", "Rewards": [{ "Type": "Add_Currency" }] },
              { "Code": "LESS", "Rewards": [{ "Type": "Add_Currency", "Value": 50 }, { "Type": "Add_Coin", "Value": -1 }] },
              { "Code": "HOLE", "Rewards": [{ "Type": "Add_Currency", "Value": 50 }, null] },
              { "Code": "SOUND", "Rewards": [{ "Type": "Add_Currency", "Value": 50 }], "End": "2037-04-01" },
              { "Code": "Sound", "Rewards": [{ "Type": "Add_Currency", "Value": 10 }] },
              { "Code": "GEMS", "Rewards": [{ "Type": "Gems", "Value": 50 }] }
            ]
            """,
            1
        );
        Assert.All(["MISSPELT", "EMPTY", "LATE", "NOTHING", "LESS", "HOLE"], code => Assert.Equal(GiftState.InvalidCode, Use(ann, code)));
        Write("[\n  { \"Code\": \"OTHER\" }\n  { \"Code\": \"ONE\" }\n]", 2);
        Assert.Equal(GiftState.InvalidCode, Use(ann, "OTHER"));
        Assert.Equal(
            [2, 3, 4, 5, 6, 7, 8, 10, 11, 3],
            complaints.ConvertAll(text => int.Parse(text.Split("gifts.json, line ")[1].Split(':')[0]))
        );
        Assert.Contains(complaints, text => text.Contains("Gems") && text.Contains(nameof(GamerCommandType.Add_Currency)));
        house.Restart(TimeSpan.FromMinutes(1));
        using var bo = house.Play("Bo", out _);
        Assert.Equal(GiftState.Succeed, Use(bo, "SOUND"));
    }

    [Fact]
    public void AGiftOfWhatDoesNotExistIsNoCode()
    {
        house.UseRealTables();
        File.WriteAllText(
            Path.Combine(house.Folder, "gifts.json"),
            """
            [
              { "Code": "HERO", "Rewards": [{ "Type": "Unlock_Hero", "Value": 999 }] },
              { "Code": "GEMS", "Rewards": [{ "Type": "Add_Currency", "Value": 3 }] }
            ]
            """
        );
        using var ann = house.Play("Ann", out _);
        Assert.Equal([GiftState.InvalidCode, GiftState.Succeed], [Use(ann, "HERO"), Use(ann, "GEMS")]);
    }
}
