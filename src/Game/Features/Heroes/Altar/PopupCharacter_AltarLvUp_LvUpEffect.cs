/*
 * Plays the celebration for the level reached, then closes when the sequence calls back or when a
 * button is pressed. Both ways lead to ClosePopup, which relies on the levels that InitPopup has
 * stored.
 */
namespace Brimoth;

/// <summary>Celebrates the altar's new level, then announces any equipment grades that it unlocks.</summary>
public sealed class PopupCharacter_AltarLvUp_LvUpEffect : PopupCelebration
{
    private const int GrownText = 819005;

    private int _prevLevel;
    private int _afterLevel;

    public void InitPopup(int prevLevel, int afterLevel)
    {
        (_prevLevel, _afterLevel) = (prevLevel, afterLevel);
        Subject.SetIcon("Altar", TableManager.Require<DesignAltar>().GetData(afterLevel)?._sprite);
        Play(Texts.Format(CharacterViewAltar.LevelText, afterLevel), Texts.Format(GrownText, prevLevel), _ => ClosePopup());
    }

    public override bool Message(UIButton btn)
    {
        ClosePopup();
        return true;
    }

    private void ClosePopup()
    {
        // Checks each level gained, not just the last: from 3 to 5, the range starts at 4 with 2
        // entries and covers 4 and 5.
        if (Enumerable.Range(_prevLevel + 1, _afterLevel - _prevLevel).Any(TableManager.Require<DesignEquipment>().CheckOpenAltar))
        {
            PopupManager.Open<PopupEquipmentTranscendenceOpen>().InitPopup();
        }

        Close();
    }
}
