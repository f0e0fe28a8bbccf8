using System.Numerics;

namespace Brimoth;

/// <summary>Scrolls the field sideways to keep a unit centred, within the bounds of the background.</summary>
public sealed class BattleCamera : Component
{
    /// <summary>The rate of exponential smoothing, per second.</summary>
    private const float SpringStrength = 8;

    private const float RestDistance = 0.5f;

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

    public void Follow(BattleObjectBase? unit)
    {
        if (unit is not null)
        {
            _goal = Math.Clamp(-Node.ToLocal(unit.Node.WorldPosition).X, -_range, _range);
        }
    }

    public void Snap() => MoveTo(_goal);

    protected override void OnLateUpdate()
    {
        var distance = _goal - Node.Position.X;
        if (MathF.Abs(distance) > RestDistance)
        {
            MoveTo(_goal - (distance * MathF.Exp(-SpringStrength * App.Time.RealDelta)));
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
