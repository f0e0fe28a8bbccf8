/*
 * Bakes the figures through the cache and paints their portraits into one shared atlas.
 * Make(SourceFile) reads a figure, bakes it and reads the rig back; the public Make, Portraits and
 * Poses all start from it and drop the figures that gave null. Draw composes a figure as SVG from
 * the source parts and the matrices of the baked rig, and both portraits and contact sheets are
 * cut from its result.
 */
using System.Globalization;
using System.Text;
using System.Text.Json;
using Brimoth.Engine;

namespace Brimoth.Pack;

/// <summary>
/// The figures of rigs/: FOLDER/NAME.json becomes NAME.rig with its atlas. Every skin also gets a portrait for cards, in the
/// atlas Icon/Figures under NAME or NAME-SKIN, and its face alone for small ones, as NAME-head.
/// A skin with a backdrop also cheers in front of it, as NAME-SKIN-large.
/// </summary>
internal sealed class Figures(Source source, BuildCache cache, Problems problems)
{
    private static readonly string Version = BuildCache.Version("Art", "Rigs");
    private const float PortraitScale = 2;
    private const float LargeSize = 256;
    /// <summary>
    /// The moment of "victory" that the large portrait shows, as a fraction of the motion.
    /// </summary>
    private const float TopOfCheer = .45f;
    /// <summary>
    /// Left, top and size, as in a figure's own squares: x from -116 to 120 and y from -258 to -22,
    /// so the ground line at 0 lies below the picture.
    /// </summary>
    private static readonly float[] LargeSquare = [-116, -258, 236];

    /// <summary>Of each motion in a contact sheet.</summary>
    public const int Frames = 8;

    private readonly FigureLibrary _library = new(source, problems);

    /// <summary>
    /// Entries holds the rig first, then its atlas; Rig is the parsed form of that first entry.
    /// </summary>
    private sealed record Figure(string Name, FigureSource Source, RigFile Rig, Entry[] Entries);

    public IEnumerable<Entry> Make()
    {
        // The order of the files is kept although the work is parallel, so the entries and the
        // cache inputs below come out in the same order each time.
        var figures = _library.Files.AsParallel().AsOrdered().Select(Make).OfType<Figure>().ToList();
        var portraits = figures.AsParallel().AsOrdered().SelectMany(Portraits).ToList();
        // The names and the SVG text are the inputs, so a changed drawing or a renamed portrait
        // changes them.
        var inputs = portraits.Select(p => Encoding.UTF8.GetBytes(p.Name + p.Svg));
        var atlas = portraits.Count == 0 ? [] : cache.Get($"{Version} portraits", inputs, () =>
            AtlasMaker.Make("Icon/", "Figures", PortraitScale, AtlasMaker.SmallPage, portraits.Select(p =>
                new Part(p.Name, Drawing.Render(p.Svg, (int)(p.Size * PortraitScale), (int)(p.Size * PortraitScale), PortraitScale),
                    new float[4], new float[2]))));
        return figures.SelectMany(f => f.Entries).Concat(atlas);
    }

    /// <summary>For a contact sheet of the atlas of portraits.</summary>
    public IEnumerable<(string Name, float Size, string Svg)> Portraits() =>
        _library.Files.Select(Make).OfType<Figure>().SelectMany(Portraits);

    /// <summary>For contact sheets: all figures, or all motions of one, as drawings 256 units wide and high.</summary>
    public IEnumerable<(string Caption, string Svg)> Poses(string name)
    {
        foreach (var figure in _library.Files.Where(f => name.Length == 0 || f.Name == name).Select(Make).OfType<Figure>())
        {
            var first = figure.Source.Skins.Keys.First();
            var bounds = figure.Rig.Skins[first].Bounds;
            // The larger side decides, so that wide figures fit the page too.
            var size = Math.Max(bounds[3] - bounds[1], bounds[2] - bounds[0]);
            if (name.Length == 0)
            {
                foreach (var skin in figure.Source.Skins.Keys)
                {
                    // Shrinks only what is larger than 236 units: a size of 472 gives 0.5, while a
                    // small figure keeps its true size beside the others.
                    yield return ($"{figure.Name} {skin}", Page(Draw(figure, skin), Math.Min(1, 236 / size)));
                }

                continue;
            }

            foreach (var (animation, motion) in figure.Rig.Animations)
            {
                for (var i = 0; i < Frames; i++)
                {
                    var caption = i == 0 ? $"{animation} {motion.Seconds} s" : "";
                    // Dividing by 7 spreads the 8 frames from 0 to 1 with both ends included. The
                    // body is scaled to 130 of the 256 units, which leaves room for its movement.
                    yield return (caption, Page(Draw(figure, first, animation, i / (Frames - 1f)), 130 / size));
                }
            }

            // Centres the set-up bounds and puts the ground at 236: bounds from -40 to 60 at scale
            // 1 move the drawing by 128 - 10 = 118.
            string Page(string drawing, float scale) => string.Create(CultureInfo.InvariantCulture, $"""
                <svg xmlns="http://www.w3.org/2000/svg" width="256" height="256" viewBox="0 0 256 256">
                <g transform="translate({128 - ((bounds[0] + bounds[2]) / 2 * scale)} 236) scale({scale})">{drawing}</g></svg>
                """);
        }
    }

