/*
 * Reads the SVG drawings of one atlas folder and turns them into named parts, which AtlasMaker
 * packs into pages. The constructor does the collecting: it loads the folder's drawings, then
 * applies the lines of atlas.txt, which borrow, overlay, grade or prioritise pictures and set the
 * scale. Rendering comes later, through Make or RenderInGrades; both use Render, which can add a
 * tinted picture for each grade. Problems in the settings are reported with their line, and the
 * remaining lines still apply.
 */
using System.Globalization;
using System.Text;

namespace Brimoth.Pack;

/// <summary>
/// A folder NAME.atlas of art/: its drawings, and what its atlas.txt makes of them; content/README.md has that file's format.
/// </summary>
internal sealed class AtlasSource
{
    private const float DefaultScale = 2;

    private readonly Source _source;
    private readonly Problems _problems;
    private readonly SourceFile? _settings;
    /// <summary>
    /// In order of loading, then of the settings lines; Find takes the first of a name.
    /// </summary>
    private readonly List<(string Name, Drawing Drawing)> _drawings = [];

    /// <summary>By grade: the files _GRADE.svg, which are drawn around the pictures of that grade.</summary>
    private readonly Dictionary<string, Drawing> _adornments = [];
    private readonly HashSet<string> _graded = [];
    private readonly HashSet<string> _first = [];
    private float _scale = DefaultScale;

    /// <param name="folder">Such as "Icon/Items.atlas/".</param>
    public AtlasSource(string folder, Source source, Problems problems)
    {
        (Folder, _source, _problems) = (folder, source, problems);
        _settings = source.Find($"art/{folder}atlas.txt");
        foreach (var file in source.Under($"art/{folder[..^1]}", ".svg"))
        {
            Add(file.Name, file);
        }

        // Borrowed pictures first: the other lines may name them.
        foreach (var (line, words) in (_settings?.Lines ?? []).OrderBy(line => line.Words[0] != "use"))
        {
            // The sort is stable, so lines other than "use" keep the file's order: an "on" line
            // must stand before a line that names its result.
            Apply(line, words);
        }
    }

    public string Folder { get; }

    /// <summary>Everything that may change how the atlas comes out.</summary>
    public IEnumerable<byte[]> Inputs => _drawings.Concat(_adornments.Select(pair => (Name: $"_{pair.Key}", Drawing: pair.Value)))
        .SelectMany(picture => new[] { picture.Name, picture.Drawing.Svg })
        .Append(_settings?.Text ?? "")
        .Select(Encoding.UTF8.GetBytes);

    public IEnumerable<Entry> Make()
    {
        var name = Path.GetFileNameWithoutExtension(Folder[..^1]);
        // Render runs on several threads and reads _graded, _first and _adornments, so these must
        // not change once the constructor is done. AsOrdered keeps the order of _drawings.
        var parts = _drawings.AsParallel().AsOrdered()
            .SelectMany(picture => Render(picture.Name, picture.Drawing, _scale, _graded.Contains(picture.Name)));
        // The atlas's own folder is cut off: "Icon/Items.atlas/" gives the folder "Icon/" and the
        // name "Items".
        return AtlasMaker.Make(Folder[..^$"{name}.atlas/".Length], name, _scale, AtlasMaker.SmallPage, parts);
    }

    /// <summary>For contact sheets: one picture, and all grades that it could have.</summary>
    public IEnumerable<Part> RenderInGrades(string name, float scale) =>
        _drawings.Where(picture => picture.Name == name).SelectMany(picture => Render(name, picture.Drawing, scale, isGraded: true));

    private IEnumerable<Part> Render(string name, Drawing drawing, float scale, bool isGraded)
    {
        yield return new Part(name, drawing.Render(scale), drawing.Border, drawing.Pivot) { IsFirst = _first.Contains(name) };
        foreach (var (grade, colours) in isGraded && drawing.Tint.Length > 0 ? Tints.Grades : [])
        {
            var tinted = drawing.Tinted(colours);
            // Border and pivot stay those of the plain drawing, even with an adornment around it.
            var adorned = _adornments.TryGetValue(grade, out var adornment) ? adornment.Around(tinted) : tinted;
            yield return new Part($"{name}-{grade}", adorned.Render(scale), drawing.Border, drawing.Pivot);
        }
    }

    private void Apply(int line, string[] words)
    {
        switch (words)
        {
            // Zero, negative or unreadable numbers fail the guard and are reported by the default
            // case, leaving the scale as it was.
            case ["scale", var text] when float.TryParse(text, CultureInfo.InvariantCulture, out var scale) && scale > 0:
                _scale = scale;
                break;
            case ["use", var atlas, .. var pictures]:
                Array.ForEach(pictures, picture => Borrow(line, atlas, picture));
                break;
            case ["on", var below, .. var signs]:
                Array.ForEach(signs, sign => Overlay(line, below, sign));
                break;
            case ["grades", .. var pictures]:
                Array.ForEach(pictures, picture => Grade(line, picture));
                break;
            case ["first", .. var pictures]:
                Array.ForEach(pictures, picture => _ = Find(line, picture) is not null && _first.Add(picture));
                break;
            default:
                Report(line, "a line is \"scale NUMBER\", \"first PICTURE..\", \"use ATLAS PICTURE..\", \"on PICTURE SIGN..\" or "
                    + "\"grades PICTURE..\".");
                break;
        }
    }

    private void Add(string name, SourceFile file)
    {
        if (Drawing.Read(file, _problems) is not { } drawing)
        {
            return;
        }

        // Borrowed pictures pass here too: a "_GRADE" from another atlas replaces this folder's
        // own adornment of that grade.
        if (name is ['_', .. var grade])
        {
            _adornments[grade] = drawing;
        }
        else
        {
            _drawings.Add((name, drawing));
        }
    }

    /// <param name="picture">"gem", or "gem:jewel" for another name in this atlas.</param>
    private void Borrow(int line, string atlas, string picture)
    {
        // Without a colon, first and last name are the same; "gem:jewel" reads gem.svg and stores
        // it as "jewel".
        var names = picture.Split(':');
        if (_source.Find($"art/{atlas}.atlas/{names[0]}.svg") is { } file)
        {
            Add(names[^1], file);
        }
        else
        {
            Report(line, $"the atlas {atlas} has no picture \"{names[0]}\".");
        }
    }

    private void Overlay(int line, string picture, string sign)
    {
        if (Find(line, picture) is { } below && Find(line, sign) is { } above)
        {
            // The sign "plus" on "gem" becomes the picture "gem-plus", which later lines can grade
            // or build on.
            _drawings.Add(($"{picture}-{sign}", below.With(above)));
        }
    }

    private void Grade(int line, string picture)
    {
        _graded.Add(picture);
        // An unknown picture gives null, which the pattern doesn't match, so only Find reports it.
        if (Find(line, picture) is { Tint: [] })
        {
            Report(line, $"the picture \"{picture}\" needs data-tint to come in grades.");
        }
    }

    private Drawing? Find(int line, string name)
    {
        var index = _drawings.FindIndex(picture => picture.Name == name);
        if (index < 0)
        {
            Report(line, $"there is no picture \"{name}\".");
        }

        return index < 0 ? null : _drawings[index].Drawing;
    }

    /// <summary>
    /// _settings can't be null here: this is reached only while its own lines are applied.
    /// </summary>
    private void Report(int line, string problem) => _problems.Add(_settings!, line, problem);
}
