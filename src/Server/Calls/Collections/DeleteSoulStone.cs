/*
 * Removes the requested soul stones from the board and answers with bare index records.
 */
namespace Brimoth.GameServer;

public sealed class DeleteSoulStone : Rule<DeleteSoulStoneReq, DeleteSoulStoneAck>
{
    protected override DeleteSoulStoneAck Answer(Call call, DeleteSoulStoneReq request)
    {
        var gone = request._soulStones.Select(stone => stone._idx).ToHashSet();
        call.Account.Get<GetSoulStoneAck>()._soulStones.RemoveAll(stone => gone.Contains(stone._idx));
        // Indexes that were not on the board are answered too.
        return new() { _soulStones = [.. gone.Select(idx => new SoulStone { _idx = idx })] };
    }
}
