namespace Brimoth;

public sealed class WWWUpLevelCharacter : WWWData<UpLevelCharacterReq, UpLevelCharacterAck>
{
    protected override void Ack(UpLevelCharacterReq req, UpLevelCharacterAck ack)
    {
        Gain(ack._items, ack._itemMoneys, ack._chars);
        KeepNew(req._char);
    }
}


public sealed class UpLevelCharacterReq : ReqParam
{
    public Character _char = new();
}

public sealed class UpLevelCharacterAck : GoodsAck
{
    public List<Character> _chars = [];
}
