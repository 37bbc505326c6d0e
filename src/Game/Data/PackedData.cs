using System.Reflection;
using System.Security.Cryptography;
using System.Text;

namespace Songfeng.Game.Data;

/// <summary>
/// The cipher of the packaged game data. The key is the build property GameDataKey; a program reads only packages of
/// a builder with the same key.
/// </summary>
public static class PackedData
{
    static readonly byte[] key = SHA256.HashData(Encoding.UTF8.GetBytes(
        typeof(PackedData).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>().First(a => a.Key == "GameDataKey").Value!));

    public static byte[] Encipher(byte[] plain)
    {
        using var cipher = Aes.Create();
        cipher.Key = key;
        return cipher.EncryptCbc(plain, key.AsSpan(0, 16));
    }

    /// <exception cref="CryptographicException">This is no packed data, or packed with another key.</exception>
    public static byte[] Decipher(byte[] packed)
    {
        using var cipher = Aes.Create();
        cipher.Key = key;
        return cipher.DecryptCbc(packed, key.AsSpan(0, 16));
    }
}
