/*
 * Loads the skill presets and the skills into SkillManager.
 */
namespace Brimoth;

public sealed class WWWGetSkill : WWWData<GetSkillReq, GetSkillAck>
{
    public static void Ack(GetSkillAck ack)
    {
        SkillManager.Instance.SetSkillEquipList(ack._skillEquipList);
        SkillManager.Instance.SetSkillList(ack._skillList, contentsFunctionDataUpdate: false);
        // Comes after both lists are in place, so that an auto setting worked out from earlier
        // skills does not outlive them.
        SkillManager.Instance.ClearSkillAutoSetting();
    }

    protected override void Ack(GetSkillReq req, GetSkillAck ack) => Ack(ack);
}

public sealed class GetSkillReq : ReqParam;

public sealed class GetSkillAck : AckParam
{
    public List<Skill> _skillList = [];
    public List<SkillEquip> _skillEquipList = [];
}
