/*
 * Loads parts, palette and motions from rigs/ when constructed, then reads figures against them.
 * Read parses a figure, completes it from its body and passes it on only if Faults finds nothing;
 * the baker and Figures rely on these checks when they use nullable fields and look up parts.
 * Motion resolves animation names for the checks and the baker alike. The loaded tables are not
 * changed after the constructor, so figures can be read in parallel.
 */
using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;
using System.Xml;
using System.Xml.Linq;

namespace Brimoth.Pack;

/// <summary>What all figures share: parts, palette, bodies and motions. Reads a figure and checks it against them.</summary>
internal sealed class FigureLibrary
{
    /// <summary>The library of what lies behind a figure in its large portrait.</summary>
    public const string Backdrops = "backdrops";

    /// <summary>What every fighter can do.</summary>
    public static readonly string[] Standard = ["idle", "run", "attack", "attack2", "attack3", "victory", "hit", "death"];

    private readonly Source _source;
    private readonly Problems _problems;
    /// <summary>
    /// File name to animation name to motion.
    /// </summary>
    private readonly Dictionary<string, Dictionary<string, MotionSource>> _motions = [];

    public FigureLibrary(Source source, Problems problems)
    {
        (_source, _problems) = (source, problems);
        // "common" is there from the start, because PartLibrary.Find indexes it without asking,
        // even when there is no common.svg.
        var parts = new Dictionary<string, Dictionary<string, XElement>> { ["common"] = [] };
        foreach (var file in source.Under("rigs/parts", ".svg"))
        {
            parts[file.Name] = ReadParts(file);
        }

        foreach (var file in source.Under("rigs/motions", ".json"))
        {
            _motions[file.Name] = ReadJson(file, FigureJson.Default.DictionaryStringMotionSource) ?? [];
        }

        // Without a palette there are no ramps, and each colour that a skin names is then reported
        // by Faults.
        var palette = source.Find("rigs/palette.json");
        Parts = new PartLibrary(
            parts, palette is null ? [] : ReadJson(palette, FigureJson.Default.DictionaryStringStringArray) ?? []);
    }

    public PartLibrary Parts { get; }

    /// <summary>The figures themselves, without what they are made of.</summary>
    public IEnumerable<SourceFile> Files =>
        _source.Under("rigs", ".json").Where(f => f.Folder.Length > 0 && f.Folder is not ("bodies/" or "motions/"));

    /// <summary>Everything that may change how a figure comes out.</summary>
    public IEnumerable<byte[]> Inputs(SourceFile file, FigureSource figure) =>
        new[] { $"parts/{figure.Svg}.svg", "parts/common.svg", "palette.json" }.Select(f => _source.Find($"rigs/{f}")).Prepend(file)
            .Concat(_source.Under("rigs/bodies")).Concat(_source.Under("rigs/motions")).OfType<SourceFile>()
            .SelectMany(f => new[] { Encoding.UTF8.GetBytes(f.Path), f.Bytes });

    /// <summary>Null, and problems, when something is missing.</summary>
    public FigureSource? Read(SourceFile file)
    {
        if (ReadJson(file, FigureJson.Default.FigureSource) is not { } figure)
        {
            return null;
        }

        var body = _source.Find($"rigs/bodies/{figure.Like}.json");
        if (figure.Like is not null && body is null)
        {
            _problems.Add(file, $"there is no body \"{figure.Like}\" in rigs/bodies.");
            return null;
        }

        try
        {
            // This has to come before Faults, since the required fields may come from the body.
            // The body is parsed anew for each figure, because Complete hands over its bones and
            // slots by reference. It throws when a skin is like one that doesn't exist.
            figure.Complete(body is null ? null : ReadJson(body, FigureJson.Default.FigureSource));
        }
        catch (JsonException e)
        {
            _problems.Add(file, e.Message + ".");
            return null;
        }

        // The list runs the checks once and to the end, so the author sees all faults together.
        var faults = Faults(file, figure).ToList();
        faults.ForEach(f => _problems.Add(file, f));
        return faults.Count == 0 ? figure : null;
    }

