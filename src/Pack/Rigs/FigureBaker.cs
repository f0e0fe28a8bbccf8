/*
 * Turns one checked figure into the bytes of its rig and the entries of its atlas. Bake builds the
 * skeleton, lets Dress draw the parts of a skin into _images, and only then measures that skin,
 * because Bounds reads the drawn bitmaps from there. The skins of the figure share _images, which
 * at the end supplies the atlas, so a baker serves one figure. Bones is static because Figures
 * places its drawings with the same matrices.
 */
using System.Globalization;
using System.Numerics;
using System.Text.Json;
using Brimoth.Engine;

namespace Brimoth.Pack;

/// <summary>Makes the rig and the atlas of one figure. Each part is drawn twice, as rim and as art.</summary>
internal sealed class FigureBaker(FigureLibrary library, FigureSource figure)
{
    private readonly float _scale = figure.Scale ?? 2;

    /// <summary>Name of the image to its drawing and its picture.</summary>
    private readonly Dictionary<string, (string Svg, Part Part)> _images = [];

    /// <summary>
    /// The rig must stay the first entry: Figures reads it back from index 0.
    /// </summary>
    public IEnumerable<Entry> Bake(string folder, string name)
    {
        var rig = Skeleton();
        foreach (var (skin, look) in figure.Skins)
        {
            rig.Skins[skin] = Dress(skin, look);
            rig.Skins[skin].Bounds = Bounds(rig, rig.Skins[skin]);
        }

        var file = new Entry($"{folder}{name}.rig", JsonSerializer.SerializeToUtf8Bytes(rig, FilesJson.Default.RigFile));
        return AtlasMaker.Make(folder, name, _scale, AtlasMaker.LargePage, _images.Values.Select(i => i.Part)).Prepend(file);
    }

    /// <summary>
    /// Each bone's own matrix is multiplied by its parent's finished one, so a point goes through
    /// the bone first and then through its ancestors. Parents must stand before their children: a
    /// later parent would still be the all-zero matrix and collapse the child to the origin.
    /// Without an animation this is the set-up pose of the skin.
    /// </summary>
    public static Matrix3x2[] Bones(RigFile rig, RigSkin skin, RigAnimation? animation = null, float time = 0)
    {
        var bones = new Matrix3x2[rig.Bones.Length];
        for (var i = 0; i < bones.Length; i++)
        {
            var bone = rig.Bones[i];
            var keys = animation?.Keys.GetValueOrDefault(bone.Name);
            bones[i] = RigPose.Local(bone, skin.Pose.GetValueOrDefault(bone.Name), keys, time);
            bones[i] *= bone.Parent < 0 ? Matrix3x2.Identity : bones[bone.Parent];
        }

        return bones;
    }

    private RigFile Skeleton()
    {
        var names = figure.Bones!.Keys.ToList();
        // A parent that is null or not among the bones gives index -1, which makes the bone a
        // root. An entry that is too short or of the wrong JSON kind throws here, and Figures.Make
        // turns that into a problem.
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
            // Every index moves up by one to make room for the new bone at 0, so former roots (-1)
            // now hang from it: parents -1, 0 become 0, 1. The names get the same insertion, or
            // the slots below would point one bone too low.
            bones.ForEach(b => b.Parent++);
            bones.Insert(0, new RigBone { Name = "facing" });
            names.Insert(0, "facing");
        }

