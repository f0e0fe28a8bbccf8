namespace Brimoth;

public sealed class WWWSetParty : WWWData<SetPartyReq, SetPartyAck>
{
    protected override void Ack(SetPartyReq req, SetPartyAck ack)
    {
        PartyManager.Instance.SetParty(ack._partyList);
        LegendManager.Instance.SetLegendEquip(ack._legendEquipId);
        UpdateInventory();
        SceneDirector.GetCurScene()?.UpdateCharacterIcon();
        GuideContentsManager.Instance.CompleteState(DesignGuideContents.Data.Type.Choose_Hero);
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

    /// <summary>Every legend worn: a skin that shows another hero has made way for the new one.</summary>
    public List<int> _legendEquipId = [];
}
