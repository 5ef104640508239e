using Morvex.Lib;

namespace Morvex.Tests.Client;

public sealed class CreditNameTests(SampleStage stage) : IClassFixture<SampleStage>
{
    [Theory]
    [InlineData(0, "Credit")]
    [InlineData(2, "信用点")]
    public void GuildCreditHasANameAmongRewards(int language, string name)
    {
        using var entered = stage.Enter(language);
        Assert.Equal(name, RewardFacts.Name(new(GamerCommandType.Add_FirmCredit, 150)));
    }
}
