namespace Brimoth;

/// <summary>Base of the fame and limit-break popups: the skill before and after, and the price. Both send the same call.</summary>
public abstract class PopupSkillRankStep : PopupBase
{
    /// <summary>As it was when the screen opened; the answer brings a new record.</summary>
    protected Skill Skill { get; private set; } = null!;

    /// <summary>A preview of the skill after the step. No manager holds it.</summary>
    protected Skill Next { get; private set; } = null!;

    protected BeforeAfter Comparison => Node.Require<BeforeAfter>("SkillCard");

    /// <summary>The name of the button that pays.</summary>
    protected abstract string ConfirmButton { get; }

    private OrderedDictionary<int, long> Price => Skill.GetProgress().NextFamePrice!;

    /// <param name="skillId">An owned skill that has a next fame or limit break.</param>
    public virtual void InitPopup(int skillId)
    {
        Skill = SkillManager.Instance.GetOwnedOrFresh(skillId);
        Next = new Skill { _skillId = skillId, level = Skill.level, fame = Skill.fame + 1 };
        Comparison.ShowCards(holder => AddCard(holder, Skill), holder => AddCard(holder, Next));
        UpdateItem();
    }

    public override bool Message(UIButton btn)
    {
        if (btn.Node.Name == ConfirmButton)
        {
            Confirm(btn);
            return true;
        }

        if (btn.Node.Name == "Close")
        {
            Close();
            return true;
        }

        return false;
    }

    public override void UpdateItem()
    {
        CheckConsume.Add(Node.Require("NeedItem/ItemCardPosition"), Price).MarkMissing();
        Node.Require<PriceButton>(ConfirmButton).Show(Price);
    }

    protected virtual void Confirm(UIButton button)
    {
        if (CheckConsume.CheckConsumeResult(Price))
        {
            WebConnector.Add<WWWFameUpSkill>().Send(req => req._skillId = Skill._skillId, button);
        }
        else
        {
            InstanceMsg.AddMsg(Texts.NotEnoughMaterials);
        }
    }

    private static void AddCard(Node holder, Skill skill) =>
        SkillCard.Add(holder, skill.GetDesignCharacterSkill()!._category, skill, isSubInfo: true).HideCount();
}
