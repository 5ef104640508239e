using System.Runtime.InteropServices;
using Microsoft.Data.Sqlite;

namespace Morvex.Realm;

/// <summary>Talks to the client that started this realm: one line per message, a keyword and its values. Secrets are sent only here.</summary>
static class Pipe
{
    /// <summary>Bytes below which a disk counts as full.</summary>
    const long LeastRoom = 256 << 10;

    public static void TellFailure(Exception failure, string folder) =>
        Console.Out.WriteLine($"failed {Trouble(failure, folder)} {failure.Message.ReplaceLineEndings(" ")}");

    static RealmTrouble Trouble(Exception failure, string folder)
    {
        // SQLite's codes, and those of the system's "no space left" and "read-only file system"
        const int ReadOnly = 8,
            Full = 13,
            CannotOpen = 14,
            NoSpace = 28,
            ReadOnlyDisk = 30,
            NoSpaceOnWindows = unchecked((int)0x80070070);
        return failure switch
        {
            TableException => RealmTrouble.Incomplete,
            NewerDataException => RealmTrouble.NewerData,
            SqliteException { SqliteErrorCode: Full } or IOException { HResult: NoSpace or NoSpaceOnWindows } => RealmTrouble.DiskFull,
            SqliteException or IOException when HasNoRoom(folder) => RealmTrouble.DiskFull, // a full disk causes many other errors, too
            SqliteException { SqliteErrorCode: ReadOnly or CannotOpen }
            or IOException { HResult: ReadOnlyDisk }
            or UnauthorizedAccessException => RealmTrouble.Unwritable,
            _ => RealmTrouble.Other,
        };
    }

    static bool HasNoRoom(string folder) => Directory.Exists(folder) && new DriveInfo(folder).AvailableFreeSpace < LeastRoom;

    public static async Task Serve(RealmServer realm, string invitationCode)
    {
        string password = await realm.OpenLocalAccount();
        Console.Out.WriteLine($"ports {new Uri(realm.LoginAddress).Port},{realm.GamePort}");
        Console.Out.WriteLine($"login {realm.LoginAddress}");
        Console.Out.WriteLine($"account {RealmServer.LocalName} {password}");
        Console.Out.WriteLine($"invitation {invitationCode}");
        if (realm.Recovery is { } recovery)
            Console.Out.WriteLine($"recovered {recovery.CopyTime?.Ticks ?? 0} {Path.GetFileName(recovery.SetAside)}");
        Console.Out.WriteLine("ready");
        realm.StoreFailed += failure =>
        {
            if (Trouble(failure, realm.Options.Data) == RealmTrouble.DiskFull)
                Console.Out.WriteLine("full");
        };
        // The client's end of the pipe closes when it ends, however it ends.
        await Console.In.ReadToEndAsync();
    }
}

static class StopSignal
{
    /// <summary>Waits until somebody presses Ctrl+C or the system asks the process to stop.</summary>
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
