/*
 * Raises the fame of one skill and applies the skill and goods that come back. The manager and the
 * goods are updated before the popups, so that these redraw from new values; popups that are
 * closed are skipped.
 */
using TYPE = Brimoth.DesignCriteria.Data.TYPE;

namespace Brimoth;

public sealed class WWWFameUpSkill : WWWData<FameUpSkillReq, FameUpSkillAck>
{
    protected override void Ack(FameUpSkillReq req, FameUpSkillAck ack)
    {
        SkillManager.Instance.SetSkill(ack._skill, contentsFunctionDataUpdate: true);
        Gain(ack);
        PopupManager.Find<PopupSkill>()?.Ack(SkillViewBase.AckState.FameUpSkill, ack._skill._skillId);
        PopupManager.Find<PopupSkillFameUp>()?.FameUp();
        PopupManager.Find<PopupSkillPassiveFameUp>()?.FameUp();
        PopupManager.Find<PopupSkillLimitBreak>()?.SkillLimitBreak();
        MainScene.CurrentBattle?.RefreshSkill(ack._skill);
        // Counts one fame-up per reply, whatever level the skill has reached.
        AddMission(TYPE.Skill_FameUp, 1);
    }
}

public sealed class FameUpSkillReq : ReqParam
{
    public int _skillId;
}

public sealed class FameUpSkillAck : GoodsAck
{
    public Skill _skill = new();
}
