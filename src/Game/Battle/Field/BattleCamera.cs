using System.Numerics;

namespace Brimoth;

/// <summary>Scrolls the field sideways to keep a unit in the middle, within the bounds of the background.</summary>
public sealed class BattleCamera : Component
{
    /// <summary>The rate of exponential smoothing, per second.</summary>
    private const float SpringStrength = 8;

    private const float RestDistance = 0.5f;
    private const float BossHalfWidth = 210;

    /// <summary>What stays between the unit and the edge of the screen when a boss draws the view to himself.</summary>
    private const float UnitMargin = 130;

    private Node _damageRoot = null!;
    private List<BattleBackground> _layers = [];
    private float _range;
    private float _goal;

    /// <param name="damageRoot">Lies in another panel, and moves along.</param>
    public void Init(UIWidget ground, Node damageRoot)
    {
        _damageRoot = damageRoot;
        var rightEdge = Node.ToLocal(ground.Node.ToWorld(new Vector3(ground.Width / 2f, 0, 0))).X;
        _range = Math.Max(0, rightEdge - (Projection.Width / 2f));
        _layers = Node.AllBelow<BattleBackground>();
    }

    /// <param name="boss">The only enemy: the view leans towards him as far as he needs to be seen whole.</param>
    public void Follow(BattleObjectBase? unit, BattleObjectBase? boss)
    {
        if (unit is null)
        {
            return;
        }

        var center = Node.ToLocal(unit.Node.WorldPosition).X;
        if (boss is not null)
        {
            const float halfWidth = Projection.Width / 2f;
            var distance = Node.ToLocal(boss.Node.WorldPosition).X - center;
            var hidden = MathF.Abs(distance) + BossHalfWidth - halfWidth;
            center += MathF.Sign(distance) * Math.Clamp(hidden, 0, halfWidth - UnitMargin);
        }

        _goal = Math.Clamp(-center, -_range, _range);
    }

    public void Snap() => MoveTo(_goal);

    protected override void OnLateUpdate()
    {
        var distance = _goal - Node.Position.X;
        if (MathF.Abs(distance) > RestDistance)
        {
            MoveTo(_goal - (distance * MathF.Exp(-SpringStrength * Time.RealDelta)));
        }
    }

    private void MoveTo(float x)
    {
        Node.Position = _damageRoot.Position = new Vector3(x, 0, 0);
        foreach (var layer in _layers)
        {
            layer.UpdatePosition(Node.Position);
        }
    }
}
