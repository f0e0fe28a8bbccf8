/*
 * Places the bones of a cut-out figure and writes the pictures of its slots into a draw list as
 * textured quads. Play picks the keys and swaps of an animation; Draw and DrawShadow then turn a
 * time from 0 to 1 into matrices through Local, choose the pictures and send them through a
 * Writer. Slots keep the quads they last looked up, so Rig drops the whole pose when file, skin or
 * pictures change.
 */
using System.Numerics;

namespace Brimoth.Engine;

/// <summary>The parts of one figure at one moment. Made when it is first drawn: nothing else asks where a bone is.</summary>
internal sealed class RigPose
{
    private readonly RigFile _file;
    private readonly RigSkin _skin;
    private readonly Matrix3x2[] _bones;
    /// <summary>
    /// By bone index, the skin's changes to angle, x, y, scale x and scale y. Null leaves the bone
    /// as the file has it.
    /// </summary>
    private readonly float[]?[] _stance;
    /// <summary>
    /// By bone index; a key holds time, angle, x, y, scale x, scale y and skew. Keys must rise in
    /// time, because Local stops at the first later one.
    /// </summary>
    private readonly float[][]?[] _keys;
    private readonly Slot[] _slots;
    private readonly int _shadow;

    /// <summary>By slot, what code shows in place of the skin's parts.</summary>
    private readonly Dictionary<string, RigPicture>? _pictures;

    public RigPose(RigFile file, RigSkin skin, Dictionary<string, RigPicture>? pictures)
    {
        _pictures = pictures;
        _file = file;
        _skin = skin;
        _bones = new Matrix3x2[file.Bones.Length];
        _stance = [.. file.Bones.Select(b => skin.Pose.GetValueOrDefault(b.Name))];
        _keys = new float[][]?[file.Bones.Length];
        _slots = [.. file.Slots.Select(s => new Slot { Name = s.Name, Own = skin.Parts.GetValueOrDefault(s.Name, "") })];
        _shadow = Array.FindIndex(file.Slots, s => s.Name == "shadow");
    }

    /// <summary>
    /// Null removes keys and swaps, so bones return to the stance and slots to their own pictures.
    /// </summary>
    public void Play(RigAnimation? animation)
    {
        for (var i = 0; i < _keys.Length; i++)
        {
            _keys[i] = animation?.Keys.GetValueOrDefault(_file.Bones[i].Name);
        }

        for (var i = 0; i < _slots.Length; i++)
        {
            _slots[i].Swaps = animation?.Swaps.GetValueOrDefault(_file.Slots[i].Name);
        }
    }

    /// <summary>All rims first, then all parts, which gives the figure one outline.</summary>
    public void Draw(DrawList list, Matrix3x2 toFrame, float time, uint color, Rect? clip, bool withShadow)
    {
        if (_file.Atlas is not { } atlas)
        {
            return;
        }

        // Parents must come before their children in the file, since a child reads its parent's
        // matrix from this same pass.
        for (var i = 0; i < _bones.Length; i++)
        {
            var bone = _file.Bones[i];
            _bones[i] = Local(bone, _stance[i], _keys[i], time) * (bone.Parent < 0 ? toFrame : _bones[bone.Parent]);
        }

        var writer = new Writer(list, color, clip, _slots.Length * 2);
        for (var i = 0; i < _slots.Length; i++)
        {
            Choose(ref _slots[i], atlas, time);
            writer.Write(_slots[i].Rim, _bones[_file.Slots[i].Bone]);
        }

        for (var i = 0; i < _slots.Length; i++)
        {
            // With a RigShadow on the node, DrawShadow writes this part; here it would be drawn a
            // second time.
            if (i != _shadow || withShadow)
            {
                writer.Write(_slots[i].Part, _bones[_file.Slots[i].Bone]);
            }
        }

        writer.Finish();
    }

