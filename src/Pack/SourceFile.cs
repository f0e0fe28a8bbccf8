namespace Brimoth.Pack;

/// <summary>One file of the content folder.</summary>
internal sealed class SourceFile(string root, string path)
{
    private byte[]? _bytes;

    /// <summary>From the content folder, with "/", such as "art/Common/Common.atlas/coin.svg".</summary>
    public string Path { get; } = path;

    public string Name => System.IO.Path.GetFileNameWithoutExtension(Path);

    public string Extension => System.IO.Path.GetExtension(Path);

    /// <summary>Without the kind's folder and with "/" at the end, as code asks for it: "Common/Common.atlas/".</summary>
    public string Folder => Path[(Path.IndexOf('/') + 1)..(Path.LastIndexOf('/') + 1)];

    public bool IsRead => _bytes is not null;

    public byte[] Bytes => _bytes ??= File.ReadAllBytes(System.IO.Path.Combine(root, Path));

    public string Text => new StreamReader(new MemoryStream(Bytes)).ReadToEnd();

    /// <summary>The words of each line that is neither empty nor a comment, and its number.</summary>
    public IEnumerable<(int Number, string[] Words)> Lines =>
        from line in Text.Split('\n').Index()
        let words = line.Item.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries)
        where words.Length > 0 && !words[0].StartsWith('#')
        select (line.Index + 1, words);

    /// <summary>Another one, by its path.</summary>
    public SourceFile Other(string other) => new(root, other);
}
