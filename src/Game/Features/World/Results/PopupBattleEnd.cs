/*
 * Sends the report of a finished battle, waits for the answer, and then replaces itself with a
 * result screen. InitPopup starts the report, WWWResult receives the answer, and OpenResult
 * chooses the screen by the type of the call and the world's result rule. Booking the rewards is
 * left to the screen that opens.
 */
using ResultRule = Brimoth.WorldRules.ResultRule;

namespace Brimoth;

/// <summary>Stands between the end of a battle and its result: reports the battle, and opens the screen that fits the answer.</summary>
public sealed class PopupBattleEnd : PopupBase
{
    private const float WaitMarkDelay = 3;

    private BattleData _battleData = null!;

    public void InitPopup(BattleData battleData)
    {
        _battleData = battleData;
        BattleReport.Send(battleData, WWWResult);
        // Must stay after Send, since BattleReport reads this flag for the request.
        Global.Instance._isAdsBattlePlay = false;
        // The wait mark appears only if the answer takes longer than 3 seconds; WWWResult cancels
        // it.
        Invoke(ShowWait, WaitMarkDelay);
    }

    private void ShowWait() => Node.SetActive("Wait", true);

    private void WWWResult(WWWData www)
    {
        // The battle can be gone by the time the answer comes, and the result screens need it.
        if (!_battleData.Alive())
        {
            return;
        }

        CancelInvoke(ShowWait);
        OpenResult(www);
        Close();
    }

    private void OpenResult(WWWData www)
    {
        // The order of cases counts: the guild rule wins over any type of call.
        switch (www, _battleData.Rules.Result)
        {
            case (_, ResultRule.Guild):
                PopupManager.Open<PopupBattleResultGuildBoss>().InitPopup(www, _battleData);
                break;
            case (WWWBattleStageTrial trial, _):
                PopupManager.Open<PopupBattleResultTrial>().InitPopup(trial, _battleData);
                break;
            case (WWWBattleStageTrialTower tower, _):
                PopupManager.Open<PopupBattleResultTrialTower>().InitPopup(tower, _battleData);
                break;
            case (WWWFinishBattle finish, ResultRule.WorldBoss):
                PopupManager.Open<PopupBattleResultWorldBoss>().InitPopup(finish, _battleData);
                break;
            // Needs both an applied answer and a won battle. It must stand before the next case,
            // which takes the remaining dungeon results, including a win the server did not apply.
            case (WWWFinishBattle { IsApplied: true } finish, ResultRule.Dungeon) when _battleData._result:
                PopupManager.Open<PopupBattleDungeonBreakthrough_Success>().InitPopup(finish, _battleData);
                break;
            case (_, ResultRule.Dungeon):
                PopupManager.Open<PopupBattleDungeonBreakthrough_Fail>().InitPopup(www, _battleData);
                break;
            default:
                PopupManager.Open<PopupBattleResult>().InitPopup(www, _battleData);
                break;
        }
    }
}
