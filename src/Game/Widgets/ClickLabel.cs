namespace Brimoth;

/// <summary>Opens the links in the text of its label, or hands them to a callback.</summary>
public sealed class ClickLabel : Component
{
    private Action<string>? m_delegate;

    public void SetDelegate(Action<string>? callback) => m_delegate = callback;

    protected override void OnClick()
    {
        if (Node.Get<UILabel>()?.LinkAt(Engine.Touch.Current.WorldPoint) is not { } link)
        {
            return;
        }

        if (m_delegate is not null)
        {
            m_delegate(link);
        }
        else
        {
            ExternalLink.Open(link);
        }
    }
}
