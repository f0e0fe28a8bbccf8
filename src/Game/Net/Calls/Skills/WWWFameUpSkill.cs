using TYPE = Brimoth.DesignCriteria.Data.TYPE;

namespace Brimoth;

public sealed class WWWFameUpSkill : WWWData<FameUpSkillReq, FameUpSkillAck>
{
    protected override void Ack(FameUpSkillReq req, FameUpSkillAck ack)
    {
        SkillManager.Instance.SetSkill(ack._skill, contentsFunctionDataUpdate: true);
        Gain(ack._items, ack._itemMoneys);
        // TODO(PopupSkill): Ack(FameUpSkill, ack._skill._skillId); FameUp() of both fame-up screens; SkillLimitBreak() of its screen
        MainScene.CurrentBattle?.RefreshSkill(ack._skill);
        AddMission(TYPE.Skill_FameUp, 1);
    }
}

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
