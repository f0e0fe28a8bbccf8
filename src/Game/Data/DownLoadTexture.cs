using System.Collections;

namespace Brimoth;

/// <summary>Fetches pictures that are named by address, one at a time, and shows them with a fade.</summary>
public sealed class DownLoadTexture : SceneService<DownLoadTexture>
{
    private const string _downloadDir = "downloadTexture";
    private const float _coolDownTime = 0.2f;
    private const float FadeTime = 0.8f;
    private const int OneDay = 24 * 60 * 60;

    private readonly Queue<DownLoadData> _downLoadList = new();
    private Texture? _defaultImage;
    private long _removeTerm;
    private bool _isDownLoad;
    private float _coolDown;

    /// <summary>The last download, for tests whose clock must not run on meanwhile.</summary>
    internal static Task Running { get; private set; } = Task.CompletedTask;

    /// <summary>Fills the widget as soon as the picture is there.</summary>
    public void Add(string address, UITexture? texture, bool fileSave)
    {
        if (address.Length > 0 && texture.Alive())
        {
            _downLoadList.Enqueue(new(address, texture, fileSave));
            _coolDown = _coolDownTime;
        }
    }

    /// <summary>Shows a picture that is in memory or on the device at once, and fetches any other.</summary>
    public void Show(string address, UITexture texture)
    {
        var picture = ResManager.GetDownloadTexture(address);
        if (picture is null && GetFullFileUrl(App.Options.DataFolder, address, out var path) && (picture = LoadTexture(path)) is not null)
        {
            DataContainer.Instance.AddData(address, picture);
        }

        texture.Texture = picture;
        if (picture is null)
        {
            Add(address, texture, fileSave: true);
        }
    }

    /// <summary>
    /// True when a copy of the picture lies in <paramref name="path"/> and hasn't expired. The path is empty where there can
    /// be no copy, because of the address or of the device.
    /// </summary>
    public bool GetFullFileUrl(string root, string address, out string path)
    {
        var extension = address.LastIndexOf('.') is >= 0 and var dot ? address[dot..] : "";
        if (extension.Length is < 2 or > 6 || !extension.Skip(1).All(char.IsAsciiLetterOrDigit))
        {
            path = "";
            return false;
        }

        var folder = Path.Combine(root, _downloadDir);
        var file = Path.Combine(folder, Util.sha256_hash(address) + extension);
        var isValid = false;
        path = TryAccess(file, () =>
        {
            Directory.CreateDirectory(folder);
            isValid = !RemoveImageWhereTerm(file, _removeTerm) && File.Exists(file);
        }) ? file : "";
        return isValid;
    }

    /// <summary>Deletes a file that was written at least so many seconds ago; true when it did.</summary>
    public static bool RemoveImageWhereTerm(string path, long seconds)
    {
        if (!File.Exists(path) || (DateTime.UtcNow - File.GetLastWriteTimeUtc(path)).TotalSeconds < seconds)
        {
            return false;
        }

        File.Delete(path);
        return true;
    }

    /// <summary>Null when the file is no picture.</summary>
    public static Texture? LoadTexture(string path)
    {
        try
        {
            return Images.FromBytes(Path.GetFileName(path), File.ReadAllBytes(path));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Log.Warning($"{path}: {e.Message}");
            return null;
        }
    }

    protected override void OnCreate() => InitDownLoadTexture();

    private void InitDownLoadTexture()
    {
        _defaultImage = ResManager.GetTexture2D("Common/", "default_friend");
        _removeTerm = Config.GetEnvironmentConfig("REMOVE_DOWNLOADTEXTURE_TERM", OneDay);
    }

    protected override void OnUpdate()
    {
        if (_isDownLoad)
        {
            return;
        }

        if (_coolDown > 0)
        {
            _coolDown = Math.Max(0, _coolDown - Time.Delta);
        }
        else if (_downLoadList.TryDequeue(out var request))
        {
            _isDownLoad = true;
            StartRoutine(Serve(request));
        }
    }

    private IEnumerator Serve(DownLoadData request)
    {
        var address = request._url;
        if (ResManager.GetDownloadTexture(address) is { } known)
        {
            EndDownLoad(request, known, isFading: false);
            yield break;
        }

        var path = "";
        var texture = request._fileSave && GetFullFileUrl(App.Options.DataFolder, address, out path) ? LoadTexture(path) : null;
        if (texture is not null)
        {
            TryAccess(path, () => File.SetLastWriteTimeUtc(path, DateTime.UtcNow));
        }
        else
        {
            // Only the download leaves the main thread, so that no file is written after the game has ended.
            var download = Download(address);
            Running = download;
            yield return download;
            texture = download.IsCompletedSuccessfully ? SaveCopy(download.Result, path) : Fail(address);
        }

        if (texture is not null)
        {
            DataContainer.Instance.AddData(address, texture);
        }

        EndDownLoad(request, texture, isFading: true);
    }

    private static async Task<(Texture Picture, byte[] Bytes)> Download(string address)
    {
        var bytes = await WebFiles.GetBytes(WebFiles.Resolve(address)).ConfigureAwait(false);
        return (Images.FromBytes(address, bytes), bytes);
    }

    private static Texture SaveCopy((Texture Picture, byte[] Bytes) download, string path)
    {
        if (path.Length > 0)
        {
            TryAccess(path, () =>
            {
                File.WriteAllBytes(path + ".new", download.Bytes);
                File.Move(path + ".new", path, overwrite: true);
            });
        }

        return download.Picture;
    }

    /// <summary>A failed address shows the default picture from now on, and leaves no copy.</summary>
    private Texture? Fail(string address)
    {
        Log.Normal($"Download Fail URL - {address}");
        return _defaultImage;
    }

    /// <summary>False when the device refuses, as with a full disk: pictures are shown without copies too.</summary>
    private static bool TryAccess(string file, Action access)
    {
        try
        {
            access();
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{file}: {e.Message}");
            return false;
        }
    }

    private void EndDownLoad(DownLoadData request, Texture? texture, bool isFading)
    {
        if (request._texture.Alive())
        {
            request._texture.Texture = texture;
            if (isFading)
            {
                TweenAlpha.Begin(request._texture.Node, FadeTime, 0, 1);
            }
        }

        _isDownLoad = false;
        _coolDown = _coolDownTime;
    }

    private sealed record DownLoadData(string _url, UITexture _texture, bool _fileSave);
}
