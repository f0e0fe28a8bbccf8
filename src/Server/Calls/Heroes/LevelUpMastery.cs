/*
 * Raises one mastery by a level and answers with its record. The next level comes from the
 * account's record, not from the level in the request, and both the mastery and its page must be
 * open under MasteryRules before the price is paid.
 */
namespace Brimoth.GameServer;

/// <summary>The request holds the level before.</summary>
public sealed class LevelUpMastery : Rule<LevelUpMasteryReq, LevelUpMasteryAck>
{
    protected override LevelUpMasteryAck Answer(Call call, LevelUpMasteryReq request)
    {
        var records = call.Account.Get<GetMasteryAck>()._masterys;
        var record = records.Find(other => other._designId == request._mastery._designId);
        // No record counts as level 0, so level 1 is looked up; no row for the next level means
        // the top is reached.
        if (Call.Table<DesignMastery>().GetData(request._mastery._designId) is not { } row
            || Call.Table<DesignMasteryLevel>().GetLevelData(row.levelupType, (record?._level ?? 0) + 1) is not { } next)
        {
            throw new Refusal(Texts.TopLevel);
        }

        if (!MasteryRules.IsActive(row.id, id => LevelOf(id) > 0) || !MasteryRules.IsPageUsable(row.page, LevelOf))
        {
            throw new Refusal(Texts.Closed);
        }

        call.Purse.Pay(next._needItem);
        if (record is null)
        {
            record = new() { _designId = row.id };
            records.Add(record);
        }

        record._level++;
        return new() { _mastery = record };

        int LevelOf(int id) => records.Find(other => other._designId == id)?._level ?? 0;
    }
}
