namespace Brimoth;

/// <summary>Fills its <see cref="RowList"/> with the bonus of each fame and limit break of a skill, grey until reached.</summary>
public sealed class SkillBonusList : Component
{
    /// <summary>For rows that have no room for the name of what the bonus raises.</summary>
    public bool _isNameHidden;

    private (int SkillId, int PackedFame) _shown;

    /// <summary>Does nothing while the skill and its fame stay the same.</summary>
    public void Show(Skill skill)
    {
        if (_shown == (skill._skillId, skill.fame))
        {
            return;
        }

        _shown = (skill._skillId, skill.fame);
        var steps = FameSteps(skill).Concat(LimitBreakSteps(skill));
        Node.Require<RowList>().Fill(steps.Where(step => step.Bonus is not null), (line, step) =>
        {
            line.SetCollectible("Mark", step.Mark, step.IsReached);
            line.SetText("Mark/Step", $"{step.Number}");
            line.SetOn("", step.IsReached).SetText("", _isNameHidden
                ? TableManager.GetContentsFunctionValue(step.Bonus!)
                : TableManager.GetContentsFunctionDesc(step.Bonus!));
        });
    }

    private static IEnumerable<Step> FameSteps(Skill skill)
    {
        var row = skill.GetDesignCharacterSkill()!;
        return Enumerable.Range(1, row._maxFame).Select(fame => new Step(
            fame,
            TableManager.Require<DesignSkillFame>().Require(fame)._sprite,
            LastBonus(TableManager.Require<DesignSkillFameUp>().GetData(row._fameUpType, fame)?._contentsFunctionData),
            fame <= skill._fame));
    }

    private static IEnumerable<Step> LimitBreakSteps(Skill skill)
    {
        var row = skill.GetDesignCharacterSkill()!;
        return Enumerable.Range(1, row._maxLimitBreak).Select(evolution => new Step(
            evolution,
            TableManager.Require<DesignSkillLimitBreak>().Require(evolution)._sprite,
            LastBonus(TableManager.Require<DesignSkillLimitBreakUp>().GetData(row._limitBreakUpType, evolution)?._contentsFunctionData),
            evolution <= skill._evolution));
    }

    private static ContentsFunctionData? LastBonus(List<ContentsFunctionData>? bonuses) => bonuses?.FindLast(bonus => bonus._designId != 0);

    private readonly record struct Step(int Number, SpriteData Mark, ContentsFunctionData? Bonus, bool IsReached);
}
