using System.Numerics;

namespace Brimoth.Engine;

/// <summary><see cref="Bottom"/> is always the larger y: in a node's space, where y grows upwards, that is the upper edge.</summary>
public readonly record struct Rect(float X, float Y, float Width, float Height)
{
    public float Right => X + Width;

    public float Bottom => Y + Height;

    public bool Contains(Vector2 point) => point.X >= X && point.X <= Right && point.Y >= Y && point.Y <= Bottom;
}
