namespace Brimoth;

public sealed class WWWTestAddChar : WWWData<TestAddCharReq, TestAddCharAck>
{
    public override bool IsGuarded => false;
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
