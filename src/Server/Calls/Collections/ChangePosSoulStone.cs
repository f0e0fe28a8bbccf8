/*
 * Moves soul stones on the player's board to the positions in the request and answers with the
 * stored records.
 */
namespace Brimoth.GameServer;

/// <summary>Stones lie wherever they were dropped, also on top of each other.</summary>
public sealed class ChangePosSoulStone : Rule<ChangePosSoulStoneReq, ChangePosSoulStoneAck>
{
    protected override ChangePosSoulStoneAck Answer(Call call, ChangePosSoulStoneReq request)
    {
        var board = call.Account.Get<GetSoulStoneAck>()._soulStones;
        var answer = new ChangePosSoulStoneAck();
        foreach (var moved in request._soulStones)
        {
            // An index that is not on the board is skipped, so the answer can hold fewer stones
            // than the request.
            if (board.Find(stone => stone._idx == moved._idx) is { } stone)
            {
                (stone._posX, stone._posY) = (moved._posX, moved._posY);
                answer._soulStones.Add(stone);
            }
        }

        return answer;
    }
}
