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

    /// <summary>Says what is wrong with the text. Then the player goes on typing.</summary>
    public static void Refuse(UIInput? input, int textId) => MsgBox.Instance.Show(MsgBox.MSGBOXTYPE.MsgBox_One, textId, (box, _) =>
    {
        MsgBox.Instance.Close(box);
        if (input.Alive())
        {
            input.SetFocus(true);
        }
    });
}
