using System.Collections;
using System.Globalization;

namespace Brimoth;

/// <summary>Downloads the configuration files, with retries.</summary>
public sealed class ConfigLoader : KeptService<ConfigLoader>
{
    private const int _failedMaxCount = 20;

    private static readonly Dictionary<eType, string> _strConfig = new()
    {
        [eType.Envrionment] = "ConfigURL",
        [eType.Connect] = "ConnectConfigURL",
        [eType.ParticialConnect] = "ParticialConnectConfigURL",
    };

    private eType _lastType = eType.Envrionment;
    private int _failedCount;

    public delegate void ResultDownLoadConfig(bool isSuccess, string body);

    public enum eType
    {
        Envrionment = 0,
        Connect = 1,
        ParticialConnect = 2,
        AssetBundleCRC = 3,
    }

    /// <summary>The name under which the built-in list holds this build's addresses.</summary>
    public static string GetConfig() => "KOREA_AOS_LIVE";

    public static string GetConfigString() => GetConfig();

    /// <summary>Where a file lies for that version of the client; empty when this build has no address for it.</summary>
    public string GetConfigURL(eType type, int major, int middle, int minor)
    {
        var addresses = ReadAddresses(type, major, middle, minor);
        var selected = GameStart.Options.IsDev ? Option.GetOption(Option.OptionType.SelectedConfig, "") : GetConfig();
        return (addresses.GetValueOrDefault(selected) ?? addresses.GetValueOrDefault(GetConfig())) is { } address
            ? WebFiles.Resolve(address)
            : "";
    }

    /// <summary>The addresses of a file in the built-in list, by the name of the row. The first row of a name counts.</summary>
    public static OrderedDictionary<string, string> ReadAddresses(eType type, int major, int middle, int minor)
    {
        var addresses = new OrderedDictionary<string, string>();
        if (!_strConfig.TryGetValue(type, out var column) || ResManager.GetText("", "Config") is not { } list)
        {
            return addresses;
        }

        using var rows = new RowReader("Config", list.Open());
        while (rows.Read())
        {
            if (rows.Text(column) is { Length: > 0 } template)
            {
                addresses.TryAdd(rows.Text("ConfigName"), string.Format(CultureInfo.InvariantCulture, template, major, middle, minor));
            }
        }

        return addresses;
    }

    /// <summary>The environment or the connection file of this version of the client.</summary>
    public void GetDownLoadConfig(eType type, ResultDownLoadConfig callback)
    {
        var version = Version.Current;
        var address = GetConfigURL(type, version.CLIENT_MAJOR_VERSION, version.CLIENT_MIDDLE_VERSION, version.CLIENT_MINOR_VERSION);
        if (address.Length == 0)
        {
            Log.Error($"The built-in list has no {type} address for {GetConfig()}.");
            callback(false, "");
            return;
        }

        Log.Normal($"Start Download connectConfig - {address}");
        StartRoutine(DownLoad(type, address, callback));
    }

    /// <summary>A file that isn't there counts as an empty one.</summary>
    public void GetDownLoadParticialConnectConfig(ResultDownLoadConfig callback) =>
        StartRoutine(DownLoad(eType.ParticialConnect, PatchFile("ConnectConfig.xml"), callback));

    public void GetAssetBundleCRCConfig(ResultDownLoadConfig callback) =>
        StartRoutine(DownLoad(eType.AssetBundleCRC, PatchFile("AssetBundleCRC.xml"), callback));

    private static string PatchFile(string name) =>
        Config.GetEnvironmentConfig("PATCH_BASE_URL") + Config.GetEnvironmentConfig("PATH_ANDROID") + name;

    private IEnumerator DownLoad(eType type, string address, ResultDownLoadConfig callback)
    {
        yield return Wait.EndOfFrame;
        var body = Task.Run(async () =>
        {
            // Validated here, where a truncated file can still be retried.
            var text = await WebFiles.GetText(address);
            Config.Check(type, text);
            return text;
        });
        yield return body;
        if (body.IsCompletedSuccessfully)
        {
            End(type, true, callback, address, body.Result);
            yield break;
        }

        var error = body.Exception!.GetBaseException();
        Log.Normal(error is HttpRequestException or IOException
            ? $"WebException to download a config. ErrorMessage: {error.Message}, Url: {address}"
            : $"Failed to download a config. ErrorMessage: {error.Message}, Url: {address}");
        End(type, type == eType.ParticialConnect, callback, address, "");
    }

    /// <summary>The end of one attempt: tells the caller, or tries again.</summary>
    private void End(eType type, bool isSuccess, ResultDownLoadConfig callback, string address, string body)
    {
        Log.Normal($"End() {type} : {isSuccess}");
        if (isSuccess)
        {
            _failedCount = 0;
            callback(true, body);
            return;
        }

        _failedCount = type == _lastType ? _failedCount + 1 : 1;
        _lastType = type;
        Log.Normal($"End() {type} : {_failedCount} / {_failedMaxCount}");
        if (_failedCount > _failedMaxCount)
        {
            _failedCount = 0;
            callback(false, "");
        }
        else
        {
            StartRoutine(DownLoad(type, address, callback));
        }
    }
}
