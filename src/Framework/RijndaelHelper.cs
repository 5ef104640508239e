using System.Security.Cryptography;
using System.Text;

namespace Brevatis.Framework;

/// <summary>
/// Encrypts the texts of design tables (AES in ECB mode, as Base64). Every copy of the game contains the key, so this only deters casual readers.
/// </summary>
public static class RijndaelHelper
{
    /// <summary>Environment variable for the key, as 32 hexadecimal digits. The Forge and the game must use the same one.</summary>
    public const string KeySetting = "MORVEX_TABLE_KEY";
    const string DefaultKey = "9c41e7025bd83a6ff01d74c8a2963eb5";

    static readonly byte[] _key = Convert.FromHexString(
        Environment.GetEnvironmentVariable(KeySetting) is { Length: 32 } set ? set : DefaultKey
    );

    public static string Decrypt(string text)
    {
        using var aes = Make();
        return Encoding.UTF8.GetString(aes.DecryptEcb(Convert.FromBase64String(text), PaddingMode.PKCS7));
    }

    public static string Encrypt(string text)
    {
        using var aes = Make();
        return Convert.ToBase64String(aes.EncryptEcb(Encoding.UTF8.GetBytes(text), PaddingMode.PKCS7));
    }

    static Aes Make()
    {
        var aes = Aes.Create();
        aes.Key = _key;
        return aes;
    }
}
