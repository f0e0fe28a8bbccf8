namespace Brimoth;

/// <summary>Fires the active skills of a shadow user's hero by their cool times.</summary>
public sealed class ShadowSkills(ShadowUser user, BattleObjectHero hero)
{
    private readonly float _globalCoolTimeMax = TableManager.GameConfig("skill_globalCooltime", 1f);
    private readonly List<SkillTarget.SkillTargetData> _targetDataList = [];
    private readonly List<SkillCondition.SkillConditionData> _used = [];

    private readonly List<SkillCondition.SkillConditionData> _skills =
    [
        .. from skill in user._skills
           where skill.GetDesignCharacterSkill()?._category == DesignCharacterSkill.Data.Category.Active && skill.GetDesignSkill() is not null
           select new SkillCondition.SkillConditionData
           {
               _designSkill = skill.GetDesignSkill()!, _baseSkillLevel = skill._level, _contentsSkillLevel = skill._level,
           },
    ];

    private float _globalCoolTime;

    public void Step(float seconds)
    {
        if (hero.IsStunnedOrFrozen || hero._isKnockBack)
        {
            return;
        }

        if (_globalCoolTime > 0)
        {
            _globalCoolTime -= seconds;
            return;
        }

        foreach (var skill in _skills)
        {
            if ((skill._coolTime += seconds) >= skill._designSkill._coolTime && HasTarget(skill))
            {
                Use(skill);
            }
        }
    }

    private bool HasTarget(SkillCondition.SkillConditionData skill)
    {
        var aimed = skill._designSkill.IsCustomSkillTarget() ?? skill._designSkill;
        hero.FindTarget(_targetDataList, aimed, skill._baseSkillLevel, skill._contentsSkillLevel);
        return _targetDataList.Exists(static record => record._targetList.Count > 0);
    }

    private void Use(SkillCondition.SkillConditionData skill)
    {
        _used.Clear();
        _used.Add(skill);
        hero.UseSkill(_used);
        skill._coolTime = 0;
        _globalCoolTime = _globalCoolTimeMax;
    }
}
