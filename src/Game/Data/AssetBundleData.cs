namespace Brimoth;

/// <summary>A bundle that the patch server offers. The hash has 32 hexadecimal digits; size and checksum 0 are unknown.</summary>
public sealed record AssetBundleData(string _assetbundleName, string _hash, uint _crc, long _size = 0)
{
    /// <summary>Names come from outside and become files: nothing but a plain name and digits may pass.</summary>
    public bool IsValid => _assetbundleName.Length is > 4 and < 100
        && _assetbundleName.All(c => char.IsAsciiLetterOrDigit(c) || c is '.' or '_' or '-')
        && _assetbundleName[0] != '.'
        && _hash.Length == 32 && _hash.All(char.IsAsciiHexDigit);
}
