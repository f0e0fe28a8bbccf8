namespace Brimoth;

/// <summary>The step behind the last fame: levels beyond the top level, and a bonus.</summary>
public sealed class PopupSkillLimitBreak : PopupSkillRankStep
{
    private SkillViewList? _view;

    protected override string ConfirmButton => "LimitBreakBtn";

    /// <param name="view">Counts the materials of limit breaks while this screen is open.</param>
    public void InitPopup(SkillViewList view, int skillId)
    {
        _view = view;
        view.InitAutoCurrency(isLimitBreakUp: true);
        InitPopup(skillId);
    }

    public override void InitPopup(int skillId)
    {
        base.InitPopup(skillId);
        var step = Next.GetDesignSkillLimitBreakUp()!;
        var look = TableManager.Require<DesignSkillLimitBreak>().Require(Next._evolution);
        Comparison.ShowCaptions(Texts.Get(Skill.GetDesignCharacterSkill()!._name), Texts.Get(look._name));
        Node.SetText("LimitBreakLvDescription/BeforeLvLabel", $"Lv. {Skill.GetDesignSkillLimitBreakUp()?._maxLevel ?? 0}");
        Node.SetText("LimitBreakLvDescription/AfterStatLabel", $"Lv. {step._maxLevel}");
        Node.SetIcon("LimitBreakEffect/Icon", look._sprite);
        Node.SetText("LimitBreakEffect", TableManager.GetContentsFunctionDesc(step._contentsFunctionData));
    }

    /// <summary>The limit is broken: a plain detail screen gives way to that for such skills.</summary>
    public void SkillLimitBreak()
    {
        Close();
        if (_view.Alive() && PopupManager.Find<PopupSkill_ActiveDetailInfo>() is { } plain)
        {
            plain.Close();
            var detail = PopupManager.Open<PopupSkill_ActiveLimitBreakDetailInfo>();
            detail.InitPopup(_view, Skill._skillId);
            detail.Ack(SkillViewBase.AckState.FameUpSkill, Skill._skillId);
        }
    }

    public override void PopupCloseCall()
    {
        if (_view.Alive())
        {
            _view.InitAutoCurrency(isLimitBreakUp: false);
        }
    }
}
