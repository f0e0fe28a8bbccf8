namespace Brimoth;

/// <summary>The options of a passive skill. They count only while it is equipped, so the bonus of the full set stands apart.</summary>
public sealed class ContentsRandomOptionViewSkill() : ContentsRandomOptionViewBase(RandomOption.eType.Skill, "Prefab_RandomOption_EquipEffect")
{
    /// <summary>Marks the slots that this fame opens.</summary>
    public void SetNextOpen(int fame)
    {
        foreach (var (line, _) in Grid.Children.Zip(OpenConditions).Where(slot => slot.Second == fame))
        {
            line.ShowOnly("OpenTarget");
        }
    }

    protected override int GetFame(int itemId) => SkillManager.Instance.GetSkillFame(itemId);

    protected override Node PlaceHaveLabel() => HaveLabel;
}
