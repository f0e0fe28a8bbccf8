/*
 * Moves towards the target each frame, turning its nose gradually, until it is within HitDistance.
 * Then TestShot is scheduled, and while it is pending the updates do nothing. It puts the missile
 * back at _start, so that the next update begins a new flight. Without a living target the missile
 * stays where it is.
 */
using System.Numerics;

namespace Brimoth;

/// <summary>Flies straight at its target, rests there for a second and starts again.</summary>
public sealed class BattleObjectMissile : PrototypeProjectile
{
    private const float HitDistance = 5;
    private const float RestSeconds = 1;

    /// <summary>Units a frame.</summary>
    public float _speed = 2;

    public float _rotationSpeed = 2;

    private Node? _target;
    private Vector3 _start;

    public static BattleObjectMissile Add(Node missile, Node target, float speed, float rotationSpeed)
    {
        var flight = missile.GetOrAdd<BattleObjectMissile>();
        (flight._speed, flight._rotationSpeed) = (speed, rotationSpeed);
        flight.SetTarget(target);
        return flight;
    }

    /// <summary>
    /// The present position becomes the start of each flight, so the missile must be in place
    /// before this call.
    /// </summary>
    public void SetTarget(Node target) => (_target, _start) = (target, Node.Position);

    protected override void OnUpdate()
    {
        if (!_target.Alive() || IsInvoking(TestShot))
        {
            return;
        }

        // Taken before the move, since afterwards the missile may stand on the target with no
        // direction left.
        var direction = FieldSpace.Direction(Node.Position, _target.Position);
        Node.Position = FieldSpace.MoveTowards(Node.Position, _target.Position, _speed);
        // A share of the angle that remains, not a fixed rate: speed 2 and a frame of 0.02 seconds
        // turn it by 4%.
        TurnTowards(direction, _rotationSpeed * Time.Delta);
        if (Vector3.Distance(Node.Position, _target.Position) <= HitDistance)
        {
            Log.Warning("Finish");
            Invoke(TestShot, RestSeconds);
        }
    }

    private void TestShot() => Node.Position = _start;
}
