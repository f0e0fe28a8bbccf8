namespace Brimoth;

/// <summary>Downloads the configuration files, with retries.</summary>
public sealed class ConfigLoader : Component
{
    private static ConfigLoader? _instance;

    public delegate void ResultDownLoadConfig(bool isSuccess, string body);

    public enum eType
    {
        Envrionment = 0,
        Connect = 1,
        ParticialConnect = 2,
        AssetBundleCRC = 3,
    }

    public static ConfigLoader Instance =>
        _instance.Alive() ? _instance : _instance = Engine.App.Current.Kept.AddChild(nameof(ConfigLoader)).Add<ConfigLoader>();

    /// <summary>The name under which the built-in list holds this build's addresses.</summary>
    public static string GetConfig() => "KOREA_AOS_LIVE";

    /// <summary>Where a file lies for that version of the client; empty when this build has no address for it.</summary>
    public string GetConfigURL(eType type, int major, int middle, int minor) => throw new NotImplementedException();

    public void GetDownLoadConfig(eType type, ResultDownLoadConfig callback) => throw new NotImplementedException();

    /// <summary>A file that isn't there counts as an empty one.</summary>
    public void GetDownLoadParticialConnectConfig(ResultDownLoadConfig callback) => throw new NotImplementedException();

    public void GetAssetBundleCRCConfig(ResultDownLoadConfig callback) => throw new NotImplementedException();
}
