namespace Brimoth;

/// <summary>Reports draws that the client has made and applied already; the server repeats them and names the next seed.</summary>
public abstract class WWWSeededSteps<TReq, TAck>(RandomSeed.eType seedType) : WWWData<TReq, TAck>
    where TReq : ReqParam, new()
    where TAck : AckParam, new()
{
    private int _draws;

    public override bool IsGuarded => false;

    protected override bool ReportsSteps => true;

    public override bool Req()
    {
        _draws = Global.Instance.GetSeedDraws(seedType);
        return base.Req();
    }

    /// <summary>Ignored when the client has drawn again since the request.</summary>
    protected void StoreSeed(RandomSeed next) => Global.Instance.SetRandomSeeds(next, _draws);
}
