namespace Brimoth;

/// <summary>Confirms a limit break, which follows the last fame and adds levels beyond the cap and a bonus.</summary>
public sealed class PopupSkillLimitBreak : PopupSkillRankStep
{
    private SkillViewList? _view;

    protected override string ConfirmButton => "LimitBreakBtn";

    /// <param name="view">Its currency bar shows the limit-break materials while this popup is open.</param>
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

    /// <summary>The server has confirmed the limit break: replaces a plain detail popup with the limit-break one.</summary>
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
