/*
 * Each frame it tries a key release first, then a pinch, then the end of a pinch, and only the
 * first match acts. Show clamps the wanted scale and passes real changes to UpdateScale.
 */
using System.Numerics;

namespace Brimoth;

/// <summary>Scales its node in steps while two fingers pinch, and by the keys W and E.</summary>
public sealed class PinchZoomScrollItem : Component
{
    private const float Settle = 0.001f;

    public float _scale_factor = 0.08f;
    public float _maxScale = 1;
    public float _minScale = 0.5f;

    [NotCopied]
    private bool _isScaling;

    public bool IsScaling() => _isScaling;

    public void UpdateScale(float x, float y, float z)
    {
        Node.Scale = new Vector3(x, y, z);
        // During a pinch IsScaling is already true, so this only clears the pressed state; after a
        // key zoom it may also spring the content back.
        Node.Get<ScrollItem>()?.Press(false);
    }

    protected override void OnUpdate()
    {
        var scale = Node.Scale.X;
        if (App.Input.IsReleased(Key.W) || App.Input.IsReleased(Key.E))
        {
            Show(scale * (App.Input.IsReleased(Key.W) ? 1.1f : 0.9f));
        }
        else if (PinchGesture.Change(App.Input) is not 0 and var change)
        {
            _isScaling = true;
            // From 0.5 a pinch step gives 0.58, while W multiplies to 0.55.
            Show(scale + (MathF.Sign(change) * _scale_factor));
        }
        else if (_isScaling && !PinchGesture.IsHeld(App.Input))
        {
            _isScaling = false;
            Node.Get<ScrollItem>()?.Scroll(Settle);
        }
    }

    private void Show(float scale)
    {
        // Math.Clamp throws when _minScale is greater than _maxScale.
        scale = Math.Clamp(scale, _minScale, _maxScale);
        if (scale != Node.Scale.X)
        {
            UpdateScale(scale, scale, 1);
        }
    }
}
