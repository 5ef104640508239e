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
RealmServer realm;
try
{
    realm = await RealmServer.Start(options);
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
        Pipe.TellFailure(failure.GetBaseException());
    return 1;
}

SerializationHelper.Rehearse<Morvex.Lib.GamerDetailData>();
await using (realm)
{
    string code = await realm.Thread.Run(() => realm.Accounts.InvitationCode);
    if (options.Pipe)
        await Pipe.Serve(realm, code);
    else
    {
        Console.Out.WriteLine(realm.LoginAddress);
        Console.Out.WriteLine(code);
        await StopSignal.Wait();
    }
}
return 0;
