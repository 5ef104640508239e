using System.Runtime.InteropServices;
using Brevatis.Framework;

namespace Morvex.Realm;

/// The talk with the client that started this realm: a word and its values a line. Secrets pass only here.
static class Pipe
{
    public static async Task Serve(RealmServer realm, string invitationCode)
    {
        string password = await realm.OpenLocalAccount();
        Console.Out.WriteLine($"ports {new Uri(realm.LoginAddress).Port},{realm.GamePort}");
        Console.Out.WriteLine($"login {realm.LoginAddress}");
        Console.Out.WriteLine($"account {RealmServer.LocalName} {password}");
        Console.Out.WriteLine($"invitation {invitationCode}");
        Console.Out.WriteLine("ready");
        // The client's end of the pipe closes when it ends, however it ends.
        while (await Console.In.ReadLineAsync() is { } line)
            if (line.Split(' ') is ["clock", var offset] && TimeSpan.TryParse(offset, out var span))
                await realm.MoveClock(span);
            else
                Log.Warning($"The pipe said {line}");
    }
}

static class StopSignal
{
    /// Ends at Ctrl+C or when the system asks the process to stop.
    public static async Task Wait()
    {
        var stop = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        void Stop(PosixSignalContext signal)
        {
            signal.Cancel = true;
            stop.TrySetResult();
        }
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Stop);
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Stop);
        await stop.Task;
    }
}
