using System.Security.Cryptography;

namespace Morvex.Realm;

/// <summary>Passwords are kept as "rounds$salt$hash" (PBKDF2, SHA-256), so the work can grow without breaking older ones.</summary>
public static class Passwords
{
    /// <summary>Rounds for passwords that people choose.</summary>
    public const int Rounds = 600_000;

    /// <summary>For passwords of 128 random bits, which nobody guesses whatever the hash costs.</summary>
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

    /// <summary>128 bits that are safe in an address and readable enough to type.</summary>
    public static string Random() => Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(16));

    static byte[] Derive(string password, byte[] salt, int rounds) =>
        Rfc2898DeriveBytes.Pbkdf2(password, salt, rounds, HashAlgorithmName.SHA256, Size);
}