    private Figure? Make(SourceFile file)
    {
        if (_library.Read(file) is not { } figure)
        {
            return null;
        }

        try
        {
            var entries = cache.Get($"{Version} {file.Path}", _library.Inputs(file, figure),
                () => new FigureBaker(_library, figure).Bake(file.Folder, file.Name));
            // The rig is always taken from the bytes in entry 0, so this works the same for cached
            // and freshly baked entries.
            var rig = JsonSerializer.Deserialize(entries[0].Bytes, FilesJson.Default.RigFile)!;
            return new Figure(file.Name, figure, rig, entries);
        }
        catch (Exception e) when (e is KeyNotFoundException or IndexOutOfRangeException or InvalidOperationException)
        {
            // These come from malformed bone entries and from colours without a ramp, among
            // others. The figure is reported and left out, and the rest go on.
            problems.Add(file, e.Message + ".");
            return null;
        }
    }

    private IEnumerable<(string Name, float Size, string Svg)> Portraits(Figure figure)
    {
        // Cards show everybody as drawn, in the light from the left.
        var turn = figure.Source.FacesLeft ? "scale(-1 1)" : "";
        foreach (var skin in figure.Source.Skins.Keys)
        {
            // The main skin has no suffix, so its card is found under the figure's name alone.
            var name = skin is "normal" or "default" ? figure.Name : $"{figure.Name}-{skin}";
            if (figure.Source.Portrait is { } portrait)
            {
                yield return (name, 128, Cut(portrait, 128, Draw(figure, skin, hasShadow: false)));
            }

            if (figure.Source.Head is { } head)
            {
                yield return ($"{name}-head", 64, Cut(head, 64, Draw(figure, skin, hasShadow: false, lines: .75f)));
            }

            if (figure.Source.Skins[skin].Backdrop is { } backdrop)
            {
                yield return ($"{name}-large", LargeSize, Cut(LargeSquare, LargeSize, Cheering(figure, skin, backdrop)));
            }
        }

        // The transforms apply from right to left: turn, move, scale. A square of -60, -130, 100
        // on a card of 128 moves its corner to the origin and enlarges by 1.28. For a figure drawn
        // facing left the turn undoes the mirroring of the "facing" bone, so the squares are given
        // in the coordinates of the drawing.
        string Cut(float[] square, float size, string drawing) => string.Create(CultureInfo.InvariantCulture, $"""
            <svg xmlns="http://www.w3.org/2000/svg" width="{size}" height="{size}" viewBox="0 0 {size} {size}">
            <clipPath id="card"><rect width="{size}" height="{size}" rx="{size * .12f}"/></clipPath><g clip-path="url(#card)">
            <g transform="scale({size / square[2]}) translate({-square[0]} {-square[1]}) {turn}">{drawing}</g>
            </g></svg>
            """);
    }

    /// <summary>
    /// The backdrop is written first and so lies behind the figure. Faults has already made sure
    /// that it exists.
    /// </summary>
    private string Cheering(Figure figure, string skin, string backdrop) =>
        _library.Parts.Art(_library.Parts.Find(FigureLibrary.Backdrops, backdrop)!, figure.Source.ColorsOf(figure.Source.Skins[skin]))
        + Draw(figure, skin, "victory", TopOfCheer, hasShadow: false);

    /// <summary>A figure as one drawing, its ground point at the origin, as the engine shows it at that moment (0 to 1).</summary>
    private string Draw(Figure figure, string skin, string animation = "", float time = 0, bool hasShadow = true, float lines = 1)
    {
        // An empty or unknown animation gives no motion, and the figure stands in its set-up pose.
        var (written, look) = (figure.Source, figure.Source.Skins[skin]);
        var motion = figure.Rig.Animations.GetValueOrDefault(animation);
        var bones = FigureBaker.Bones(figure.Rig, figure.Rig.Skins[skin], motion, time);
        var (colors, swaps) = (written.ColorsOf(look), written.SwapsOf(look).ToDictionary());
        // All rims go behind all art, so the ink shows around the whole figure and not across
        // parts that overlap.
        var (back, front) = (new StringBuilder(), new StringBuilder());
        foreach (var slot in figure.Rig.Slots.Where(s => hasShadow || s.Name != "shadow"))
        {
            // The last swap that has begun wins, so swaps must be listed in order of time. The
            // small tolerance keeps a rounding error from missing a swap due at exactly this
            // moment.
            var swap = motion?.Swaps.GetValueOrDefault(slot.Name)?.LastOrDefault(s => s.Time <= time + 1e-6f).Part ?? "";
            // "none" hides the slot. Another name is tried first as a slot, whose part is
            // borrowed, then as a short name among the swaps; if neither fits, the slot shows its
            // own part.
            var name = swap == "none"
                ? null
                : written.PartOf(look, swap) ?? swaps.GetValueOrDefault(swap) ?? written.PartOf(look, slot.Name);
            if (name is not null && _library.Parts.Find(written.Svg!, name) is { } part)
            {
                // SVG lists its six matrix numbers in the same order as Matrix3x2, so they need no
                // transposing.
                var m = bones[slot.Bone];
                var group = string.Create(CultureInfo.InvariantCulture,
                    $"<g transform=\"matrix({m.M11} {m.M12} {m.M21} {m.M22} {m.M31} {m.M32})\">");
                back.Append(group).Append(PartLibrary.Rim(part, lines)).Append("</g>");
                front.Append(group).Append(_library.Parts.Art(part, colors, lines)).Append("</g>");
            }
        }

        return $"{back}{front}";
    }
}
