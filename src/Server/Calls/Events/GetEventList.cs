/*
 * Answers with the player's events, which EventBook lists and WireJson writes as one text.
 */
namespace Brimoth.GameServer;

public sealed class GetEventList : Rule<GetEventListReq, GetEventListAck>
{
    protected override GetEventListAck Answer(Call call, GetEventListReq request) =>
        new() { _strList = WireJson.WriteText(new EventBook(call).List()) };
}
