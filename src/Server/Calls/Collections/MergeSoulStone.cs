/*
 * Merges the requested stones in pairs of one design: the first takes the next design id and the
 * second leaves the board. Both are answered, the removed one as a bare index.
 */
namespace Brimoth.GameServer;

/// <summary>Two stones of a grade become one of the next, in the place of the first.</summary>
public sealed class MergeSoulStone : Rule<MergeSoulStoneReq, MergeSoulStoneAck>
{
    protected override MergeSoulStoneAck Answer(Call call, MergeSoulStoneReq request)
    {
        var board = call.Account.Get<GetSoulStoneAck>();
        var answer = new MergeSoulStoneAck();
        // Distinct keeps a stone from being paired with itself.
        var stones = request._soulStones.Select(stone => stone._idx).Distinct()
            .Select(idx => board._soulStones.Find(stone => stone._idx == idx) ?? throw Refusal.OutOfStep);
        // ToList finds every stone and settles the groups before anything changes, so four equal
        // stones become two of the next grade, not one.
        foreach (var grade in stones.GroupBy(stone => stone._designId).ToList())
        {
            foreach (var pair in grade.Chunk(2))
            {
                // Of five stones the last stands alone in its chunk and is skipped, as are pairs
                // without a next grade.
                if (pair is not [var first, var second]
                    || Call.Table<DesignSoulStone>().GetData(first._designId)?.Next() is not { } next)
                {
                    continue;
                }

                first._designId = next.id;
                board._soulStones.Remove(second);
                answer._soulStones.Add(first);
                answer._soulStones.Add(new() { _idx = second._idx });
                if (!board._soulStoneAcquireds.Exists(kind => kind._designId == next.id))
                {
                    board._soulStoneAcquireds.Add(new() { _designId = next.id });
                    answer._soulStoneAcquireds.Add(board._soulStoneAcquireds[^1]);
                }
            }
        }

        return answer;
    }
}
