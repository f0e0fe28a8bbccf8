namespace Brimoth.GameServer;

public sealed class LevelUpTownFacility : Rule<LevelUpTownFacilityReq, LevelUpTownFacilityAck>
{
    protected override LevelUpTownFacilityAck Answer(Call call, LevelUpTownFacilityReq request)
    {
        var (record, _) = Facilities.Owned(call, request._facility._designId);
        call.Purse.Pay(TownRules.GetLevelUpPrice(record) ?? throw new Refusal(Texts.TopLevel));
        record._level++;
        return new() { _facilitys = [record] };
    }
}
