using System.Numerics;

namespace Brimoth;

/// <summary>Is lobbed from its owner to its target and back, again and again.</summary>
public sealed class BattleObjectCurvedMissile : PrototypeProjectile
{
    public float _speed = 2;
    public float _rotationSpeed = 2;

    /// <summary>So near to its target it has hit.</summary>
    public float _radius = 1;

    /// <summary>The height of the lob as a share of its length.</summary>
    public float _arcFactor = 0.5f;

    private Node? _owner;
    private Node? _target;
    private Vector3 _origin;
    private Vector3 _currentPosition;
    private float _distanceTravelled;

    public void StartCurve(Node owner, Node target)
    {
        (_owner, _target, _distanceTravelled) = (owner, target, 0);
        Node.Position = _origin = _currentPosition = owner.Position;
    }

    protected override void OnUpdate()
    {
        if (!_owner.Alive() || !_target.Alive())
        {
            return;
        }

        var step = _speed * Time.Delta;
        _currentPosition = FieldSpace.MoveTowards(_currentPosition, _target.Position, step);
        _distanceTravelled += step;
        if (Vector3.Distance(_currentPosition, _target.Position) < _radius)
        {
            Log.Normal("Hit!!");
            StartCurve(_target, _owner);
            return;
        }

        var length = Vector3.Distance(_origin, _target.Position);
        var next = _currentPosition + new Vector3(0, _arcFactor * length * MathF.Sin(MathF.PI * _distanceTravelled / length), 0);
        TurnTowards(next - Node.Position, _rotationSpeed * Time.Delta);
        Node.Position = next;
    }
}
