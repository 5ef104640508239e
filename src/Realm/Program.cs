using Brevatis.Framework;
using Morvex.Realm;

RealmOptions options;
try
{
    options = RealmOptions.Parse(args);
}
catch (FormatException failure)
{
    Console.Error.WriteLine(failure.Message);
    Console.Error.WriteLine(RealmOptions.Usage);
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
    var serving = Task.Run(() => options.Pipe ? Pipe.Serve(realm, code) : Serve(realm, code));
    await realm.Game.Ready; // a realm that nobody can enter ends, and says why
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
    Console.Error.WriteLine(failure.GetBaseException().Message);
    if (options.Pipe)
        Pipe.TellFailure(failure.GetBaseException(), options.Data);
    return 1;
}

static Task Serve(RealmServer realm, string invitationCode)
{
    Console.Out.WriteLine(realm.LoginAddress);
    Console.Out.WriteLine(invitationCode);
    return StopSignal.Wait();
}
