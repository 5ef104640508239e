/*
 * Sends guide messages, valid and invalid, to a bare realm and checks which steps it stores. The
 * table is replaced by three guides of three steps each, so the expected marks don't depend on
 * real content.
 */
namespace Morvex.Tests.Realm;

public sealed class GuideTests
{
    [Fact]
    public void TheRealmRemembersHowFarGuidesAre()
    {
        using var house = RealmHouse.Bare();
        using var client = house.Play("Ann", out var account);
        house.Change(account.id, _ =>
            ConfigCache.TeachGuideSourceArray = [
                .. new[] { 1, 2, 3 }.Select(id => new TeachGuideSource { SourceID = id, TeachStepDataList = [new(), new(), new()] }),
            ]
        );
        client.Send(NetMessages.ActiveNewGuide, 1);
        client.Send(NetMessages.SetGameGuide, 1, 1);
        client.Send(NetMessages.SetGameGuide, 1, 7); // no such step
        client.Send(NetMessages.SetGameGuide, 2, 0); // started by the end of another guide, so never announced
        client.Send(NetMessages.SetGameGuide, 3, -1); // skipped
        client.Send(NetMessages.ActiveNewGuide, 99); // no such guide
        // The echo comes back after the messages before it have been handled, so the state can
        // then be read.
        client.Send(NetMessages.Echo);
        client.Until(SCMsgID.Echo);
        string[] held = [];
        house.Change(account.id, player =>
            held = [.. player.Guides.Select(guide => $"{guide.SourceID}: {string.Concat(guide.StepDone.Select(done => done ? 'x' : '.'))}")]
        );
        // Step 7 and guide 99 leave no trace, and -1 marks all three steps.
        Assert.Equal(["1: .x.", "2: x..", "3: xxx"], held);
    }
}