    /// <summary>
    /// Needs no earlier Draw: it works out only the shadow's bone and that bone's ancestors, and
    /// leaves _bones alone.
    /// </summary>
    public void DrawShadow(DrawList list, Matrix3x2 toFrame, float time, uint color, Rect? clip)
    {
        if (_shadow >= 0 && _file.Atlas is { } atlas)
        {
            Choose(ref _slots[_shadow], atlas, time);
            var writer = new Writer(list, color, clip, 1);
            writer.Write(_slots[_shadow].Part, Place(_file.Slots[_shadow].Bone));
            writer.Finish();
        }

        Matrix3x2 Place(int bone) =>
            bone < 0 ? toFrame : Local(_file.Bones[bone], _stance[bone], _keys[bone], time) * Place(_file.Bones[bone].Parent);
    }

    internal static Matrix3x2 Local(RigBone bone, float[]? stance, float[][]? keys, float time)
    {
        var angle = bone.Angle + At(stance, 0, 0);
        var (x, y) = (bone.X + At(stance, 1, 0), bone.Y + At(stance, 2, 0));
        var (scaleX, scaleY, skew) = (bone.Scale * At(stance, 3, 1), bone.Scale * At(stance, 4, 1), 0f);
        if (keys is { Length: > 0 })
        {
            var next = 0;
            while (next < keys.Length && keys[next][0] <= time)
            {
                next++;
            }

            // Before the first key and after the last, both ends are the same array, so k is 0 and
            // that key holds. In between, to[0] lies after time and from[0] does not, so the
            // divisor is above 0.
            var from = keys[Math.Max(next - 1, 0)];
            var to = keys[Math.Min(next, keys.Length - 1)];
            var k = to == from ? 0 : (time - from[0]) / (to[0] - from[0]);
            // Eases in and out: between keys at 0.2 and 0.6, time 0.3 gives k = 0.25, which
            // becomes 0.0625 * 2.5, about 0.156.
            k = k * k * (3 - (2 * k));
            angle += Between(1, 0);
            x += Between(2, 0);
            y += Between(3, 0);
            scaleX *= Between(4, 1);
            scaleY *= Between(5, 1);
            skew = Between(6, 0);

            float Between(int index, float fallback)
            {
                var start = At(from, index, fallback);
                return start + ((At(to, index, fallback) - start) * k);
            }
        }

        var (sin, cos) = MathF.SinCos(angle * Angle.RadiansPerDegree);
        var lean = skew == 0 ? 0 : MathF.Tan(skew * Angle.RadiansPerDegree);
        // The rows are the x axis, the y axis and the origin in the parent's space. Skew tilts
        // only the y axis: at angle 0 and scale 1, 45 degrees turn (0, 1) into (1, 1).
        return new Matrix3x2(
            cos * scaleX, sin * scaleX, ((cos * lean) - sin) * scaleY, ((sin * lean) + cos) * scaleY, x, y);
    }

    /// <summary>Trailing values of a key are optional.</summary>
    private static float At(float[]? values, int index, float fallback) =>
        values is not null && index < values.Length ? values[index] : fallback;

