using System.Numerics;

namespace Brimoth.Engine;

/// <summary>
/// Plays an effect file. It starts anew whenever its node becomes active, and follows the node's place and scale.
/// Particles are moved where they are drawn, so a game without window has none.
/// </summary>
public sealed class Particles : FreeRenderer
{
    /// <summary>A stalled frame must not fire a second's worth of sparks at once.</summary>
    private const float MaxStepSeconds = 0.1f;

    [NotCopied]
    private Emitter[]? _emitters;

    [NotCopied]
    private double _lastDrawn = -1;

    private EffectFile? _file;

    public EffectFile? File
    {
        get => _file;
        set
        {
            _file = value;
            _emitters = null;
        }
    }

    /// <summary>Multiplies the colours of the file.</summary>
    public Color Color { get; set; } = Color.White;

    /// <summary>False lets the living particles end, and makes no new ones.</summary>
    public bool Emits { get; set; } = true;

    public void Restart()
    {
        foreach (var emitter in _emitters ?? [])
        {
            emitter.Restart();
        }

        _lastDrawn = -1;
    }

    protected internal override void OnEnable() => Restart();

    protected internal override void Draw(DrawList list, Projection projection, Rect? clip, float alpha)
    {
        if (_file is null)
        {
            return;
        }

        _emitters ??= CreateEmitters(_file);
        var step = _lastDrawn < 0 ? 0 : Math.Min((float)(Time.Now - _lastDrawn), MaxStepSeconds);
        _lastDrawn = Time.Now;
        var toFrame = ToFrame(Node, projection);
        var parent = Node.Parent is { } above ? ToFrame(above, projection) : toFrame;
        var toParent = Matrix3x2.Invert(parent, out var inverse) ? toFrame * inverse : Matrix3x2.Identity;
        var color = Color.WithAlpha(Color.A * Alpha * alpha);
        foreach (var emitter in _emitters)
        {
            emitter.Advance(step, toParent, Emits);
            emitter.Draw(list, emitter.Trails ? parent : toFrame, color, clip);
        }
    }

    private Emitter[] CreateEmitters(EffectFile file)
    {
        if (App.Resources?.Find<Atlas>(file.Atlas) is not { } atlas)
        {
            App.Log.Warn($"{Node}: the effect \"{file.Name}\" has no atlas \"{file.Atlas}\".");
            return [];
        }

        var emitters = new List<Emitter>();
        foreach (var part in file.Emitters)
        {
            if (atlas.Find(part.Image) is { } sprite)
            {
                emitters.Add(new Emitter(part, atlas, sprite, App.VisualRandom));
            }
            else
            {
                App.Log.Warn($"{Node}: the effect \"{file.Name}\" has no picture \"{part.Image}\" in \"{file.Atlas}\".");
            }
        }

        return [.. emitters];
    }
}
