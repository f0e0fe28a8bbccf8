/*
 * Closes the fights that report through this call. A loss gets an empty answer. Worlds that pay by
 * claim only book the clear, and the world boss its score, while the others go through
 * Spoils.Take, which charges the entry and pays at once. Guild battles also enter their score in
 * the league.
 */
using ModeKind = Brimoth.WorldRules.ModeKind;

namespace Brimoth.GameServer;

/// <summary>Promotions, training and adventures pay here; dungeons, patterns and the world boss with their claim.</summary>
public sealed class FinishBattle : Rule<FinishBattleReq, FinishBattleAck>
{
    protected override FinishBattleAck Answer(Call call, FinishBattleReq request)
    {
        // Waves come by the clock, so a fight may be lost during one that the player has not opened yet.
        var isLost = request._isLeft || !request._isWin;
        var hasWaves = Call.Table<DesignWorld>().GetData(request._worldId)?.Rules.Mode == ModeKind.Waves;
        // A loss at wave 7 opens stage 1 instead, which is enough because only the world is read
        // before the empty answer returns.
        var stage = call.OpenStage(request._worldId, isLost && hasWaves ? 1 : request._stageNum);
        var rules = stage.GetDesignWorld()!.Rules;
        var league = rules.Mode == ModeKind.GuildBattle ? new LeagueBook(call, isFight: !request._isSweep) : null;
        var answer = new FinishBattleAck();
        if (isLost)
        {
            return answer;
        }

        if (rules.PaysByClaim)
        {
            if (rules.Mode == ModeKind.WorldBoss)
            {
                call.Rankings.Record(stage, request._score);
                answer._ranking = call.Rankings.Of(stage._worldId);
            }

            answer._stage = call.Stages.Clear(stage);
            return answer;
        }

        Spoils.RequireReport(stage, WorldRules.ReportRule.Fight);
        // The league gets 0 for a played fight, whereas Take below counts the same fight as 1.
        league?.Record(stage._worldId, request._score, request._isSweep ? request._sweepCount : 0);
        var spoils = Spoils.Take(call, stage, request._isSweep ? request._sweepCount : 1, request._isSweep);
        answer._stage = spoils.Stage;
        answer._exp = $"{spoils.Exp}";
        answer.FirstClearedItemReward = spoils.First;
        answer.ItemRewardsWithoutFirstClearedItemReward = spoils.Sure;
        answer.ItemRewardsWithoutFirstClearedRandomItemReward = spoils.Drawn;
        answer._patterns = call.Goods.Patterns;
        return answer;
    }
}
