namespace Brimoth;

/// <summary>A page of help.</summary>
public sealed class PopupGuide : PopupBase
{
    /// <summary>A template of its own brings its texts along.</summary>
    public void InitPopup(AttachGuide attach)
    {
        if (attach._prefab.Length == 0)
        {
            Node.SetText("ScrollView/Label", attach._msg);
        }
    }
}
