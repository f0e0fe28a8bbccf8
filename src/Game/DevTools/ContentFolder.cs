namespace Brimoth;

/// <summary>The bundles as the content builder left them, without patching: for tools and tests.</summary>
public sealed class ContentFolder : IResources, IDisposable
{
    private readonly Dictionary<string, Bundle> _bundles = new(StringComparer.OrdinalIgnoreCase);

    public ContentFolder(string folder)
    {
        Path = folder;
        Directory.CreateDirectory(folder);
        foreach (var file in Directory.EnumerateFiles(folder, "*.zip", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            _bundles[System.IO.Path.GetFileNameWithoutExtension(file)] = Bundle.Open(file);
        }
    }

    public string Path { get; }

    /// <summary>The bundle of the folder's first part, then the built-in pack, as in the game.</summary>
    public T? Find<T>(string folder, string name) where T : class
    {
        var slash = folder.IndexOf('/');
        return (slash > 0 && _bundles.TryGetValue(folder[..slash], out var bundle) ? bundle.Load<T>(name) : null)
            ?? _bundles.GetValueOrDefault("builtin")?.Load<T>(name);
    }

    /// <summary>In whichever bundle it is.</summary>
    public T? FindAnywhere<T>(string name) where T : class =>
        _bundles.Values.Select(b => b.Load<T>(name)).FirstOrDefault(found => found is not null);

    public void Dispose()
    {
        foreach (var bundle in _bundles.Values)
        {
            bundle.Dispose();
        }
    }
}
