namespace Brimoth;

/// <summary>A passing banner: the summons have reached a new level, or their repeated reward.</summary>
public sealed class PopupShopGatchaLevelUp : PopupCelebration
{
    private const int LevelText = 54664;
    private const int RepeatText = 54667;
    private const int RepeatPlaceText = 824509;
    private const int LevelCaptionText = 824503;

    public void InitPopup(int level) => CelebrateAndClose(Texts.Get(LevelCaptionText), Texts.Format(LevelText, level));

    public void InitPopupRepeat() => CelebrateAndClose(Texts.Get(RepeatText), Texts.Get(RepeatPlaceText));
}
