namespace Brimoth.Pack;

/// <summary>A finished file of a bundle. The path starts with the folder by which code asks for it.</summary>
internal sealed record Entry(string Path, byte[] Bytes)
{
    public string Bundle => Path[..Path.IndexOf('/')].ToLowerInvariant();

    public string Name => System.IO.Path.GetFileNameWithoutExtension(Path);
}
