namespace Brimoth;

/// <summary>Asks for the new name of a preset of skills, patterns or pets.</summary>
public sealed class PopupSkillPreSetNameInput : PopupBase
{
    private const int MaxLength = 32;

    private InputDelegate? _inputDelegate;

    public delegate void InputDelegate(string name);

    private UIInput Input => Node.Require<UIInput>("Input");

    /// <param name="inputDelegate">Gets the name once it is accepted.</param>
    public void InitPopup(InputDelegate? inputDelegate)
    {
        _inputDelegate = inputDelegate;
        Input.CharacterLimit = MaxLength;
        Input.Submit = OnSubmit;
    }

    public override bool Message(UIButton btn)
    {
        switch (btn.Node.Name)
        {
            case "OK":
                ChangeName(Input.Value);
                return true;
            case "Close":
                Close();
                return true;
            default:
                return false;
        }
    }

    private static void OnSubmit(UIInput input) => input.Value = input.Value.ReplaceLineEndings("");

    private void ChangeName(string name)
    {
        if (!NameRules.IsPresetName(name))
        {
            DialogInput.Refuse(Input, name.All(char.IsLetterOrDigit) ? Texts.BadNameLength : Texts.LettersOnly);
            return;
        }

        _inputDelegate?.Invoke(name);
        Close();
    }
}
