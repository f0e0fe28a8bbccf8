/*
 * Brings the bundles on this machine in line with the patch server in two steps that the caller
 * starts. CheckPatchInfo reads the manifest, deletes what is no longer offered, lists the missing
 * bundles and adds up their sizes; UpdatePatch then downloads that list in order. SetCRC has to
 * come before the check, which copies the checksums when it starts. Both steps are routines that
 * wait for background tasks, and their outcomes pass through SetState, which either repeats the
 * failed step or tells the listener.
 */
using System.Collections;
using System.Globalization;
using System.Text.Json;

namespace Brimoth;

/// <summary>
/// Updates the bundles on this machine to the patch server's versions, and reports the progress. A failure is retried
/// at once; the listener is told only after too many in a row.
/// </summary>
public sealed class PatchManager : SceneService<PatchManager>
{
    /// <summary>
    /// Failures 1 to 30 of the same kind are retried; the 31st goes to the listener.
    /// </summary>
    private const int MaxFailures = 30;
    /// <summary>
    /// Divisor of the time estimate: 67,500,000 bytes give 10 seconds, anything below 6,750,000
    /// gives 0.
    /// </summary>
    private const long _curBytePerSecond = 6_750_000;

    /// <summary>The checksum list is keyed by platform number; every platform uses the bundles of this one.</summary>
    private const byte Platform = 1;

    private const int ProgressText = 100021;

    /// <summary>
    /// Names are looked up without ".zip", so the server's list must name them that way.
    /// </summary>
    private readonly Dictionary<string, uint> _AssetBundleCRCList = [];
    private List<AssetBundleData> _downloadList = [];
    private PatchDelegate? _delegate;
    /// <summary>
    /// Starts as a state that is no failure, so that the first failure counts as 1.
    /// </summary>
    private PATCH_STATE _lastFailedStep = PATCH_STATE.END;
    private int _FailedCount;
    /// <summary>
    /// How many bundles of _downloadList are done, and so the index at which a retry goes on.
    /// </summary>
    private int _curPatchCount;
    /// <summary>
    /// Written by the download task and read on the main thread, hence volatile; _received goes
    /// through Interlocked for the same reason.
    /// </summary>
    private volatile AssetBundleData? _current;
    private long _received;

    /// <summary>Cancels the download of a scene that has ended, so that it releases its file.</summary>
    [NotCopied]
    private readonly CancellationTokenSource _cancellation = new();
    private Node? _patchState;
    private UILabel? _patchProgress;
    private UISlider? _patchSlider;
    private float _shownProgress;

    public delegate void PatchDelegate(PATCH_STATE state);

    /// <summary>
    /// The order matters: SetState takes ERROR_PATCHINFO and everything above it for failures, so a
    /// new state that is none needs a number below 4.
    /// </summary>
    public enum PATCH_STATE
    {
        NONE = 0,

        /// <summary>What is to be fetched, and its size, is known.</summary>
        GET_PATCH_CHECK = 1,
        UPDATE_PATCH = 2,
        END = 3,
        ERROR_PATCHINFO = 4,
        ERROR_PATCHDATA_LIST_EMPTY = 5,
        ERROR_PATCHDATA_GET_SIZE = 6,
        ERROR_PATCHDATA_DOWNLOAD_ASSET_LIST = 7,
        ERROR_PATCHDATA_DOWNLOAD_ASSET = 8,
        ERROR_SIZE = 9,
    }

    public PATCH_STATE _state { get; private set; }

    /// <summary>The last failure, which the player can mend.</summary>
    public bool IsDiskFull { get; private set; }

    /// <summary>Bytes of the bundles that are to be fetched.</summary>
    public long _downloadSize { get; private set; }

    /// <summary>Takes the parsed checksum list.</summary>
    public void SetCRC(Dictionary<byte, Dictionary<string, string>> platforms)
    {
        _AssetBundleCRCList.Clear();
        foreach (var (name, checksum) in platforms.GetValueOrDefault(Platform) ?? [])
        {
            // A checksum that is no uint, such as "-1", becomes 0, the same as one that the server
            // never named.
            _AssetBundleCRCList[name] = uint.TryParse(checksum, CultureInfo.InvariantCulture, out var value) ? value : 0;
        }
    }

    /// <summary>With or without ".zip"; 0 when the server named none.</summary>
    public uint GetAssetBundleCRC(string name) => FindChecksum(_AssetBundleCRCList, name);

    /// <summary>Compares the server's bundles with those on this machine. A null listener keeps the previous one.</summary>
    public void CheckPatchInfo(PatchDelegate? listener)
    {
        _delegate = listener ?? _delegate;
        // An older check must not go on beside the new one, as both would set _downloadList and
        // _curPatchCount.
        StopAllRoutines();
        SetState(PATCH_STATE.NONE);
        DataContainer.Instance.ClearAssetBundleDataList();
        StartRoutine(GetPatchInfo());
    }

