/*
 * Between sending a ranking request and its answer a wait popup is shown, and an applied answer
 * fills the ranking screen and hands the player's own rank to MyWorldBossRank, from which
 * UpdateTopUI reads it.
 */
namespace Brimoth;

/// <summary>Requests a ranking and opens its screen.</summary>
public sealed partial class AttachTopUI
{
    public static void ShowWorldRanking(int worldId)
    {
        // The wait popup is shown only for a request that went out, because the callback is what
        // closes it.
        if (RankingCalls.Send(worldId, OnWorldRankingCallback))
        {
            PopupWait.Show(hideMark: false);
        }
    }

    private static void OnWorldRankingCallback(WWWData wwwData)
    {
        PopupWait.Close();
        if (!wwwData.IsApplied)
        {
            return;
        }

        PopupManager.Open<PopupRanking>().InitPopup(wwwData);
        if (wwwData is WWWGetBossRanking call)
        {
            UpdateOwnRank(call.GetReq().worldId, call.GetAck()._ranking);
        }
    }

    private static void UpdateOwnRank(int worldId, Ranking? ranking)
    {
        var keeper = MyWorldBossRank.Instance;
        if (worldId == MyWorldBossRank.GetWorldId())
        {
            // No ranking, or one without an own entry, counts as rank 0, which the bar shows as
            // "-".
            keeper.SetBossRank(ranking?._myRanking?._rank ?? 0);
        }
        else
        {
            // The answer is about another world than the kept rank, so it isn't stored.
            keeper.ReqUpdateRank(isForce: false);
        }
    }

    private static void OpenRanking(UIButton button)
    {
        if (PopupRanking.HasReward)
        {
            WebConnector.Add<WWWReceivePrevBossRankingReward>().Send(button: button);
        }
        else if (TableManager.Require<DesignWorld>().GetWorldRankingFirst() is { } world)
        {
            ShowWorldRanking(world._id);
        }
    }
}
