/*
 * Scales a node between two sizes; Begin stores the ends and Tween feeds eased factors to Apply.
 */
using System.Numerics;

namespace Brimoth.Engine;

/// <summary>Scales the node about its origin.</summary>
public sealed class TweenScale : Tween
{
    public Vector3 From { get; set; } = Vector3.One;

    public Vector3 To { get; set; } = Vector3.One;

    /// <summary>
    /// Reads the scale now, so a call during a running tween continues from the size reached so
    /// far.
    /// </summary>
    public static TweenScale Begin(Node node, float duration, Vector3 to, Easing easing = Easing.EaseInOut, float delay = 0) =>
        Begin(node, duration, node.Scale, to, easing, delay);

    public static TweenScale Begin(
        Node node, float duration, Vector3 from, Vector3 to, Easing easing = Easing.EaseInOut, float delay = 0) =>
        Start<TweenScale>(node, duration, easing, delay, t => (t.From, t.To) = (from, to));

    protected override void Apply(float factor) => Node.Scale = Vector3.Lerp(From, To, factor);
}
