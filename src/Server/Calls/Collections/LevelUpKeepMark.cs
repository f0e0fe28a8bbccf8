/*
 * Replays enchant tries on the player's keep marks with the stored seed. Each try pays, enchants
 * and then moves the seed on, so both the order of the marks and the number of tries decide the
 * results.
 */
namespace Brimoth.GameServer;

/// <summary>Repeats the tries that the client has made, in their order.</summary>
public sealed class LevelUpKeepMark : Rule<LevelUpKeepMarkReq, LevelUpKeepMarkAck>
{
    protected override LevelUpKeepMarkAck Answer(Call call, LevelUpKeepMarkReq request)
    {
        var records = call.Account.Get<GetKeepMarkAck>()._list;
        var seed = Seeds.Of(call, RandomSeed.eType.KeepMark);
        var changed = new List<KeepMark>();
        // Zip stops at the shorter list, so an id without a count is ignored.
        foreach (var (id, count) in request._designId.Zip(request._count))
        {
            // The condition reads the live records, so it sees levels gained earlier in the same
            // request.
            if (Call.Table<DesignKeepMark>().GetData(id) is not { } row
                || !KeepMarkRules.IsOpen(row, call.User._level, other => records.Find(owned => owned._designId == other)))
            {
                throw Refusal.OutOfStep;
            }

            var record = records.FindOrAdd(other => other._designId == id, () => new() { _designId = id });
            for (var i = 0; i < count; i++)
            {
                // Looked up anew for each try, because the key depends on the record's current
                // level.
                var next = Call.Table<DesignKeepMarkEnchant>().GetData(row.keepMarktype, record._level + 1)
                    ?? throw Refusal.OutOfStep;
                call.Purse.PayStep(next._needItem);
                KeepMarkRules.Enchant(record, next, seed._seed);
                seed._seed = SeededDraws.Next(seed._seed);
            }

            changed.Add(record);
        }

        return new() { _mark = changed, _seed = seed };
    }
}
