namespace Brimoth;

/// <summary>Brings the bundles on this machine up to what the patch server offers, and shows how far it is.</summary>
public sealed class PatchManager : Component
{
    private static PatchManager? _instance;

    public delegate void PatchDelegate(PATCH_STATE state);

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

    /// <summary>It belongs to the scene of its first use.</summary>
    public static PatchManager Instance => _instance.Alive()
        ? _instance
        : _instance = (Engine.App.Current.Scenes.Root ?? Engine.App.Current.Root).AddChild(nameof(PatchManager)).Add<PatchManager>();

    /// <summary>Bytes still to be fetched.</summary>
    public long _downloadSize { get; private set; }

    public void SetCRC(Dictionary<byte, Dictionary<string, string>> platforms) => throw new NotImplementedException();

    /// <summary>With or without ".zip"; 0 when the server named none.</summary>
    public uint GetAssetBundleCRC(string name) => throw new NotImplementedException();

    public void CheckPatchInfo(PatchDelegate? listener) => throw new NotImplementedException();

    /// <summary>False, and <see cref="PATCH_STATE.END"/> told to the listener, when all is there already.</summary>
    public bool CheckExistPatch() => throw new NotImplementedException();

    public void UpdatePatch() => throw new NotImplementedException();

    /// <summary>Whole seconds, as a guess.</summary>
    public int GetDownLoadTime() => throw new NotImplementedException();

    public int GetCurrentPatchProgress() => throw new NotImplementedException();
}
