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

    /// <summary>Another one, by its path.</summary>
    public SourceFile Other(string other) => new(root, other);
}

/// <summary>The content folder as it is when a run starts.</summary>
internal sealed class Source
{
    private readonly List<SourceFile> _files;

    public Source(string root)
    {
        Root = System.IO.Path.GetFullPath(root);
        _files =
        [
            .. Directory.EnumerateFiles(Root, "*", SearchOption.AllDirectories)
                .Select(f => System.IO.Path.GetRelativePath(Root, f).Replace('\\', '/'))
                .Where(f => !f.Contains("/.", StringComparison.Ordinal))
                .Order(StringComparer.Ordinal)
                .Select(f => new SourceFile(Root, f)),
        ];
    }

    public string Root { get; }

    /// <summary>The files below a folder, in the order of their paths.</summary>
    public IEnumerable<SourceFile> Under(string folder, string extension = "") =>
        _files.Where(f => f.Path.StartsWith(folder + "/", StringComparison.Ordinal)
            && f.Path.EndsWith(extension, StringComparison.Ordinal));

    /// <summary>What lies in a wrong folder or has a wrong ending would else be missed without a word.</summary>
    public void CheckUnread(Problems problems)
    {
        foreach (var file in _files.Where(f => !f.IsRead && f.Name != "README"))
        {
            problems.Add($"content/{file.Path}", "nobody reads this file; are its folder, name and ending right?");
        }
    }

    public SourceFile? Find(string path) => _files.Find(f => f.Path == path);
}
