namespace Brimoth;

public sealed class WWWUpGradeCharacter : WWWData<UpGradeCharacterReq, UpGradeCharacterAck>;

public sealed class UpGradeCharacterReq : ReqParam
{
    public Character _char = new();
}

public sealed class UpGradeCharacterAck : AckParam
{
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
    public List<Character> _chars = [];
}
