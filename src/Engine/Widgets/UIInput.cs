namespace Brimoth.Engine;

/// <summary>A line that the player types. While it has the focus it takes all keys.</summary>
public class UIInput : Component
{
    public string Value { get; set; } = "";

    public UILabel? Label { get; set; }

    public string Hint { get; set; } = "";

    /// <summary>0 is without limit.</summary>
    public int CharacterLimit { get; set; }

    public bool ReturnSubmits { get; set; } = true;

    public Action<UIInput>? Submit { get; set; }

    public Action<UIInput>? Changed { get; set; }

    public bool HasFocus { get; protected set; }

    public virtual void SetFocus(bool focus) => HasFocus = focus;
}
