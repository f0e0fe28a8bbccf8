namespace Brimoth;

public sealed class WWWRecvStorage : WWWData<RecvStorageReq, RecvStorageAck>
{
    /// <summary>The screen for the name tells what is wrong with it.</summary>
    protected override bool GetAckState(AckParam ack) =>
        PopupNameInput.IsRefusal(ack._result) ? Handled(ack) : base.GetAckState(ack);

    public bool Req(Storage.eType type)
    {
        GetReq()._type = type;
        return Req();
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

public sealed class RecvStorageAck : AckParam
{
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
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
