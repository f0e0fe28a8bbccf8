namespace Brimoth;

/// <summary>
/// Everything that is content, by folder and name: from the cache, else from the bundle named by the folder's first
/// part, else from the pack that the game brings along. A folder ends with "/".
/// </summary>
public static class ResManager
{
    /// <summary>What every lookup leads to; null when there is none of that name and kind.</summary>
    public static T? Get<T>(string path, string name) where T : class => throw new NotImplementedException();

    /// <summary>A template, made ready with the current effect volume and the font of the language.</summary>
    public static Node? GetObject(string path, string name) => throw new NotImplementedException();

    /// <summary>The template as it is.</summary>
    public static Node? GetObjectDirect(string path, string name) => Get<Node>(path, name);

    public static TextAsset? GetText(string path, string name) => Get<TextAsset>(path, name);

    public static ClipFile? GetAnimationClip(string path, string name) => Get<ClipFile>(path, name);

    public static Engine.Sound? GetAudioClip(string path, string name) => Get<Engine.Sound>(path, name);

    public static Texture? GetTexture2D(string path, string name) => Get<Texture>(path, name);

    public static Atlas? GetAtlas(string path, string name) => Get<Atlas>(path, name);

    public static RigFile? GetSkeletonDataAsset(string path, string name) => Get<RigFile>(path, name);

    /// <summary>The font of the current language.</summary>
    public static Font? GetUIFont() => throw new NotImplementedException();

    public static Font? GetUIFont(string path, string name) => Get<Font>(path, name);

    /// <summary>The picture that was downloaded from that address; null when it wasn't yet.</summary>
    public static Texture? GetDownloadTexture(string address) => DataContainer.Instance.GetData(address) as Texture;

    /// <summary>Everything of a kind in the folder's bundle.</summary>
    public static IEnumerable<T> GetTypeResourcesAll<T>(string path) where T : class => throw new NotImplementedException();

    public static void SetAtlas(UISprite? sprite, string folder, string atlas)
    {
        if (sprite.Alive())
        {
            sprite.Atlas = GetAtlas(folder, atlas);
        }
    }

    public static void SetAtlas(UISprite? sprite, SpriteData? data)
    {
        if (sprite.Alive() && data is not null)
        {
            SetAtlas(sprite, data._folder, data._atlas);
            sprite.Image = data._image;
        }
    }

    public static void SetTexture2D(UITexture? widget, TextureData? data)
    {
        if (widget.Alive() && data is not null)
        {
            widget.Texture = GetTexture2D(data._folder, data._texture);
        }
    }

    /// <summary>Gives every sound source below the effect volume of the settings.</summary>
    public static void UpdateSoundVolume(Node? node) => throw new NotImplementedException();

    /// <summary>Gives every label below the font of the language, but those with a font that must stay.</summary>
    public static void UpdateUIFont(Node? node) => throw new NotImplementedException();

    // Memory is the runtime's matter: these keep the moments at which a port could free it.

    public static void UnloadUnusedAssets() { }

    public static void CancelUnloadUnusedAssets() { }

    /// <summary>Calls back in a later frame.</summary>
    public static void ClearResource(Action callback) => App.Current.Post(callback);
}
