namespace Brimoth.GameServer;

public sealed class LevelUpTownFacility : Rule<LevelUpTownFacilityReq, LevelUpTownFacilityAck>
{
    protected override LevelUpTownFacilityAck Answer(Call call, LevelUpTownFacilityReq request)
    {
        var (record, _) = Facilities.Owned(call, request._facility._designId);
        call.Purse.Pay(TownRules.GetLevelUpPrice(record) ?? throw new Refusal(Texts.TopLevel));

        // What waits was earned at the old level, whether the player collects it before or not.
        if (Facilities.Empty(call, record) is { } yield)
        {
            call.Goods.Give([yield]);
        }

        record._level++;
        return new() { _facilitys = [record] };
    }
}
