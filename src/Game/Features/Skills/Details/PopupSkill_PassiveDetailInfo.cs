/*
 * Supplies what a passive skill adds to the shared detail popup: the view of its random options.
 * That view is created once in InitPopup, bound to the skill when the owned page is shown, and
 * refreshed after learning, after a fame and from the option popup's callback. A skill that isn't
 * owned shows the bonus of the full option set instead.
 */
using AckState = Brimoth.SkillViewBase.AckState;

namespace Brimoth;

/// <summary>A passive skill, with the random options that its fame opens.</summary>
public sealed class PopupSkill_PassiveDetailInfo() : PopupSkillDetail(PopupItemSellConfirm.SellType.Skill_Passive)
{
    private ContentsRandomOptionViewSkill _randomOption = null!;

    public override void InitPopup(SkillViewList view, int skillId)
    {
        // The view must exist before the base fills the popup, because ShowOwned uses the field
        // without a null check.
        _randomOption = Node.Require("HaveDescription/RandomOptionPosition").Add<ContentsRandomOptionViewSkill>();
        _randomOption.Init();
        base.InitPopup(view, skillId);
    }

    public override bool Message(UIButton btn)
    {
        if (btn.Node.Name == "RandomOptionBtn")
        {
            // UpdateRandomOption goes along as a callback, so that popup can refresh this one
            // without knowing its type.
            PopupManager.Open<PopupRandomOption>().InitPopup(RandomOption.eType.Skill, SkillId, UpdateRandomOption);
            return true;
        }

        return base.Message(btn);
    }

    public override void Ack(AckState state, int id)
    {
        base.Ack(state, id);
        // Only these two answers touch the options here, and the base handles its part first.
        if (state is AckState.LearnSkill or AckState.FameUpSkill)
        {
            UpdateRandomOption();
        }
    }

    public void UpdateRandomOption() => _randomOption.SetUpdate();

    protected override PopupSkillEquipBase OpenEquipPopup() => PopupManager.Open<PopupSkillPassiveEquipt>();

    protected override PopupSkillFameStep OpenFameUp() => PopupManager.Open<PopupSkillPassiveFameUp>();

    protected override string FormatLevel(Skill skill, int cap) => $"LV. {skill._level} / {cap}";

    protected override void ShowOwned(Node page, Skill skill)
    {
        base.ShowOwned(page, skill);
        _randomOption.SetData(SkillId);
    }

    protected override void ShowNotOwned(Node page)
    {
        base.ShowNotOwned(page);
        // Without a rule or a full-set effect this is null: the line is hidden, and its text is
        // built from an empty list.
        var fullSet = RandomOptionRules.Of(RandomOption.eType.Skill, SkillId)?.HaveEffect;
        page.SetActive("RandomOptionBonus", fullSet is not null);
        page.SetText("RandomOptionBonus", TableManager.GetContentsFunctionDesc(fullSet?._contentsFunctionData ?? []));
    }
}