    private void Choose(ref Slot slot, Atlas atlas, float time)
    {
        var (image, name) = (slot.Own, "");
        if (slot.Swaps is { } swaps)
        {
            foreach (var swap in swaps)
            {
                // The last swap that is due wins, so swaps must rise in time. The small allowance
                // catches a time that rounding left just short of the swap.
                if (swap.Time <= time + 1e-6f)
                {
                    name = swap.Part;
                }
            }

            // The name is empty until the first swap is due. One that the skin lacks falls back to
            // the slot's own picture.
            image = name switch
            {
                "" => slot.Own,
                "none" => "",
                _ => _skin.Swaps.GetValueOrDefault(name) ?? _skin.Parts.GetValueOrDefault(name) ?? slot.Own,
            };
        }

        // Image starts as null, so the first call always looks up the quads; later ones do so only
        // when the picture changes.
        if (!ReferenceEquals(slot.Image, image))
        {
            slot.Image = image;
            (slot.Part, slot.Rim) = _pictures?.GetValueOrDefault(name == "" ? slot.Name : name) is { } picture
                ? (Centred(picture), default)
                : (Quad(image), Quad(image + ".rim"));
        }

        PlainQuad Quad(string name)
        {
            if (atlas.Find(name) is not { } sprite)
            {
                // A quad without texture is skipped by Writer, so a part needs no rim in the
                // atlas.
                return default;
            }

            var page = atlas.Pages[sprite.Page];
            var size = new Vector2(page.Width, page.Height);
            var from = sprite.Offset - sprite.Pivot;
            var (corner, pixels) = (new Vector2(sprite.X, sprite.Y), new Vector2(sprite.Width, sprite.Height));
            // Corners are divided by the atlas scale, texture coordinates by the page size: pixel
            // 256 on a page 1024 wide becomes 0.25.
            return new PlainQuad(page, from, from + (pixels / atlas.Scale), corner / size, (corner + pixels) / size, 0);
        }
    }

    private static PlainQuad Centred(RigPicture picture)
    {
        var (texture, scale) = picture;
        // Centres the full size, not the stored pixels: full width 100, offset 10 and width 60 run
        // from -40 to 20 before scaling.
        var from = texture.Offset - (texture.FullSize / 2);
        var to = from + new Vector2(texture.Width, texture.Height);
        return new PlainQuad(texture, from * scale, to * scale, Vector2.Zero, Vector2.One, 0);
    }

    /// <summary>Writes the parts of one figure, which mostly lie on one page, in one go.</summary>
    private ref struct Writer(DrawList list, uint color, Rect? clip, int maxQuads)
    {
        /// <summary>
        /// Reserved once for the whole figure; maxQuads must cover all quads written, because
        /// slicing past the end throws.
        /// </summary>
        private Span<Vertex> _buffer = list.Reserve(maxQuads);
        private Texture? _page;
        private int _count;

        public void Write(in PlainQuad part, in Matrix3x2 bone)
        {
            if (part.Texture is null)
            {
                return;
            }

            if (part.Texture != _page)
            {
                // The quads gathered so far belong to the old page and must be committed before
                // _page changes.
                Finish();
                _page = part.Texture;
            }

            var (x, y) = (new Vector2(bone.M11, bone.M12), new Vector2(bone.M21, bone.M22));
            var corner = new Vector2(bone.M31, bone.M32) + (x * part.From.X) + (y * part.From.Y);
            x *= part.To.X - part.From.X;
            y *= part.To.Y - part.From.Y;
            var quad = _buffer.Slice(_count++ * 4, 4);
            quad[0] = new Vertex(corner, part.UvFrom, color);
            quad[1] = new Vertex(corner + x, new(part.UvTo.X, part.UvFrom.Y), color);
            quad[2] = new Vertex(corner + y, new(part.UvFrom.X, part.UvTo.Y), color);
            quad[3] = new Vertex(corner + x + y, part.UvTo, color);
        }

        /// <summary>
        /// Must also follow the last Write, or the last run of quads is never committed. The buffer
        /// then moves past them, so the next page goes on in the same reservation.
        /// </summary>
        public void Finish()
        {
            if (_count > 0)
            {
                list.Commit(_page!, _count, clip);
                _buffer = _buffer[(_count * 4)..];
                _count = 0;
            }
        }
    }

    private struct Slot
    {
        public string Name;

        /// <summary>The picture while no animation swaps it.</summary>
        public string Own;

        public RigSwap[]? Swaps;

        /// <summary>The picture that <see cref="Part"/> and <see cref="Rim"/> belong to.</summary>
        public string? Image;

        public PlainQuad Part;

        public PlainQuad Rim;
    }
}
