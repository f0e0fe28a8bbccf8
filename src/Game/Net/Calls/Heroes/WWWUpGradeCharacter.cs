/*
 * Books the goods and heroes of a grade-up answer, then opens the effect popup for the hero.
 */
namespace Brimoth;

public sealed class WWWUpGradeCharacter : WWWData<UpGradeCharacterReq, UpGradeCharacterAck>
{
    protected override void Ack(UpGradeCharacterReq req, UpGradeCharacterAck ack)
    {
        Gain(ack._items, ack._itemMoneys, ack._chars);
        KeepNew(req._char);
        // Looked up only after Gain, so the popup shows the hero as booked; without an entry none
        // opens.
        if (Inventory._char.Get(req._char._idx) is { } hero)
        {
            PopupManager.Open<PopupFxCharacterGradeUp>().InitPopup(hero);
        }
    }
}

public sealed class UpGradeCharacterReq : ReqParam
{
    public Character _char = new();
}

public sealed class UpGradeCharacterAck : GoodsAck
{
    public List<Character> _chars = [];
}
