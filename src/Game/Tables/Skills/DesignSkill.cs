namespace Brimoth;

/// <summary>All skills: when they fire, what they cost, how they look, and the functions that make up their effect.</summary>
public sealed class DesignSkill() : KeyTable<int, DesignSkill.Data>(r => new Data(r), row => row._id)
{
    /// <summary>
    /// Fills the tags of the skill's text, such as {&lt;value,1,2&gt;}: the second value of the first function.
    /// Without a hero no bonus counts.
    /// </summary>
    public string GetDescription(int skillId, IStatOwner? character, int baseSkillLevel, int contentsSkillLevel) =>
        GetData(skillId) is { } skill ? new SkillDescription(skill, character, baseSkillLevel, contentsSkillLevel).Build() : "";

    public sealed class Data(RowReader r)
    {
        public readonly int _id = r.Int("id");
        public readonly int _description = r.Int("description");
        public readonly ActiveTiming _activeTiming = r.Enum<ActiveTiming>("activeTiming");
        public readonly Condition _condition = r.Enum<Condition>("condition");
        public readonly int _conditionValue = r.Int("conditionValue");
        public readonly int _priority = r.Int("priority");
        public readonly int _activeCount = r.Int("activeCount");
        public readonly int _needMP = r.Int("needMP");
        public readonly int _attribute = r.Int("attribute");

        /// <summary>Seconds from the start of the action to the hit.</summary>
        public readonly float _damageCastingTime = r.Float("damageCastingTime");

        public readonly CoolTimeType _coolTimeType = r.Enum<CoolTimeType>("coolTimeType");
        public readonly float _coolTime = r.Float("coolTime");
        public readonly string _actionAnimation = r.Text("actionAnimation");
        public readonly List<int> _attackEffect = r.Ints("attackEffect");
        public readonly int _damageCastingTimeAttackEffect = r.Int("damageCastingTimeAttackEffect");
        public readonly int _arrowEffectStartingPositionX = r.Int("arrowEffectStartingPositionX");
        public readonly int _arrowEffectStartingPositionY = r.Int("arrowEffectStartingPositionY");
        public readonly List<int> _skillFunctionId = r.Ints("skillFunctionID");
        public readonly List<int> _skillFunctionLevel = r.ParallelList("skillFunctionID", "skillFunctionLevel", r.Ints);
        public readonly float _screenShaking = r.Float("screenShaking");

        public enum ActiveTiming
        {
            Normal = 0,
            Immediately = 1,
        }

        public enum Condition
        {
            None = 0,
            AttackSpeed = 1,
            Attack = 2,
            Hit = 3,
            HP_Rate_Less = 4,
            HP_Rate_Over = 5,
            Distance = 6,
            DamageTime = 7,
            One_Target = 8,
            Continue_Hit = 9,
        }

        public enum CoolTimeType
        {
            None = 0,
            Init_MaxCoolTime = 1,
            Init_NoneCoolTime = 2,
        }

        public enum Attribute
        {
            None = 0,
            Fire = 1,
            Ice = 2,
            Electric = 3,
            Wind = 4,
            Max = 5,
        }

        public bool IsSkillFunction() => _skillFunctionId.Count > 0;

        /// <summary>
        /// Adds the skill's functions at the given levels to the caller's list; -1 takes the levels of this row, the
        /// second one raised by the hero's bonuses.
        /// </summary>
        public void GetSkillFunction(IStatOwner? character, int baseSkillLevel, int contentsSkillLevel, List<SkillStep> steps)
        {
            var functions = TableManager.Require<DesignSkillFunction>();
            for (var i = 0; i < _skillFunctionId.Count; i++)
            {
                if (functions.GetData(_skillFunctionId[i]) is not { } rows)
                {
                    continue;
                }

                var (baseLevel, level) = (baseSkillLevel, contentsSkillLevel);
                if (baseSkillLevel < 0)
                {
                    baseLevel = level = _skillFunctionLevel[i];
                    if (character is not null)
                    {
                        level = Num.ToInt(character.GetStat((int)FunctionType.Skill_Level, baseLevel, _id));
                    }
                }

                foreach (var row in rows)
                {
                    steps.Add(new SkillStep(row, baseLevel, level));
                }
            }
        }

        /// <summary>The skill that a dash of this one names as its target; null without such a dash.</summary>
        public Data? IsCustomSkillTarget()
        {
            var functions = TableManager.Require<DesignSkillFunction>();
            foreach (var id in _skillFunctionId)
            {
                foreach (var row in functions.GetData(id) ?? DesignSkillFunction.None)
                {
                    if (row._functionType is DesignSkillFunction.Data.FunctionType.Dash
                        or DesignSkillFunction.Data.FunctionType.JumpDash)
                    {
                        return row._value is [_, _, _, var skillId, ..] ? TableManager.Require<DesignSkill>().GetData(Num.ToInt(skillId)) : null;
                    }
                }
            }

            return null;
        }
    }
}
