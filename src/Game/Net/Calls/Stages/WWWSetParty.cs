/*
 * Sends the parties with the current slot, stores the parties from the reply and then updates the
 * inventory, which thus meets the new line-up.
 */
namespace Brimoth;

public sealed class WWWSetParty : WWWData<SetPartyReq, SetPartyAck>
{
    protected override void Ack(SetPartyReq req, SetPartyAck ack)
    {
        PartyManager.Instance.SetParty(ack._partyList);
        UpdateInventory();
    }
}


public sealed class SetPartyReq : ReqParam
{
    public int _curSlot;
    public List<Party> _partyList = [];
}

public sealed class SetPartyAck : AckParam
{
    public List<Party> _partyList = [];
}
