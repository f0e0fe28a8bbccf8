namespace Brimoth;

/// <summary>Everything that can be owned by number: currencies, tickets, goods, equipment, soul stones.</summary>
public sealed class DesignItem() : KeyTable<int, DesignItem.Data>(r => new Data(r), row => row._id)
{
    public const int _moneyId = 1;
    public const int _eventCashId = 2;
    public const int _eventRubyId = 3;
    public const int _cashId = 12;
    public const int _rubyId = 13;
    public const int _redStoneId = 31;

    /// <summary>The currencies that don't refill by themselves.</summary>
    public Dictionary<int, Data> _dicDataCurrency = [];

    private int[] _listEventMoneyIds = [];

    /// <summary>The table's own: callers only read it.</summary>
    public int[] GetEventMoneyIds() => _listEventMoneyIds;

    /// <summary>The paid and the free kind of a currency are spent as one.</summary>
    public static int? GetPartner(int id) => id switch
    {
        _eventCashId => _cashId,
        _cashId => _eventCashId,
        _eventRubyId => _rubyId,
        _rubyId => _eventRubyId,
        _ => null,
    };

    public Item? MakeItem(int id) => GetData(id)?.MakeItem();

    public Data.MoneyType GetMoneyType(int id) => GetData(id)?._moneyType ?? Data.MoneyType.None;

    public override void CalcData()
    {
        base.CalcData();
        _dicDataCurrency = IndexBy(row => row._id, rows: Indexed.Where(row => row._currencyType == Data.CurrencyType.Currency));
        _listEventMoneyIds = [.. Indexed.Where(row => row._moneyType == Data.MoneyType.EventMoney).Select(row => row._id)];
    }

    public sealed class Data(RowReader r)
    {
        public readonly int _id = r.Int("id");
        public readonly int _name = r.Int("name");
        public readonly Type _type = r.Enum<Type>("type");
        public readonly int _detailType = r.Int("detailType");
        public readonly int _grade = r.Int("grade");
        public readonly int _subGrade = r.Int("subGrade");
        public readonly MoneyType _moneyType = r.Enum<MoneyType>("moneyType");
        public readonly SpriteData _sprite = r.Sprite();

        /// <summary>Shown in place of the icon where a screen allows it.</summary>
        public readonly SpriteData _roundSprite = r.Sprite("round");

        public readonly SpriteData _background = r.Sprite("backGround");
        public readonly SpriteData _ticket = r.Sprite("ticket");
        public readonly SpriteData _mark = r.Sprite("mark");

        /// <summary>What a sale pays in; 0 for an item that can't be sold.</summary>
        public readonly int _sellItemType = r.Int("sellItemType");

        public readonly long _sellItemValue = r.Long("sellItemValue");
        public readonly UseFunctionType _useFunctionType = r.Enum<UseFunctionType>("useFunctionType");
        public readonly int _useFunctionValue = r.Int("useFunctionValue");
        public readonly int _useFunctionCondition = r.Int("useFunctionCondition");

        /// <summary>A ticket gains <see cref="_apCharge"/> in each period of so many of these units, up to a maximum.</summary>
        public readonly ApChargeType _apChargeType = r.Enum<ApChargeType>("apType");

        public readonly long _apChargePeriod = r.Long("apValue");
        public readonly long _apCharge = r.Long("apChargeValue");
        public readonly long _apChargeMax = r.Long("apAutomaticStackMax");
        public readonly CurrencyType _currencyType =
            r.Enum<Type>("type") != Type.Currency ? CurrencyType.None
            : r.Enum<ApChargeType>("apType") == ApChargeType.None ? CurrencyType.Currency
            : CurrencyType.Ticket;

        public readonly int _description = r.Int("description");

        /// <summary>A hero skill whose text stands on the item's screen.</summary>
        public readonly int _skillDescription = r.Int("skillDescription");

        /// <summary>The product that sells more of it.</summary>
        public readonly int _linkShopId = r.Int("linkShop");

        /// <summary>The stage to which the item's screen leads.</summary>
        public readonly int _stageLink = r.Int("stageLink");

        public readonly int _gradeMerge = r.Int("gradeMerge");
        public readonly Color _textColor = r.Color("textColor");
        public readonly Color _bgGradientTop = r.Color("bgGradientTop");
        public readonly Color _bgGradientBottom = r.Color("bgGradientBottom");
        public readonly int _randomRewardType = r.Int("randomRewardType");

        /// <summary>When the ticket's automatic refill begins.</summary>
        public readonly DateTime _startDate = r.Date("startDate", DateTime.MinValue);

        public enum Type
        {
            Currency = 1,
            Normal = 2,
            SoulStone = 3,
            Max = 4,
        }

        public enum MoneyType
        {
            None = 0,
            Money = 1,
            FreeMoney = 2,
            EventMoney = 3,
        }

        public enum CurrencyType
        {
            None = 0,
            Currency = 1,
            Ticket = 2,
            Max = 3,
        }

        public enum UseFunctionType
        {
            None = 0,
            Character_Summon = 1,
            ItemEquipSupplement_Enchant = 2,
            Skin = 3,
            Name_Change = 4,
            Montyly = 11,
            SpecialMissionPremium = 12,
            ItemSelect = 21,
            RandomBox = 22,
            Shop = 31,
            Abusing_Warning = 32,
            Max = 33,
        }

        public enum ApChargeType
        {
            None = 0,
            Second = 1,
            Hour = 2,
            Day = 3,
            Max = 4,
        }

        public bool IsCash() => _id is _eventCashId or _cashId;

        /// <summary>A new owned object of it, without any count yet.</summary>
        public Item MakeItem() => _type == Type.Currency
            ? new ItemMoney { _idx = _id, _designId = _id }
            : new Item { _idx = _id, _designId = _id };
    }
}
