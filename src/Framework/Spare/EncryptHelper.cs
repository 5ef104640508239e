using System.Security.Cryptography;
using System.Text;

namespace Brevatis.Framework;

public interface IEncryptData
{
    string? EncryptKey { get; set; }
}

/// <summary>Digests and ciphers in the forms that older services speak. None of them is fit for keeping passwords.</summary>
public static class EncryptHelper
{
    const string tinyEncryptList = "q7mxk3dwz9hbr2fvn8cjt5gsy4pae6ul";

    /// <summary>The initialization vector is fixed, because the encrypted text doesn't include it.</summary>
    static readonly byte[] tripleDesVector = new byte[8];

    public static string CreatePasswordSalt() => Convert.ToBase64String(RandomNumberGenerator.GetBytes(8));

    /// <summary>Hashes a text with a salt. Without a salt, a random one is used and discarded, so the hash never matches anything.</summary>
    public static string Encrypt(string clean, string? salt)
    {
        string used = string.IsNullOrEmpty(salt) ? CreatePasswordSalt() : salt;
        return BitConverter.ToString(
            System.Security.Cryptography.MD5.HashData(Encoding.Unicode.GetBytes(used.ToLowerInvariant().Trim() + clean.Trim()))
        );
    }

    public static string MD5Text(string text, bool is32) => MD5Encrypt(Encoding.UTF8.GetBytes(text), is32);

    /// <summary>Returns the hash as 32 hexadecimal digits, or only the 16 in their middle.</summary>
    public static string MD5Encrypt(byte[] bytes, bool is32)
    {
        string digits = Convert.ToHexString(System.Security.Cryptography.MD5.HashData(bytes));
        return is32 ? digits : digits[8..24];
    }

    public static string MD5<T>(T record) => MD5Encrypt(SerializationHelper.Serialize(record), true);

    public static string MD5<T>(T record, string key)
        where T : IEncryptData
    {
        record.EncryptKey = key;
        return MD5(record);
    }

    public static byte[] HMACSHA1(string content, string key) =>
        System.Security.Cryptography.HMACSHA1.HashData(Encoding.ASCII.GetBytes(key), Encoding.ASCII.GetBytes(content));

    /// <summary>Returns a short code for a number, with the lowest digit first.</summary>
    public static string TinyEncrypt(int index)
    {
        if (index == 0)
            return "-";
        var code = new StringBuilder();
        int rest = Math.Abs(index);
        for (; rest > tinyEncryptList.Length; rest /= tinyEncryptList.Length)
            code.Append(tinyEncryptList[rest % tinyEncryptList.Length]);
        return code.Append(tinyEncryptList[rest - 1]).ToString();
    }

    public static string GetRandomKey(int bytes) => Convert.ToHexString(RandomNumberGenerator.GetBytes(bytes));

    public static string GetMachinekey() =>
        $"""<machineKey validationKey="{GetRandomKey(64)}" decryptionKey="{GetRandomKey(32)}" validation="SHA1" decryption="AES"/>""";

    public static string DES3Encrypt(string data, string key)
    {
        using var cipher = TripleDes(key);
        return Convert.ToBase64String(cipher.EncryptCbc(Encoding.ASCII.GetBytes(data), tripleDesVector));
    }

    /// <summary>Returns an empty string if data can't be decrypted.</summary>
    public static string DES3Decrypt(string data, string key)
    {
        using var cipher = TripleDes(key);
        try
        {
            return Encoding.ASCII.GetString(cipher.DecryptCbc(Convert.FromBase64String(data), tripleDesVector));
        }
        catch (Exception failure) when (failure is FormatException or CryptographicException)
        {
            Log.Info(failure.Message);
            return "";
        }
    }

    public static byte[] AESEncrypt(byte[] bytes, string key, string salt)
    {
        using var cipher = DerivedAes(key, salt);
        return cipher.EncryptCbc(bytes, cipher.IV);
    }

    public static byte[] AESDecrypt(byte[] bytes, string key, string salt)
    {
        using var cipher = DerivedAes(key, salt);
        return cipher.DecryptCbc(bytes, cipher.IV);
    }

    static TripleDES TripleDes(string key)
    {
        var cipher = TripleDES.Create();
        // A 16-byte key holds two keys, and the first is repeated as the third. Not every platform does that itself.
        cipher.Key = Encoding.ASCII.GetBytes(key.Length == 16 ? key + key[..8] : key);
        return cipher;
    }

    static Aes DerivedAes(string key, string salt)
    {
        const int Rounds = 1000,
            KeySize = 32,
            VectorSize = 16,
            LeastSalt = 8;
        ArgumentOutOfRangeException.ThrowIfLessThan(Encoding.UTF8.GetByteCount(salt), LeastSalt);
        var derived = Rfc2898DeriveBytes.Pbkdf2(key, Encoding.UTF8.GetBytes(salt), Rounds, HashAlgorithmName.SHA1, KeySize + VectorSize);
        var cipher = Aes.Create();
        (cipher.Key, cipher.IV) = (derived[..KeySize], derived[KeySize..]);
        return cipher;
    }
}
