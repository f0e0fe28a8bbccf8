namespace Brimoth;

/// <summary>Keeps an icon, if it is shown, and the left-aligned amount beside it, its node's two children, in the middle of the parent.</summary>
public sealed class CenteredAmount : Component
{
    [NotCopied]
    private UILabel? _amount;

    [NotCopied]
    private (string Text, bool HasIcon)? _centered;

    protected override void OnLateUpdate()
    {
        _amount ??= Node.Children[1].Require<UILabel>();
        var icon = Node.Children[0].Require<UISprite>();
        if (_centered == (_amount.Text, icon.Node.ActiveSelf))
        {
            return;
        }

        _centered = (_amount.Text, icon.Node.ActiveSelf);
        var textLeft = _amount.Node.Position.X - (_amount.Width / 2f);
        var left = icon.Node.ActiveSelf ? icon.Node.Position.X - (icon.Width / 2f) : textLeft;
        var right = textLeft + _amount.TextSize.X;
        Node.Position = Node.Position with { X = -(left + right) / 2 };
    }
}
