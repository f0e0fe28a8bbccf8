namespace Brimoth;

/// <summary>The next fame of a passive skill, with its bonus and the option slots that it opens.</summary>
public sealed class PopupSkillPassiveFameUp() : PopupSkillFameStep(ReachedText, NotReachedText)
{
    private const int ReachedText = 21112;
    private const int NotReachedText = 21113;

    public override void InitPopup(int skillId)
    {
        base.InitPopup(skillId);
        Node.SetText("FameBonus", TableManager.GetContentsFunctionDesc(NextFame._contentsFunctionData));
        var options = Node.Require("RandomOptionPosition").Add<ContentsRandomOptionViewSkill>();
        options.Init();
        options.SetData(skillId);
        options.SetNextOpen(Next._fame);
    }
}
