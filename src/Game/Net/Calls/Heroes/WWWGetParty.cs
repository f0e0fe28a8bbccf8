/*
 * Loads the parties into PartyManager, through a static Ack that also takes an answer without its
 * request.
 */
namespace Brimoth;

public sealed class WWWGetParty : WWWData<GetPartyReq, GetPartyAck>
{
    public static void Ack(GetPartyAck ack) => PartyManager.Instance.SetParty(ack._partyList);

    protected override void Ack(GetPartyReq req, GetPartyAck ack) => Ack(ack);
}

public sealed class GetPartyReq : ReqParam;

public sealed class GetPartyAck : AckParam
{
    public List<Party> _partyList = [];
}
