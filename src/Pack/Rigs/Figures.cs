using System.Globalization;
using System.Numerics;
using System.Text;
using System.Text.Json;
using System.Xml;
using System.Xml.Linq;
using Brimoth.Engine;
using SkiaSharp;

namespace Brimoth.Pack;

/// <summary>
/// Makes the rigs: rigs/FOLDER/NAME.json becomes NAME.rig with its atlas, in which each part is drawn twice, as rim and as
/// art. Every skin also gets a portrait for cards, in the atlas Icon/Figures under NAME or NAME-SKIN.
/// </summary>
internal sealed class Figures
{
    private const string Version = "figures 2";
    private const float PortraitScale = 2;

    /// <summary>What every fighter can do.</summary>
    private static readonly string[] Standard = ["idle", "run", "attack", "attack2", "attack3", "victory", "hit", "death"];

    private readonly Source _source;
    private readonly MakerCache _cache;
    private readonly Problems _problems;
    private readonly PartLibrary _parts;
    private readonly Dictionary<string, Dictionary<string, MotionSource>> _motions = [];
    private readonly byte[] _shared;

    public Figures(Source source, MakerCache cache, Problems problems)
    {
        (_source, _cache, _problems) = (source, cache, problems);
        var libraries = new Dictionary<string, Dictionary<string, XElement>> { ["common"] = [] };
        foreach (var file in source.Under("rigs/parts", ".svg"))
        {
            libraries[file.Name] = Guard(file, () => XDocument.Parse(file.Text).Descendants()
                .Where(e => e.Name.LocalName == "g" && e.Attribute("id") is not null).ToDictionary(e => e.Attribute("id")!.Value)) ?? [];
        }

        foreach (var file in source.Under("rigs/motions", ".json"))
        {
            _motions[file.Name] = Guard(file, () => JsonSerializer.Deserialize(file.Bytes, FigureJson.Default.DictionaryStringMotionSource)) ?? [];
        }

        var palette = source.Find("rigs/palette.json");
        _parts = new PartLibrary(libraries, palette is null ? [] : Guard(palette, () => JsonSerializer.Deserialize(palette.Bytes, FigureJson.Default.DictionaryStringStringArray)) ?? []);
        _shared = [.. source.Under("rigs/bodies").Concat(source.Under("rigs/motions")).SelectMany(f => f.Bytes), .. palette?.Bytes ?? []];
    }

    public IEnumerable<Entry> Make()
    {
        var made = Files().AsParallel().AsOrdered().Select(Make).ToList();
        var portraits = made.SelectMany(m => m.Portraits).ToList();
        return made.SelectMany(m => m.Entries).Concat(portraits.Count == 0 ? []
            : _cache.Get($"{Version} portraits", portraits.Select(p => Encoding.UTF8.GetBytes(p.Name + p.Svg)), () => AtlasMaker.Make("Icon/", "Figures",
                PortraitScale, portraits.Select(p => new Part(p.Name, Drawing.Render(p.Svg, 256, 256, PortraitScale), new float[4], new float[2])))));
    }

    /// <summary>A figure as one drawing, its ground point at the origin, as the engine shows it at that moment (0 to 1).</summary>
    private string Draw(FigureSource figure, RigFile rig, string skin, string animation = "", float time = 0)
    {
        var look = figure.Skins[skin];
        var colors = Colors(figure, look);
        var motion = rig.Animations.GetValueOrDefault(animation);
        var bones = Bones(rig, rig.Skins[skin], motion, time);
        var (back, front) = (new StringBuilder(), new StringBuilder());
        foreach (var slot in rig.Slots.Where(s => animation != "portrait" || s.Name != "shadow"))
        {
            var swap = motion?.Swaps.GetValueOrDefault(slot.Name)?.LastOrDefault(s => s.Time <= time + 1e-6f).Part ?? "";
            var name = swap == "none" ? null
                : PartOf(figure, look, swap) ?? Swaps(figure, look).FirstOrDefault(s => s.Key == swap).Value ?? PartOf(figure, look, slot.Name);
            if (name is not null && _parts.Find(figure.Svg!, name) is { } part)
            {
                var m = bones[slot.Bone];
                var matrix = string.Create(CultureInfo.InvariantCulture, $"<g transform=\"matrix({m.M11} {m.M12} {m.M21} {m.M22} {m.M31} {m.M32})\">");
                back.Append(matrix).Append(PartLibrary.Rim(part)).Append("</g>");
                front.Append(matrix).Append(_parts.Art(part, colors)).Append("</g>");
            }
        }

        return $"{back}{front}";
    }

