/*
 * Holds tweens for position, scale, alpha, slider value and rotation, along with the helper that
 * reads and writes alpha. Each Begin hands its ends to Tween.Start, which reuses or adds the
 * node's component, resets its settings and restarts it. Tween then calls Apply with eased
 * factors, and with exactly 1 when it finishes. Overloads without a start value read it from the
 * node as they are called.
 */
using System.Numerics;

namespace Brimoth.Engine;

/// <summary>
/// Moves the node in its parent's space, and past the end for a while if the easing is Back.
/// </summary>
public sealed class TweenPosition : Tween
{
    public Vector3 From { get; set; }

    public Vector3 To { get; set; }

    public static TweenPosition Begin(Node node, float duration, Vector3 to, Easing easing = Easing.EaseInOut, float delay = 0) =>
        Begin(node, duration, node.Position, to, easing, delay);

    /// <summary>
    /// The ends are set before Start restarts the tween, because the restart may already apply the
    /// first or final value.
    /// </summary>
    public static TweenPosition Begin(
        Node node, float duration, Vector3 from, Vector3 to, Easing easing = Easing.EaseInOut, float delay = 0) =>
        Start<TweenPosition>(node, duration, easing, delay, t => (t.From, t.To) = (from, to));

    protected override void Apply(float factor) => Node.Position = Vector3.Lerp(From, To, factor);
}

/// <summary>
/// Scales each axis on its own; both ends default to one, which leaves the size natural.
/// </summary>
public sealed class TweenScale : Tween
{
    public Vector3 From { get; set; } = Vector3.One;

    public Vector3 To { get; set; } = Vector3.One;

    public static TweenScale Begin(Node node, float duration, Vector3 to, Easing easing = Easing.EaseInOut, float delay = 0) =>
        Begin(node, duration, node.Scale, to, easing, delay);

    public static TweenScale Begin(
        Node node, float duration, Vector3 from, Vector3 to, Easing easing = Easing.EaseInOut, float delay = 0) =>
        Start<TweenScale>(node, duration, easing, delay, t => (t.From, t.To) = (from, to));

    protected override void Apply(float factor) => Node.Scale = Vector3.Lerp(From, To, factor);
}

/// <summary>Fades the node's panel, widget or free renderer.</summary>
public sealed class TweenAlpha : Tween
{
    public float From { get; set; } = 1;

    public float To { get; set; } = 1;

    /// <summary>
    /// A node without a panel, widget or free renderer starts from 1.
    /// </summary>
    public static TweenAlpha Begin(Node node, float duration, float to, Easing easing = Easing.Linear, float delay = 0) =>
        Begin(node, duration, Fading.Get(node), to, easing, delay);

    public static TweenAlpha Begin(Node node, float duration, float from, float to, Easing easing = Easing.Linear, float delay = 0) =>
        Start<TweenAlpha>(node, duration, easing, delay, t => (t.From, t.To) = (from, to));

    protected override void Apply(float factor) => Fading.Set(Node, From + ((To - From) * factor));
}

/// <summary>Moves the value of the node's slider. Both ends lie between 0 and 1.</summary>
public sealed class TweenSlider : Tween
{
    public float From { get; set; }

    public float To { get; set; }

    /// <summary>
    /// A missing slider counts as 0 here.
    /// </summary>
    public static TweenSlider Begin(Node node, float duration, float to) =>
        Begin(node, duration, node.Get<UISlider>()?.Value ?? 0, to, Easing.Linear);

    public static TweenSlider Begin(Node node, float duration, float from, float to, Easing easing) =>
        Start<TweenSlider>(node, duration, easing, 0, t => (t.From, t.To) = (Math.Clamp(from, 0, 1), Math.Clamp(to, 0, 1)));

    protected override void Apply(float factor)
    {
        if (Node.Get<UISlider>() is { } slider)
        {
            // Weighted this way, factor 1 gives To itself, with no rounding left from From.
            slider.Value = (From * (1 - factor)) + (To * factor);
        }
    }
}

/// <summary>Turns the node axis by axis, so that 0 to 720 degrees is two full turns.</summary>
public sealed class TweenAxisRotation : Tween
{
    public Vector3 From { get; set; }

    public Vector3 To { get; set; }

    public static TweenAxisRotation Begin(Node node, float duration, Vector3 from, Vector3 to, Easing easing = Easing.Linear) =>
        Start<TweenAxisRotation>(node, duration, easing, 0, t => (t.From, t.To) = (from, to));

    /// <summary>
    /// Each axis is blended as a plain number: 0 to 720 at factor 0.25 is 180. The clamp cuts off
    /// the overshoot of Back, so the turn stops at To.
    /// </summary>
    protected override void Apply(float factor) => Node.Rotation = Vector3.Lerp(From, To, Math.Clamp(factor, 0, 1));
}

/// <summary>The one alpha of a node: of its panel, else its widget, else its free renderer.</summary>
internal static class Fading
{
    /// <summary>
    /// The order of the lookups must match Set, or a fade would start from one component's alpha
    /// and write another's.
    /// </summary>
    public static float Get(Node node) =>
        node.Get<UIPanel>()?.Alpha ?? node.Get<UIWidget>()?.Alpha ?? node.Get<FreeRenderer>()?.Alpha ?? 1;

    public static void Set(Node node, float alpha)
    {
        // Only the first component found is written; a node with none of them stays unchanged.
        if (node.Get<UIPanel>() is { } panel)
        {
            panel.Alpha = alpha;
        }
        else if (node.Get<UIWidget>() is { } widget)
        {
            widget.Alpha = alpha;
        }
        else if (node.Get<FreeRenderer>() is { } renderer)
        {
            renderer.Alpha = alpha;
        }
    }
}
