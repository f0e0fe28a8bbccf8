using System.Numerics;

namespace Brimoth.Engine;

/// <summary>
/// Pulls a node to a place: each frame the distance shrinks by 1 - e^(-strength * time). A strength of 1000 or more
/// arrives at once. A scroll view moves with its clip region. Destroy it to stop; set the target to redirect it.
/// </summary>
public sealed class Spring : Component, IMoving
{
    /// <summary>The motion ends this close to the target.</summary>
    private const float ArrivalDistance = 0.5f;
    private const float InstantStrength = 1000;

    public Vector3 Target { get; set; }

    public float Strength { get; set; } = 8;

    public Action<Spring>? Finished { get; set; }

    public static Spring Begin(Node node, Vector3 target, float strength)
    {
        var spring = node.GetOrAdd<Spring>();
        spring.Target = target;
        spring.Strength = strength;
        spring.Finished = null;
        spring.Enabled = true;
        spring.App.Motion.Add(spring);
        return spring;
    }

    bool IMoving.Move()
    {
        var remaining = Target - Node.Position;
        var arrives = Strength >= InstantStrength || remaining.LengthSquared() < ArrivalDistance * ArrivalDistance;
        var step = arrives ? remaining : remaining * (1 - MathF.Exp(-Strength * Time.RealDelta));
        if (Node.Get<UIScrollView>() is { } view)
        {
            view.MoveBy(new Vector2(step.X, step.Y));
        }
        else
        {
            Node.Position += step;
        }

        if (arrives)
        {
            Enabled = false;
            Finished?.Invoke(this);
        }

        return Enabled;
    }
}
