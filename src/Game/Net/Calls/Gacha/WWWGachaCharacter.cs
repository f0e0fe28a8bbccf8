namespace Brimoth;

public sealed class WWWGachaCharacter : WWWData<GachaCharacterReq, GachaCharacterAck>
{
    public override bool IsGuarded => false;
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
