namespace Brimoth;

public sealed class WWWEventLoginRefresh : WWWData<EventLoginRefreshReq, EventLoginRefreshAck>;

public sealed class EventLoginRefreshReq : ReqParam;

public sealed class EventLoginRefreshAck : AckParam
{
    public List<ItemReward> _rewardList = [];

    /// <summary>A <see cref="ConvertJsonData"/> as JSON text.</summary>
    public string _userDataList = "";

    public sealed class ConvertJsonData
    {
        public List<EventLoginUserData> _userData = [];
    }
}
