using System.Numerics;

namespace Brimoth;

/// <summary>Always flies nose first and steers: to a target, back to its owner, and on to the next target.</summary>
public sealed class BattleObjectSpear : PrototypeProjectile
{
    private const float DISTANCE_CHECK = 100;
    private const float OwnerAngularDrag = 0.05f;

    // Speeds in world units a second, turning rates in degrees a second
    public float _targetSpeed = 6;
    public float _targetRotateSpeed = 3000;
    public float _ownerSpeed = 3;
    public float _ownerRotateSpeed = 1000;

    private Node? _owner;
    private Node? _target;
    private Func<Node?> _chooseTarget = static () => null;

    public enum State
    {
        None,
        Target,
        Owner,
    }

    public State Heading { get; private set; }

    /// <summary>Hunts random enemies of the owner's battle.</summary>
    public void Init(BattleObjectBase owner) =>
        Init(owner.Node, () => owner._battleData.GetEnemyList() is { Length: > 0 } enemies ? enemies[Util.Next(enemies.Length)].Node : null);

    public void Init(Node owner, Func<Node?> chooseTarget)
    {
        (_owner, _chooseTarget) = (owner, chooseTarget);
        FindTarget();
    }

    protected override void OnUpdate()
    {
        if (Heading == State.Target && (!_target.Alive() || FlyTo(_target, _targetSpeed, _targetRotateSpeed, angularDrag: 0)))
        {
            Log.Normal("Hit");
            Heading = State.Owner;
        }
        else if (Heading == State.Owner && _owner.Alive() && FlyTo(_owner, _ownerSpeed, _ownerRotateSpeed, OwnerAngularDrag))
        {
            FindTarget();
        }
    }

    private void FindTarget()
    {
        _target = _chooseTarget();
        Heading = _target is null ? State.None : State.Target;
    }

    /// <summary>True when it has arrived.</summary>
    private bool FlyTo(Node goal, float speed, float rotateSpeed, float angularDrag)
    {
        var turn = rotateSpeed * Vector3.Cross(Nose, FieldSpace.Direction(Node.Position, goal.Position)).Z;
        Turn(turn / (1 + (angularDrag * Time.Delta)) * Time.Delta);
        Node.WorldPosition += Nose * speed * Time.Delta;
        return Vector3.Distance(Node.Position, goal.Position) <= DISTANCE_CHECK;
    }
}
