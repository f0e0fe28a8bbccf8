using System.Numerics;

namespace Brimoth;

/// <summary>Tells how far a drag on its node has gone upwards since the press, however slowly.</summary>
public sealed class VerticalSwipe : Component
{
    private float _distance;

    public Action<float>? Moved { get; set; }

    protected override void OnPress(bool pressed) => _distance = 0;

    protected override void OnDrag(Vector2 delta)
    {
        _distance += delta.Y;
        Moved?.Invoke(_distance);
    }
}
