/*
 * Adds the bonus level to the shared skill list: UpdateView reads it once from SkillManager and
 * feeds both the reward panel and the lock labels on the tiles. The base class builds the list and
 * calls AddPreset, OpenDetail and Detail. A skill opens one of two popup types, so Detail has to
 * look for both.
 */
using Category = Brimoth.DesignCharacterSkill.Data.Category;

namespace Brimoth;

/// <summary>The tab of active skills, with the bonus level that their summed fame gives.</summary>
public sealed class SkillViewActive() : SkillViewList(Category.Active)
{
    private const int BonusLevelText = 20836;
    private const int OpensAtLevelText = 20840;

    protected override PopupSkillDetail? Detail =>
        PopupManager.Find<PopupSkill_ActiveLimitBreakDetailInfo>() ?? PopupManager.Find<PopupSkill_ActiveDetailInfo>();

    public override void UpdateView()
    {
        base.UpdateView();
        var bonus = SkillManager.Instance.GetSkillBonusLevel();
        UpdateSkillBonus(bonus);
        UpdateSkillBonusInfo(bonus.level);
    }

    protected override SkillPreset AddPreset() => Node.Require("SkillEquipt").Add<SkillPresetActive>();

    protected override PopupSkillDetail OpenDetail(Skill skill) => skill.GetDesignSkillLimitBreakUp() is null
        ? PopupManager.Open<PopupSkill_ActiveDetailInfo>()
        : PopupManager.Open<PopupSkill_ActiveLimitBreakDetailInfo>();

    /// <summary>
    /// The bar runs from the previous level's needEXP, or 0 without one, to this level's own; after
    /// the last level the end is null.
    /// </summary>
    private void UpdateSkillBonus(DesignSkillBonusLevel.Data bonus) => BonusLevelPanel.Show(
        Node.Require("SkillFameUpReward"), Texts.Format(BonusLevelText, bonus.level), bonus._contentsFunctionData,
        SkillManager.Instance.GetSkillBonusPoint(), bonus.PrevLevel()?.needEXP ?? 0, bonus.NextLevel() is null ? null : bonus.needEXP);

    private void UpdateSkillBonusInfo(int bonusLevel)
    {
        // Zip pairs by position, which is right only because Init filled List from the same Rows.
        // A row that needs level 5 shows its label at bonus level 4 and hides it at 5.
        foreach (var (tile, row) in List.Rows.Zip(Rows))
        {
            if (tile.SetActive("OpenSkillFameLv", bonusLevel < row._needSkillBonusLevel))
            {
                tile.SetText("OpenSkillFameLv", OpensAtLevelText, row._needSkillBonusLevel);
            }
        }
    }
}
