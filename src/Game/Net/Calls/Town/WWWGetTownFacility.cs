namespace Brimoth;

public sealed class WWWGetTownFacility : WWWData<GetTownFacilityReq, GetTownFacilityAck>
{
    /// <summary>Also for the login's batches.</summary>
    public static void Ack(GetTownFacilityAck ack) => Global.Instance.Records.Set(ack);

    protected override void Ack(GetTownFacilityReq req, GetTownFacilityAck ack) => Ack(ack);
}

public sealed class GetTownFacilityReq : ReqParam;

public sealed class GetTownFacilityAck : AckParam
{
    public TownInfo? _townInfo;
    public List<TownFacility>? _facilitys;
}
