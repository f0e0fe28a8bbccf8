using Brimoth.Engine;

namespace Brimoth.Pack;

/// <summary>The finished bundles, looked into as the game does: by the first folder, then by name alone.</summary>
internal sealed class Assets(IReadOnlyDictionary<string, byte[]> bundles, IReadOnlyCollection<Entry> entries)
    : IResources, IDisposable
{
    private readonly Dictionary<string, Bundle> _open =
        bundles.ToDictionary(b => b.Key, b => Bundle.Open($"{b.Key}.zip", new MemoryStream(b.Value)));

    public T? Find<T>(string folder, string name) where T : class =>
        folder.IndexOf('/', StringComparison.Ordinal) is > 0 and var slash
            ? _open.GetValueOrDefault(folder[..slash].ToLowerInvariant())?.Load<T>(name)
            : null;

    /// <summary>Sounds lie in no bundle of the patch.</summary>
    public bool HasSound(string folder, string name) => entries.Any(e => e.Path == $"{folder}{name}.ogg" || e.Path == $"{folder}{name}.wav");

    public void Dispose()
    {
        foreach (var bundle in _open.Values)
        {
            bundle.Dispose();
        }
    }
}
