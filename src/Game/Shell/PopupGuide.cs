namespace Brimoth;

/// <summary>A page of help.</summary>
public sealed class PopupGuide : PopupBase
{
    /// <summary>Of the paper above and below the text.</summary>
    private const int Margins = 56;

    /// <summary>A template of its own brings its texts along.</summary>
    public void InitPopup(AttachGuide attach)
    {
        if (attach._prefab.Length == 0)
        {
            var text = Node.SetText("ScrollView/Label", attach._msg);
            Node.ShrinkScrollView("ScrollView", "Paper", text.TextSize.Y + Margins);
        }
    }
}
