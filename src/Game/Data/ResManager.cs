using System.Runtime.CompilerServices;

namespace Brimoth;

/// <summary>
/// Everything that is content, by folder and name: from the cache, else from the bundle named by the folder's first
/// part, else from the pack that the game brings along. A folder ends with "/".
/// </summary>
public static class ResManager
{
    /// <summary>Fonts that the language never replaces.</summary>
    private static readonly HashSet<string> _ignoreFontName = ["Korea_JejuHallasan", "Default_Bold", "Global_Dynamic"];

    private const string AtlasPrefix = "Prefab_";

    /// <summary>The volume and font last applied to each template.</summary>
    private static readonly ConditionalWeakTable<Node, TemplateSettings> AppliedSettings = [];

    private static readonly Dictionary<string, string> BundleNames = [];

    /// <summary>The lookup behind all others; null when there is no asset of that name and kind.</summary>
    public static T? Get<T>(string path, string name) where T : class
    {
        var container = DataContainer.Instance;
        if (container.GetData(path, name, typeof(T)) is T known)
        {
            return known;
        }

        var found = GetTypeResources<T>(path, name);
        if (found is not null)
        {
            container.AddData(path, name, typeof(T), found);
        }

        return found;
    }

    /// <summary>The same lookup without the cache.</summary>
    public static T? GetTypeResources<T>(string path, string name) where T : class =>
        FindBundle(path)?.Load<T>(name) ?? FindBuiltIn(path)?.Load<T>(name);

    /// <summary>A template, with the current effect volume and the font of the language applied.</summary>
    public static Node? GetObject(string path, string name)
    {
        if (GetObjectDirect(path, name) is not { } template)
        {
            return null;
        }

        var (volume, font) = (SoundManager.Instance._SEVolume, GetUIFont());
        if (!AppliedSettings.TryGetValue(template, out var applied) || applied.Volume != volume || applied.Font != font)
        {
            UpdateSoundVolume(template);
            UpdateUIFont(template);
            AppliedSettings.AddOrUpdate(template, new(volume, font));
        }

        return template;
    }

    /// <summary>The same for a template that must exist.</summary>
    public static Node RequireObject(string path, string name) =>
        GetObject(path, name) ?? throw new KeyNotFoundException($"There is no template {path}{name}.");

    /// <summary>The template as it is.</summary>
    public static Node? GetObjectDirect(string path, string name) => Get<Node>(path, name);

    public static TextAsset? GetText(string path, string name) => Get<TextAsset>(path, name);

    public static ClipFile? GetAnimationClip(string path, string name) => Get<ClipFile>(path, name);

    public static Engine.Sound? GetAudioClip(string path, string name) => Get<Engine.Sound>(path, name);

    public static Texture? GetTexture2D(string path, string name) => Get<Texture>(path, name);

    /// <summary>Some callers ask for the template around an atlas, "Prefab_Common": the atlas itself is meant.</summary>
    public static Atlas? GetAtlas(string path, string name) =>
        Get<Atlas>(path, name.StartsWith(AtlasPrefix, StringComparison.Ordinal) ? name[AtlasPrefix.Length..] : name);

    public static Atlas? GetAtlasAsset(string path, string name) => GetAtlas(path, name);

    public static RigFile? GetSkeletonDataAsset(string path, string name) => Get<RigFile>(path, name);

    /// <summary>The font of the current language.</summary>
    public static Font? GetUIFont() => GetUIFont("Font/", Option.GetLanguage() switch
    {
        SupportLanguage.Language.Chinese or SupportLanguage.Language.Chinese_Simple => "ChineseFont",
        SupportLanguage.Language.Japanese => "JapaneseFont",
        _ => "Default_Dynamic",
    });

    public static Font? GetUIFont(string path, string name) => Get<Font>(path, name);

    /// <summary>The picture that was downloaded from that address; null when it wasn't yet.</summary>
    public static Texture? GetDownloadTexture(string address) => DataContainer.Instance.GetData(address) as Texture;

    /// <summary>Everything of a kind in the folder's bundle, or else in the built-in pack.</summary>
    public static IReadOnlyList<T> GetTypeResourcesAll<T>(string path) where T : class =>
        FindBundle(path)?.LoadAll<T>().ToList() is { Count: > 0 } found ? found : [.. FindBuiltIn(path)?.LoadAll<T>() ?? []];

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

    /// <summary>The round picture of an item, if it has one.</summary>
    public static void SetAtlas(UISprite? sprite, DesignItem.Data? item) =>
        SetAtlas(sprite, item is { _roundSprite.IsActive: true } ? item._roundSprite : item?._sprite);

    public static void SetTexture2D(UITexture? widget, TextureData? data)
    {
        if (widget.Alive() && data is not null)
        {
            widget.Texture = GetTexture2D(data._folder, data._texture);
        }
    }

    /// <summary>Gives every sound source below the effect volume of the settings.</summary>
    public static void UpdateSoundVolume(Node? node)
    {
        if (node.Alive())
        {
            foreach (var source in node.AllBelow<AudioSource>())
            {
                source.Volume = SoundManager.Instance._SEVolume;
            }
        }
    }

    /// <summary>Gives every label below the font of the language, but those with a font that must stay.</summary>
    public static void UpdateUIFont(Node? node)
    {
        if (node.Alive() && GetUIFont() is { } font)
        {
            foreach (var label in node.AllBelow<UILabel>())
            {
                if (label.Font is null || !_ignoreFontName.Contains(label.Font.Name))
                {
                    label.Font = font;
                }
            }
        }
    }

    // ---- Unloading needs no request here: the renderer evicts textures that it has not drawn for ten seconds

    public static void UnloadUnusedAssets() { }

    public static void CancelUnloadUnusedAssets() { }

    /// <summary>Calls back in a later frame.</summary>
    public static void ClearResource(Action callback) => App.Current.Post(callback);

    /// <summary>"Common/Patch/" lies in common.zip.</summary>
    private static Bundle? FindBundle(string path)
    {
        if (!BundleNames.TryGetValue(path, out var name))
        {
            BundleNames[path] = name = path.Contains('/') ? path[..path.IndexOf('/')].ToLowerInvariant() + ".zip" : "";
        }

        return name.Length == 0 ? null : DataContainer.Instance.GetAssetBundle(name);
    }

    /// <summary>The pack finds things by name alone, so it is only asked for folders that it has.</summary>
    private static Bundle? FindBuiltIn(string path)
    {
        var (pack, slash) = (DataContainer.Instance.BuiltIn, path.IndexOf('/'));
        return slash < 0 || pack?.Folders.GetAlternateLookup<ReadOnlySpan<char>>().Contains(path.AsSpan(0, slash)) == true ? pack : null;
    }

    private sealed record TemplateSettings(float Volume, Font? Font);
}
