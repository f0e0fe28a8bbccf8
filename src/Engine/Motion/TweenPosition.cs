/*
 * Moves a node between two positions; Begin stores both ends and restarts the tween, which then
 * calls Apply with eased factors.
 */
using System.Numerics;

namespace Brimoth.Engine;

/// <summary>Moves the node in its parent's space.</summary>
public sealed class TweenPosition : Tween
{
    public Vector3 From { get; set; }

    public Vector3 To { get; set; }

    public static TweenPosition Begin(Node node, float duration, Vector3 to, Easing easing = Easing.EaseInOut, float delay = 0) =>
        Begin(node, duration, node.Position, to, easing, delay);

    public static TweenPosition Begin(
        Node node, float duration, Vector3 from, Vector3 to, Easing easing = Easing.EaseInOut, float delay = 0) =>
        Start<TweenPosition>(node, duration, easing, delay, t => (t.From, t.To) = (from, to));

    /// <summary>
    /// Lerp doesn't clamp, so Back overshoots: from 0 to 100 it peaks near 110.
    /// </summary>
    protected override void Apply(float factor) => Node.Position = Vector3.Lerp(From, To, factor);
}
