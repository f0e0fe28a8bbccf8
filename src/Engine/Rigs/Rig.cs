using System.Numerics;

namespace Brimoth.Engine;

/// <summary>
/// A cut-out figure that plays one animation at a time. Names, lengths, ends and bounds need no picture. Its node is
/// the ground point.
/// </summary>
public sealed class Rig : FreeRenderer, IMoving
{
    private RigFile? _file;
    private string _skin = "normal";

    /// <summary>Slot to the picture that code put there.</summary>
    private Dictionary<string, RigPicture>? _parts;

    [NotCopied]
    private RigPose? _pose;

    [NotCopied]
    private RigAnimation? _animation;

    [NotCopied]
    private float _elapsed;

    [NotCopied]
    private bool _loops;

    /// <summary>Another file begins without animation, in its own parts.</summary>
    public RigFile? File
    {
        get => _file;
        set
        {
            if (_file != value)
            {
                _file = value;
                _pose = null;
                _parts = null;
                Clear();
            }
        }
    }

    /// <summary>A rig without this skin shows "normal", "default" or its first one.</summary>
    public string Skin
    {
        get => _skin;
        set
        {
            if (_skin != value)
            {
                _skin = value;
                _pose = null;
            }
        }
    }

    /// <summary>For templates: starts whenever the node becomes active; empty for none.</summary>
    public string PlayOnEnable { get; set; } = "";

    /// <summary>Empty after <see cref="Clear"/>. An animation that ended stays the current one.</summary>
    public string Current { get; private set; } = "";

    public float Speed { get; set; } = 1;

    public bool FlipX { get; set; }

    public bool FlipY { get; set; }

    public Color Color { get; set; } = Color.White;

    /// <summary>At the end of each pass, with the animation's name; at most once a frame.</summary>
    public Action<Rig, string>? Completed { get; set; }

    public Action<Rig, RigEvent>? Raised { get; set; }

    /// <summary>The set-up pose of the skin at scale 1, in the node's own space: lower left corner, width, height.</summary>
    public Rect Bounds => SkinData is { Bounds: [var left, var top, var right, var bottom] }
        ? new Rect(left, -bottom, right - left, bottom - top)
        : default;

    private RigSkin? SkinData => _file is null ? null
        : _file.Skins.GetValueOrDefault(_skin) ?? _file.Skins.GetValueOrDefault("normal")
        ?? _file.Skins.GetValueOrDefault("default") ?? _file.Skins.Values.FirstOrDefault();

    public bool Has(string animation) => _file?.Animations.ContainsKey(animation) == true;

    /// <summary>The length at speed 1; 0 for an unknown animation.</summary>
    public float Seconds(string animation) => _file?.Animations.GetValueOrDefault(animation)?.Seconds ?? 0;

    public void Play(string animation, bool loop)
    {
        if (_file is null || !_file.Animations.TryGetValue(animation, out var found))
        {
            throw new ArgumentException($"{_file?.Name ?? Node.ToString()} has no animation \"{animation}\".", nameof(animation));
        }

        _animation = found;
        _elapsed = 0;
        _loops = loop;
        Current = animation;
        _pose?.Play(found);
        App.Motion.Add(this);
    }

    /// <summary>Stops, and shows the set-up pose.</summary>
    public void Clear()
    {
        _animation = null;
        Current = "";
        _pose?.Play(null);
    }

    public bool HasPart(string slot) => SkinData?.Parts.GetValueOrDefault(slot) is { Length: > 0 };

    /// <summary>Shows a picture in that slot, and in those to which an animation hands its part. Null brings the part back.</summary>
    public void SetPart(string slot, RigPicture? picture)
    {
        _parts ??= [];
        if (picture is null)
        {
            _parts.Remove(slot);
        }
        else
        {
            _parts[slot] = picture;
        }

        _pose = null;
    }

    /// <summary>Shows the same figure in the same skin, with what code has put into its slots.</summary>
    public void CopyLook(Rig other)
    {
        (File, Skin) = (other.File, other.Skin);
        _parts = other._parts is null ? null : new(other._parts);
        _pose = null;
    }

    protected internal override void OnEnable()
    {
        if (PlayOnEnable.Length > 0)
        {
            Play(PlayOnEnable, _file?.Animations.GetValueOrDefault(PlayOnEnable)?.Loop ?? false);
        }
    }

    bool IMoving.Move()
    {
        if (_animation is not { } animation)
        {
            return false;
        }

        var before = _elapsed;
        _elapsed += Time.Delta * Speed;
        var ends = _elapsed >= animation.Seconds;
        Raise(animation, before, ends ? animation.Seconds : _elapsed);
        if (!ends || _animation != animation)
        {
            return _animation is not null;
        }

        _elapsed = _loops && animation.Seconds > 0 ? _elapsed % animation.Seconds : animation.Seconds;
        if (_loops)
        {
            Raise(animation, -1, _elapsed);
        }

        // The handler may start the next animation, even this one again.
        var (loops, ended) = (_loops, _elapsed);
        App.Guard(this, static c => ((Rig)c).Completed?.Invoke((Rig)c, ((Rig)c).Current));
        return _animation is not null && (loops || _animation != animation || _elapsed != ended);
    }

    private void Raise(RigAnimation animation, float after, float until)
    {
        // An event at the very start belongs to the first frame.
        after = after == 0 ? -1 : after;
        foreach (var one in animation.Events)
        {
            var time = one.Time * animation.Seconds;
            if (time > after && time <= until && _animation == animation)
            {
                Raised?.Invoke(this, one);
            }
        }
    }

    private RigPose? CreatePose()
    {
        if (_file is null || SkinData is not { } skin)
        {
            return null;
        }

        var pose = new RigPose(_file, skin, _parts);
        pose.Play(_animation);
        return pose;
    }

    protected internal override void Draw(DrawList list, Projection projection, Rect? clip, float alpha)
    {
        var color = Color.WithAlpha(Color.A * Alpha * alpha);
        if (color.A > 0 && (_pose ??= CreatePose()) is { } pose)
        {
            pose.Draw(list, ToFrame(projection), Progress, color.Pack(), clip, withShadow: Node.Get<RigShadow>() is null);
        }
    }

    internal void DrawShadow(DrawList list, Projection projection, Rect? clip, float alpha) =>
        (_pose ??= CreatePose())?.DrawShadow(
            list, ToFrame(projection), Progress, Color.White.WithAlpha(Color.A * Alpha * alpha).Pack(), clip);

    /// <summary>From 0 to 1.</summary>
    private float Progress => _animation is { Seconds: > 0 } animation ? _elapsed / animation.Seconds : 0;

    /// <summary>The file's y grows downwards.</summary>
    private Matrix3x2 ToFrame(Projection projection) =>
        Matrix3x2.CreateScale(FlipX ? -1 : 1, FlipY ? 1 : -1) * ToFrame(Node, projection);
}
