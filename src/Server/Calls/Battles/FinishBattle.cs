/*
 * Books the end of a fight by the type of its world. A lost fight gets an empty answer, dungeon,
 * pattern and world boss wins only store the clear, and the remaining accepted types take their
 * spoils at once.
 */
using WorldMapType = Brimoth.DesignWorld.Data.WorldMapType;

namespace Brimoth.GameServer;

/// <summary>Promotions, training and adventures pay here; dungeons, patterns and the world boss with their claim.</summary>
public sealed class FinishBattle : Rule<FinishBattleReq, FinishBattleAck>
{
    protected override FinishBattleAck Answer(Call call, FinishBattleReq request)
    {
        // Waves come by the clock, so a fight may be lost during one that the player has not opened yet.
        var isLost = request._isLeft || !request._isWin;
        // Looked up by the requested id because the stage is not open yet. An unknown world gives
        // null and counts as having no waves.
        var hasWaves = Call.Table<DesignWorld>().GetData(request._worldId)?._worldMapType == WorldMapType.Pattern;
        // Losing wave 12 opens stage 1 instead, so the loss can be answered; winning wave 12 still
        // has to open stage 12.
        var stage = call.OpenStage(request._worldId, isLost && hasWaves ? 1 : request._stageNum);
        var type = stage.GetDesignWorld()!._worldMapType;
        var league = type == WorldMapType.GuildBattle ? new LeagueBook(call) : null;
        var answer = new FinishBattleAck();
        if (isLost)
        {
            return answer;
        }

        if (type is WorldMapType.Dungeon or WorldMapType.Pattern or WorldMapType.WorldBoss)
        {
            if (type == WorldMapType.WorldBoss)
            {
                call.Rankings.Record(stage, request._score);
                answer._ranking = call.Rankings.Of(stage._worldId);
            }

            answer._stage = call.Stages.Clear(stage);
            return answer;
        }

        Spoils.RequireType(stage, WorldMapType.Promotion, WorldMapType.Passive, WorldMapType.Adventure, WorldMapType.GuildBattle);
        // The league gets 0 for a fight, while Take below gets 1. A sweep of 3 passes 3 to both.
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
