namespace Brimoth;

/// <summary>What the downloaded configuration files say, by key. It lives as long as the process.</summary>
public static class Config
{
    private static Dictionary<string, string> _dicEnvironmentConfig = [];
    private static Dictionary<string, string> _dicParticialConnectConfig = [];
    private static Dictionary<string, string> _dicConnectConfig = [];

    /// <summary>By platform number: bundle name without ending to checksum.</summary>
    public static Dictionary<byte, Dictionary<string, string>> _dicAssetCRCConfig { get; private set; } = [];

    public static void InitEnvironmentConfig(string text) => _dicEnvironmentConfig = ReadValues(text, "Environment");

    public static void InitParticialConnectConfig(string text) => _dicParticialConnectConfig = ReadValues(text, "Name");

    public static void InitConnectConfig(string text) => _dicConnectConfig = ReadValues(text, "Name");

    public static void InitAssetCRCConfig(string text) => _dicAssetCRCConfig = ReadChecksums(text);

    /// <summary>Throws what the Init of that file would throw.</summary>
    internal static void Check(ConfigLoader.eType type, string text)
    {
        if (type == ConfigLoader.eType.AssetBundleCRC)
        {
            ReadChecksums(text);
        }
        else
        {
            ReadValues(text, type == ConfigLoader.eType.Envrionment ? "Environment" : "Name");
        }
    }

    /// <summary>Empty when absent.</summary>
    public static string GetEnvironmentConfig(string key) => _dicEnvironmentConfig.GetValueOrDefault(key, "");

    /// <summary>The default when the key is absent or not an integer.</summary>
    public static int GetEnvironmentConfig(string key, int absent) =>
        int.TryParse(GetEnvironmentConfig(key), out var value) ? value : absent;

    /// <summary>The partial file's value before the full one's; empty when both lack it.</summary>
    public static string GetConnectConfig(string key) =>
        _dicParticialConnectConfig.TryGetValue(key, out var value) ? value : _dicConnectConfig.GetValueOrDefault(key, "");

    private static Dictionary<string, string> ReadValues(string text, string keyColumn)
    {
        using var rows = new RowReader($"configuration ({keyColumn})", text);
        var values = new Dictionary<string, string>();
        while (rows.Read())
        {
            if (!values.TryAdd(rows.Text(keyColumn), rows.Text("Value")))
            {
                throw rows.Error(keyColumn, $"the key {rows.Text(keyColumn)} is duplicated.");
            }
        }

        return values;
    }

    private static Dictionary<byte, Dictionary<string, string>> ReadChecksums(string text)
    {
        using var rows = new RowReader("AssetBundleCRC", text);
        var platforms = new Dictionary<byte, Dictionary<string, string>>();
        while (rows.Read())
        {
            var platform = (byte)rows.Int("platform");
            if (!platforms.TryGetValue(platform, out var bundles))
            {
                platforms[platform] = bundles = [];
            }

            bundles.TryAdd(rows.Text("Key"), rows.Text("Value"));
        }

        return platforms;
    }
}
