namespace Brimoth;

/// <summary>Announces that the altar has opened higher grades of equipment.</summary>
public sealed class PopupEquipmentTranscendenceOpen : PopupCelebration
{
    private const int CaptionText = 820003;
    private const int DetailText = 820004;

    public void InitPopup() => CelebrateAndClose(Texts.Get(CaptionText), Texts.Get(DetailText));
}
