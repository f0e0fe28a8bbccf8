using System.Globalization;
using System.IO.Compression;
using System.Text;
using System.Text.Json;

namespace Brimoth.Engine;

/// <summary>
/// One zip of content, or a folder of loose files. An asset is found by its name alone, whatever its folder inside; its
/// extension tells what it is: .node a template (<see cref="Node"/>, <see cref="Template"/>), .atlas an <see cref="Atlas"/>,
/// .png and .jpg a <see cref="Texture"/>, .clip a <see cref="ClipFile"/>, .rig a <see cref="RigFile"/> (with its atlas, and
/// its name), .fx an <see cref="EffectFile"/> (with its name), .ogg and .wav a <see cref="Sound"/>, .font a <see cref="Font"/>, all
/// else a <see cref="TextAsset"/>.
/// </summary>
public sealed class Bundle : IDisposable
{
    private static readonly Dictionary<Type, string[]> Extensions = new()
    {
        [typeof(Node)] = [".node", ".xml"],
        [typeof(Template)] = [".node", ".xml"],
        [typeof(Atlas)] = [".atlas"],
        [typeof(Texture)] = [".png", ".jpg", ".jpeg"],
        [typeof(ClipFile)] = [".clip"],
        [typeof(RigFile)] = [".rig"],
        [typeof(EffectFile)] = [".fx"],
        [typeof(Sound)] = [".ogg", ".wav"],
        [typeof(Font)] = [".font", ".ttf", ".otf"],
        [typeof(TextAsset)] = [".xml", ".txt", ".json", ".tsv", ".csv", ".html", ".md"],
    };

    private readonly ZipArchive? _zip;
    private readonly List<Entry> _entries = [];
    private readonly Dictionary<string, List<Entry>> _byName = [];
    private readonly Dictionary<(string, Type), object?> _loaded = [];
    private readonly Lock _sync = new();

    private Bundle(string name, ZipArchive zip)
    {
        Name = name;
        _zip = zip;
        foreach (var entry in zip.Entries.Where(e => e.Name.Length > 0))
        {
            Add(entry.FullName, most =>
            {
                lock (_sync)
                {
                    using var stream = entry.Open();
                    var bytes = new byte[Math.Min(entry.Length, most)];
                    stream.ReadExactly(bytes);
                    return bytes;
                }
            });
        }
    }

    private Bundle(string name, IEnumerable<(string Path, byte[] Bytes)> files)
    {
        Name = name;
        foreach (var (path, bytes) in files)
        {
            Add(path, _ => bytes);
        }
    }

    private Bundle(string folder)
    {
        Name = Path.GetFileName(Path.TrimEndingDirectorySeparator(folder));
        foreach (var file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            Add(Path.GetRelativePath(folder, file).Replace('\\', '/'), _ => File.ReadAllBytes(file));
        }
    }

    /// <summary>Such as "prefab.zip".</summary>
    public string Name { get; }

    /// <summary>The first folders of what it holds.</summary>
    public HashSet<string> Folders { get; } = new(StringComparer.OrdinalIgnoreCase);

    public static Bundle Open(string path) => Directory.Exists(path)
        ? new Bundle(path)
        : new Bundle(Path.GetFileName(path), new ZipArchive(File.OpenRead(path), ZipArchiveMode.Read));

    /// <summary>What a zip of these files would give, without the zip.</summary>
    public static Bundle Of(string name, IEnumerable<(string Path, byte[] Bytes)> files) => new(name, files);

    /// <summary>The asset of that name and kind, loaded once; null when there is none.</summary>
    public T? Load<T>(string name) where T : class => (T?)Load(name, typeof(T));

    /// <summary>The asset of that name, of the kind that its extension says; null when there is none.</summary>
    public object? Load(string name)
    {
        foreach (var (kind, extensions) in Extensions)
        {
            if (kind != typeof(Template) && _byName.GetValueOrDefault(name)?.Exists(e => e.Extension == extensions[0]) == true)
            {
                return Load(name, kind);
            }
        }

