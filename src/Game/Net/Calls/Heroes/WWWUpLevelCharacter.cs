namespace Brimoth;

public sealed class WWWUpLevelCharacter : WWWData<UpLevelCharacterReq, UpLevelCharacterAck>
{
    public override bool IsGuarded => false;

    protected override bool ReportsSteps => true;

    protected override void Ack(UpLevelCharacterReq req, UpLevelCharacterAck ack)
    {
        foreach (var hero in ack._chars)
        {
            // The player may have gone on meanwhile.
            hero._level = Math.Max(hero._level, Inventory._char.Get(hero._idx)?._level ?? 0);
        }

        Gain(ack._items, ack._itemMoneys, ack._chars);
        KeepNew(req._char);
    }
}

public sealed class UpLevelCharacterReq : ReqParam
{
    /// <summary>As the client holds it after its own level-ups.</summary>
    public Character _char = new();
}

public sealed class UpLevelCharacterAck : GoodsAck
{
    public List<Character> _chars = [];
}
