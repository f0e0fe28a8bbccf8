namespace Brimoth;

/// <summary>Gives the label of its node a text by number.</summary>
public sealed class LanguageApply : Component
{
    public int _languageID;

    protected override void OnCreate() => Apply();

    public void Apply()
    {
        if (Node.Get<UILabel>() is { } label)
        {
            label.Text = Texts.Get(_languageID);
        }
    }
}

public static class WidgetExtension
{
    /// <summary>Sets the text by number, and keeps the number for the next change of language.</summary>
    public static void SetLanguage(this UILabel label, int languageId)
    {
        if (label.Node.Get<LanguageApply>() is { } apply)
        {
            apply._languageID = languageId;
        }

        label.Text = Texts.Get(languageId);
    }
}
