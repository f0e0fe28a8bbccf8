/*
 * Raises the town by one level for a price and adds the buildings that level opens.
 */
namespace Brimoth.GameServer;

public sealed class LevelUpTown : Rule<LevelUpTownReq, LevelUpTownAck>
{
    protected override LevelUpTownAck Answer(Call call, LevelUpTownReq request)
    {
        var town = GetTownFacility.Of(call);
        var info = town._townInfo ?? throw new Refusal(Texts.Closed);
        call.Purse.Pay(TownRules.GetLevelUpPrice(info) ?? throw new Refusal(Texts.TopLevel));
        info._level++;
        // Uses the level already raised, or it would open the former level's buildings again. The
        // answer carries only the new ones.
        var opened = GetTownFacility.Open(call, info._level);
        town._facilitys = [.. town._facilitys ?? [], .. opened];
        return new() { _townInfo = info, _facilitys = opened };
    }
}
