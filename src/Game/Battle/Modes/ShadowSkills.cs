/*
 * Counts up a timer for each active skill and has the hero use the skill once its cool time is
 * reached and it has a target. The list is built once from the user's skills, and Step must be
 * called with the seconds passed. The timers stand still while the hero can't cast or the global
 * cool time runs.
 */
namespace Brimoth;

/// <summary>Fires the active skills of a shadow user's hero by their cool times.</summary>
public sealed class ShadowSkills(ShadowUser user, BattleObjectHero hero)
{
    private readonly float _globalCoolTimeMax = TableManager.GameConfig("skill_globalCooltime", 1f);
    private readonly List<SkillCondition.SkillConditionData> _skillConditionData = [];

    private readonly List<SkillCondition.SkillConditionData> _skillData = [.. ActiveSkills(user)];

    private float _globalCoolTime;

    public void Step(float seconds)
    {
        if (!hero.CanCast)
        {
            return;
        }

        if (_globalCoolTime > 0)
        {
            // The step ends here even when the rest reaches 0: with 1 second and steps of 0.5, two
            // steps only count down and the third tries the skills.
            _globalCoolTime -= seconds;
            return;
        }

        foreach (var skill in _skillData)
        {
            // The time is added before the target is checked, so a ready skill without a target
            // stays ready and fires once a step finds one.
            if ((skill._coolTime += seconds) >= skill._designSkill._coolTime && hero.HasTarget(skill))
            {
                Use(skill);
            }
        }
    }

    private static IEnumerable<SkillCondition.SkillConditionData> ActiveSkills(ShadowUser user)
    {
        foreach (var skill in user._skills)
        {
            if (skill.GetDesignCharacterSkill()?._category == DesignCharacterSkill.Data.Category.Active && skill.GetDesignSkill() is { } row)
            {
                yield return new() { _designSkill = row, _baseSkillLevel = skill._level, _contentsSkillLevel = skill._level };
            }
        }
    }

    private void Use(SkillCondition.SkillConditionData skill)
    {
        _skillConditionData.Clear();
        _skillConditionData.Add(skill);
        hero.UseSkill(_skillConditionData);
        skill._coolTime = 0;
        _globalCoolTime = _globalCoolTimeMax;
    }
}
