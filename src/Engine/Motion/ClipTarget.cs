/*
 * Binds one track of a clip to a node and writes the track's value for a given time into it.
 * ClipPlayer calls Create for each track when a clip first plays and keeps the results with the
 * clip's state, then calls Show at the start and on each frame. Show finds the key in force,
 * blends it with the next and hands the result to the setter that Create chose.
 */
using System.Numerics;

namespace Brimoth.Engine;

/// <summary>One track of a clip, bound to the node that it moves.</summary>
internal sealed class ClipTarget
{
    private readonly ClipTrack _track;
    private readonly Node _node;
    private readonly Action<Node, Vector4> _set;
    private readonly Easing _easing;
    /// <summary>
    /// Index of the key last shown, kept between calls so that forward play only steps ahead.
    /// </summary>
    private int _key;

    private ClipTarget(ClipTrack track, Node node, Action<Node, Vector4> set)
    {
        _track = track;
        _node = node;
        _set = set;
        _easing = EasingCurve.Parse(track.Ease);
    }

    /// <summary>Null for a kind of track that doesn't exist, or one without keys.</summary>
    public static ClipTarget? Create(ClipTrack track, Node node)
    {
        if (track.Keys.Length == 0)
        {
            return null;
        }

        // The widget kinds need their component at binding time; without it the result is null and
        // ClipPlayer logs a warning.
        Action<Node, Vector4>? set = track.What switch
        {
            "position" => static (n, v) => n.Position = new(v.X, v.Y, v.Z),
            "scale" => static (n, v) => n.Scale = new(v.X, v.Y, v.Z),
            "rotation" => static (n, v) => n.Rotation = new(v.X, v.Y, v.Z),
            "alpha" => static (n, v) => Fading.Set(n, v.X),
            "active" => static (n, v) => n.SetActive(v.X > 0.5f),
            "size" when node.Get<UIWidget>() is { } widget => (_, v) =>
                (widget.Width, widget.Height) = ((int)MathF.Round(v.X), (int)MathF.Round(v.Y)),
            "color" when node.Get<UIWidget>() is { } widget => (_, v) => widget.Color = new(v.X, v.Y, v.Z, v.W),
            "fill" when node.Get<UIPicture>() is { } picture => (_, v) => picture.Fill = v.X,
            "image" when node.Get<UISprite>() is { } sprite => (_, v) =>
                sprite.Image = track.Images.Length > 0 ? track.Images[Math.Min((int)v.X, track.Images.Length - 1)] : "",
            _ => null,
        };
        return set is null ? null : new ClipTarget(track, node, set);
    }

    public void Show(float time)
    {
        if (_node.IsDestroyed)
        {
            return;
        }

        var keys = _track.Keys;
        // Time ran backwards, as in a new pass or a ping-pong return, so the search restarts at
        // the first key.
        if (_key >= keys.Length || keys[_key][0] > time)
        {
            _key = 0;
        }

        while (_key + 1 < keys.Length && keys[_key + 1][0] <= time)
        {
            _key++;
        }

        // An image track passes the key's index, which the setter limits to the last image.
        if (_track.What == "image")
        {
            _set(_node, new Vector4(_key));
            return;
        }

        var value = Value(keys[_key]);
        // Before the first key and after the last, the nearest key's value holds unblended.
        if (_key + 1 < keys.Length && time > keys[_key][0] && _track.What != "active")
        {
            var span = keys[_key + 1][0] - keys[_key][0];
            value = Vector4.Lerp(value, Value(keys[_key + 1]), _easing.At((time - keys[_key][0]) / span));
        }

        _set(_node, value);
    }

    /// <summary>A scale may be one number for all axes, or two; z is then 1.</summary>
    private Vector4 Value(float[] key)
    {
        // A scale key [0, 2] gives (2, 2, 1); a color key [0, 0.5] gives (0.5, 1, 1, 1).
        var fallback = _track.What is "scale" or "color" ? 1 : 0;
        var x = key.Length > 1 ? key[1] : fallback;
        var y = key.Length > 2 ? key[2] : _track.What == "scale" ? x : fallback;
        return new Vector4(x, y, key.Length > 3 ? key[3] : fallback, key.Length > 4 ? key[4] : fallback);
    }
}
