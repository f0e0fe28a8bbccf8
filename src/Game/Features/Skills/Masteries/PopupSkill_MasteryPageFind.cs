namespace Brimoth;

/// <summary>Announces a mastery page that has become visible, and its unlock condition.</summary>
public sealed class PopupSkill_MasteryPageFind : PopupCelebration
{
    private const int FoundText = 819503;

    public void InitPopup(int page) => CelebrateAndClose(Texts.Get(FoundText), MasteryPages.DescribeCondition(page));
}
