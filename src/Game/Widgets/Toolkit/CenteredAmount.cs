namespace Brimoth;

/// <summary>Keeps an icon and the left-aligned amount beside it, its node's two children, in the middle of the parent.</summary>
public sealed class CenteredAmount : Component
{
    [NotCopied]
    private UILabel? _amount;

    [NotCopied]
    private string? _centeredText;

    protected override void OnLateUpdate()
    {
        _amount ??= Node.Children[1].Require<UILabel>();
        if (_amount.Text == _centeredText)
        {
            return;
        }

        _centeredText = _amount.Text;
        var icon = Node.Children[0].Require<UISprite>();
        var left = icon.Node.Position.X - (icon.Width / 2f);
        var right = _amount.Node.Position.X - (_amount.Width / 2f) + _amount.TextSize.X;
        Node.Position = Node.Position with { X = -(left + right) / 2 };
    }
}
