/*
 * Puts a label and an input on one node away from the screen, so that a screen can take typed text
 * and draw it in its own way.
 */
namespace Brimoth;

/// <summary>A hidden one-line text input. The screen that uses it shows the text itself.</summary>
public sealed class InstanceInput : SceneService<InstanceInput>
{
    private const int MostCharacters = 16;

    private UILabel _label = null!;
    private UIInput _input = null!;

    protected override void OnCreate()
    {
        Node.Name = "InstantInput";
        Node.Position = PopupBase.OffScreen;
        _label = Node.Add<UILabel>();
        _input = Node.Add<UIInput>();
        _input.Label = _label;
        // Reset writes to both the label and the input, so it has to follow their creation and
        // linking.
        Reset();
    }

    public void Reset()
    {
        // Only text and limits go back to their start; the submit handler stays until SetOnSubmit
        // replaces it.
        _input.Value = _label.Text = "";
        _input.ReturnSubmits = true;
        _input.CharacterLimit = MostCharacters;
    }

    public UILabel GetLabel() => _label;

    public UIInput GetInput() => _input;

    /// <summary>
    /// Taken from the label, not from the input's Value.
    /// </summary>
    public string GetString() => _label.Text;

    /// <summary>Replaces the submit handler.</summary>
    public void SetOnSubmit(Action<UIInput> submit) => _input.Submit = submit;

    public void Select() => _input.SetFocus(true);
}
