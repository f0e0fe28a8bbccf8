namespace Brimoth;

/// <summary>Fetches pictures that are named by address, one at a time, and shows them with a fade.</summary>
public sealed class DownLoadTexture : Component
{
    private static DownLoadTexture? _instance;

    /// <summary>It belongs to the scene.</summary>
    public static DownLoadTexture Instance => _instance.Alive()
        ? _instance
        : _instance = (Engine.App.Current.Scenes.Root ?? Engine.App.Current.Root).AddChild(nameof(DownLoadTexture)).Add<DownLoadTexture>();

    /// <summary>Fills the widget as soon as the picture is there.</summary>
    public void Add(string address, UITexture? texture, bool fileSave) => throw new NotImplementedException();

    /// <summary>True when a copy of the picture lies in <paramref name="path"/> and hasn't expired.</summary>
    public bool GetFullFileUrl(string root, string address, out string path) => throw new NotImplementedException();

    public static Texture? LoadTexture(string path) => throw new NotImplementedException();
}
