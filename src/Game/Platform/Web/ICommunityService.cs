namespace Brimoth;

/// <summary>An outside place where players meet, shown over the game.</summary>
public interface ICommunityService
{
    void Start(string loungeId, Action opened, Action closed);

    /// <param name="id">Of the board or feed.</param>
    void Show(NaverGameManager.OpenType type, int id);

    void End();
}
