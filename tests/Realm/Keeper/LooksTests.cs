/*
 * Checks the buying and choosing of clothes, portraits and reception desks. Each test starts with
 * the same purse, 20,000 coins and 70 gems, and compares it with what is left, so a change of
 * prices or of the starting amounts shifts the expected numbers.
 */
using static Morvex.Lib.HeroMessages;

namespace Morvex.Tests.Realm;

public sealed class LooksTests : IDisposable
{
    // Parts: for coins, for gems, for men only, and one that is earned.
    const int Vest = 12,
        SilverHair = 9,
        Moustache = 4,
        Guard = 14;
    const int CatPortrait = 3,
        StoneDesk = 2,
        ForestDesk = 4;

    readonly RealmHouse house = new();
    readonly Seat ann;

    public LooksTests() => ann = house.Seat("Ann", player =>
        {
            (player.DetailData.LongCoin, player.DetailData.Currency, player.Role.IsMale) = (20_000, 70, false);
            player.Role.Exp = GamerLevelHelper.LevelToExp(7);
        });

    public void Dispose() => house.Dispose();

    [Fact]
    public void ALookIsPaidOnceAndWornAtOnce()
    {
        Assert.True(ann.Do(BuyAvatar, new([Vest, SilverHair])).One(BuyAvatarResult).Item1);
        Assert.Equal(ErrorType.HasOwn, ann.Do(BuyAvatar, new([Vest])).One(BuyAvatarResult).Item3);
        // The two parts cost 3,000 coins and 60 gems together. The refused second purchase took
        // nothing.
        Assert.Equal((17_000, 10), ann.Purse());
        var worn = ann.Do(UpdateAvatar, "").One(UpdateSelectingAvatar);
        Assert.Equal(((int)AvatarPart.Count, true), (worn.Count, worn.Contains(Vest) && worn.Contains(SilverHair)));
    }

    [Theory]
    [InlineData(Vest, ErrorType.HasOwn)]
    [InlineData(Moustache, ErrorType.NotSatisfied)]
    [InlineData(Guard, ErrorType.NotSatisfied)]
    [InlineData(13, ErrorType.NoEnoughCurrency)]
    [InlineData(9999, ErrorType.InvalidSourceID)]
    public void OnePartThatCannotBeBoughtLeavesTheOthersOnTheShelf(int second, ErrorType why)
    {
        // The vest alone could be bought, but one bad part refuses the whole purchase. Naming the
        // vest twice counts as owning it already.
        Assert.Equal(why, ann.Do(BuyAvatar, new([Vest, second])).One(BuyAvatarResult).Item3);
        Assert.Equal((20_000, 70), ann.Purse());
        // Selecting the vest must not put it on, since it was never bought.
        Assert.DoesNotContain(Vest, ann.Do(UpdateAvatar, $"{Vest},0").One(UpdateSelectingAvatar));
    }

    [Fact]
    public void APortraitIsWornOnlyWhenBoughtAndBoughtOnce()
    {
        Assert.Equal(ErrorType.NotExist, ann.Do(UpdateAvatarIcon, CatPortrait).Error);
        Assert.True(ann.Do(BuyAvatarIcon, CatPortrait).One(BuyAvatarIconResult).Item1);
        // Refills the gems, so that the second purchase can't fail for lack of them and any charge
        // would show.
        ann.Change(player => player.DetailData.Currency = 70);
        Assert.False(ann.Do(BuyAvatarIcon, CatPortrait).One(BuyAvatarIconResult).Item1);
        Assert.Equal((20_000, 70), ann.Purse());
    }

    [Fact]
    public void ADeskIsPaidOnceAndItsCharmCountsWhileItStands()
    {
        (int New, int Charm) Choose(int look) =>
            ann.Do(ShopMessages.ChangeReceptionDeskView, look) is var heard
                ? (heard.One(ShopMessages.UpdateReceptionDescView).Item3, heard.One(FurnitureMessages.SyncDecorationPoints))
                : default;
        int plain = Choose(1).Charm;
        // The calls run in this order: the stone desk is bought and adds 20 charm, the plain one
        // takes that away, and the stone desk returns with its charm but no longer as new.
        Assert.Equal([(StoneDesk, plain + 20), (0, plain), (0, plain + 20)], new[] { Choose(StoneDesk), Choose(1), Choose(StoneDesk) });
        Assert.Equal(ErrorType.NotSatisfied, ann.Do(ShopMessages.ChangeReceptionDeskView, ForestDesk).Error);
        // Only the first choice of the stone desk cost anything, 4,000 coins; the refused forest
        // desk was free.
        Assert.Equal((16_000, 70), ann.Purse());
    }
}
