namespace Brimoth;

/// <summary>Keeps an icon, if it is shown, and the left-aligned amount beside it, its node's two children, in the middle of the parent.</summary>
public sealed class CenteredAmount : Component
{
    [NotCopied]
    private UISprite? _icon;

    [NotCopied]
    private UILabel? _amount;

    [NotCopied]
    private (string Text, bool HasIcon)? _centered;

    protected override void OnLateUpdate()
    {
        _icon ??= Node.Children[0].Require<UISprite>();
        _amount ??= Node.Children[1].Require<UILabel>();
        var hasIcon = _icon.Node.ActiveSelf;
        if (_centered == (_amount.Text, hasIcon))
        {
            return;
        }

        _centered = (_amount.Text, hasIcon);
        var textLeft = _amount.Node.Position.X - (_amount.Width / 2f);
        var left = hasIcon ? _icon.Node.Position.X - (_icon.Width / 2f) : textLeft;
        var right = textLeft + _amount.TextSize.X;
        Node.Position = Node.Position with { X = -(left + right) / 2 };
    }
}
