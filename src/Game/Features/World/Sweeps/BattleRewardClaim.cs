namespace Brimoth;

/// <summary>Claims, for tickets and without a fight, what a dungeon, a world of patterns or the world boss pays.</summary>
public static class BattleRewardClaim
{
    /// <summary>Does nothing while another claim is on its way.</summary>
    public static void Send(DesignStage.Data stage, int count, UIButton? button)
    {
        if (WebConnector.IsReq<WWWFinishBattleReward>())
        {
            return;
        }

        var call = WebConnector.Add<WWWFinishBattleReward>();
        call._callBack = _ => Receive(call);
        if (call.Send(req => (req._worldId, req._stageNum, req._sweepCount, req._isSweep) = (stage._worldId, stage._stage, count, true), button))
        {
            PopupWait.Show(hideMark: true, call);
        }
    }

    private static void Receive(WWWFinishBattleReward call)
    {
        if (call.IsApplied)
        {
            BattleSpoils.Book(call).Announce();
        }
    }
}