    /// <summary>For contact sheets: every figure, or all motions of one, as drawings 256 units wide and high.</summary>
    public IEnumerable<(string Caption, string Svg)> Poses(string name)
    {
        foreach (var file in Files().Where(f => name.Length == 0 || f.Name == name))
        {
            var figure = Read(file);
            var rig = JsonSerializer.Deserialize(Make(file).Entries.First(e => e.Path.EndsWith(".rig", StringComparison.Ordinal)).Bytes, FilesJson.Default.RigFile)!;
            var bounds = rig.Skins.Values.First().Bounds;
            var scale = name.Length == 0 ? 1f : Math.Min(1, 130 / Math.Max(bounds[3] - bounds[1], bounds[2] - bounds[0]));
            scale = name.Length == 0 && bounds[3] - bounds[1] > 220 ? .65f : scale;
            foreach (var (skin, animation, time) in name.Length == 0
                ? figure.Skins.Keys.Select(s => (s, "", 0f))
                : rig.Animations.Keys.SelectMany(a => Enumerable.Range(0, 8).Select(i => (figure.Skins.Keys.First(), a, i / 7f))))
            {
                yield return (name.Length == 0 ? $"{file.Name} {skin}" : time == 0 ? $"{animation} {rig.Animations[animation].Seconds} s" : "",
                    string.Create(CultureInfo.InvariantCulture, $"""
                    <svg xmlns="http://www.w3.org/2000/svg" width="256" height="256" viewBox="0 0 256 256">
                    <g transform="translate(128 222) scale({scale})">{Draw(figure, rig, skin, animation, time)}</g></svg>
                    """));
            }
        }
    }

    private IEnumerable<SourceFile> Files() =>
        _source.Under("rigs", ".json").Where(f => f.Folder.Length > 0 && f.Folder is not ("bodies/" or "motions/"));

    private (Entry[] Entries, List<(string Name, string Svg)> Portraits) Make(SourceFile file)
    {
        var figure = Guard(file, () => Read(file));
        if (figure is null || !Check(file, figure))
        {
            return ([], []);
        }

        try
        {
            var library = _source.Find($"rigs/parts/{figure.Svg}.svg")?.Bytes ?? [];
            var common = _source.Find("rigs/parts/common.svg")?.Bytes ?? [];
            var entries = _cache.Get($"{Version} {file.Path}", [file.Bytes, library, common, _shared], () => Bake(file, figure));
            var rig = JsonSerializer.Deserialize(entries.First(e => e.Path.EndsWith(".rig", StringComparison.Ordinal)).Bytes, FilesJson.Default.RigFile)!;
            var portraits = new List<(string, string)>();
            if (figure.Portrait is [var left, var top, var size])
            {
                foreach (var skin in figure.Skins.Keys)
                {
                    // Cards show everybody as drawn, in the light from the left.
                    var turn = figure.FacesLeft ? "scale(-1 1)" : "";
                    var svg = string.Create(CultureInfo.InvariantCulture, $"""
                        <svg xmlns="http://www.w3.org/2000/svg" width="128" height="128" viewBox="0 0 128 128">
                        <clipPath id="card"><rect width="128" height="128" rx="15"/></clipPath>
                        <g clip-path="url(#card)"><g transform="scale({128 / size}) translate({-left} {-top}) {turn}">{Draw(figure, rig, skin, "portrait")}</g></g></svg>
                        """);
                    portraits.Add((skin is "normal" or "default" ? file.Name : $"{file.Name}-{skin}", svg));
                }
            }

            return (entries, portraits);
        }
        catch (KeyNotFoundException e)
        {
            _problems.Add($"content/{file.Path}", e.Message + ".");
            return ([], []);
        }
    }