        return Load<Texture>(name) ?? Load<Font>(name) ?? (object?)Load<TextAsset>(name);
    }

    /// <summary>Every asset of a kind, in the order of the file.</summary>
    public IEnumerable<T> LoadAll<T>() where T : class =>
        from entry in _entries
        where Extensions[typeof(T)].Contains(entry.Extension)
        select Load<T>(entry.Name) into asset
        where asset is not null
        select asset;

    /// <summary>The assets of that kind are read anew when next asked for.</summary>
    public void Forget<T>()
    {
        lock (_sync)
        {
            _loaded.Keys.Where(key => key.Item2 == typeof(T)).ToList().ForEach(key => _loaded.Remove(key));
        }
    }

    public void Dispose() => _zip?.Dispose();

    private object? Load(string name, Type kind)
    {
        if (kind == typeof(object))
        {
            return Load(name);
        }

        lock (_sync)
        {
            if (_loaded.TryGetValue((name, kind), out var known))
            {
                return known;
            }
        }

        if (!Extensions.TryGetValue(kind, out var extensions) || !_byName.TryGetValue(name, out var entries))
        {
            return null;
        }

        var entry = extensions.SelectMany(extension => entries.Where(e => e.Extension == extension)).FirstOrDefault();
        var asset = entry is null ? null : Read(entry, kind);

        lock (_sync)
        {
            // The first one stays: pictures and fonts are compared by identity.
            return _loaded.TryGetValue((name, kind), out var first) ? first : _loaded[(name, kind)] = asset;
        }
    }

    private object? Read(Entry entry, Type kind)
    {
        try
        {
            return kind switch
            {
                _ when kind == typeof(Template) => Template.Parse($"{Name}/{entry.Path}", entry.Read()),
                _ when kind == typeof(Node) => Load<Template>(entry.Name)?.Build(),
                _ when kind == typeof(TextAsset) => new TextAsset(entry.Name, entry.Open),
                _ when kind == typeof(Texture) => Images.Open(entry.Name, entry.ReadStart(Images.HeaderLength), entry.Read, ReadPlace(entry)),
                _ when kind == typeof(ClipFile) => JsonSerializer.Deserialize(entry.Read(), FilesJson.Default.ClipFile),
                _ when kind == typeof(RigFile) => ReadRig(entry),
                _ when kind == typeof(EffectFile) => ReadEffect(entry),
                _ when kind == typeof(Atlas) => ReadAtlas(entry),
                _ when kind == typeof(Sound) => new Sound(entry.Name, entry.Open, () => SoundLength.Of(entry.Read()))
                {
                    IsVorbis = entry.Extension == ".ogg",
                },
                _ => Checked(ReadFont(entry)),
            };
        }
        catch (Exception e) when (e is JsonException or InvalidDataException or IOException or FormatException or InvalidOperationException)
        {
            var message = $"{Name}/{entry.Path} can't be read: {e.Message}";
            if (App.IsRunning)
            {
                App.Current.Log.Error(message);
                return null;
            }

            throw new InvalidDataException(message, e);
        }
    }

    /// <summary>
    /// The builder cuts transparent edges off, and writes NAME-place.txt beside the picture: numbers for <see cref="Images.Open"/>.
    /// </summary>
    private float[]? ReadPlace(Entry picture) => Find($"{picture.Name}-place.txt") is { } file
        ? Array.ConvertAll(Encoding.UTF8.GetString(file.Read()).Split(' '), n => float.Parse(n, CultureInfo.InvariantCulture))
        : null;

    private RigFile? ReadRig(Entry entry)
    {
        var rig = JsonSerializer.Deserialize(entry.Read(), FilesJson.Default.RigFile);
        rig?.Name = entry.Name;
        rig?.Atlas = Load<Atlas>(entry.Name);
        return rig;
    }

