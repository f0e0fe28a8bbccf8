/*
 * Loads the pattern info and the patterns.
 */
namespace Brimoth;

public sealed class WWWGetPattern : WWWData<GetPatternReq, GetPatternAck>
{
    public static void Ack(GetPatternAck ack)
    {
        // Init precedes both setters, so that it does not run over data just loaded; keep it first
        // when adding more.
        PatternManager.Instance.Init();
        PatternManager.Instance.SetPatternInfo(ack._info, contentsFunctionDataUpdate: false);
        PatternManager.Instance.SetData(ack._list, contentsFunctionDataUpdate: false);
    }

    protected override void Ack(GetPatternReq req, GetPatternAck ack) => Ack(ack);
}

public sealed class GetPatternReq : ReqParam;

public sealed class GetPatternAck : AckParam
{
    public PatternInfo _info = new();
    public List<Pattern> _list = [];
}
