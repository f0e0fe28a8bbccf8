namespace Brimoth;

/// <summary>A passing banner: the player's rank in a world has changed.</summary>
public sealed class PopupRankingNotice : PopupCelebration
{
    private const int ChangedText = 22301;
    private const int RankText = 22302;

    /// <summary>Where the new rank would stand behind an old one without width.</summary>
    private const float AfterX = -71;

    /// <param name="oldRank">0 for none.</param>
    public void InitPopup(int worldId, int oldRank, int newRank)
    {
        var before = Node.SetText("AniRoot/BeforeRanking", oldRank == 0 ? "-" : Texts.Format(RankText, oldRank));
        var after = Node.Require("AniRoot/Detail");
        after.Position = after.Position with { X = before.TextSize.X + AfterX };
        var world = TableManager.Require<DesignWorld>().Require(worldId);
        CelebrateAndClose(Texts.Format(ChangedText, Texts.Get(world._name)), Texts.Format(RankText, newRank));
    }
}
