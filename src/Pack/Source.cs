namespace Brimoth.Pack;

/// <summary>The content folder as it is when a run starts.</summary>
internal sealed class Source
{
    private readonly List<SourceFile> _files;

    public Source(string root)
    {
        Root = Path.GetFullPath(root);
        _files =
        [
            .. Directory.EnumerateFiles(Root, "*", SearchOption.AllDirectories)
                .Select(f => Path.GetRelativePath(Root, f).Replace('\\', '/'))
                .Where(f => !$"/{f}".Contains("/.", StringComparison.Ordinal))
                .Order(StringComparer.Ordinal)
                .Select(f => new SourceFile(Root, f)),
        ];
    }

    public string Root { get; }

    /// <summary>The files below a folder, in the order of their paths.</summary>
    public IEnumerable<SourceFile> Under(string folder, string extension = "") =>
        _files.Where(f => f.Path.StartsWith(folder + "/", StringComparison.Ordinal)
            && f.Path.EndsWith(extension, StringComparison.Ordinal));

    /// <summary>A file in the wrong folder or with the wrong extension would otherwise be ignored silently.</summary>
    public void CheckUnread(Problems problems)
    {
        foreach (var file in _files.Where(f => !f.IsRead && f.Name != "README"))
        {
            problems.Add(file, "nobody reads this file; are its folder, name and ending right?");
        }
    }

    public SourceFile? Find(string path) => _files.Find(f => f.Path == path);
}
