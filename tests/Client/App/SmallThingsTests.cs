using System.Net;
using Morvex.Tests.Realm;

namespace Morvex.Tests.Client;

/// <summary>Text fields, notices to all players, and error reports.</summary>
public sealed class SmallThingsTests(SampleStage stage) : IClassFixture<SampleStage>
{
    /// <summary>Tab must lead to the next field, not to a button inside the current one.</summary>
    [Fact]
    public void TabLeadsFromFieldToField()
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find("Registration")!);
        var form = UIManager.TryGetWindow<WindowLogin>()!._panelRegister;
        foreach (var field in (TextInput[])[form.Input_UserName, form.Input_Password, form.Input_InvitationCode])
        {
            Assert.Equal(field, stage.World.Keyboard.Focused);
            stage.Hand.Press(Key.Tab);
        }
    }

    [Theory, InlineData("GuildFound"), InlineData("RenameFree"), InlineData("GiftCode")]
    public void WhoHasReadWhyItWontDoTypesSomethingElse(string sample)
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find(sample)!);
        var field = (TextInput)stage.World.Keyboard.Focused!;
        stage.Hand.Type("admin");
        stage.Hand.Press(Key.Enter);
        UIManager.TryGetWindow<DialogCreateFirm>()?.OnClickConfirm(); // Enter founds no guild
        WindowWaiting.Close();
        UIManager.TryGetWindow<DialogExchangeGiftCode>()?.OnGetResult(GiftState.InvalidCode, []);
        stage.Settle(1);
        stage.Hand.Type("Nobody hears this");
        stage.Hand.Press(Key.Enter);
        stage.Settle(0.5f);
        stage.Hand.Type("Bakers");
        Assert.Equal("Bakers", field.Value);
    }

    /// <summary>If the focus stayed in the password field, the name would end up there unseen.</summary>
    [Fact]
    public void WhoHasForgottenHisNameIsLedToIt()
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find("Registration")!);
        var form = UIManager.TryGetWindow<WindowLogin>()!._panelRegister;
        form.Input_UserName.Value = "";
        form.Input_Password.Focus();
        stage.Hand.Type("secret");
        stage.Hand.Press(Key.Enter);
        stage.Settle(1);
        stage.Hand.Press(Key.Enter);
        stage.Settle(0.5f);
        stage.Hand.Type("Annabel");
        Assert.Equal(("Annabel", "secret"), (form.Input_UserName.Value, form.Input_Password.Value));
    }

    [Fact]
    public void NoticesWaitForABannerAndComeInOrder()
    {
        using var entered = stage.Enter();
        foreach (string text in (string[])["one", "two", "three"])
            WindowServerMessage.Add(text);
        WindowServerMessage.Open();
        stage.Settle(0);
        var shown = new List<string>();
        void Watch(float seconds) =>
            stage.World.RunUntil(
                () =>
                {
                    if (
                        WindowServerMessage.Instance?._messageBar is { } bar
                        && bar.Get<Opacity>()!.Alpha > 0
                        && bar.GetBelow<Text>()!.Value is var text
                        && shown.LastOrDefault() != text
                    )
                        shown.Add(text);
                    return false;
                },
                seconds,
                0.1f
            );
        Watch(4);
        UIManager.TryCloseWindow<WindowServerMessage>(); // in the middle of the second
        WindowServerMessage.Add("four");
        Watch(4);
        Assert.Equal(["one", "two"], shown);
        WindowServerMessage.Open();
        stage.Settle(0);
        Watch(12);
        Assert.Equal(["one", "two", "three", "four"], shown);
    }

    [
        Theory,
        InlineData("The fair opens.", 1),
        InlineData("The summer fair opens in ten minutes. Bring an umbrella, a friend and your oldest joke!", 3)
    ]
    public void ANoticeStandsUntilItIsRead(string text, int seconds)
    {
        using var entered = stage.Enter();
        WindowServerMessage.Open();
        WindowServerMessage.Add(text);
        stage.Settle(0);
        var opacity = WindowServerMessage.Instance!._messageBar.Get<Opacity>()!;
        int clear = 0;
        for (int i = 0; i < 100; i++)
        {
            stage.World.Frame(0.1f);
            clear += opacity.Alpha == 1 ? 1 : 0;
        }
        Assert.InRange(clear, seconds * 10 - 1, seconds * 10 + 9);
    }

    [Fact]
    public void ReportsArriveInOrderHoweverOftenTheServerFails()
    {
        using var server = new PlainServer();
        var taken = new List<string>();
        int failed = 0;
        server.Reply = (_, posted) =>
        {
            if (++failed <= 2)
                return new([], 500);
            if (posted.Contains("unreadable"))
                return new([], 400);
            lock (taken)
                taken.Add(WebUtility.UrlDecode(posted));
            return "";
        };
        Report(
            server.Address,
            () =>
            {
                lock (taken)
                    return taken.Count == 2;
            },
            "first https://x.org/login?password=secret",
            "unreadable",
            "second"
        );
        Assert.Contains("first https://x.org/login?...", taken[0]);
        Assert.Contains("second", taken[1]);
        Assert.DoesNotContain("secret", taken[0]);
    }

    /// <summary>Each of these characters takes nine bytes when it's sent.</summary>
    [Fact]
    public void TheRealmTakesTheLongestReport()
    {
        using var house = RealmHouse.Bare();
        string file = Path.Combine(house.Folder, "reports.txt");
        Report(house.Server.LoginAddress, () => File.Exists(file), "long " + new string('长', 40_000));
        Assert.Contains("long 长长长", File.ReadAllText(file));
    }

    void Report(string address, Func<bool> arrived, params string[] failures)
    {
        using var entered = stage.Enter();
        var reporter = new SceneObject("reporter").Add<LogReporter>();
        reporter._reportUrl = address + "/report";
        stage.World.Frame(0);
        Log.Error("an error is no crash");
        foreach (string failure in failures)
            Log.Exception(new InvalidOperationException(failure));
        bool done = SpinWait.SpinUntil(
            () =>
            {
                stage.World.Frame(0.1f);
                return arrived();
            },
            Patience.Longest
        );
        reporter.Object.DestroyNow();
        // The server's answer to the last report may still be on its way, and the next test would send that report again.
        File.Delete(Path.Combine(Platform.Instance.DataFolder, "CachedLogFile"));
        Assert.True(done);
    }
}
