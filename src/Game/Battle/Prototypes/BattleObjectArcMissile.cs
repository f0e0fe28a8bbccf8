using System.Numerics;

namespace Brimoth;

/// <summary>Swings between its owner and its target on the arc of a circle through both.</summary>
public sealed class BattleObjectArcMissile : PrototypeProjectile
{
    private Node? _owner;
    private Node? _target;
    private float _radius = 1;
    private float _duration = 1;

    /// <summary>From 0 at the owner to 1 at the target.</summary>
    private float _timer;

    /// <param name="radius">At least half the distance is used; its sign chooses the side of the centre.</param>
    public static Vector2 PointOnArc(Vector2 from, Vector2 to, float radius, float share)
    {
        var chord = to - from;
        if (chord == Vector2.Zero)
        {
            return to;
        }

        var halfChord = chord.Length() / 2;
        var size = Math.Max(Math.Abs(radius), halfChord);
        var sideways = Vector2.Normalize(new Vector2(-chord.Y, chord.X)) * (radius < 0 ? -1 : 1);
        var centre = ((from + to) / 2) + (sideways * MathF.Sqrt((size * size) - (halfChord * halfChord)));
        var sweep = MathF.IEEERemainder(Angle(to) - Angle(from), MathF.Tau);
        var (sin, cos) = MathF.SinCos(Angle(from) + (sweep * share));
        return centre + (new Vector2(cos, sin) * size);

        float Angle(Vector2 point) => MathF.Atan2(point.Y - centre.Y, point.X - centre.X);
    }

    public void Init(Node owner, Node target, float radius, float duration)
    {
        _owner = owner;
        _target = target;
        _radius = radius;
        _duration = duration;
        _timer = 0;
    }

    protected override void OnUpdate()
    {
        if (!_owner.Alive() || !_target.Alive())
        {
            return;
        }

        if ((_timer += Time.Delta / _duration) >= 1)
        {
            Node.Position = _target.Position;
            Init(_target, _owner, _radius, _duration);
            return;
        }

        var next = new Vector3(PointOnArc(_owner.Position.AsVector2(), _target.Position.AsVector2(), _radius, _timer), 0);
        TurnTowards(next - Node.Position, share: 1);
        Node.Position = next;
    }
}