    private static EffectFile? ReadEffect(Entry entry)
    {
        var effect = JsonSerializer.Deserialize(entry.Read(), FilesJson.Default.EffectFile);
        effect?.Name = entry.Name;
        return effect;
    }

    private Atlas ReadAtlas(Entry entry)
    {
        var file = JsonSerializer.Deserialize(entry.Read(), FilesJson.Default.AtlasFile) ?? new AtlasFile();
        var pages = new Texture[file.Pages.Length];
        for (var i = 0; i < pages.Length; i++)
        {
            var page = Find($"{entry.Name}-{i}.png") ?? throw new InvalidDataException($"its page {i} is missing");
            pages[i] = new Texture($"{entry.Name}-{i}", file.Pages[i][0], file.Pages[i][1], () => Images.Decode(page.Read()).Pixels)
            {
                IsAtlasPage = true,
                OpaqueAreas = [.. file.OpaqueAreas.ElementAtOrDefault(i)?.Chunk(4)
                    .Select(area => ToShare(area, file.Pages[i])) ?? []],
            };
        }

        var sprites = new OrderedDictionary<string, AtlasSprite>();
        foreach (var (name, n) in file.Sprites)
        {
            sprites[name] = new AtlasSprite(
                (int)n[0], (int)n[1], (int)n[2], (int)n[3], (int)n[4],
                new(n[5], n[6]), new(n[7], n[8]), new(n[9], n[10], n[11], n[12]), new(n[13], n[14]));
        }

        return new Atlas(entry.Name, file.Scale, pages, sprites);
    }

    private static Rect ToShare(int[] area, int[] page) =>
        new((float)area[0] / page[0], (float)area[1] / page[1], (float)area[2] / page[0], (float)area[3] / page[1]);

    /// <summary>A .font file names font files of the bundle, one a line, and after "machine:" faces of the player's machine.</summary>
    private Font ReadFont(Entry entry)
    {
        if (entry.Extension != ".font")
        {
            return new Font(entry.Name, [entry.Read()]);
        }

        var lines = Encoding.UTF8.GetString(entry.Read())
            .Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        var files = new List<byte[]>();
        var machine = new List<string>();
        foreach (var line in lines)
        {
            if (line.StartsWith("machine:", StringComparison.Ordinal))
            {
                machine.AddRange(line["machine:".Length..].Split(',', StringSplitOptions.TrimEntries));
            }
            else
            {
                files.Add(Find(line)?.Read() ?? throw new InvalidDataException($"{line} is missing"));
            }
        }

        return new Font(entry.Name, files, machine);
    }

    /// <summary>A damaged file must show here, not when a text is drawn.</summary>
    private static Font Checked(Font font) => font.Faces.Count > 0 ? font : throw new InvalidDataException("no font file in it");

    private Entry? Find(string fileName) =>
        _byName.GetValueOrDefault(Path.GetFileNameWithoutExtension(fileName))?
            .Find(e => e.Extension.Equals(Path.GetExtension(fileName), StringComparison.OrdinalIgnoreCase));

    private void Add(string path, Func<int, byte[]> readStart)
    {
        var entry = new Entry(
            path, Path.GetFileNameWithoutExtension(path), Path.GetExtension(path).ToLowerInvariant(), readStart);
        _entries.Add(entry);
        Folders.Add(path[..Math.Max(0, path.IndexOf('/'))]);
        (_byName.TryGetValue(entry.Name, out var list) ? list : _byName[entry.Name] = []).Add(entry);
    }

    /// <param name="ReadStart">Reads so many bytes, or more.</param>
    private sealed record Entry(string Path, string Name, string Extension, Func<int, byte[]> ReadStart)
    {
        public byte[] Read() => ReadStart(int.MaxValue);

        public MemoryStream Open() => new(Read(), writable: false);
    }
}
