namespace Brimoth;

public sealed class WWWLevelUpSkill : WWWData<LevelUpSkillReq, LevelUpSkillAck>
{
    public override bool IsGuarded => false;
}

public sealed class LevelUpSkillReq : ReqParam
{
    public int _skillId;

    /// <summary>Packed, as the client holds it after its own level-ups.</summary>
    public int _level;
    public int _limitBreakLevel;
}

public sealed class LevelUpSkillAck : AckParam
{
    public Skill _skill = new();
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
}
