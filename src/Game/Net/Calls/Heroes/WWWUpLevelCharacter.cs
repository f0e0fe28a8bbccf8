namespace Brimoth;

public sealed class WWWUpLevelCharacter : WWWData<UpLevelCharacterReq, UpLevelCharacterAck>;

public sealed class UpLevelCharacterReq : ReqParam
{
    public Character _char = new();
}

public sealed class UpLevelCharacterAck : AckParam
{
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
    public List<Character> _chars = [];
}
