namespace Brimoth.Engine;

/// <summary>What the patch server offers: the manifest, manifest.json, beside the bundles it lists.</summary>
public sealed class BundleList
{
    public BundleEntry[] Bundles { get; set; } = [];
}

public sealed class BundleEntry
{
    /// <summary>The first folder of what it holds, in lower case, and ".zip".</summary>
    public string Name { get; set; } = "";

    public long Size { get; set; }

    /// <summary>The first 128 bits of the SHA-256 of the file, in hexadecimal digits.</summary>
    public string Hash { get; set; } = "";

    /// <summary>CRC-32 of the file.</summary>
    public uint Crc { get; set; }
}
