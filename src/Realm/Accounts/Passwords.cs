using System.Security.Cryptography;

namespace Morvex.Realm;

/// <summary>Hashes passwords as "rounds$salt$hash" (PBKDF2, SHA-256), so that the rounds can be raised without breaking stored ones.</summary>
public static class Passwords
{
    /// <summary>Rounds for passwords that people choose.</summary>
    public const int Rounds = 600_000;

    /// <summary>Rounds for random 128-bit passwords, which can't be guessed even if hashing is cheap.</summary>
    public const int RandomRounds = 1;

    const int Size = 32;

    public static string Hash(string password, int rounds = Rounds)
    {
        var salt = RandomNumberGenerator.GetBytes(16);
        return $"{rounds}${Convert.ToBase64String(salt)}${Convert.ToBase64String(Derive(password, salt, rounds))}";
    }

    public static bool Fits(string password, string hash)
    {
        var parts = hash.Split('$');
        return CryptographicOperations.FixedTimeEquals(
            Derive(password, Convert.FromBase64String(parts[1]), int.Parse(parts[0])),
            Convert.FromBase64String(parts[2])
        );
    }

    /// <summary>Returns 128 random bits as hex digits, which are safe in a URL and easy to type.</summary>
    public static string Random() => Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(16));

    static byte[] Derive(string password, byte[] salt, int rounds) =>
        Rfc2898DeriveBytes.Pbkdf2(password, salt, rounds, HashAlgorithmName.SHA256, Size);
}
