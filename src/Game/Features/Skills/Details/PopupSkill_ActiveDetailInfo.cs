/*
 * Supplies what an active skill adds to the shared detail popup, as overrides of
 * PopupSkillDetail's hooks. The header and the level text show effective values, with bonuses
 * counted in, not the bare table or record numbers. A skill that isn't owned is gated by the
 * player's skill bonus level, which is read afresh on each use and checked both for display and on
 * learning. Fame and limit break are handed over to popups of their own.
 */
namespace Brimoth;

/// <summary>An active skill's details, with its mana cost and the bonus of each fame and limit break.</summary>
public class PopupSkill_ActiveDetailInfo() : PopupSkillDetail(PopupItemSellConfirm.SellType.Skill_Active)
{
    private const int BonusLevelText = 20841;
    private const int NeedsBonusLevelText = 20842;
    private const int ManaText = 20903;

    private static int BonusLevel => Skills.GetSkillBonusLevel().level;

    public override bool Message(UIButton btn)
    {
        if (btn.Node.Name == "LimitBreakBtn")
        {
            PopupManager.Open<PopupSkillLimitBreak>().InitPopup(View, SkillId);
            return true;
        }

        return base.Message(btn);
    }

    protected override PopupSkillEquipBase OpenEquipPopup() => PopupManager.Open<PopupSkillEquipt>();

    protected override PopupSkillFameStep OpenFameUp() => PopupManager.Open<PopupSkillFameUp>();

    /// <summary>
    /// The bracket holds only the levels gained on top of the record: level 10 with a total of 13
    /// reads "LV. 10(+3)".
    /// </summary>
    protected override string FormatLevel(Skill skill, int cap) =>
        $"LV. {skill._level}(+{Skills.GetSkillLevel(SkillId) - skill._level}) / {cap}";

    protected override string GetLastButton(Skill skill) => skill.GetProgress().NextFamePrice is null ? "LvMax" : "LimitBreakBtn";

    protected override void ShowHeader(Skill skill)
    {
        base.ShowHeader(skill);
        var hero = PartyManager.Instance.GetCurrentPartyBattleCharacter();
        // The table cost and the surcharge of the current fame are added first, with 0 where the
        // fame has no row. ContentsFunction then works on that sum for the current party
        // character, so the number can differ between heroes.
        var baseMana = TableManager.Require<DesignSkill>().Require(SkillId)._needMP + (skill.GetDesignSkillFameUp()?._plusNeedMp ?? 0);
        var mana = ContentsFunction.GetValue((int)FunctionType.Skill_NeedMP, baseMana, hero, SkillId);
        Node.SetText("Header/MP", ManaText, Num.ToInt(mana));
    }

    protected override void ShowNotOwned(Node page)
    {
        base.ShowNotOwned(page);
        // Hidden as soon as the level equals the requirement. Learn makes the same comparison, so
        // change both together.
        page.SetActive("NeedSkillFameLv", BonusLevel < Row._needSkillBonusLevel);
        page.SetText("NeedSkillFameLv", BonusLevelText, BonusLevel, Row._needSkillBonusLevel);
    }

    protected override void Learn(UIButton button)
    {
        if (BonusLevel < Row._needSkillBonusLevel)
        {
            InstanceMsg.AddMsg(Texts.Format(NeedsBonusLevelText, Row._needSkillBonusLevel));
        }
        else
        {
            base.Learn(button);
        }
    }
}
