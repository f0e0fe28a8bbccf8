using System.Numerics;

namespace Brimoth;

/// <summary>A parallax layer of the field: it moves by a fraction of the camera's movement.</summary>
public sealed class BattleBackground : Component
{
    public Movement _movement = Movement.Max;
    public float _offset = 1;

    public enum Movement
    {
        Horizontal = 0,
        Vertical = 1,
        Unrestricted = 2,
        Max = 3,
    }

    public void UpdatePosition(Vector3 target)
    {
        var goal = target / Node.Parent!.Scale * _offset;
        var position = Node.Position;
        Node.Position = new Vector3(
            _movement is Movement.Horizontal or Movement.Unrestricted ? goal.X : position.X,
            _movement is Movement.Vertical or Movement.Unrestricted ? goal.Y : position.Y,
            position.Z);
    }
}
