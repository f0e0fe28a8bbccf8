/*
 * Takes the spoils of a guild boss stage several times without a fight.
 */
namespace Brimoth.GameServer;

public sealed class FinishGuildBossSweep : Rule<FinishGuildBossSweepReq, FinishGuildBossSweepAck>
{
    protected override FinishGuildBossSweepAck Answer(Call call, FinishGuildBossSweepReq request)
    {
        var (_, fights) = BossFights.Of(call);
        // Any stage up to the highest one fought is allowed. A sweep sets the time of the last
        // fight but leaves score and stage records alone.
        if (request.Stage > fights._highStage)
        {
            throw new Refusal(WWWData.STATE.STATE_GUILD_NO_BOSS_BATTLE_RECORD);
        }

        var spoils = Spoils.Take(call, BossFights.Stage(call, request.Stage), request.Count, isSweep: true, request._isAds);
        fights._fought = call.Now;
        return new() { ItemRewards = spoils.All, _adsList = spoils.Ads };
    }
}