        return new RigFile
        {
            Bones = [.. bones],
            Slots = [.. figure.Slots!.Select(s => new RigSlot { Name = s[0], Bone = names.IndexOf(s[1]) })],
            Animations = FigureLibrary.Standard.Union(figure.Motions.Keys).Where(a => library.Motion(figure, a) is not null)
                .ToDictionary(a => a, a => Animation(library.Motion(figure, a)!, names)),
        };
    }

    /// <summary>One file of motions moves many bodies: what this one lacks is left out.</summary>
    private RigAnimation Animation(MotionSource motion, List<string> bones) => new()
    {
        Seconds = motion.Seconds,
        Loop = motion.Loop,
        Keys = motion.Keys.Where(k => bones.Contains(k.Key)).ToDictionary(k => k.Key, k => k.Value.Select(Soften).ToArray()),
        Swaps = motion.Swap.Where(s => figure.Slots!.Any(slot => slot[0] == s.Key))
            .ToDictionary(s => s.Key, s => s.Value.Select(v => new RigSwap(v[0].GetSingle(), v[1].GetString()!)).ToArray()),
        Events = [.. motion.Events.Select(e => new RigEvent(e[0].GetSingle(), e[1].GetString()!, e[2].GetString()!))],
    };

    /// <summary>Shared animations squash a hard body less; below 0.6 a scale means that something vanishes.</summary>
    private float[] Soften(float[] key)
    {
        // Works on a copy, since the motions belong to the library and serve other figures too.
        // The scales at 4 and 5 are drawn towards 1: with a give of 0.3, 1.2 becomes 0.36 + 0.7 =
        // 1.06. Keys too short to hold scales pass unchanged.
        var (result, give) = (key.ToArray(), figure.Give ?? 1);
        for (var i = 4; i < Math.Min(result.Length, 6); i++)
        {
            result[i] = result[i] > .6f ? MathF.Round((result[i] * give) + 1 - give, 4) : result[i];
        }

        return result;
    }

    private RigSkin Dress(string name, FigureSkin skin)
    {
        var colors = figure.ColorsOf(skin);
        var images = new Dictionary<string, string>();
        foreach (var part in figure.PartsOf(skin))
        {
            // Skins share the parts that look the same in both.
            var element = library.Parts.Find(figure.Svg!, part)!;
            var art = library.Parts.Art(element, colors);
            // The first skin to draw a part gets the plain name. A later skin shares it if its SVG
            // text is equal, and otherwise gets its own: "arm" drawn differently for the skin
            // "fire" becomes "arm-fire".
            var image = !_images.TryGetValue(part, out var known) || known.Svg == art ? part : $"{part}-{name}";
            images[part] = image;
            if (_images.TryAdd(image, (art, DrawPart(image, art))) && PartLibrary.Rim(element) is { Length: > 0 } rim)
            {
                _images.Add($"{image}.rim", (rim, DrawPart($"{image}.rim", rim)));
            }
        }

        // A copy, so that the extra bone doesn't end up in the figure's source.
        var pose = new Dictionary<string, float[]>(skin.Pose);
        if (figure.FacesLeft)
        {
            pose["facing"] = [0, 0, 0, -1, 1];
        }

        // An empty image name marks a slot that shows nothing, and Bounds skips it. The swaps
        // point to the images of this skin, which exist because PartsOf lists swapped parts too.
        return new RigSkin
        {
            Pose = pose,
            Parts = figure.Slots!.ToDictionary(s => s[0], s => figure.PartOf(skin, s[0]) is { } part ? images[part] : ""),
            Swaps = figure.SwapsOf(skin).ToDictionary(s => s.Key, s => images[s.Value]),
        };
    }

    /// <summary>A part on a canvas of its own: first small, to see how much room it takes around its pivot.</summary>
    private Part DrawPart(string name, string content)
    {
        const int EdgeMargin = 2;
        const int Reach = 400;
        const float Coarse = .25f;
        using var small = Draw(-Reach, -Reach, 2 * Reach, 2 * Reach, Coarse);
        var (left, top, right, bottom) = AtlasMaker.Visible(small);
        // One coarse pixel is 4 units, which is also the margin on each side. If ink is found from
        // pixel 90 to 110, x is 360 - 400 - 4 = -44 and the width 80 + 8 = 88, or 176 pixels at
        // scale 2. What lies more than 400 units from the pivot is cut off.
        var (x, y) = ((left / Coarse) - Reach - 4, (top / Coarse) - Reach - 4);
        var bitmap = Draw(x, y, ((right - left) / Coarse) + 8, ((bottom - top) / Coarse) + 8, _scale);
        return AtlasMaker.Trim(new Part(name, bitmap, new float[4], [-x, -y]) { Margin = EdgeMargin }, _scale);

        SkiaSharp.SKBitmap Draw(float x, float y, float width, float height, float scale) => Drawing.Render(
            string.Create(CultureInfo.InvariantCulture, $"""
                <svg xmlns="http://www.w3.org/2000/svg" width="{width}" height="{height}" viewBox="0 0 {width} {height}">
                <g transform="translate({-x} {-y})">{content}</g></svg>
                """),
            (int)MathF.Ceiling(width * scale), (int)MathF.Ceiling(height * scale), scale);
    }

    /// <summary>The body in its set-up pose; shadow and effects don't count.</summary>
    private float[] Bounds(RigFile rig, RigSkin skin)
    {
        var bones = Bones(rig, skin);
        var (low, high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var slot in rig.Slots.Where(s => s.Name is not ("shadow" or "fx" or "dropped") && skin.Parts[s.Name].Length > 0))
        {
            var image = skin.Parts[slot.Name];
            var part = (_images.TryGetValue($"{image}.rim", out var rim) ? rim : _images[image]).Part;
            // Pixels are divided by the scale to get units around the pivot. The rim is preferred
            // because it reaches further out than the art.
            var (left, top) = (part.OffsetX - part.Pivot[0], part.OffsetY - part.Pivot[1]);
            var (right, bottom) = (left + (part.Bitmap.Width / _scale), top + (part.Bitmap.Height / _scale));
            foreach (var corner in new Vector2[] { new(left, top), new(right, top), new(left, bottom), new(right, bottom) })
            {
                // All four corners are needed, as a turned bone can make any of them the
                // outermost.
                var point = Vector2.Transform(corner, bones[slot.Bone]);
                (low, high) = (Vector2.Min(low, point), Vector2.Max(high, point));
            }
        }

        // The limits are still crossed when no slot counted, and the box is then empty.
        return low.X > high.X
            ? [0, 0, 0, 0]
            : [MathF.Round(low.X, 1), MathF.Round(low.Y, 1), MathF.Round(high.X, 1), MathF.Round(high.Y, 1)];
    }
}
