namespace Brimoth;

/// <summary>For the text field that a screen is about: it takes the keyboard when the screen opens, and Enter confirms.</summary>
public sealed class DialogInput : Component
{
    public UIButton? _confirm;

    protected override void OnStart()
    {
        var input = Node.Require<UIInput>("");
        input.DefaultButton = _confirm;
        input.SetFocus(true);
    }
}
