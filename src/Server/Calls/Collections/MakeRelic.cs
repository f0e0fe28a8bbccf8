/*
 * Gives the player a relic that is not owned yet, at level 1.
 */
namespace Brimoth.GameServer;

public sealed class MakeRelic : Rule<MakeRelicReq, MakeRelicAck>
{
    protected override MakeRelicAck Answer(Call call, MakeRelicReq request)
    {
        var relics = call.Account.Get<GetRelicAck>()._relicList;
        if (relics.Exists(relic => relic._relicId == request._relicId))
        {
            throw new Refusal(Texts.AlreadyOwned);
        }

        // Level 0 asks for the price of the first level. An unknown id is refused here too, before
        // a record is added.
        Relics.PayNextLevel(call, request._relicId, level: 0, request._isRuby);
        relics.Add(new() { _relicId = request._relicId, _level = 1 });
        return new() { _relic = relics[^1] };
    }
}
