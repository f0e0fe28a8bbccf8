/*
 * Fades a node between two alpha values: Begin sets the ends, and Tween then drives Apply, which
 * writes through Fading.
 */
namespace Brimoth.Engine;

/// <summary>Fades the node's panel, widget or free renderer.</summary>
public sealed class TweenAlpha : Tween
{
    public float From { get; set; } = 1;

    public float To { get; set; } = 1;

    /// <summary>
    /// The start is the alpha at the time of this call, not after the delay.
    /// </summary>
    public static TweenAlpha Begin(Node node, float duration, float to, Easing easing = Easing.Linear, float delay = 0) =>
        Begin(node, duration, Fading.Get(node), to, easing, delay);

    public static TweenAlpha Begin(Node node, float duration, float from, float to, Easing easing = Easing.Linear, float delay = 0) =>
        Start<TweenAlpha>(node, duration, easing, delay, t => (t.From, t.To) = (from, to));

    protected override void Apply(float factor) => Fading.Set(Node, From + ((To - From) * factor));
}
