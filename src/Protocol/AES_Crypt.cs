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

    public string AesEncrypt(string str) => AesEncrypt(Encoding.UTF8.GetBytes(str));

    public string AesEncrypt(ReadOnlySpan<byte> utf8)
    {
        using var aes = Cipher();
        return Convert.ToBase64String(aes.EncryptCbc(utf8, vector));
    }

    /// <summary>Throws FormatException or CryptographicException on a text that was not made with this key.</summary>
    public string AesDecrypt(string str) => Encoding.UTF8.GetString(AesDecryptBytes(str));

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
