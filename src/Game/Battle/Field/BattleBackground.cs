using System.Numerics;

namespace Brimoth;

/// <summary>A parallax layer of the field: it moves by a share of its target's way.</summary>
public sealed class BattleBackground : Component
{
    public Movement _movement = Movement.Max;
    public Node? _target;
    public float _offset = 1;

    public enum Movement
    {
        Horizontal = 0,
        Vertical = 1,
        Unrestricted = 2,
        Max = 3,
    }

    // After the camera's spring, or the layer would lag a frame behind.
    protected override void OnLateUpdate()
    {
        if (_target is null)
        {
            return;
        }

        var goal = _target.Position / Node.Parent!.Scale * _offset;
        var position = Node.Position;
        Node.Position = new Vector3(
            _movement is Movement.Horizontal or Movement.Unrestricted ? goal.X : position.X,
            _movement is Movement.Vertical or Movement.Unrestricted ? goal.Y : position.Y,
            position.Z);
    }
}
