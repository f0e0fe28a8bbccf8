using System.Numerics;

namespace Brimoth.Engine;

/// <summary>
/// A value shown by the child "Foreground": a filled picture fills itself, any other gets narrower from the right, but
/// never narrower than it is high, and its child "Gloss" with it. The child "Thumb" stands at the value; it, or a press on the
/// bar, sets it.
/// </summary>
public sealed class UISlider : Component
{
    private float _value;
    private UIPicture? _foreground;
    private int _fullWidth;
    private float _left;

    /// <summary>Runs when the value really changed, also when code set it.</summary>
    public Action<UISlider>? Changed { get; set; }

    /// <summary>Stored as given; above 1 it is drawn as 1.</summary>
    public float Value
    {
        get => _value;
        set
        {
            if (_value != value)
            {
                _value = value;
                Show();
                Changed?.Invoke(this);
            }
        }
    }

    /// <summary>Its size when it is set is that of the value 1.</summary>
    public UIPicture? Foreground
    {
        get => _foreground;
        set
        {
            if (_foreground != value)
            {
                _foreground = value;
                if (value is not null)
                {
                    _fullWidth = value.Width;
                    _left = value.Node.Position.X + value.LocalRect.X;
                }

                Show();
            }
        }
    }

    private void Show()
    {
        var value = float.IsNaN(_value) ? 0 : Math.Clamp(_value, 0, 1);
        if (_foreground.Alive())
        {
            if (_foreground.Type is SpriteType.FilledHorizontal or SpriteType.FilledVertical or SpriteType.FilledRadial)
            {
                _foreground.Fill = value;
            }
            else
            {
                _foreground.Enabled = value > 0;
                var least = Math.Min(_foreground.Height, _fullWidth);
                _foreground.Width = Math.Clamp((int)MathF.Round(_fullWidth * value), least, _fullWidth);
                _foreground.Node.Position = _foreground.Node.Position with { X = _left - _foreground.LocalRect.X };
                if (_foreground.Node.Child("Gloss")?.Get<UIPicture>() is { } gloss)
                {
                    (gloss.Enabled, gloss.Width) = (_foreground.Enabled, _foreground.Width);
                }
            }
        }

        if (Node.Child("Thumb") is { } thumb)
        {
            thumb.Position = thumb.Position with { X = Left + (Length * value) };
        }
    }

    protected internal override void OnCreate()
    {
        if (Node.Child("Thumb") is { } thumb && thumb.Get<Collider>() is not null)
        {
            thumb.GetOrAdd<SliderThumb>();
        }
    }

    protected internal override void OnPress(bool pressed)
    {
        if (pressed)
        {
            SetFromTouch();
        }
    }

    protected internal override void OnDrag(Vector2 delta) => SetFromTouch();

    /// <summary>Puts the value where the pointer is.</summary>
    internal void SetFromTouch()
    {
        if (Length > 0)
        {
            Value = Math.Clamp((Node.ToLocal(Touch.Current.WorldPoint).X - Left) / Length, 0, 1);
        }
    }

    private float Left => Node.Get<UIWidget>()?.LocalRect.X ?? _left;

    private float Length => Node.Get<UIWidget>()?.Width ?? _fullWidth;
}

/// <summary>Hands the drags of a slider's thumb to the slider.</summary>
internal sealed class SliderThumb : Component
{
    /// <summary>A short tap is no mistake.</summary>
    protected internal override void OnClick() { }

    protected internal override void OnDrag(Vector2 delta) => Node.GetAbove<UISlider>()?.SetFromTouch();
}
