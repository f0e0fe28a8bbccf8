/*
 * Sends a summon and deals with offers that are out of date. When the server answers that the time
 * has not come or that the client is not in sync, a message box appears, and its button fetches
 * the gacha list again. Other results go to the base class. The answer carries the summoned
 * characters and pets along with goods, records and soul stones.
 */
namespace Brimoth;

public sealed class WWWGachaCharacter : WWWData<GachaCharacterReq, GachaCharacterAck>
{
    public override bool IsGuarded => false;

    /// <summary>
    /// The two handled results differ only in the text number of the box; both lead to OnUpdate.
    /// </summary>
    protected override bool GetAckState(AckParam ack) => ack._result switch
    {
        STATE.STATE_INVALID_TIME_NOT_YET => HandledWithBox(ack, 46016, OnUpdate),
        STATE.STATE_NOT_SYNC => HandledWithBox(ack, 46017, OnUpdate),
        _ => base.GetAckState(ack),
    };

    /// <summary>The offers have changed: asks for the new ones.</summary>
    private static void OnUpdate(Node box, UIButton button)
    {
        // The flag belongs to the new call's request, so it must be set between Add and Req. The
        // box closes only after the call has been sent.
        var www = WebConnector.Add<WWWGetGachaList>();
        www.GetReq()._isPoupOpen = true;
        www.Req();
        MsgBox.Instance.Close(box);
    }
}

public sealed class GachaCharacterReq : ReqParam
{
    public int _gachaIdx;
    public int _gachaBonusGroupId;
    public bool _isFree;
    public int _isItemCount;
    public int _gachaChangeId;
    public int _reqStep;
    public int _buyCount;

    /// <summary>Which button of the offer.</summary>
    public int gachaCountListIndex;

    /// <summary>Summons paid with the offer's own tickets.</summary>
    public int countOfGachaGroupItemIDToConsume;
    public List<int> soulStonePosX = [];
    public List<int> soulStonePosY = [];
}

public sealed class GachaCharacterAck : AckParam
{
    /// <summary>
    /// Null if the answer brings none; the lists below are empty instead.
    /// </summary>
    public GachaRecordRewardRepeat? _gachaRecordRewardRepeat;
    public List<GachaRecord> _gachaRecords = [];
    public List<Character> _chars = [];
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];

    /// <summary>One entry a summon.</summary>
    public List<Item> _existPieceItems = [];
    public List<Item> _existRewardItems = [];
    public List<ItemMoney> _existRewardItemMoneys = [];
    public List<ItemReward> _eventRewardItemList = [];
    public List<SoulStone> _soulStones = [];
    public List<SoulStoneAcquired> _soulStoneAcquireds = [];
    public List<Pet> _pets = [];
}
