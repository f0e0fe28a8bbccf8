namespace Brimoth;

public sealed class WWWChangeName : WWWData<ChangeNameReq, ChangeNameAck>;

public sealed class ChangeNameReq : ReqParam
{
    public string _userName = "";
}

public sealed class ChangeNameAck : AckParam
{
    public string _prevUserName = "";
    public List<ItemReward> _rewardList = [];
}
