namespace Brimoth;

/// <summary>What every start reads, read on other threads while the window opens and the server starts.</summary>
public static class ReadAhead
{
    private const string TablesBundle = "xmlconvert.zip";
    private static (string File, Task<IReadOnlyList<ReadTable>> Tables)? _tables;

    /// <param name="data">The player's folder.</param>
    /// <param name="content">Holds the built-in pack.</param>
    public static void Begin(string data, string content)
    {
        // A warm-up: the first template that is parsed is slow, whichever it is.
        Task.Run(() =>
        {
            using var bundle = Bundle.Open(Path.Combine(content, "builtin.zip"));
            bundle.Load<Template>("Prefab_LoginScene");
        });

        var folder = Path.Combine(data, "bundles");
        var files = Directory.Exists(folder) ? Directory.GetFiles(folder, "*.zip") : [];
        if (Array.Find(files, file => file.EndsWith($"-{TablesBundle}", StringComparison.Ordinal)) is { } tables)
        {
            _tables = (tables, Task.Run(() =>
            {
                using var bundle = Bundle.Open(tables);
                return TableLoader.Read(bundle.LoadAll<TextAsset>());
            }));
        }

        Array.ForEach(files, BundleStore.ReadAhead);
        WireJson.Prepare();
    }

    /// <summary>Hands out the preloaded tables once; null when the server's have changed since.</summary>
    internal static IReadOnlyList<ReadTable>? TakeTables()
    {
        if (_tables is not var (file, tables))
        {
            return null;
        }

        _tables = null;
        var container = DataContainer.Instance;
        var offered = container.Registered.FirstOrDefault(static bundle => bundle._assetbundleName == TablesBundle);
        return offered is not null && container.Store.FileOf(offered) == file ? tables.GetAwaiter().GetResult() : null;
    }
}
