namespace Brimoth;

public sealed class WWWGetTownFacility : WWWData<GetTownFacilityReq, GetTownFacilityAck>
{
    public static void Ack(GetTownFacilityAck ack)
    {
        TownManager.Instance.SetTown(ack._townInfo);
        TownManager.Instance.SetFacility(ack._facilitys, updateContentsFunction: false);
    }

    /// <summary>Sends nothing for a town that is loaded or still closed.</summary>
    public override bool Req()
    {
        if (TownManager.Instance.GetTown() is null && StageManager.Instance.IsOpenTown())
        {
            return base.Req();
        }

        Dispose();
        return false;
    }

    /// <summary>The town has opened during play: its first facilities count at once.</summary>
    protected override void Ack(GetTownFacilityReq req, GetTownFacilityAck ack)
    {
        Ack(ack);
        TownManager.Instance.UpdateContentsFunction();
    }
}

public sealed class GetTownFacilityReq : ReqParam;

public sealed class GetTownFacilityAck : AckParam
{
    public TownInfo? _townInfo;
    public List<TownFacility>? _facilitys;
}
