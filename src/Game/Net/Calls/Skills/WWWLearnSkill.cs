/*
 * Learns one skill: the skill goes into SkillManager and the goods are booked before the open
 * skill popup is told which skill was learned.
 */
namespace Brimoth;

public sealed class WWWLearnSkill : WWWData<LearnSkillReq, LearnSkillAck>
{
    protected override void Ack(LearnSkillReq req, LearnSkillAck ack)
    {
        SkillManager.Instance.SetSkill(ack._skill, contentsFunctionDataUpdate: true);
        Gain(ack);
        PopupManager.Find<PopupSkill>()?.Ack(SkillViewBase.AckState.LearnSkill, ack._skill._skillId);
    }
}

public sealed class LearnSkillReq : ReqParam
{
    public int _skillId;
}

public sealed class LearnSkillAck : GoodsAck
{
    public Skill _skill = new();
}
