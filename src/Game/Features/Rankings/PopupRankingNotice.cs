namespace Brimoth;

/// <summary>A passing banner: the player's rank in a world has changed.</summary>
public sealed class PopupRankingNotice : PopupCelebration
{
    private const int ChangedText = 22301;
    private const int RankText = 22302;

    /// <param name="oldRank">0 for none.</param>
    public void InitPopup(int worldId, int oldRank, int newRank)
    {
        Node.SetText("AniRoot/BeforeRanking", oldRank == 0 ? "-" : Texts.Format(RankText, oldRank));
        var world = TableManager.Require<DesignWorld>().Require(worldId);
        CelebrateAndClose(Texts.Format(ChangedText, Texts.Get(world._name)), Texts.Format(RankText, newRank));
    }
}
