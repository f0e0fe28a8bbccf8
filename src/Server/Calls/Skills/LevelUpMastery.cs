/*
 * Raises a mastery by one level for the price of the next level's row. Only the id is taken from
 * the request; the level comes from the account's records.
 */
namespace Brimoth.GameServer;

/// <summary>Raises a mastery by one level. The request carries the present level.</summary>
public sealed class LevelUpMastery : Rule<LevelUpMasteryReq, LevelUpMasteryAck>
{
    protected override LevelUpMasteryAck Answer(Call call, LevelUpMasteryReq request)
    {
        Refusal.UnlessOpen(call.Stages.IsOpenMastery());
        var records = call.Account.Get<GetMasteryAck>()._masterys;
        // A mastery without a record has level 0, so the row for level 1 is sought. No next row
        // means the top is reached.
        if (Call.Table<DesignMastery>().GetData(request._mastery._designId) is not { } row
            || Call.Table<DesignMasteryLevel>().GetLevelData(row.levelupType, LevelOf(row.id) + 1) is not { } next)
        {
            throw new Refusal(Texts.TopLevel);
        }

        Refusal.UnlessOpen(MasteryRules.IsActive(row.id, id => LevelOf(id) > 0) && MasteryRules.IsPageUsable(row.page, LevelOf));
        call.Purse.Pay(next._needItem);
        // The record is created only after the payment, so a refusal leaves no blank one behind.
        var record = records.FindOrAdd(other => other._designId == row.id, () => new() { _designId = row.id });
        record._level++;
        return new() { _mastery = record };

        int LevelOf(int id) => records.Find(other => other._designId == id)?._level ?? 0;
    }
}