    /// <summary>False, and <see cref="PATCH_STATE.END"/> told to the listener, when all is there already.</summary>
    public bool CheckExistPatch()
    {
        // Ask this after GET_PATCH_CHECK: until a check has filled the list, it is empty and looks
        // like a finished patch.
        if (_downloadList.Count > 0)
        {
            return true;
        }

        SetState(PATCH_STATE.END);
        return false;
    }

    public void UpdatePatch()
    {
        Log.Normal("Start Patch");
        // Retries come through here too and reuse the panel. Without the template the download
        // runs all the same, only unseen.
        if (!_patchState.Alive() && ResManager.GetObject("Common/Patch/", "Prefab_PatchState") is { } template)
        {
            _patchState = Node.AddChild(template);
            _patchState.Name = "PatchState";
            _patchProgress = _patchState.Require<UILabel>("Progress");
            _patchSlider = _patchState.Require<UISlider>("Slider");
        }

        // Below any real progress, so that even 0 is drawn.
        _shownProgress = -1;
        SetState(PATCH_STATE.UPDATE_PATCH);
        StartRoutine(Download());
    }

    /// <summary>An estimate in whole seconds.</summary>
    public int GetDownLoadTime() => (int)Math.Min(_downloadSize / _curBytePerSecond, int.MaxValue);

    /// <summary>Of the running download, in whole percent.</summary>
    public int GetCurrentPatchProgress() =>
        _current is { _size: > 0 } current ? (int)(Interlocked.Read(ref _received) * 100 / current._size) : 0;

    protected override void OnDestroy() => _cancellation.Cancel();

    protected override void OnUpdate()
    {
        if (_state != PATCH_STATE.UPDATE_PATCH || !_patchState.Alive() || _downloadList.Count == 0)
        {
            return;
        }

        // The last one is counted a frame before its download ends.
        var progress = Math.Min(((_curPatchCount * 100) + GetCurrentPatchProgress()) / (_downloadList.Count * 100f), 1);
        // With 4 bundles, 1 done and the current one at 50 percent, progress is (100 + 50) / 400 =
        // 0.375. It can dip between bundles, because _received returns to 0 before the finished
        // one is counted; skipping lower values keeps the bar from moving back.
        if (progress <= _shownProgress)
        {
            return;
        }

        _shownProgress = progress;
        if (_patchProgress.Alive())
        {
            _patchProgress.Text = Texts.Format(ProgressText, progress * 100);
        }

        if (_patchSlider.Alive())
        {
            _patchSlider.Value = progress;
        }
    }

    private static uint FindChecksum(Dictionary<string, uint> checksums, string name) =>
        checksums.GetValueOrDefault(name.Replace(".zip", "", StringComparison.Ordinal));

    private IEnumerator GetPatchInfo()
    {
        var container = DataContainer.Instance;
        var address = container.MakeAssetBundleManifestURL();
        Log.Normal($"GetPatchInfo() 2 - {address}");

        // The task reads its own copy, since SetCRC may change the list meanwhile.
        var checksums = new Dictionary<string, uint>(_AssetBundleCRCList);
        var check = Task.Run(async () =>
        {
            var offered = await ReadManifest(address, checksums);
            // Reached only when ReadManifest has accepted the manifest; with an empty list this
            // would leave no bundle.
            container.Store.DeleteAllExcept(offered);
            return (Offered: offered, Missing: offered.FindAll(bundle => !container.Store.Has(bundle)));
        });
        yield return check;
        if (!check.IsCompletedSuccessfully)
        {
            Fail(PATCH_STATE.ERROR_PATCHINFO, address, check);
            yield break;
        }

        // Registered only now that the whole check has succeeded, so a failed one leaves no
        // partial list behind.
        check.Result.Offered.ForEach(container.AddAssetBundleData);
        (_downloadList, _curPatchCount) = (check.Result.Missing, 0);
        yield return GetSize();
    }

    private static async Task<List<AssetBundleData>> ReadManifest(string address, Dictionary<string, uint> checksums)
    {
        var listed = JsonSerializer.Deserialize(await WebFiles.GetBytes(address), FilesJson.Default.BundleList)?.Bundles ?? [];
        var bundles = listed
            .Select(entry => new AssetBundleData(entry.Name, entry.Hash, FindChecksum(checksums, entry.Name), entry.Size))
            .ToList();
        // One invalid entry rejects the whole manifest, as does an empty or null list. The
        // exception fails the check task, which GetPatchInfo turns into ERROR_PATCHINFO.
        return bundles.Count > 0 && bundles.TrueForAll(static bundle => bundle.IsValid)
            ? bundles
            : throw new InvalidDataException("the manifest is empty or names an invalid bundle.");
    }

