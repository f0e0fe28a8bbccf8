namespace Brimoth;

/// <summary>Keeps an icon and the "Label" beside it in the middle of their button: as a pair, or the label alone while the icon is hidden.</summary>
public sealed class CenteredCaption : Component
{
    private const float Gap = 8;

    /// <summary>The name of the child with the icon.</summary>
    public string _icon = "Icon";

    [NotCopied]
    private (string Text, bool HasIcon, float LabelX)? _centered;

    protected override void OnLateUpdate()
    {
        var label = Node.Require<UILabel>("Label");
        var icon = Node.Require<UISprite>(_icon);
        var hasIcon = icon.Node.ActiveSelf;
        if (_centered == (label.Text, hasIcon, label.Node.Position.X))
        {
            return;
        }

        var iconWidth = hasIcon ? icon.Width + Gap : 0;
        var width = iconWidth + label.TextSize.X;
        label.Node.Position = label.Node.Position with { X = iconWidth / 2 };
        icon.Node.Position = icon.Node.Position with { X = (icon.Width - width) / 2 };
        _centered = (label.Text, hasIcon, iconWidth / 2);
    }
}
