/*
 * Adds the level condition to the shared rank step: a fame can be bought only once the skill
 * stands at the cap of its present fame. InitPopup shows the old and new fame names and caps, and
 * Confirm tests the same condition again before it lets the base check the price and send the
 * request. Subclasses pass in the two texts for a cap that is reached or not.
 */
namespace Brimoth;

/// <summary>Base of the popups that confirm a skill's next fame, which raises its level cap.</summary>
public abstract class PopupSkillFameStep(int reachedText, int notReachedText) : PopupSkillRankStep
{
    private const int TopLevelText = 21102;
    private const int RaiseLevelFirstText = 46125;

    protected DesignSkillFameUp.Data Fame => Skill.GetDesignSkillFameUp()!;

    protected DesignSkillFameUp.Data NextFame => Next.GetDesignSkillFameUp()!;

    protected override string ConfirmButton => "FameUpBtn";

    private bool IsAtTopLevel => Skill._level >= Fame._maxLevel;

    public override void InitPopup(int skillId)
    {
        // Comes first because it sets Skill and Next, from which Fame and NextFame are read.
        base.InitPopup(skillId);
        Comparison.ShowCaptions(NameOfFame(Skill), NameOfFame(Next));
        Node.SetText("LvDescription", TopLevelText, Fame._maxLevel, NextFame._maxLevel);
        Node.SetText("NeedItem/Level", IsAtTopLevel ? reachedText : notReachedText, Fame._maxLevel);
        Node.SetOn("NeedItem/Level", IsAtTopLevel);
    }

    /// <summary>The fame is raised.</summary>
    public void FameUp() => Close();

    protected override void Confirm(UIButton button)
    {
        // With a cap of 20, level 19 only gets the message, and level 20 goes on to the price
        // check.
        if (IsAtTopLevel)
        {
            base.Confirm(button);
        }
        else
        {
            InstanceMsg.AddMsg(RaiseLevelFirstText);
        }
    }

    private static string NameOfFame(Skill skill) => Texts.Get(TableManager.Require<DesignSkillFame>().Require(skill._fame)._name);
}
