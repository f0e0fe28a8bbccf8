namespace Brimoth.Engine;

/// <summary>
/// Font files in one; glyphs missing in the first come from the next, then from the machine's own fonts of the given
/// names, where <see cref="AppOptions.MachineFonts"/> allows it.
/// </summary>
public sealed class Font(string name, IReadOnlyList<byte[]> files, IReadOnlyList<string>? machineFaces = null)
{
    public string Name { get; } = name;

    public IReadOnlyList<byte[]> Files { get; } = files;

    /// <summary>Names of faces, the most wanted first.</summary>
    public IReadOnlyList<string> MachineFaces { get; } = machineFaces ?? [];
}
