using TYPE = Brimoth.DesignCriteria.Data.TYPE;

namespace Brimoth;

public sealed class WWWRecvStorage : WWWData<RecvStorageReq, RecvStorageAck>
{
    private bool _isDelivery;

    /// <summary>A delivery follows another answer at once; it is no double press.</summary>
    public override bool IsGuarded => !_isDelivery;

    /// <summary>A call that claims these mails of one mailbox, not sent yet.</summary>
    public static WWWRecvStorage For(List<Storage> mails)
    {
        var www = WebConnector.Add<WWWRecvStorage>();
        var req = www.GetReq();
        (req._type, req._listData) = (mails[0]._type, mails);
        return www;
    }

    /// <summary>Claims the mails in which a shop product has just been delivered.</summary>
    public static void ReceiveDelivery(List<Storage> mails)
    {
        var www = For(mails);
        www._isDelivery = true;
        www.Req();
    }

    /// <summary>The screen for the name tells what is wrong with it.</summary>
    protected override bool GetAckState(AckParam ack) =>
        PopupNameInput.IsRefusal(ack._result) ? Handled(ack) : base.GetAckState(ack);

    protected override void Ack(RecvStorageReq req, RecvStorageAck ack)
    {
        NewHeroes.Add(ack._chars);
        StorageManager.Instance.GetStorage(req._type).Remove(req._listData);

        StorePurchase(ack._recordList, ack._monthlyList, ack._eventShopDailyList, ack._specialMissionGroup);
        Gain(ack._items, ack._itemMoneys, ack._chars);
        GainPets(ack._pets, ack._items);
        if (req._userName is not null)
        {
            PopupManager.Find<PopupNameInput>()?.ChangeSuccessMail();
        }

        if (ack._chars.Count > 0)
        {
            PopupManager.Open<PopupCharacterGatchaResult>().InitPopup(ack._chars[0]);
            Global.Instance.UpdateCharacterEnchantContentsFunction();
        }

        PopupManager.Find<PopupMail>()?.WWWRecvStorageAllResult(req, ack);
        ItemReward.Summed(ack._rewardList).ForEach(static line => AddMission(TYPE.Get_Item_Target, line._count, line._itemId));
        if (TableManager.Get<DesignShop>()?.GetData(ack._shopId) is { } product)
        {
            Deliver(product, 1, ack._recvStorageList);
        }
    }
}

public sealed class RecvStorageReq : ReqParam
{
    public Storage.eType _type;
    public List<Storage> _listData = [];

    /// <summary>Only for a name ticket.</summary>
    public string? _userName;

    /// <summary>Chosen from a box; else 0.</summary>
    public int _selectItemId;
}

public sealed class RecvStorageAck : GoodsAck
{
    public List<Character> _chars = [];
    public List<ItemReward> _rewardList = [];
    public string _prevUserName = "";
    public int _randomBoxItemId;
    public List<ShopMonthly> _monthlyList = [];
    public SpecialMissionGroupData _specialMissionGroup = new();

    /// <summary>Mails of a delivered product, to be received next.</summary>
    public List<Storage> _recvStorageList = [];
    public List<ShopRecord> _recordList = [];

    /// <summary>The product delivered; 0 for none.</summary>
    public int _shopId;
    public List<EventShopDaily>? _eventShopDailyList;
    public List<ShopMonthlyInfo> _monthlyInfoList = [];
    public List<Pet> _pets = [];
}
