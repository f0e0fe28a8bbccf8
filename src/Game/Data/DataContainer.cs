using System.Collections;

namespace Brimoth;

/// <summary>The locations of the bundles, the loaded ones, and a cache of their assets.</summary>
public sealed class DataContainer : KeptService<DataContainer>
{
    /// <summary>By folder, name and kind; downloaded pictures by their address alone.</summary>
    private readonly Dictionary<(string Folder, string Name, Type Kind), object> _dataContainer = [];
    private readonly Dictionary<string, Bundle> _assetBundleContainer = [];
    private readonly OrderedDictionary<string, AssetBundleData> _assetbundleDataList = [];
    private readonly HashSet<string> _failedLoadAssetBundleList = [];
    private bool _isLocalResource = true;
    private bool _ownsBundles = true;
    private string _assetbundleBaseURL = "";
    private string _assetbundleTargetURL = "";
    private string _assetbundleManifest = "";

    /// <summary>The files on this machine.</summary>
    public BundleStore Store { get; private set; } = null!;

    /// <summary>The built-in pack; null in a game without content.</summary>
    internal Bundle? BuiltIn { get; private set; }

    /// <summary>What the patch server offers, in its order.</summary>
    internal IEnumerable<AssetBundleData> Registered => _assetbundleDataList.Values;

    /// <summary>Until this is called, every lookup goes to the built-in pack.</summary>
    public void InitAssetBundleURL(string baseUrl, string targetUrl, string manifest, bool isLocalResource)
    {
        (_assetbundleBaseURL, _assetbundleTargetURL, _assetbundleManifest) = (baseUrl, targetUrl, manifest);
        _isLocalResource = false;
    }

    /// <summary>Opens the bundles of a folder as they lie there, without a patch server: for tools and tests.</summary>
    public void OpenFolder(string folder) => AddOpenBundles(Directory.EnumerateFiles(folder, "*.zip").Select(Bundle.Open));

    /// <summary>The same with open bundles, which outlive this game.</summary>
    internal void Borrow(IEnumerable<Bundle> bundles)
    {
        _ownsBundles = false;
        AddOpenBundles(bundles);
    }

    public string MakeAssetBundleURL(string name) => _assetbundleBaseURL + _assetbundleTargetURL + name;

    public string MakeAssetBundleManifestURL() => MakeAssetBundleURL(_assetbundleManifest);

    public void AddAssetBundleData(AssetBundleData bundle) => _assetbundleDataList.TryAdd(bundle._assetbundleName, bundle);

    /// <summary>
    /// Forgets all that was loaded. What outlives the scenes may still read its pictures and sounds: a bundle's file is
    /// closed with the last of them.
    /// </summary>
    public void ClearData()
    {
        _dataContainer.Clear();
        _assetBundleContainer.Clear();
    }

    public void ClearData(string name) => _assetBundleContainer.Remove(name);

    /// <summary>Also forgets which bundles there are.</summary>
    public void ClearAssetBundleDataList()
    {
        ClearData();
        _assetbundleDataList.Clear();
        _failedLoadAssetBundleList.Clear();
    }

    public object? GetData(string address) => GetData("", address, typeof(object));

    /// <summary>The first object of an address stays.</summary>
    public void AddData(string address, object data) => AddData("", address, typeof(object), data);

    internal object? GetData(string folder, string name, Type kind) => _dataContainer.GetValueOrDefault((folder, name, kind));

    internal void AddData(string folder, string name, Type kind, object data) => _dataContainer.TryAdd((folder, name, kind), data);

    /// <summary>The loaded bundle of that name. One that failed to load is retried once in the background.</summary>
    public Bundle? GetAssetBundle(string name)
    {
        if (_isLocalResource || !_assetbundleDataList.TryGetValue(name, out var data))
        {
            return null;
        }

        if (_failedLoadAssetBundleList.Remove(name))
        {
            StartRoutine(Load(data));
        }

        return _assetBundleContainer.GetValueOrDefault(name);
    }

    /// <summary>Opens every bundle, across frames, then calls back, whatever failed.</summary>
    public void PreLoadAssetBundleStart(Action callback)
    {
        _failedLoadAssetBundleList.Clear();
        StartRoutine(PreLoad(callback));
    }

    /// <summary>Deletes the files of the bundles that could not be opened, so that they are fetched again. False when all were.</summary>
    public bool DropFailedBundles()
    {
        foreach (var name in _failedLoadAssetBundleList)
        {
            if (_assetbundleDataList.GetValueOrDefault(name) is { } data)
            {
                File.Delete(Store.FileOf(data));
            }
        }

        var hasFailed = _failedLoadAssetBundleList.Count > 0;
        _failedLoadAssetBundleList.Clear();
        return hasFailed;
    }

    protected override void OnCreate()
    {
        Store = new BundleStore(Path.Combine(App.Options.DataFolder, "bundles"), GameStart.Options?.BundleFolder);
        if (GameStart.Options is { } options && Path.Combine(options.ContentFolder, "builtin.zip") is var file && File.Exists(file))
        {
            BuiltIn = Bundle.Open(file);
        }
    }

    protected override void OnDestroy()
    {
        foreach (var bundle in _assetBundleContainer.Values.Where(_ => _ownsBundles))
        {
            bundle.Dispose();
        }

        BuiltIn?.Dispose();
    }

    private void AddOpenBundles(IEnumerable<Bundle> bundles)
    {
        _isLocalResource = false;
        foreach (var bundle in bundles)
        {
            AddAssetBundleData(new AssetBundleData(bundle.Name, "", 0, 0));
            _assetBundleContainer[bundle.Name] = bundle;
        }
    }

    private IEnumerator PreLoad(Action callback)
    {
        // Opened in parallel, so that no bundle waits a frame for another.
        foreach (var load in _assetbundleDataList.Values.ToList().ConvertAll(data => StartRoutine(Load(data))))
        {
            yield return load;
        }

        foreach (var name in _assetbundleDataList.Keys)
        {
            if (!_assetBundleContainer.ContainsKey(name))
            {
                _failedLoadAssetBundleList.Add(name);
            }
        }

        callback();
    }

    private IEnumerator Load(AssetBundleData data)
    {
        var load = Task.Run(async () =>
        {
            // The patcher has just checked the files that are there.
            if (!File.Exists(Store.FileOf(data)))
            {
                await Store.Download(MakeAssetBundleURL(data._assetbundleName), data);
            }

            return Bundle.Open(Store.FileOf(data));
        });
        yield return load;
        if (!load.IsCompletedSuccessfully)
        {
            Log.Error($"The bundle {data._assetbundleName} can't be loaded. {load.Exception?.GetBaseException().Message}");
        }
        else if (_assetbundleDataList.GetValueOrDefault(data._assetbundleName) != data)
        {
            load.Result.Dispose();
        }
        else
        {
            _assetBundleContainer[data._assetbundleName] = load.Result;
        }
    }
}
