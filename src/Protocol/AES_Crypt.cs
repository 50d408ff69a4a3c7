using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;
using System.Web;

namespace Protocol;

/// <summary>
/// The cipher of every request, reply and socket body. Key and vector belong to one installation and come from its
/// settings.
/// </summary>
public sealed class AES_Crypt
{
    readonly byte[] key,
        vector;

    public AES_Crypt(string AESKey, string AESIv)
    {
        key = Sixteen(AESKey);
        vector = Sixteen(AESIv);
    }

    static byte[] Sixteen(string text) =>
        Encoding.UTF8.GetBytes(text) is { Length: 16 } bytes
            ? bytes
            : throw new ArgumentException("key and vector are texts of 16 characters");

    // A fresh cipher object per call: requests are encrypted on several threads at once.
    Aes Cipher()
    {
        var aes = Aes.Create();
        aes.Key = key;
        return aes;
    }

    /// <summary>Encrypts a text and writes the result in Base64.</summary>
    public string AesEncrypt(string str) => AesEncrypt(Encoding.UTF8.GetBytes(str));

    /// <summary>Encrypts a text that is given as UTF-8, and writes the result in Base64.</summary>
    public string AesEncrypt(ReadOnlySpan<byte> utf8)
    {
        using var aes = Cipher();
        return Convert.ToBase64String(aes.EncryptCbc(utf8, vector));
    }

    /// <summary>
    /// Decrypts Base64. Throws FormatException or CryptographicException if it was not made with this key.
    /// </summary>
    public string AesDecrypt(string str) => Encoding.UTF8.GetString(AesDecryptBytes(str));

    /// <summary>Decrypts Base64 into UTF-8. It throws like <see cref="AesDecrypt"/>.</summary>
    public byte[] AesDecryptBytes(string str)
    {
        using var aes = Cipher();
        return aes.DecryptCbc(Convert.FromBase64String(str), vector);
    }

    /// <summary>A text's MD5 digest in lower-case hexadecimal. It tells texts apart and protects nothing.</summary>
    public static string GenerateMD5(string text) =>
        Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));

    /// <summary>A text as part of an address, with its escapes in lower or in upper case.</summary>
    public static string UrlEncodes(string text, Encoding encoding, bool isUpper = false)
    {
        var escaped = HttpUtility.UrlEncode(text, encoding);
        return isUpper ? Regex.Replace(escaped, "%..", escape => escape.Value.ToUpperInvariant()) : escaped;
    }
}
