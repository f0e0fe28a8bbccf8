namespace Brimoth;

public sealed class WWWTestAddAdsBuffExp : WWWData<TestAddAdsBuffExpReq, TestAddAdsBuffExpAck>;

public sealed class TestAddAdsBuffExpReq : ReqParam
{
    public int _adsBuffType;
    public int _exp;
}

public sealed class TestAddAdsBuffExpAck : AckParam
{
    public List<AdsBuffData> _adsBuffList = [];
}
