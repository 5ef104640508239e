namespace Morvex.Tests.Client;

public sealed class GiftsGalleryTests(SampleStage stage) : GalleryTests<GiftsGalleryTests>(stage)
{
    [Fact]
    public void ADrawThatCannotBePaidLooksSoInEitherMoney()
    {
        using var entered = Stage.Enter();
        Stage.Open(Sample.Find("Lottery")!);
        Stage.Settle(1);
        var pools = Stage.World.FindAll<FurnitureLotteryCell>().FindAll(pool => pool.Running);
        var (eggs, gems) = (pools.Find(pool => pool.isGeneral)!, pools.Find(pool => !pool.isGeneral)!);
        Assert.Equal(("button.dull", "button.spend"), (eggs.DrawTen.Style, gems.DrawTen.Style));
        Me.ChangeCurrency(1 - Me.Currency, GainSource.UnCategory);
        Assert.Equal("button.dull", gems.DrawTen.Style);
    }
}
