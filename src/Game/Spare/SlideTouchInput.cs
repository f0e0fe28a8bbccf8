/*
 * Compares the first touch with where it began and reports a direction through Move once it has
 * gone far enough sideways. The wheel and the keys W and E reach the same callback without a
 * touch. _isTouch limits a press to one event.
 */
using System.Numerics;

namespace Brimoth;

/// <summary>Turns a sideways swipe into one event.</summary>
public sealed class SlideTouchInput : Component
{
    private const float _rotateDeltaSensibilityWidth = Define.SCREEN_WIDTH * 0.2f;

    private Action<Node, Direction>? _callback;

    [NotCopied]
    private Vector2 _touchBegan;

    /// <summary>This press has given its event.</summary>
    [NotCopied]
    private bool _isTouch;

    public enum Direction
    {
        Left,
        Right,
    }

    public static SlideTouchInput Add(Node target) => target.GetOrAdd<SlideTouchInput>();

    public void SetDelegate(Action<Node, Direction>? callback) => _callback = callback;

    public void Move(bool isLeft)
    {
        // Set before the callback runs, so the rest of this press stays silent.
        _isTouch = true;
        _callback?.Invoke(Node, isLeft ? Direction.Left : Direction.Right);
    }

    protected override void OnUpdate()
    {
        if (App.Input.Wheel != 0 || App.Input.IsReleased(Key.W) || App.Input.IsReleased(Key.E))
        {
            Move(App.Input.Wheel > 0 || App.Input.IsReleased(Key.W));
            // Undoes the mark that Move set, so a wheel turn or key does not use up the swipe of a
            // touch.
            _isTouch = false;
        }

        if (App.Input.Touches is not [var touch, ..])
        {
            return;
        }

        if (touch.Phase == TouchPhase.Began)
        {
            _touchBegan = touch.Position;
            _isTouch = false;
        }
        else if (!_isTouch && MathF.Abs(touch.Position.X - _touchBegan.X) > _rotateDeltaSensibilityWidth)
        {
            // A finger that ends up left of its start reports Left; the distance must exceed the
            // threshold, not just equal it.
            Move(touch.Position.X < _touchBegan.X);
        }
    }
}
