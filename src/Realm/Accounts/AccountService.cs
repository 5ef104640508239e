using JsonStructs;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;

namespace Morvex.Realm;

/// <summary>Registration, login, version and notices over HTTP. The URLs contain passwords, so nothing here may log a request.</summary>
public sealed class AccountService(RealmServer realm)
{
    const int LongestText = 256;

    /// <summary>
    /// Delay after several wrong invitation codes. There is no lock-out, because all friends may connect through one tunnel, and so from one address.
    /// </summary>
    static readonly TimeSpan doubt = TimeSpan.FromSeconds(2);

    readonly Attempts logins = new(10, TimeSpan.FromMinutes(10));
    readonly Attempts codes = new(10, TimeSpan.FromMinutes(10));

    static DateTime Now => DeviceClock.Instance.UtcNow;

    public void Map(IEndpointRouteBuilder web)
    {
        web.MapGet("/home/loginByOfficial", Answer(Login));
        web.MapGet("/home/Register", Answer(Register));
        web.MapGet("/home/GetLatestClientVersionByChannel", Version);
        web.MapGet("/home/GetLatestClientVersion", Version);
        // These logins need a publisher to verify their tokens, and this realm has none.
        web.MapGet("/home/loginByVantaro", Answer(_ => Task.FromResult(new LoginReturnInfo { account_not_exist = true })));
        web.MapGet("/home/loginByKestonia", Answer(_ => Task.FromResult(new LoginReturnInfo { account_not_exist = true })));
    }

    static RequestDelegate Answer(Func<HttpContext, Task<LoginReturnInfo>> work) =>
        async context => await context.Response.WriteAsJsonAsync(await work(context), AccountJson.Default.LoginReturnInfo);

    async Task<LoginReturnInfo> Login(HttpContext context)
    {
        string name = Text(context, "username").Trim(),
            password = Text(context, "password"),
            key = $"{Address(context)} {name}";
        var (allowed, account) = await realm.Thread.Run(() => (logins.Try(key, Now), realm.Accounts.Find(name)));
        if (account == null)
            return new() { account_not_exist = true };
        // After too many attempts the answer has no list of servers, so that the client says the player can't log in for a while.
        if (!allowed)
            return new() { id = account.Id };
        bool fits = Passwords.Fits(password, account.Password);
        return await realm.Thread.Run(() =>
        {
            if (!fits)
                return new LoginReturnInfo { password_wrong = true };
            logins.Succeeded(key);
            return account.ForbiddenUntil > Now
                ? new() { id = account.Id, forbid_endtime = account.ForbiddenUntil.Ticks }
                : Welcome(account.Id, false);
        });
    }

    async Task<LoginReturnInfo> Register(HttpContext context)
    {
        string name = Text(context, "username").Trim(),
            password = Text(context, "password"),
            code = Text(context, "inviteCode").Trim(),
            key = Address(context);
        if (name == "" || password == "" || name.Any(char.IsControl))
        {
            context.Response.StatusCode = StatusCodes.Status400BadRequest;
            return new();
        }
        var (invited, guesses, taken) = await realm.Thread.Run(() =>
        {
            bool right = code.Equals(realm.Accounts.InvitationCode, StringComparison.OrdinalIgnoreCase);
            if (!right)
                codes.Failed(key, Now);
            // A host who plays alone gets the local account, so nobody else may have it.
            bool isLocal = name.Equals(RealmServer.LocalName, StringComparison.OrdinalIgnoreCase);
            return (right, !codes.Allows(key, Now), isLocal || realm.Accounts.Find(name) != null);
        });
        if (!invited)
        {
            await Task.Delay(guesses ? doubt : TimeSpan.Zero);
            return new() { invalid_invitecode = true };
        }
        if (taken)
            return new() { username_exist = true };
        string hash = Passwords.Hash(password, realm.Options.PasswordRounds);
        return await realm.Thread.Run(() =>
            realm.Accounts.Add(name, hash) is > 0 and var id ? Welcome(id, true) : new LoginReturnInfo { username_exist = true }
        );
    }

    LoginReturnInfo Welcome(int id, bool isNew) =>
        new()
        {
            id = id,
            isNewUser = isNew,
            token = realm.Accounts.NewToken(id),
            serverlist =
            [
                new()
                {
                    ID = $"{realm.Game.Number}",
                    Name = "Morvex",
                    IP = "127.0.0.1",
                    Port = realm.GamePort,
                    IsRecommend = true,
                    Status = ServerStatus.Open,
                    Language = ClientServerInfo.PlayersLanguage,
                },
            ],
            notices = realm.Game.Areas.OfType<NoticeArea>().Single().Board(),
        };

    /// <summary>Answers version queries. The client ships with the realm, so only newer content can be downloaded.</summary>
    Task Version(HttpContext context) =>
        context.Response.WriteAsJsonAsync(
            new ClientVersionInfo { version_code = realm.Version, bundle_url = realm.ContentAddress },
            AccountJson.Default.ClientVersionInfo
        );

    static string Text(HttpContext context, string key) =>
        context.Request.Query[key].ToString() is { Length: <= LongestText } text ? text : "";

    static string Address(HttpContext context) => context.Connection.RemoteIpAddress?.ToString() ?? "";
}
