/*
 * Asks for a hero by id, grade, level and enchant level, and books the heroes that the answer
 * brings.
 */
namespace Brimoth;

public sealed class WWWTestAddChar : DevCall<TestAddCharReq, TestAddCharAck>
{
    public override bool IsGuarded => false;

    protected override void Apply(TestAddCharReq req, TestAddCharAck ack)
    {
        NewHeroes.Add(ack._chars);
        Gain(items: null, itemMoneys: null, ack._chars);
        // Comes after Gain, so that the heroes are in the inventory when the enchant bonuses are
        // worked out.
        Global.Instance.UpdateCharacterEnchantContentsFunction();
    }
}

public sealed class TestAddCharReq : ReqParam
{
    public int _charId;
    public int _grade;
    public int _level;
    public int _enchantLevel;
}

public sealed class TestAddCharAck : AckParam
{
    public List<Character> _chars = [];
}
