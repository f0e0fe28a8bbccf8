/*
 * Turns a sweep into a web call. Send picks the call by the Report rule of the stage's world, and
 * a fill method or lambda copies the record's values into the body of that call. Call sets Receive
 * as the callback of each one, so the answers end alike: the sweep popup closes, and the spoils
 * are booked if the call was applied.
 */
using ReportRule = Brimoth.WorldRules.ReportRule;

namespace Brimoth;

/// <summary>Wins without a fight, reported with the call of the stage's kind of world.</summary>
/// <param name="IsAds">One of them is the day's free one.</param>
public sealed record SweepRequest(DesignStage.Data Stage, int Count, bool IsAds)
{
    private static readonly EventBuff.Type[] RewardBuffs =
        [EventBuff.Type.exp_reward_up, EventBuff.Type.random_reward_up, EventBuff.Type.specific_reward_up];

    public void Send(UIButton? button)
    {
        switch (Stage.GetDesignWorld()!.Rules.Report)
        {
            case ReportRule.Stage:
                Call<WWWBattleStage>().Send(FillTower, button);
                break;
            case ReportRule.Boss:
                Call<WWWFinishBossBattle>().Send(FillBoss, button);
                break;
            case ReportRule.Scarecrow:
                // Only the world and the count go out: this body gets no stage, win flag or ad
                // flag.
                Call<WWWFinishBossDealBattle>().Send(req => (req._worldId, req._sweepCount) = (Stage._worldId, Count), button);
                break;
            case ReportRule.Fight:
                Call<WWWFinishBattle>().Send(FillOther, button);
                break;
        }
    }

    private static T Call<T>() where T : WWWData, new()
    {
        var call = WebConnector.Add<T>();
        call._callBack = Receive;
        return call;
    }

    /// <summary>The goods are stored whether or not the screen that asked is still open.</summary>
    private static void Receive(WWWData call)
    {
        // The popup is looked up when the answer comes, since it may be gone by then. It closes
        // even if the call was not applied.
        PopupManager.Find<PopupWorldSweep>()?.Close();
        if (call.IsApplied)
        {
            BattleSpoils.Book(call).Announce();
        }
    }

    private void FillTower(BattleStageReq req)
    {
        req._worldId = Stage._worldId;
        req._stage = Stage._stage;
        req._isWin = true;
        req._sweepCount = Count;
        req._isAds = IsAds;
        req._activeBuffGroup = EventBuffManager.Instance.GetClientBuffGroupList(RewardBuffs, checkInvisible: true);
    }

    private void FillBoss(FinishBossBattleReq req)
    {
        req.WorldID = Stage._worldId;
        req.Stage = Stage._stage;
        req.IsWin = true;
        req.sweepCount = Count;
        req._isAds = IsAds;
    }

    private void FillOther(FinishBattleReq req)
    {
        req._worldId = Stage._worldId;
        req._stageNum = Stage._stage;
        // This call is marked as a sweep by a flag of its own, not as a win, and IsAds is not
        // passed on.
        req._isSweep = true;
        req._sweepCount = Count;
    }
}
