namespace Brimoth.Engine;

/// <summary>Font files in one; glyphs missing in the first come from the next.</summary>
public sealed class Font(string name, IReadOnlyList<byte[]> files)
{
    public string Name { get; } = name;

    public IReadOnlyList<byte[]> Files { get; } = files;
}
