namespace Morvex.Tests.Realm;

public sealed class MinorsTests
{
    /// <summary>Returns an identity number with this birthday and a valid last character.</summary>
    static string Card(string birthday)
    {
        string start = "110101" + birthday + "001";
        return start + "0123456789x".First(last => IdentityNumber.Check(start + last) == AdultSystemErrorType.None);
    }

    [Fact]
    public void NumbersAreCheckedAsTheyAreMade()
    {
        string card = Card("19491231");
        (string, AdultSystemErrorType)[] cases =
        [
            (card, AdultSystemErrorType.None),
            (card[..17], AdultSystemErrorType.CardNumLengthError),
            (card[..17] + (card[17] == '1' ? '2' : '1'), AdultSystemErrorType.CardNumFormatError),
            ("10" + card[2..], AdultSystemErrorType.CardNumAreaIDError),
            ("11a" + card[3..], AdultSystemErrorType.CardNumFormatError),
            ("11010119490231" + card[14..], AdultSystemErrorType.CardNumBirthdayError),
            ("11010519491231002X", AdultSystemErrorType.None),
            ("11010519491231002x", AdultSystemErrorType.None),
        ];
        Assert.All(cases, pair => Assert.Equal(pair.Item2, IdentityNumber.Check(pair.Item1)));
    }

    [Fact]
    public void OrdersThatAreOpenTogetherDoNotPassTheMonthsLimit()
    {
        using var house = new RealmHouse(minors: true);
        var ann = house.Seat("Ann");
        ann.Do(NetMessages.SetAdultIDCardNum, Card($"{house.Now.Year - 12}0101"));
        ann.Change(player =>
        {
            player.CountPayment(140);
            player.Purse.Content = BeanPurse.Most * 100;
        });
        PurchaseInfo Order(int pack) =>
            ann.Do(OfferMessages.ApplyForPurchase, $"morvex.gems.{pack}", PurchaseItemType.Currency, "", pack, 0f)
                .One(OfferMessages.NewPurchase);
        PurchaseInfo[] orders = [Order(5), Order(4)];
        string address = house.Server.LoginAddress + Morvex.Realm.PaymentService.Path;
        Assert.Equal(
            [System.Net.HttpStatusCode.OK, System.Net.HttpStatusCode.BadRequest],
            orders.Select(order => Web.Post(address, ("order", $"{order.ID}"), ("secret", order.OrderID), ("result", "paid"))).ToList()
        );
    }

    [Fact]
    public void ARegisteredChildPlaysAndPaysWithinItsLimits()
    {
        using var house = RealmHouse.Bare(minors: true);
        house.UseRealTables();
        using var client = house.Play("Ann", out var account);
        AdultSystemErrorType Register(RealmClient client, string number)
        {
            client.Send(NetMessages.SetAdultIDCardNum, number);
            return (AdultSystemErrorType)client.Until(SCMsgID.SetAdultIDCardNumResult).Int[0];
        }
        void Buy(string product, int id) => client.Send(OfferMessages.ApplyForPurchase, product, PurchaseItemType.Currency, "", id, 0f);

        Buy("morvex.gems.1", 1);
        client.Until(SCMsgID.ApplyForPurchaseResult); // unregistered players can't pay
        string card = Card($"{house.Now.Year - 12}0101");
        Assert.Equal(AdultSystemErrorType.None, Register(client, card));
        Assert.Equal(AdultSystemErrorType.CardNumExist, Register(client, card));
        using var other = house.Play("Bo", out _);
        Assert.Equal(AdultSystemErrorType.CardNumExist, Register(other, card));
        Buy("morvex.gems.6", 6);
        client.Until(SCMsgID.ApplyForPurchaseResult); // 99.99 is too much at once
        Buy("morvex.gems.5", 5);
        client.Until(SCMsgID.NewPurchase);

        // The number can't be read from the saved data.
        Assert.DoesNotContain(
            card,
            string.Join(
                ' ',
                Directory
                    .GetFiles(house.Folder, "realm.db*")
                    .Select(file =>
                    {
                        using var stream = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
                        using var text = new StreamReader(stream, System.Text.Encoding.Latin1);
                        return text.ReadToEnd();
                    })
            )
        );
        house.Change(account.id, player =>
        {
            Assert.Equal($"******{card[6..14]}****", player.Adult.id_card_number);
            player.Adult.online_seconds_today = 20_000;
        });
        client.Send(NetMessages.RequestCheckCanPlayerOnline);
        Assert.NotEqual(0, client.Until(SCMsgID.AdultSystemCanPlayerOnlineResult).Int[0]);
    }

    [Fact]
    public void WhoseTimeIsOverCanOnlyRegister()
    {
        using var house = new RealmHouse(minors: true);
        var ann = house.Seat("Ann");
        ann.Do(NetMessages.ExchangeCoin, 1);
        Assert.Null(ann.LastRefusal);
        ann.Change(player => player.Adult.online_seconds_today = 3700);
        ann.Do(NetMessages.ExchangeCoin, 1);
        Assert.Equal(ErrorType.Forbid, ann.LastRefusal);
        Assert.Equal(
            AdultSystemErrorType.None,
            ann.Do(NetMessages.SetAdultIDCardNum, Card("19491231")).One(NetMessages.SetAdultIDCardNumResult)
        );
        ann.Do(NetMessages.ExchangeCoin, 1);
        Assert.Null(ann.LastRefusal);
    }
}
