/*
 * Picks the server call by the report rule of the battle's world, fills it from the battle and
 * sends it. PopupBattleEnd starts this through Send and passes the callback that gets the answer.
 * The kind of call matters beyond the request: PopupBattleEnd chooses the result screen, and
 * BattleSpoils the way to book, by the type that comes back.
 */
using ModeKind = Brimoth.WorldRules.ModeKind;
using ReportRule = Brimoth.WorldRules.ReportRule;

namespace Brimoth;

/// <summary>Tells the server how a battle outside the normal worlds has ended, with the call of its kind of world.</summary>
public static class BattleReport
{
    /// <summary>
    /// Read while a request is being filled. PopupBattleEnd clears the flag right after Send
    /// returns, so it must not be cleared earlier.
    /// </summary>
    private static bool IsAdsEntry => Global.Instance._isAdsBattlePlay;

    public static void Send(BattleData battle, WWWData.AckCallBack answered)
    {
        var stage = battle._designStage;
        switch (battle.Rules.Report)
        {
            case ReportRule.Boss:
                // A battle reported through Send has run to its end, hence isLeft is false; other
                // callers of SendBoss and SendGuildBoss state it themselves.
                SendBoss(battle, isLeft: false, answered);
                break;
            case ReportRule.GuildBoss:
                SendGuildBoss(battle, isLeft: false, answered);
                break;
            case ReportRule.Scarecrow:
                // This request carries damage instead of a win. PopupBattleResult later reads the
                // same damage back from it to compare with the best score.
                Call<WWWFinishBossDealBattle>(answered).Send(
                    req => (req._worldId, req._damage, req._sweepCount) = (stage._worldId, battle.GetBossScore(), 1));
                break;
            case ReportRule.TrialTower:
                Call<WWWBattleStageTrialTower>(answered).Send(
                    req => (req._worldId, req._stage, req._isWin) = (stage._worldId, stage._stage, battle._result));
                break;
            case ReportRule.Trial:
                Call<WWWBattleStageTrial>(answered).Send(
                    req => (req._worldId, req._stage, req._isWin) = (stage._worldId, stage._stage, battle._result));
                break;
            case ReportRule.Fight:
                SendFinish(battle, answered);
                break;
            // A report rule without a case of its own is sent as a plain stage battle.
            default:
                SendStage(battle, answered);
                break;
        }
    }

    public static void SendBoss(BattleData battle, bool isLeft, WWWData.AckCallBack answered) => Call<WWWFinishBossBattle>(answered).Send(req =>
    {
        (req.WorldID, req.Stage, req.IsWin) = (battle._designStage._worldId, battle._designStage._stage, battle._result);
        (req.Score_DECIMAL, req.IsLeft, req._isAds) = (battle.GetBossScore(), isLeft, IsAdsEntry);
    });

    public static void SendGuildBoss(BattleData battle, bool isLeft, WWWData.AckCallBack answered) => Call<WWWFinishGuildBossBattle>(answered).Send(
        req =>
        {
            req.Stage = battle._designStage._stage;
            req.Score_DECIMAL = battle.GetBossScore();
            req.IsLeft = isLeft;
            req._isAds = IsAdsEntry;
        });

    public static void SendStage(BattleData battle, WWWData.AckCallBack answered) => Call<WWWBattleStage>(answered).Send(req =>
    {
        (req._worldId, req._stage) = (battle._designStage._worldId, battle._designStage._stage);
        (req._isWin, req._isAds) = (battle._result, IsAdsEntry);
    });

    private static void SendFinish(BattleData battle, WWWData.AckCallBack answered) => Call<WWWFinishBattle>(answered).Send(req =>
    {
        var isWorldBoss = battle.Rules.Mode == ModeKind.WorldBoss;
        (req._worldId, req._stageNum) = (battle._designStage._worldId, battle._designStage._stage);
        // A world boss fight counts as won even when the battle's result is false. BattleSpoils
        // takes its win from this field, so the booked spoils say the same.
        req._isWin = battle._result || isWorldBoss;
        // Waves send 0; the other modes that report this way send the boss score.
        req._score = battle.Rules.Mode == ModeKind.Waves ? 0 : battle.GetBossScore();
        // The snapshot of the battle goes along only for a world boss, and is null otherwise.
        req._shadowUser = isWorldBoss ? ShadowSnapshot.Take(battle) : null;
    });

    /// <summary>
    /// Prepares a call with its callback already set; nothing goes out until the caller uses Send
    /// on it.
    /// </summary>
    private static T Call<T>(WWWData.AckCallBack answered) where T : WWWData, new()
    {
        var call = WebConnector.Add<T>();
        call._callBack = answered;
        return call;
    }
}
