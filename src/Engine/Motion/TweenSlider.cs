/*
 * Carries a slider's value between two ends that Begin limits to 0 to 1, with Tween supplying the
 * factor.
 */
namespace Brimoth.Engine;

/// <summary>Moves the value of the node's slider. Both ends lie between 0 and 1.</summary>
public sealed class TweenSlider : Tween
{
    public float From { get; set; }

    public float To { get; set; }

    public static TweenSlider Begin(Node node, float duration, float to) =>
        Begin(node, duration, node.Get<UISlider>()?.Value ?? 0, to, Easing.Linear);

    public static TweenSlider Begin(Node node, float duration, float from, float to, Easing easing) =>
        Start<TweenSlider>(node, duration, easing, 0, t => (t.From, t.To) = (Math.Clamp(from, 0, 1), Math.Clamp(to, 0, 1)));

    protected override void Apply(float factor)
    {
        // Without a slider nothing is written, yet the tween still runs its time and calls
        // Finished.
        if (Node.Get<UISlider>() is { } slider)
        {
            slider.Value = (From * (1 - factor)) + (To * factor);
        }
    }
}
