/*
 * Sends experience for one type of ads buff; the answer brings a buff list, which goes to the
 * manager without a second fetch.
 */
namespace Brimoth;

public sealed class WWWTestAddAdsBuffExp : DevCall<TestAddAdsBuffExpReq, TestAddAdsBuffExpAck>
{
    protected override void Apply(TestAddAdsBuffExpReq req, TestAddAdsBuffExpAck ack) =>
        Global.Instance._adsBuffManager.UpdateAdsBuff(ack._adsBuffList);
}

public sealed class TestAddAdsBuffExpReq : ReqParam
{
    public int _adsBuffType;
    public int _exp;
}

public sealed class TestAddAdsBuffExpAck : AckParam
{
    public List<AdsBuffData> _adsBuffList = [];
}
