using Brimoth.Engine;

namespace Brimoth.Pack;

/// <summary>The finished bundles, looked into as the game does: by the first folder, then by name alone.</summary>
internal sealed class Assets(IReadOnlyCollection<Entry> entries) : IResources
{
    private readonly Dictionary<string, Bundle> _bundles = BundleWriter.Sort(entries)
        .ToDictionary(b => b.Key, b => Bundle.Of($"{b.Key}.zip", b.Select(e => (e.Path, e.Bytes))));

    public T? Find<T>(string folder, string name) where T : class =>
        folder.IndexOf('/', StringComparison.Ordinal) is > 0 and var slash
            ? _bundles.GetValueOrDefault(folder[..slash].ToLowerInvariant())?.Load<T>(name)
            : null;

    /// <summary>Sounds lie in no bundle of the patch.</summary>
    public bool HasSound(string folder, string name) => entries.Any(e => e.Path == $"{folder}{name}.ogg" || e.Path == $"{folder}{name}.wav");
}
