/*
 * Raises an owned relic by one level, after Relics has checked that its group is open and taken
 * the price for the current level.
 */
namespace Brimoth.GameServer;

public sealed class LevelUpRelic : Rule<LevelUpRelicReq, LevelUpRelicAck>
{
    protected override LevelUpRelicAck Answer(Call call, LevelUpRelicReq request)
    {
        var relic = call.Account.Get<GetRelicAck>()._relicList.Find(other => other._relicId == request._relicId)
            ?? throw new Refusal(Texts.NotOwned);
        Relics.PayNextLevel(call, relic._relicId, relic._level, request._isRuby);
        relic._level++;
        return new() { _relic = relic };
    }
}
