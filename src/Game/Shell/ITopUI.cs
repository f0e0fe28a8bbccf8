namespace Brimoth;

/// <summary>The top bar as its scene sees it.</summary>
public interface ITopUI
{
    void UpdateName();

    void UpdateTeamLevel();

    void UpdateCurrency();

    void UpdateNew();

    void UpdateTopUI();

    void UpdateCharacterIcon();

    /// <summary>Hides the open menu list; false when none was open.</summary>
    bool CheckEscapeMenu();
}
