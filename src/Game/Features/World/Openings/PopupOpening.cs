namespace Brimoth;

/// <summary>A passing banner: a cleared stage has opened something new.</summary>
public sealed class PopupOpening : PopupCelebration
{
    private const int CaptionText = 822609;

    public void InitPopup(StageOpenings.Opening opening)
    {
        Subject.SetIcon("Icon", opening.Icon);
        CelebrateAndClose(Texts.Get(CaptionText), Texts.Get(opening.NameText));
    }
}