    private FigureSource Read(SourceFile file)
    {
        var figure = JsonSerializer.Deserialize(file.Bytes, FigureJson.Default.FigureSource)!;
        if (figure.Like is { } like)
        {
            var body = _source.Find($"rigs/bodies/{like}.json") ?? throw new JsonException($"there is no body \"{like}\"");
            var rest = JsonSerializer.Deserialize(body.Bytes, FigureJson.Default.FigureSource)!;
            (figure.Svg, figure.Anims, figure.Scale, figure.Give) = (figure.Svg ?? rest.Svg, figure.Anims ?? rest.Anims, figure.Scale ?? rest.Scale, figure.Give ?? rest.Give);
            (figure.Bones, figure.Slots, figure.Portrait) = (figure.Bones ?? rest.Bones, figure.Slots ?? rest.Slots, figure.Portrait ?? rest.Portrait);
            figure.FacesLeft |= rest.FacesLeft;
            Fill(figure.Parts, rest.Parts);
            Fill(figure.Colors, rest.Colors);
            Fill(figure.Swaps, rest.Swaps);
            Fill(figure.Motions, rest.Motions);
        }

        foreach (var skin in figure.Skins.Values.Where(s => s.Like is not null))
        {
            var other = figure.Skins.GetValueOrDefault(skin.Like!) ?? throw new JsonException($"there is no skin \"{skin.Like}\"");
            Fill(skin.Parts, other.Parts);
            Fill(skin.Colors, other.Colors);
            Fill(skin.Swaps, other.Swaps);
            Fill(skin.Pose, other.Pose);
        }

        return figure;

        static void Fill<T>(Dictionary<string, T> mine, Dictionary<string, T> other)
        {
            foreach (var (key, value) in other)
            {
                mine.TryAdd(key, value);
            }
        }
    }

    private bool Check(SourceFile file, FigureSource figure)
    {
        var before = _problems.Count;
        void Bad(string text) => _problems.Add($"content/{file.Path}", text);
        if (figure is not { Svg: not null, Anims: not null, Bones: not null, Slots: not null } || figure.Skins.Count == 0)
        {
            Bad("a figure needs \"svg\", \"anims\", \"bones\", \"slots\" and \"skins\", here or in the body it is like.");
            return false;
        }

        foreach (var slot in figure.Slots.Where(s => s.Length != 2 || !figure.Bones.ContainsKey(s[1])))
        {
            Bad($"the slot \"{slot[0]}\" names no bone of the figure.");
        }

        foreach (var (name, skin) in figure.Skins)
        {
            foreach (var part in Images(figure, skin).Where(p => _parts.Find(figure.Svg, p) is null))
            {
                Bad($"the skin \"{name}\" has an unknown part \"{part}\"; rigs/parts/{figure.Svg}.svg and common.svg have no such group.");
            }
        }

        foreach (var (animation, motion) in figure.Motions.Where(m => Motion(figure, m.Key) is null))
        {
            Bad($"the animation \"{animation}\" needs a motion \"{motion}\", which does not exist.");
        }

        var lacking = Standard.Where(a => Motion(figure, a) is null).ToList();
        if (lacking.Count > 0 && file.Folder.EndsWith("Character/", StringComparison.Ordinal))
        {
            Bad($"a fighter also needs {string.Join(", ", lacking)}; name motions for them under \"motions\".");
        }

        return _problems.Count == before;
    }

    private MotionSource? Motion(FigureSource figure, string animation)
    {
        var name = figure.Motions.GetValueOrDefault(animation, animation);
        var slash = name.IndexOf('/', StringComparison.Ordinal);
        return _motions.GetValueOrDefault(slash < 0 ? figure.Anims! : name[..slash])?.GetValueOrDefault(name[(slash + 1)..]);
    }

