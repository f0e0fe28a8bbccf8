namespace Brimoth;

/// <summary>Gives the label of its node another size in Japanese.</summary>
public sealed class JapaneseFontSize : Component
{
    public int _fontSize;

    public void SetSize()
    {
        if (Option.GetLanguage() == SupportLanguage.Language.Japanese && Node.Get<UILabel>() is { } label)
        {
            label.FontSize = _fontSize;
        }
    }

    protected override void OnCreate() => SetSize();
}
