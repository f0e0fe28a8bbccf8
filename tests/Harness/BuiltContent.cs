namespace Brimoth.Harness;

/// <summary>What the content builder wrote.</summary>
public static class BuiltContent
{
    private static readonly Lazy<TableBase[]> Tables = new(ReadTables);
    private static readonly Lazy<Bundle[]> OpenBundles = new(OpenAll);

    public static string Folder { get; } = Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "../../../content"));

    public static string Bundles { get; } = Path.Combine(Folder, "patch");

    /// <summary>Makes the game's tables the current ones. They are read once a process, so no test may change a row.</summary>
    public static void RegisterTables()
    {
        var tables = Tables.Value;
        TableManager.ClearData();
        Array.ForEach(tables, TableManager.Instance.Register);
        TableManager.Instance.LoadEnd();
    }

    /// <summary>Gives the running game the bundles. What they have loaded stays, but for built templates, which hold their language.</summary>
    /// <param name="keepsTemplates">Those stay too: for a game in the language of the one before.</param>
    public static void LendBundles(bool keepsTemplates = false)
    {
        if (!keepsTemplates)
        {
            Array.ForEach(OpenBundles.Value, bundle => bundle.Forget<Node>());
        }

        DataContainer.Instance.Borrow(OpenBundles.Value);
    }

    private static Bundle[] OpenAll() => [.. Directory.GetFiles(Bundles, "*.zip").Select(Bundle.Open)];

    private static TableBase[] ReadTables()
    {
        using var builtIn = Bundle.Open(Path.Combine(Folder, "builtin.zip"));
        using var bundle = Bundle.Open(Path.Combine(Bundles, "xmlconvert.zip"));
        TableManager.ClearData();
        TableManager.Instance.LoadData(builtIn.LoadAll<TextAsset>().Concat(bundle.LoadAll<TextAsset>()));
        return [.. TableManager.Instance.Tables];
    }
}