    private IEnumerable<Entry> Bake(SourceFile file, FigureSource figure)
    {
        var scale = figure.Scale ?? 2;
        var images = new Dictionary<string, (string Svg, Part Part)>();
        var rig = Skeleton(figure);
        foreach (var (name, skin) in figure.Skins)
        {
            var colors = Colors(figure, skin);
            var named = new Dictionary<string, string>();
            foreach (var part in Images(figure, skin).Distinct())
            {
                var element = _parts.Find(figure.Svg!, part)!;
                var art = _parts.Art(element, colors);
                var image = !images.TryGetValue(part, out var known) || known.Svg == art ? part : $"{part}-{name}";
                named[part] = image;
                if (images.TryAdd(image, (art, Bake(image, art, scale))) && PartLibrary.Rim(element) is { Length: > 0 } rim)
                {
                    images.Add($"{image}.rim", (rim, Bake($"{image}.rim", rim, scale)));
                }
            }

            var look = new RigSkin { Pose = new(skin.Pose) };
            foreach (var slot in figure.Slots!)
            {
                look.Parts[slot[0]] = PartOf(figure, skin, slot[0]) is { } part ? named[part] : "";
            }

            foreach (var (key, part) in Swaps(figure, skin))
            {
                look.Swaps[key] = named[part];
            }

            if (figure.FacesLeft)
            {
                look.Pose["facing"] = [0, 0, 0, -1, 1];
            }

            rig.Skins[name] = look;
            look.Bounds = Bounds(rig, look, images, scale);
        }

        yield return new Entry($"{file.Folder}{file.Name}.rig", JsonSerializer.SerializeToUtf8Bytes(rig, FilesJson.Default.RigFile));
        foreach (var entry in AtlasMaker.Make(file.Folder, file.Name, scale, images.Values.Select(i => i.Part)))
        {
            yield return entry;
        }
    }

    private RigFile Skeleton(FigureSource figure)
    {
        var names = figure.Bones!.Keys.ToList();
        var bones = figure.Bones.Select(b => new RigBone
        {
            Name = b.Key,
            Parent = names.IndexOf(b.Value[0].GetString()!),
            X = b.Value[1].GetSingle(),
            Y = b.Value[2].GetSingle(),
            Angle = b.Value.Length > 3 ? b.Value[3].GetSingle() : 0,
            Scale = b.Value.Length > 4 ? b.Value[4].GetSingle() : 1,
        }).ToList();
        if (figure.FacesLeft)
        {
            bones.ForEach(b => b.Parent++);
            bones.Insert(0, new RigBone { Name = "facing" });
            names.Insert(0, "facing");
        }

        var rig = new RigFile { Bones = [.. bones], Slots = [.. figure.Slots!.Select(s => new RigSlot { Name = s[0], Bone = names.IndexOf(s[1]) })] };
        foreach (var animation in Standard.Where(a => Motion(figure, a) is not null).Union(figure.Motions.Keys))
        {
            var motion = Motion(figure, animation)!;
            rig.Animations[animation] = new RigAnimation
            {
                Seconds = motion.Seconds,
                Loop = motion.Loop,
                Keys = motion.Keys.Where(k => names.Contains(k.Key)).ToDictionary(k => k.Key, k => k.Value.Select(v => Soften(v, figure.Give ?? 1)).ToArray()),
                Swaps = motion.Swap.Where(s => figure.Slots!.Any(slot => slot[0] == s.Key))
                    .ToDictionary(s => s.Key, s => s.Value.Select(v => new RigSwap(v[0].GetSingle(), v[1].GetString()!)).ToArray()),
                Events = [.. motion.Events.Select(e => new RigEvent(e[0].GetSingle(), e[1].GetString()!, e[2].GetString()!))],
            };
        }

        return rig;
    }

    /// <summary>Shared animations squash a hard body less; below 0.6 a scale means that something vanishes.</summary>
    private static float[] Soften(float[] key, float give)
    {
        var result = key.ToArray();
        for (var i = 4; i < Math.Min(result.Length, 6); i++)
        {
            result[i] = result[i] > .6f ? MathF.Round((result[i] * give) + 1 - give, 4) : result[i];
        }

        return result;
    }

