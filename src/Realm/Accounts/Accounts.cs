using System.Security.Cryptography;
using System.Text;

namespace Morvex.Realm;

public sealed record Account(int Id, string Name, string Password, DateTime Created, DateTime ForbiddenUntil);

/// <summary>The accounts of this realm. For the game thread only; callers hash passwords on their own threads.</summary>
public sealed class Accounts(Store store)
{
    /// <summary>How long a login token stays valid after its last use.</summary>
    static readonly TimeSpan tokenLife = TimeSpan.FromDays(30);

    static DateTime Now => DeviceClock.Instance.UtcNow;

    /// <summary>The invitation code that registration asks for. It never changes.</summary>
    public string InvitationCode => store.Value<string>("select value from settings where name = 'invitation'") ?? NewInvitationCode();

    string NewInvitationCode()
    {
        // Eight letters and digits without those that look alike.
        string code = RandomNumberGenerator.GetString("ABCDEFGHJKMNPQRSTUVWXYZ23456789", 8);
        store.Run("insert into settings values ('invitation', $1)", code);
        return code;
    }

    public bool Exists(int id) => store.Value<object>("select 1 from accounts where id = $1", id) != null;

    public Account? Find(string name) => Select("name = $1", name);

    public Account? Find(int id) => Select("id = $1", id);

    Account? Select(string where, object value) =>
        store
            .Rows(
                $"select id, name, password, created, forbidden from accounts where {where}",
                row => new Account(row.GetInt32(0), row.GetString(1), row.GetString(2), new(row.GetInt64(3)), new(row.GetInt64(4))),
                value
            )
            .FirstOrDefault();

    /// <summary>Creates an account and returns its id, or 0 if the name is taken.</summary>
    public int Add(string name, string passwordHash) =>
        (int)
            store.Value<long>(
                "insert into accounts (name, password, created) values ($1, $2, $3) on conflict do nothing returning id",
                name,
                passwordHash,
                Now.Ticks
            );

    public void SetPassword(int id, string hash) => store.Run("update accounts set password = $2 where id = $1", id, hash);

    /// <summary>Creates a token for the game port and ends the previous one, so that an account is used in only one place.</summary>
    public string NewToken(int id)
    {
        string token = Passwords.Random();
        store.Run("update accounts set token = $2, token_end = $3 where id = $1", id, Digest(token), (Now + tokenLife).Ticks);
        return token;
    }

    /// <summary>True if the token belongs to the account and hasn't expired. Each use renews the token.</summary>
    public bool Accept(int id, string token)
    {
        var known = store.Value<byte[]>("select token from accounts where id = $1 and token_end > $2 and forbidden <= $2", id, Now.Ticks);
        if (known == null || !CryptographicOperations.FixedTimeEquals(known, Digest(token)))
            return false;
        store.Run("update accounts set token_end = $2 where id = $1", id, (Now + tokenLife).Ticks);
        return true;
    }

    static byte[] Digest(string token) => SHA256.HashData(Encoding.UTF8.GetBytes(token));
}
