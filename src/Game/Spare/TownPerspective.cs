namespace Brimoth;

/// <summary>Moves a layer in the background in proportion to the foreground that the player drags.</summary>
public sealed class TownPerspective : Component
{
    private const float Edge = 14;

    private Node? _target;
    private float _targetMoveSizeX;
    private float _possibleMoveSizeX;

    /// <summary>Measures this layer.</summary>
    public void InitPerspective() => _possibleMoveSizeX =
        (Node.AllBelow<UISprite>(activeOnly: true).Sum(s => s.Width) * Node.Scale.X) - Define.SCREEN_WIDTH - Edge;

    public void SetTarget(Node target)
    {
        _target = target;
        _targetMoveSizeX = (target.Get<Collider>()?.Size.X ?? 0) - Define.SCREEN_WIDTH;
    }

    protected override void OnCreate() => InitPerspective();

    protected override void OnUpdate()
    {
        // A foreground as wide as the screen never moves, and neither does this.
        if (_target.Alive() && _targetMoveSizeX != 0)
        {
            var x = -MathF.Abs(_possibleMoveSizeX * MathF.Abs(_target.Position.X) / _targetMoveSizeX);
            Node.Position = Node.Position with { X = x };
        }
    }
}
