/*
 * Loads the daily event shop data into the shared _shopDailyReward, for a single call or a login
 * batch.
 */
namespace Brimoth;

public sealed class WWWEventGetShopDaily : WWWData<EventGetShopDailyReq, EventGetShopDailyAck>
{
    public static void Ack(EventGetShopDailyAck ack)
    {
        // Init comes first, so SetData starts from a reset state.
        Global.Instance._shopDailyReward.Init();
        Global.Instance._shopDailyReward.SetData(ack._datas);
    }

    protected override void Ack(EventGetShopDailyReq req, EventGetShopDailyAck ack) => Ack(ack);
}

public sealed class EventGetShopDailyReq : ReqParam
{
    public List<int> _designIds = [];
}

public sealed class EventGetShopDailyAck : AckParam
{
    public List<EventShopDaily>? _datas;
}
