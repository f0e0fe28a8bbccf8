/*
 * Saves the skill presets and brings all that depends on equipped skills up to date. The order
 * matters: SkillManager takes the new list first, then contents functions are recalculated, and
 * after that the running battle, if there is one, and the open skill popup are refreshed.
 */
using TYPE = Brimoth.DesignCriteria.Data.TYPE;

namespace Brimoth;

public sealed class WWWEquipSkill : WWWData<EquipSkillReq, EquipSkillAck>
{
    public override bool IsGuarded => false;

    protected override void Ack(EquipSkillReq req, EquipSkillAck ack)
    {
        SkillManager.Instance.SetSkillEquipList(ack._skillEquipList);
        RandomOptionManager.Instance.UpdateContentsFunction();
        SkillManager.Instance.UpdateContentsFunction();
        MainScene.CurrentBattle?.RefreshSkills();
        MainScene.CurrentBattle?.RefreshUser();
        // Equipping concerns no single skill, so 0 stands where the other skill calls pass an ID.
        PopupManager.Find<PopupSkill>()?.Ack(SkillViewBase.AckState.EquipSkill, 0);
        MissionProgressManager.Instance.UpdateMissionFixProgress(TYPE.Skill_Amount);
        BattleRecordManager.Instance._damageRecord.EquipChange();
    }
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
