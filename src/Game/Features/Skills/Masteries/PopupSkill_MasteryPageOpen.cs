namespace Brimoth;

/// <summary>Announces that a mastery page is unlocked.</summary>
public sealed class PopupSkill_MasteryPageOpen : PopupCelebration
{
    private const int OpenText = 21163;

    public void InitPopup(int page) => CelebrateAndClose(Texts.Format(OpenText, MasteryPages.GetName(page)));
}
