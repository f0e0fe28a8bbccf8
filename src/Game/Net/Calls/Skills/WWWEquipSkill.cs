namespace Brimoth;

public sealed class WWWEquipSkill : WWWData<EquipSkillReq, EquipSkillAck>
{
    public override bool IsGuarded => false;
}

public sealed class EquipSkillReq : ReqParam
{
    public List<SkillEquip> _skillEquipList = [];
}

public sealed class EquipSkillAck : AckParam
{
    /// <summary>Every preset.</summary>
    public List<SkillEquip> _skillEquipList = [];
}
