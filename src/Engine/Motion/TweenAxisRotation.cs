using System.Numerics;

namespace Brimoth.Engine;

/// <summary>Turns the node axis by axis, so that 0 to 720 degrees is two full turns.</summary>
public sealed class TweenAxisRotation : Tween
{
    public Vector3 From { get; set; }

    public Vector3 To { get; set; }

    public static TweenAxisRotation Begin(Node node, float duration, Vector3 from, Vector3 to, Easing easing = Easing.Linear) =>
        Start<TweenAxisRotation>(node, duration, easing, 0, t => (t.From, t.To) = (from, to));

    protected override void Apply(float factor) => Node.Rotation = Vector3.Lerp(From, To, Math.Clamp(factor, 0, 1));
}
