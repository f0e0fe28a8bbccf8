namespace Brimoth;

/// <summary>Claims, for tickets and without a fight, what a dungeon, a world of patterns or the world boss pays.</summary>
public static class BattleRewardClaim
{
    /// <summary>Lets the player choose how many times, or says why there is nothing to claim.</summary>
    public static void Ask(DesignStage.Data stage)
    {
        var world = stage.GetDesignWorld()!;
        if (!WorldEntry.CanPay(world))
        {
            InstanceMsg.AddMsg(Texts.NotEnoughTickets);
        }
        else if (world._worldMapType == DesignWorld.Data.WorldMapType.Pattern && PatternManager.Instance.IsFull())
        {
            PopupManager.Open<PopupWorldDungeon_PatternFullMsg>();
        }
        else
        {
            PopupStageMultiRewardSelect.Ask(stage, (count, button) => Send(stage, count, button));
        }
    }

    /// <summary>Does nothing while another claim is on its way.</summary>
    private static void Send(DesignStage.Data stage, int count, UIButton? button)
    {
        if (WebConnector.IsReq<WWWFinishBattleReward>())
        {
            return;
        }

        var call = WebConnector.Add<WWWFinishBattleReward>();
        call._callBack = _ => Receive(call);
        var isSent = call.Send(
            req =>
            {
                req._worldId = stage._worldId;
                req._stageNum = stage._stage;
                req._sweepCount = count;
                req._isSweep = true;
            }, button);
        if (isSent)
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
