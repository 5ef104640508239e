/*
 * Starts the realm, serves it until its client or the user ends it, and turns the outcome into an
 * exit code. Options come first, as the bench, the log and the realm depend on them. With the Pipe
 * option, Pipe writes messages for a client; otherwise the local Serve prints them for a person
 * and waits for a stop signal. The exit code is 0 after a normal end or help, 64 for bad options,
 * 2 if a realm is already running and 1 for other failures.
 */
using System.Net.Sockets;
using Morvex.Realm;

if (args.Contains("--help") || args.Contains("-h"))
{
    Console.Out.WriteLine(RealmOptions.Help);
    return 0;
}
RealmOptions options;
try
{
    options = RealmOptions.Parse(args);
}
catch (FormatException failure)
{
    Console.Error.WriteLine(failure.Message);
    return 64;
}

if (options.Bench)
    return await RealmBench.Run(options) ? 0 : 1;

LogFile.Keep(Path.Combine(options.Data, "realm.log"));
try
{
    await using var realm = await RealmServer.Start(options);
    SerializationHelper.Rehearse<Morvex.Lib.GamerDetailData>();
    string code = await realm.Thread.Run(() => realm.Accounts.InvitationCode);
    // Starts before the game is ready, so the addresses can be told while it still loads. A
    // failure to get ready is then reported without waiting for this task.
    var serving = Task.Run(() => options.Pipe ? Pipe.Serve(realm, code) : Serve(realm, code));
    try
    {
        await realm.Game.Ready;
    }
    catch (Exception failure)
    {
        return Fail(failure); // nobody can log in; the client is told why before the realm ends
    }
    await serving;
    return 0;
}
catch (AlreadyRunningException failure)
{
    Console.Error.WriteLine(failure.Message);
    if (options.Pipe)
        Console.Out.WriteLine("busy");
    return 2;
}
catch (Exception failure)
{
    // A port that is taken, data of a newer version, a folder that cannot be written.
    return Fail(failure);
}

int Fail(Exception failure)
{
    // A TableException is kept as it is, since its innermost cause would have another type and
    // Pipe.TellFailure chooses the trouble by type. Other failures are reduced to their root
    // cause, which also lets a wrapped SocketException be recognised below.
    var cause = failure as Morvex.Lib.TableException ?? failure.GetBaseException();
    Console.Error.WriteLine(
        cause is SocketException { SocketErrorCode: SocketError.AddressAlreadyInUse }
            ? $"One of the ports {options.WebPort} and {options.GamePort} is already in use. Choose others with --ports."
            : cause.Message
    );
    if (options.Pipe)
        Pipe.TellFailure(cause, options.Data);
    return 1;
}

static Task Serve(RealmServer realm, string invitationCode)
{
    Console.Out.WriteLine($"Login address: {realm.LoginAddress}");
    Console.Out.WriteLine($"Invitation code: {invitationCode}");
    Console.Out.WriteLine("Press Ctrl+C to stop the realm.");
    return StopSignal.Wait();
}
