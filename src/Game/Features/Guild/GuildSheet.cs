namespace Brimoth;

/// <summary>A dialog inside a guild screen ("Guild/Sheet").</summary>
public abstract class GuildSheet : Component
{
    protected void Show()
    {
        Node.SetActive(true);
        Node.OnClick("CloseBtn", Dismiss);
        Node.OnClick("Back", Dismiss);
    }

    protected virtual void Dismiss() => Node.SetActive(false);
}
