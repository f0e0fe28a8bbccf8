/*
 * Simulates the particles of one emitter of an effect file and turns them into quads of one atlas
 * page. Particles calls Advance and then Draw in each of its own draws. Advance moves and removes
 * the living before it emits new ones, and Draw reads what is left in the front of the shared
 * array. Positions are in the emitter node's space or, with Trails, in its parent's, so the matrix
 * given to Draw must be of that same space.
 */
using System.Numerics;

namespace Brimoth.Engine;

/// <summary>The living particles of one emitter.</summary>
internal sealed class Emitter
{
    /// <summary>Limits the damage of a wrong rate in an effect file.</summary>
    private const int MaxParticles = 2000;

    private readonly EmitterFile _file;
    private readonly Texture _page;
    private readonly Vector4 _uv;
    private readonly Vector2 _shape;
    private readonly Color[] _colors;
    private readonly Random _random;
    /// <summary>
    /// Only the first _count entries are alive. The array doubles when full and is kept over a
    /// restart.
    /// </summary>
    private Particle[] _particles = new Particle[16];
    private int _count;
    private float _time;
    /// <summary>
    /// The part of a particle still owed from earlier steps: a rate of 30 at steps of 1/60 s adds
    /// 0.5, so one comes every second step.
    /// </summary>
    private float _due;
    private bool _burstDone;

    public Emitter(EmitterFile file, Atlas atlas, AtlasSprite sprite, Random random)
    {
        _file = file;
        _random = random;
        _page = atlas.Pages[sprite.Page];
        _uv = new Vector4(
            (float)sprite.X / _page.Width, (float)sprite.Y / _page.Height,
            (float)(sprite.X + sprite.Width) / _page.Width, (float)(sprite.Y + sprite.Height) / _page.Height);
        // Width is the unit and height follows the sprite: 20 by 40 pixels with a stretch of 1
        // give (1, 2).
        _shape = new Vector2(1, file.Stretch * sprite.Height / Math.Max(sprite.Width, 1));
        _colors = [.. file.Colors.Select(c => Color.TryParse(c, out var color) ? color : Color.White)];
        Restart();
    }

    /// <summary>Its particles live in the space of the effect's parent.</summary>
    public bool Trails => _file.Trail;

    public void Restart()
    {
        _count = 0;
        // Below zero while the delay runs; Advance emits nothing until the clock reaches 0.
        _time = -_file.Delay;
        _due = 0;
        _burstDone = false;
    }

    public void Advance(float step, in Matrix3x2 toParent, bool emits)
    {
        // Moved even when nothing is emitted, so that the living can end. Going first also leaves
        // new particles at their birthplace for their first draw.
        Move(step);
        _time += step;
        if (_time < 0 || !emits)
        {
            return;
        }

        if (_time >= _file.Seconds && _file.Loop && _file.Seconds > 0)
        {
            // The remainder keeps the rhythm: with 2 seconds, 2.05 goes on at 0.05. Each round may
            // burst again.
            _time %= _file.Seconds;
            _burstDone = false;
        }

        if (!_burstDone)
        {
            _burstDone = true;
            for (var i = 0; i < _file.Burst; i++)
            {
                Emit(toParent);
            }
        }

        // The burst above doesn't depend on this, so an emitter of 0 seconds still bursts once.
        if (_time < _file.Seconds)
        {
            for (_due += _file.Rate * step; _due >= 1; _due--)
            {
                Emit(toParent);
            }
        }
    }

    public void Draw(DrawList list, in Matrix3x2 space, Color tint, Rect? clip)
    {
        if (_count == 0)
        {
            return;
        }

        var over = _file.ColorOverLife;
        var quads = list.Add(_page, _count, _file.Blend == "add" ? Blend.Add : Blend.Normal, clip);
        for (var i = 0; i < _count; i++)
        {
            ref var p = ref _particles[i];
            var age = p.Age / p.Life;
            var half = _shape * (p.Size * Curve(_file.SizeOverLife, age, 1, 1) / 2);
            // Following is worked out anew from the current speed, so a particle that gravity
            // bends keeps pointing along its path.
            var angle = (_file.Follow ? MathF.Atan2(p.Speed.Y, p.Speed.X) : 0) + p.Turn;
            var (sin, cos) = MathF.SinCos(angle);
            var right = Vector2.TransformNormal(new Vector2(cos, sin) * half.X, space);
            var up = Vector2.TransformNormal(new Vector2(-sin, cos) * half.Y, space);
            var middle = Vector2.Transform(p.Position, space);
            var color = (p.Color * tint * new Color(
                Curve(over, age, 1, 1), Curve(over, age, 2, 1), Curve(over, age, 3, 1), Curve(over, age, 4, 1))).Pack();
            var quad = quads.Slice(i * 4, 4);
            quad[0] = new Vertex(middle - right + up, new(_uv.X, _uv.Y), color);
            quad[1] = new Vertex(middle + right + up, new(_uv.Z, _uv.Y), color);
            quad[2] = new Vertex(middle - right - up, new(_uv.X, _uv.W), color);
            quad[3] = new Vertex(middle + right - up, new(_uv.Z, _uv.W), color);
        }
    }

