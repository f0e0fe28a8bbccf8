namespace Brimoth.GameServer;

public sealed class LevelUpCharacteristic : Rule<LevelUpCharacteristicReq, LevelUpCharacteristicAck>
{
    protected override LevelUpCharacteristicAck Answer(Call call, LevelUpCharacteristicReq request)
    {
        var records = call.Account.Get<GetCharacteristicAck>()._list;
        var record = records.Find(other => other._designId == request._designId);
        if (CharacteristicRules.FindOpenLevel(request._designId, LevelOf(request._designId) + 1, LevelOf) is not { } next)
        {
            throw new Refusal(Texts.Closed);
        }

        call.Purse.Pay(next._needItem);
        if (record is null)
        {
            record = new() { _designId = request._designId };
            records.Add(record);
        }

        record._level = next.level;
        return new() { _data = record };

        int LevelOf(int id) => records.Find(other => other._designId == id)?._level ?? 0;
    }
}