    /// <summary>
    /// Finds the motion behind an animation, or null. Without an entry in Motions the animation's
    /// own name is used. "shoot" is looked up in the file that Anims names, "slime/idle" as "idle"
    /// in the file "slime"; with no slash the index is -1, so the last range starts at 0 and keeps
    /// the whole name. Anims must be set, which Faults checks first.
    /// </summary>
    public MotionSource? Motion(FigureSource figure, string animation)
    {
        var name = figure.Motions.GetValueOrDefault(animation, animation);
        var slash = name.IndexOf('/', StringComparison.Ordinal);
        return _motions.GetValueOrDefault(slash < 0 ? figure.Anims! : name[..slash])?.GetValueOrDefault(name[(slash + 1)..]);
    }

    private IEnumerable<string> Faults(SourceFile file, FigureSource figure)
    {
        // Ends the checks at once, as all the later ones use these fields without asking for null.
        if (figure is not { Svg: not null, Anims: not null, Bones: not null, Slots: not null, Skins.Count: > 0 })
        {
            yield return "a figure needs \"svg\", \"anims\", \"bones\", \"slots\" and \"skins\", here or in the body it is like.";
            yield break;
        }

        foreach (var slot in figure.Slots.Where(s => s.Length != 2 || !figure.Bones.ContainsKey(s[1])))
        {
            yield return $"the slot \"{slot[0]}\" names no bone of the figure.";
        }

        foreach (var (name, skin) in figure.Skins)
        {
            // Swapped parts are checked as well as those in slots, and "common" counts as a place
            // to find them.
            foreach (var part in figure.PartsOf(skin).Where(p => Parts.Find(figure.Svg, p) is null))
            {
                yield return $"the skin \"{name}\" has an unknown part \"{part}\"; "
                    + $"rigs/parts/{figure.Svg}.svg and common.svg have no such group.";
            }

            if (skin.Backdrop is not null && Parts.Find(Backdrops, skin.Backdrop) is null)
            {
                yield return $"the skin \"{name}\" has an unknown backdrop \"{skin.Backdrop}\".";
            }

            // Only roles that the figure or skin assigns are seen here. A role that stands in a
            // drawing without an assignment comes up when PartLibrary.Paint meets it.
            foreach (var (role, ramp) in figure.ColorsOf(skin).Where(c => !Parts.HasRamp(c.Value)))
            {
                yield return $"the skin \"{name}\" gives \"{role}\" the colours \"{ramp}\", which the palette does not have.";
            }
        }

        foreach (var (animation, motion) in figure.Motions.Where(m => Motion(figure, m.Key) is null))
        {
            yield return $"the animation \"{animation}\" needs a motion \"{motion}\", which does not exist.";
        }

        // Only figures in a folder ending in "Character/" must have the full set; for others the
        // baker leaves out what is missing.
        var lacking = Standard.Where(a => Motion(figure, a) is null).ToList();
        if (lacking.Count > 0 && file.Folder.EndsWith("Character/", StringComparison.Ordinal))
        {
            yield return $"a fighter also needs {string.Join(", ", lacking)}; name motions for them under \"motions\".";
        }
    }

    /// <summary>
    /// Groups count at any depth, and the local name is compared so that the SVG namespace doesn't
    /// matter. Two groups with the same id throw an ArgumentException, and the file is then
    /// reported and yields no parts at all.
    /// </summary>
    private Dictionary<string, XElement> ReadParts(SourceFile file)
    {
        try
        {
            return XDocument.Parse(file.Text).Descendants()
                .Where(e => e.Name.LocalName == "g" && e.Attribute("id") is not null)
                .ToDictionary(e => e.Attribute("id")!.Value);
        }
        catch (Exception e) when (e is XmlException or ArgumentException)
        {
            _problems.Add(file, e);
            return [];
        }
    }

    /// <summary>
    /// FigureJson disallows unknown members, so a misspelt field also ends up here as a problem and
    /// null.
    /// </summary>
    private T? ReadJson<T>(SourceFile file, JsonTypeInfo<T> type) where T : class
    {
        try
        {
            return JsonSerializer.Deserialize(file.Bytes, type);
        }
        catch (JsonException e)
        {
            _problems.Add(file, e);
            return null;
        }
    }
}
