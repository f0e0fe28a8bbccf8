/*
 * Asks the server for the ranking that fits a world, and keeps the player's own boss rank up to
 * date from the answer. OpenRanking collects a waiting reward first, or else passes the first
 * ranked world to ShowWorldRanking, which picks the request by world type. AskRanking sends it and
 * shows the wait popup, and OnWorldRankingCallback closes that again.
 */
using WorldMapType = Brimoth.DesignWorld.Data.WorldMapType;

namespace Brimoth;

/// <summary>The way to the rankings.</summary>
public sealed partial class AttachTopUI
{
    /// <summary>
    /// A missing reward entry fails the pattern and counts as no reward.
    /// </summary>
    private static bool HasRankingReward => PlayTimeMission.Instance.canReceivePrevBossRankingReward is { CanReceive: true };

    public static void ShowWorldRanking(int worldId)
    {
        switch (TableManager.Require<DesignWorld>().Require(worldId)._worldMapType)
        {
            case WorldMapType.Boss or WorldMapType.EventBoss:
                AskRanking(WebConnector.Add<WWWGetBossRanking>(), req => req.worldId = worldId);
                break;
            case WorldMapType.WorldBoss:
                AskRanking(WebConnector.Add<WWWGetWorldBossRank>(), req => req._worldId = worldId);
                break;
            default:
                AskRanking(WebConnector.Add<WWWGetWorldRanking>(), req => req.worldId = worldId);
                break;
        }
    }

    private static void AskRanking<TReq, TAck>(WWWData<TReq, TAck> call, Action<TReq> fill)
        where TReq : ReqParam, new()
        where TAck : AckParam, new()
    {
        // Set before Send, so that the answer finds its handler. The wait popup appears only if
        // Send returns true, because it is the callback that closes it.
        call._callBack = OnWorldRankingCallback;
        if (call.Send(fill))
        {
            PopupWait.Show(hideMark: false);
        }
    }

    private static void OnWorldRankingCallback(WWWData wwwData)
    {
        // Closed before the result is checked, so that a failed request does not leave the wait
        // popup standing.
        PopupWait.Close();
        if (!wwwData.IsApplied)
        {
            return;
        }

        // TODO(PopupRanking): open it with wwwData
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
            // Rank 0 is stored when the ranking or the player's entry in it is missing.
            keeper.SetBossRank(ranking?._myRanking?._rank ?? 0);
        }
        else
        {
            // The answer belongs to another world, so its rank must not be stored; the keeper is
            // asked to refresh its own.
            keeper.ReqUpdateRank(isForce: false);
        }
    }

    private void OpenRanking(UIButton button)
    {
        ShowMenuList(false);
        if (HasRankingReward)
        {
            WebConnector.Add<WWWReceivePrevBossRankingReward>().Send(button: button);
        }
        else if (TableManager.Require<DesignWorld>().GetWorldRankingFirst() is { } world)
        {
            ShowWorldRanking(world._id);
        }
    }
}
