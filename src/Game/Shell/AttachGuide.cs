namespace Brimoth;

/// <summary>Makes the buttons at or below its node open a page of help.</summary>
public sealed class AttachGuide : Component
{
    /// <summary>Number of the text for the common guide.</summary>
    public int _msg;

    /// <summary>Folder and name of another template; empty for the common one.</summary>
    public string _path = "";
    public string _prefab = "";
    public bool _isLock;

    protected override void OnCreate()
    {
        Invoke(Attach, 0);

        // The screen around has bound all its buttons by then; the later binding wins.
        Invoke(Attach, 0.2f);
    }

    private void Attach() => SceneDirector.BuildButtonMessage(Node, Message);

    public void Message(UIButton btn)
    {
        if (!_isLock)
        {
            PopupManager.Instance.Show(this);
        }
    }
}
