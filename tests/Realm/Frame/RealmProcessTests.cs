using System.Diagnostics;
using JsonStructs;

namespace Morvex.Tests.Realm;

/// <summary>The realm as the client starts it: a process of its own.</summary>
public sealed class RealmProcessTests
{
    sealed class Child : IDisposable
    {
        readonly Process process;
        readonly Dictionary<string, string> told = [];

        public Child(string folder, string ports = "0,0")
        {
            process = Process.Start(
                new ProcessStartInfo(
                    "dotnet",
                    [
                        typeof(RealmServer).Assembly.Location,
                        "--pipe",
                        "--data",
                        folder,
                        "--content",
                        Path.Combine(folder, "bundles"),
                        "--ports",
                        ports,
                    ]
                )
                {
                    RedirectStandardInput = true,
                    RedirectStandardOutput = true,
                    RedirectStandardError = true,
                }
            )!;
            while (process.StandardOutput.ReadLine() is { } line)
            {
                var parts = line.Split(' ', 2);
                told[parts[0]] = parts[^1];
                if (parts[0] == "ready")
                    return;
            }
            throw new InvalidOperationException(process.StandardError.ReadToEnd());
        }

        public string this[string word] => told[word];
        public int GamePort => int.Parse(this["ports"].Split(',')[1]);

        public LoginReturnInfo LocalAccount()
        {
            var account = this["account"].Split(' ');
            return Web.Get(this["login"], "loginByOfficial", ("username", account[0]), ("password", account[1]));
        }

        public void Kill()
        {
            process.Kill();
            process.WaitForExit();
        }

        public int EndPipe()
        {
            process.StandardInput.Close();
            process.WaitForExit();
            return process.ExitCode;
        }

        public void Dispose()
        {
            if (!process.HasExited)
                Kill();
            process.Dispose();
        }
    }

    [Fact]
    public void AKilledRealmHasKeptAllThatItAcknowledged()
    {
        string folder = Directory.CreateTempSubdirectory("realm").FullName;
        TableBundle.Write(folder, new());
        string ports = "0,0",
            name = "";
        LoginReturnInfo? account = null;
        for (int round = 0; round < 3; round++)
        {
            using var realm = new Child(folder, ports);
            if (account != null)
                Assert.Equal(ports, realm["ports"]);
            ports = realm["ports"];
            using var client = new RealmClient(realm.GamePort);
            if (account == null)
            {
                account = realm.LocalAccount();
                client.Send(NetMessages.Login, account.id, account.token);
                client.Until(SCMsgID.QuickLoginSuceed);
                client.Send(NetMessages.CreateRole, name = "Round0", true);
                client.Until(SCMsgID.CreateRoleResult);
            }
            else
            {
                // The client's token is still valid, so the game continues where it stopped.
                client.Send(NetMessages.Reconnect, account.id, account.token);
                Assert.Equal(name, client.Until(SCMsgID.ReconnectSucceed).Str[1]);
            }
            for (int i = 0; i < 20; i++)
            {
                client.Send(NetMessages.ChangePlayerName, $"Round{round}.{i}");
                name = client.Until(SCMsgID.PlayerNameChangeResult).Str[0];
            }
            client.Send(NetMessages.Echo);
            realm.Kill();
        }
        Assert.Equal("Round2.19", name);
        Directory.Delete(folder, true);
    }

    [Fact]
    public void ItEndsWithThePipeAndAllowsNoSecond()
    {
        string folder = Directory.CreateTempSubdirectory("realm").FullName;
        TableBundle.Write(folder, new());
        using var realm = new Child(folder);
        using var second = Process.Start(
            new ProcessStartInfo("dotnet", [typeof(RealmServer).Assembly.Location, "--data", folder])
            {
                RedirectStandardOutput = true,
                RedirectStandardError = true,
            }
        )!;
        Assert.Contains("already using", second.StandardError.ReadToEnd());
        Assert.Equal("", second.StandardOutput.ReadToEnd());
        second.WaitForExit();
        Assert.Equal(2, second.ExitCode);
        Assert.Equal(0, realm.EndPipe());
        Directory.Delete(folder, true);
    }
}
