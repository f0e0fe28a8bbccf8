namespace Brimoth;

public sealed class WWWLearnSkill : WWWData<LearnSkillReq, LearnSkillAck>;

public sealed class LearnSkillReq : ReqParam
{
    public int _skillId;
}

public sealed class LearnSkillAck : AckParam
{
    public Skill _skill = new();
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
}