    private IEnumerator GetSize()
    {
        _downloadSize = 0;
        // With nothing to fetch, the size stays 0 and GET_PATCH_CHECK follows all the same;
        // CheckExistPatch tells the two cases apart.
        if (_downloadList.Count > 0)
        {
            var sizes = Task.WhenAll(_downloadList.Select(b => WebFiles.GetSize(DataContainer.Instance.MakeAssetBundleURL(b._assetbundleName))));
            yield return sizes;
            if (!sizes.IsCompletedSuccessfully)
            {
                Log.Normal("Patch DownLoad Failed");
                Fail(PATCH_STATE.ERROR_PATCHDATA_GET_SIZE, "sizes", sizes);
                yield break;
            }

            // WhenAll keeps the order of _downloadList, so Zip pairs each size with its bundle.
            // Where the size request gave null, the manifest's size counts.
            _downloadSize = sizes.Result.Zip(_downloadList, (size, bundle) => size ?? bundle._size).Sum();
            Log.Normal($"Patch DownLoad Size  {_downloadSize}");
        }

        SetState(PATCH_STATE.GET_PATCH_CHECK);
    }

    private IEnumerator Download()
    {
        if (_downloadList.Count == 0)
        {
            SetState(PATCH_STATE.ERROR_PATCHDATA_LIST_EMPTY);
            yield break;
        }

        // Sequential, but without waiting a frame between bundles.
        var (app, container, rest) = (App, DataContainer.Instance, _downloadList[_curPatchCount..]);
        var download = Task.Run(async () =>
        {
            // A copy of the part not yet counted: with 5 bundles and 2 done, the last 3.
            foreach (var bundle in rest)
            {
                Interlocked.Exchange(ref _received, 0);
                _current = bundle;
                var address = container.MakeAssetBundleURL(bundle._assetbundleName);
                await container.Store.Download(address, bundle, sum => Interlocked.Exchange(ref _received, sum), _cancellation.Token);
                // The count is posted to the main thread, where OnUpdate and the retries read it.
                app.Post(() => CountDownloaded(bundle, address));
            }
        });
        yield return download;

        // What came last is counted at the start of a frame; a new try would else fetch it again, and leave others out.
        yield return null;
        _current = null;
        if (!download.IsCompletedSuccessfully)
        {
            // SetState counts equal states, so the two cases keep separate counts: failures before
            // the first finished bundle don't add to those after it.
            Fail(_curPatchCount == 0 ? PATCH_STATE.ERROR_PATCHDATA_DOWNLOAD_ASSET_LIST : PATCH_STATE.ERROR_PATCHDATA_DOWNLOAD_ASSET,
                "the download", download);
            yield break;
        }

        SetState(PATCH_STATE.END);
    }

    private void CountDownloaded(AssetBundleData bundle, string address)
    {
        _curPatchCount++;
        Log.Normal($"Download Complete - {bundle._assetbundleName} ({address}) Count : {_curPatchCount} / {_downloadList.Count}");
    }

    private void Fail(PATCH_STATE state, string what, Task failed)
    {
        // The cause inside the task's AggregateException; null when the task was cancelled.
        var reason = failed.Exception?.GetBaseException();
        Log.Warning($"{state}: {what}: {reason?.Message}");
        // Set before SetState, so that the listener finds it up to date.
        IsDiskFull = DiskErrors.IsFull(reason);
        SetState(state);
    }

    /// <summary>
    /// Failures are counted by state. A different failure starts again at 1, while states that are
    /// no failure leave the count as it is, so a retry that passes through NONE or UPDATE_PATCH
    /// doesn't reset it.
    /// </summary>
    private void SetState(PATCH_STATE state)
    {
        _state = state;
        if (state >= PATCH_STATE.ERROR_PATCHINFO)
        {
            Log.Normal($"RetryPatch() lastState : : {_lastFailedStep}, state : {state}, failedCount : {_FailedCount}");
            _FailedCount = state == _lastFailedStep ? _FailedCount + 1 : 1;
            _lastFailedStep = state;
            if (_FailedCount <= MaxFailures)
            {
                // Retry may already have reported a newer state, so the old one must not reach the
                // listener after it.
                Retry(state);
                return;
            }
        }

        _delegate?.Invoke(state);
        if (state == PATCH_STATE.END && _patchState.Alive())
        {
            // After a reported failure the panel stays, and the next UpdatePatch takes it up
            // again.
            _patchState.Destroy();
        }
    }

    /// <summary>
    /// Repeats the step that failed. An empty download list needs a whole new check, because only
    /// GetPatchInfo fills it; a broken download resumes behind the counted bundles, because only
    /// GetPatchInfo resets _curPatchCount.
    /// </summary>
    private void Retry(PATCH_STATE state)
    {
        switch (state)
        {
            case PATCH_STATE.ERROR_PATCHINFO or PATCH_STATE.ERROR_PATCHDATA_LIST_EMPTY:
                CheckPatchInfo(null);
                break;
            case PATCH_STATE.ERROR_PATCHDATA_GET_SIZE:
                StartRoutine(GetSize());
                break;
            case PATCH_STATE.ERROR_PATCHDATA_DOWNLOAD_ASSET_LIST or PATCH_STATE.ERROR_PATCHDATA_DOWNLOAD_ASSET:
                UpdatePatch();
                break;
        }
    }
}
