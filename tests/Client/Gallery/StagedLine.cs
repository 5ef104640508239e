using System.Collections;
using Morvex.Tests.Realm;

namespace Morvex.Tests.Client;

/// <summary>Connects a stage to a realm. Each frame waits until the realm has answered every request.</summary>
sealed class StagedLine(SampleStage stage, RealmHouse house) : IDisposable
{
    PacedLine? line;
    Routine? exchanging;

    public void Connect()
    {
        Dispose(); // a stage that was cleared has another connection
        line = new(() => house.Passed);
        exchanging = Netware.Instance.Run(InEveryFrame());
        Netware.Instance.Connect("127.0.0.1", house.Server.GamePort, Assert.True);
        line.Exchange();
    }

    IEnumerator InEveryFrame()
    {
        while (true)
        {
            yield return null;
            Exchange();
        }
    }

    public void LogIn(int player, string token)
    {
        Connect();
        Netware.Instance.RequestLogin(player, token);
        Until(() => !Netware.Instance.LoggingIn, () => "the login");
    }

    public void Exchange() => line!.Exchange();

    public void LoseAnswers() => line!.LoseAnswers();

    public void Until(Func<bool> condition, Func<string> what)
    {
        if (!stage.World.RunUntil(condition, seconds: 30))
            Assert.Fail(what());
    }

    public void Dispose()
    {
        Netware.Instance.Close(false);
        exchanging?.Stop();
        line?.Dispose();
    }
}
