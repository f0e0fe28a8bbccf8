namespace Brimoth;

/// <summary>A bundle that the patch server offers.</summary>
public sealed record AssetBundleData(string _assetbundleName, string _hash, uint _crc);

/// <summary>The bundles: where they lie, which are loaded. And the cache of what was found in them.</summary>
public sealed class DataContainer : Component
{
    private static DataContainer? _instance;

    public static DataContainer Instance =>
        _instance.Alive() ? _instance : _instance = Engine.App.Current.Kept.AddChild(nameof(DataContainer)).Add<DataContainer>();

    /// <summary>Until this is called, every lookup goes to the built-in pack.</summary>
    public void InitAssetBundleURL(string baseUrl, string targetUrl, string manifest, bool isLocalResource) => throw new NotImplementedException();

    public string MakeAssetBundleURL(string name) => throw new NotImplementedException();

    public string MakeAssetBundleManifestURL() => throw new NotImplementedException();

    public void AddAssetBundleData(string name, string hash, uint crc) => throw new NotImplementedException();

    /// <summary>Forgets all that was loaded.</summary>
    public void ClearData() => throw new NotImplementedException();

    public void ClearData(string name) => throw new NotImplementedException();

    /// <summary>Also forgets which bundles there are.</summary>
    public void ClearAssetBundleDataList() => throw new NotImplementedException();

    public object? GetData(string key) => throw new NotImplementedException();

    /// <summary>The first object of a key stays.</summary>
    public void AddData(string key, object data) => throw new NotImplementedException();

    public Bundle? GetAssetBundle(string name) => throw new NotImplementedException();

    /// <summary>Opens every bundle, across frames, then calls back.</summary>
    public void PreLoadAssetBundleStart(Action callback) => throw new NotImplementedException();
}
