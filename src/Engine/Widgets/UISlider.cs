namespace Brimoth.Engine;

/// <summary>A value shown by the child sprite "Foreground", and maybe set by the child button "Thumb".</summary>
public class UISlider : Component
{
    private float _value;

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

    public UIPicture? Foreground { get; set; }

    protected virtual void Show() { }
}