    private void Move(float step)
    {
        var pull = new Vector2(_file.Gravity[0], _file.Gravity[1]) * step;
        // Exponential decay makes drag independent of the frame rate: two steps of 0.05 s keep the
        // same share of speed as one of 0.1 s.
        var kept = MathF.Exp(-_file.Drag * step);
        // Survivors close the gaps in place. This index never passes i, so no particle is
        // overwritten before it is read.
        var living = 0;
        for (var i = 0; i < _count; i++)
        {
            ref var p = ref _particles[i];
            p.Age += step;
            if (p.Age >= p.Life)
            {
                continue;
            }

            p.Speed = (p.Speed * kept) + pull;
            p.Position += p.Speed * step;
            p.Turn += p.Spin * step;

            // Order is kept, so that overlapping particles don't flicker.
            _particles[living++] = p;
        }

        _count = living;
    }

    private void Emit(in Matrix3x2 toParent)
    {
        if (_count == MaxParticles)
        {
            return;
        }

        if (_count == _particles.Length)
        {
            Array.Resize(ref _particles, _count * 2);
        }

        var area = _file.Area;
        // Both forms give an offset within -1 to 1, which half the area's width and height then
        // scale around its centre.
        var offset = _file.Round ? OnDisc() : new Vector2((_random.NextSingle() * 2) - 1, (_random.NextSingle() * 2) - 1);
        offset *= new Vector2(area[2], area[3]) / 2;
        // At the very centre there is no outward direction, so the angle of the file is used. An
        // angle of 90 with a spread of 30 gives 75 to 105 degrees.
        var angle = _file.Outward && offset != Vector2.Zero
            ? MathF.Atan2(offset.Y, offset.X)
            : (_file.Angle + ((_random.NextSingle() - 0.5f) * _file.Spread)) * Angle.RadiansPerDegree;
        var (sin, cos) = MathF.SinCos(angle);
        var position = new Vector2(area[0], area[1]) + offset;
        var speed = new Vector2(cos, sin) * RandomIn(_file.Speed);
        var size = RandomIn(_file.Size);
        // Converted once, at birth, so that later moves of the node leave the particle behind.
        // Speed takes no translation, and size grows by the length of the x axis.
        if (Trails)
        {
            position = Vector2.Transform(position, toParent);
            speed = Vector2.TransformNormal(speed, toParent);
            size *= new Vector2(toParent.M11, toParent.M12).Length();
        }

        // Age starts at 0. The lower limit of Life keeps the division in Draw from being by zero.
        _particles[_count++] = new Particle
        {
            Position = position,
            Speed = speed,
            Life = Math.Max(RandomIn(_file.Life), 0.01f),
            Size = size,
            Turn = RandomIn(_file.Turn) * Angle.RadiansPerDegree,
            Spin = RandomIn(_file.Spin) * Angle.RadiansPerDegree,
            Color = _colors.Length > 0 ? _colors[_random.Next(_colors.Length)] : Color.White,
        };
    }

    private Vector2 OnDisc()
    {
        var (sin, cos) = MathF.SinCos(_random.NextSingle() * MathF.Tau);
        // The square root spreads points evenly over the disc: half the radius holds a quarter of
        // the area, and a random 0.25 gives 0.5. Without it they would crowd in the middle.
        return new Vector2(cos, sin) * (_file.Rim ? 1 : MathF.Sqrt(_random.NextSingle()));
    }

    /// <summary>
    /// An array of one number gives just that number, since its first and last are the same.
    /// </summary>
    private float RandomIn(float[] range) => range[0] + ((range[^1] - range[0]) * _random.NextSingle());

    /// <summary>The value at a fraction of the lifetime, interpolated linearly.</summary>
    private static float Curve(float[][] steps, float age, int index, float fallback)
    {
        if (steps.Length == 0)
        {
            return fallback;
        }

        // Ends at the first step later than this age. The steps must be in rising order of their
        // first number.
        var next = 0;
        while (next < steps.Length && steps[next][0] <= age)
        {
            next++;
        }

        var from = steps[Math.Max(next - 1, 0)];
        var to = steps[Math.Min(next, steps.Length - 1)];
        var (a, b) = (index < from.Length ? from[index] : fallback, index < to.Length ? to[index] : fallback);
        // Before the first step and after the last both ends are the same, and its value holds.
        // From (0, 1) to (1, 0), an age of 0.25 gives 0.75.
        return to == from ? a : a + ((b - a) * (age - from[0]) / (to[0] - from[0]));
    }

    private struct Particle
    {
        public Vector2 Position;
        public Vector2 Speed;
        public float Age;
        public float Life;
        public float Size;
        public float Turn;
        public float Spin;
        public Color Color;
    }
}
