/*
 * Fills the shared skill list with the passive skills, which all use the same detail popup.
 * Entering the tab also completes its guide state, after the base has shown the currencies.
 */
using Category = Brimoth.DesignCharacterSkill.Data.Category;

namespace Brimoth;

/// <summary>The tab of passive skills.</summary>
public sealed class SkillViewPassive() : SkillViewList(Category.Passive)
{
    protected override PopupSkillDetail? Detail => PopupManager.Find<PopupSkill_PassiveDetailInfo>();

    public override void EnterView()
    {
        base.EnterView();
        GuideContentsManager.Instance.CompleteState(DesignGuideContents.Data.Type.Open_SkillPassive);
    }

    protected override SkillPreset AddPreset() => Node.Require("PassiveSkillEquipt").Add<SkillPresetPassive>();

    protected override PopupSkillDetail OpenDetail(Skill skill) => PopupManager.Open<PopupSkill_PassiveDetailInfo>();
}
