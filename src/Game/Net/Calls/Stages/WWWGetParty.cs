namespace Brimoth;

public sealed class WWWGetParty : WWWData<GetPartyReq, GetPartyAck>
{
    /// <summary>Static, so that the login's batch can apply it too.</summary>
    public static void Ack(GetPartyAck ack) => PartyManager.Instance.SetParty(ack._partyList);

    protected override void Ack(GetPartyReq req, GetPartyAck ack) => Ack(ack);
}

public sealed class GetPartyReq : ReqParam;

public sealed class GetPartyAck : AckParam
{
    public List<Party> _partyList = [];
}
