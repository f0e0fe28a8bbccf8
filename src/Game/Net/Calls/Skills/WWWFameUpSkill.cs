namespace Brimoth;

public sealed class WWWFameUpSkill : WWWData<FameUpSkillReq, FameUpSkillAck>;

public sealed class FameUpSkillReq : ReqParam
{
    public int _skillId;
}

public sealed class FameUpSkillAck : AckParam
{
    public Skill _skill = new();
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
}