    /// <summary>A part on a canvas of its own: first small, to see how much room it takes around its pivot.</summary>
    private static Part Bake(string name, string content, float scale)
    {
        const int Reach = 400;
        const float Coarse = .25f;
        using var small = Drawing.Render(Page(-Reach, -Reach, 2 * Reach, 2 * Reach), (int)(2 * Reach * Coarse), (int)(2 * Reach * Coarse), Coarse);
        var (left, top, right, bottom) = AtlasMaker.Visible(small);
        var (x, y) = ((left / Coarse) - Reach - 4, (top / Coarse) - Reach - 4);
        var (width, height) = (((right - left) / Coarse) + 8, ((bottom - top) / Coarse) + 8);
        var bitmap = Drawing.Render(Page(x, y, width, height), (int)MathF.Ceiling(width * scale), (int)MathF.Ceiling(height * scale), scale);
        return AtlasMaker.Trim(new Part(name, bitmap, new float[4], [-x, -y]), scale);

        string Page(float x, float y, float width, float height) => string.Create(CultureInfo.InvariantCulture,
            $"<svg xmlns=\"http://www.w3.org/2000/svg\" width=\"{width}\" height=\"{height}\" viewBox=\"0 0 {width} {height}\"><g transform=\"translate({-x} {-y})\">{content}</g></svg>");
    }

    /// <summary>The body in its set-up pose; shadow and effects don't count.</summary>
    private static float[] Bounds(RigFile rig, RigSkin skin, Dictionary<string, (string Svg, Part Part)> images, float scale)
    {
        var bones = Bones(rig, skin, null, 0);
        var (low, high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var slot in rig.Slots.Where(s => s.Name is not ("shadow" or "fx" or "dropped")))
        {
            if (images.TryGetValue(skin.Parts[slot.Name] + ".rim", out var image) || images.TryGetValue(skin.Parts[slot.Name], out image))
            {
                var part = image.Part;
                var (left, top) = (part.OffsetX - part.Pivot[0], part.OffsetY - part.Pivot[1]);
                var (right, bottom) = (left + (part.Bitmap.Width / scale), top + (part.Bitmap.Height / scale));
                foreach (var corner in new Vector2[] { new(left, top), new(right, top), new(left, bottom), new(right, bottom) })
                {
                    var point = Vector2.Transform(corner, bones[slot.Bone]);
                    (low, high) = (Vector2.Min(low, point), Vector2.Max(high, point));
                }
            }
        }

        return low.X > high.X ? [0, 0, 0, 0] : [MathF.Round(low.X, 1), MathF.Round(low.Y, 1), MathF.Round(high.X, 1), MathF.Round(high.Y, 1)];
    }

    private static Matrix3x2[] Bones(RigFile rig, RigSkin skin, RigAnimation? animation, float time)
    {
        var bones = new Matrix3x2[rig.Bones.Length];
        for (var i = 0; i < bones.Length; i++)
        {
            var bone = rig.Bones[i];
            var local = RigPose.Local(bone, skin.Pose.GetValueOrDefault(bone.Name), animation?.Keys.GetValueOrDefault(bone.Name), time);
            bones[i] = bone.Parent < 0 ? local : local * bones[bone.Parent];
        }

        return bones;
    }

    private static string? PartOf(FigureSource figure, FigureSkin skin, string slot) =>
        skin.Parts.TryGetValue(slot, out var part) ? part : figure.Parts.GetValueOrDefault(slot);

    private static IEnumerable<KeyValuePair<string, string>> Swaps(FigureSource figure, FigureSkin skin) =>
        skin.Swaps.Concat(figure.Swaps.Where(s => !skin.Swaps.ContainsKey(s.Key)));

    private static IEnumerable<string> Images(FigureSource figure, FigureSkin skin) =>
        figure.Slots!.Select(s => PartOf(figure, skin, s[0])).OfType<string>().Concat(Swaps(figure, skin).Select(s => s.Value));

    private static Dictionary<string, string> Colors(FigureSource figure, FigureSkin skin)
    {
        var colors = new Dictionary<string, string>(figure.Colors);
        foreach (var (role, ramp) in skin.Colors)
        {
            colors[role] = ramp;
        }

        return colors;
    }

    private T? Guard<T>(SourceFile file, Func<T?> read) where T : class
    {
        try
        {
            return read();
        }
        catch (Exception e) when (e is JsonException or XmlException or ArgumentException)
        {
            _problems.Add($"content/{file.Path}", (int)((e as JsonException)?.LineNumber + 1 ?? (e as XmlException)?.LineNumber ?? 0), e.Message);
            return null;
        }
    }
}
