namespace Brimoth;

/// <summary>A page of help.</summary>
public sealed class PopupGuide : PopupBase
{
    /// <summary>A template of its own brings its texts along.</summary>
    public void InitPopup(AttachGuide attach)
    {
        if (attach._prefab.Length == 0 && Node.Path("ScrollView/Label")?.Get<UILabel>() is { } label)
        {
            label.Text = TableManager.String(attach._msg);
        }
    }
}
