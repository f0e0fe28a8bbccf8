namespace Brimoth;

/// <summary>Celebrates the level that the town has now.</summary>
public sealed class PopupFX_TownLvUp : PopupCelebration
{
    private const int LevelText = 824501;

    public void InitPopup()
    {
        var town = TownManager.Instance.RequireLevel();
        Subject.SetIcon("Icon", town._sprite);
        CelebrateAndClose(Texts.Format(LevelText, town.level), Texts.Get(town.name));
    }
}
