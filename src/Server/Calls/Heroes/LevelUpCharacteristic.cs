/*
 * Raises a characteristic by one level for that level's price, if its stage is open. LevelOf reads
 * the account's records, both for the level to reach and for the rule that decides whether it is
 * open.
 */
namespace Brimoth.GameServer;

public sealed class LevelUpCharacteristic : Rule<LevelUpCharacteristicReq, LevelUpCharacteristicAck>
{
    protected override LevelUpCharacteristicAck Answer(Call call, LevelUpCharacteristicReq request)
    {
        Refusal.UnlessOpen(call.Stages.IsOpenCharacteristic());
        var records = call.Account.Get<GetCharacteristicAck>()._list;
        if (CharacteristicRules.FindOpenLevel(request._designId, LevelOf(request._designId) + 1, LevelOf) is not { } next)
        {
            throw new Refusal(Texts.Closed);
        }

        call.Purse.Pay(next._needItem);
        // Without a record the level counts as 0, so one is added only after paying.
        var record = records.FindOrAdd(other => other._designId == request._designId, () => new() { _designId = request._designId });
        record._level = next.level;
        return new() { _data = record };

        int LevelOf(int id) => records.Find(other => other._designId == id)?._level ?? 0;
    }
}
