namespace Brimoth;

/// <summary>Announces a mastery page that can be used from now on.</summary>
public sealed class PopupSkill_MasteryPageOpen : PopupCelebration
{
    private const int OpenText = 21163;

    public void InitPopup(int page) => CelebrateAndClose(Texts.Format(OpenText, MasteryPages.GetName(page)));
}
