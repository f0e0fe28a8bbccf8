/*
 * Redraws the altar's level, gauge and bonuses from AltarManager on each UpdateView, and opens the
 * feeding popup from a button that is hidden at the highest level.
 */
namespace Brimoth;

/// <summary>The altar tab: the altar's level, experience and bonuses.</summary>
public sealed class CharacterViewAltar : CharacterTab
{
    public const int LevelText = 20356;

    public void Init() => Node.OnClick("AltarBtn", static () => PopupManager.Open<PopupCharacter_AltarLvUp>().InitPopup());

    public override void UpdateView()
    {
        var level = AltarManager.Instance.GetDesignAltar()!;
        Node.SetIcon("Shrine/AltarIcon", level._sprite);
        Node.SetText("NameLabel", LevelText, level.level);
        Node.Require<AltarGauge>("Exp").Show();
        Node.SetActive("Hint", !level.IsMaxLevel());
        Node.SetActive("AltarBtn", !level.IsMaxLevel());
        Node.SetActive("Max", level.IsMaxLevel());
        // The list is empty while the altar is closed, whatever experience it holds.
        Node.Require<BonusLines>("RewardLabel").Show(AltarManager.Instance.GetContentsFunctionList());
    }
}
