using System.Globalization;

namespace Brimoth;

/// <summary>
/// All skills: when they fire, what they cost, how they look, and the functions that make up their effect. Also writes
/// the text that describes a skill at given levels.
/// </summary>
public sealed class DesignSkill() : KeyTable<int, DesignSkill.Data>(r => new Data(r), row => row._id)
{
    /// <summary>
    /// Fills the tags of the skill's text, such as {&lt;value,1,2&gt;}: the second value of the first function.
    /// Without a hero no bonus counts.
    /// </summary>
    public string GetDescription(int skillId, IStatOwner? character, int baseSkillLevel, int contentsSkillLevel)
    {
        if (GetData(skillId) is not { } skill)
        {
            return "";
        }

        var steps = new List<SkillStep>();
        skill.GetSkillFunction(character, baseSkillLevel, contentsSkillLevel, steps);
        ShowSummonedFunction(steps);
        var text = TableManager.String(skill._description);
        var arguments = new List<object>();
        try
        {
            while (text.IndexOf('<') is >= 0 and var start)
            {
                var end = text.IndexOf('>', start);
                var tag = text[start..(end + 1)];
                var words = UtilXml.Split(tag[1..^1]);
                var isPercent = words[0] == "value" && end + 2 < text.Length && text[end + 2] == 'P';
                arguments.Add(words[0] == "value"
                    ? Value(Step(steps, words), int.Parse(words[2], CultureInfo.InvariantCulture) - 1, isPercent)
                    : Argument(skill, character, contentsSkillLevel, steps, words));
                if (isPercent)
                {
                    // Behind the "P0}" of the placeholder.
                    text = text.Insert(end + 5, "%");
                }

                text = text.Replace(tag, (arguments.Count - 1).ToString(CultureInfo.InvariantCulture));
            }

            return string.Format(CultureInfo.InvariantCulture, text, [.. arguments]);
        }
        catch (Exception e) when (e is FormatException or ArgumentException or IndexOutOfRangeException)
        {
            Log.Error($"The text {skill._description} does not fit skill {skillId}: {e.Message}");
            return text;
        }
    }

    /// <summary>The text of a summoning skill speaks of what the summoned unit does.</summary>
    private static void ShowSummonedFunction(List<SkillStep> steps)
    {
        if (steps.Exists(step => step.Function.IsSummon())
            && steps[0].Function._value is [var id, ..]
            && TableManager.Get<DesignSkillFunction>()?.GetData(Num.ToInt(id)) is [var summoned, ..])
        {
            steps[0] = steps[0] with { Function = summoned };
        }
    }

    private static SkillStep Step(List<SkillStep> steps, string[] words) =>
        steps[int.Parse(words[1], CultureInfo.InvariantCulture) - 1];

    /// <summary>In decimals: 10 + 0.5 x 0 reads "10.0", and 0.1 + 0.2 reads "0.3".</summary>
    private static string Value(SkillStep step, int index, bool isPercent)
    {
        var function = step.Function;
        var value = Math.Abs((decimal)function._value[index]
            + ((decimal)function._plusValue[index] * (step.BaseLevel - 1))
            + ((decimal)function._contentsFunctionPlusValue[index] * (step.Level - step.BaseLevel)));
        return (isPercent ? decimal.Truncate(value * 10000) / 100 : value).ToString(CultureInfo.InvariantCulture);
    }

    private static string Argument(Data skill, IStatOwner? character, int level, List<SkillStep> steps, string[] words)
    {
        switch (words[0])
        {
            case "coolTime":
                return Num.Text((float)Stat(FunctionType.Skill_CoolTime, skill._coolTime));
            case "targetCount":
                return Num.ToInt(Stat(FunctionType.Skill_TargetCount, Step(steps, words).Function._targetCount))
                    .ToString(CultureInfo.InvariantCulture);
            case "attackDistance":
                var step = Step(steps, words);
                var distance = (float)Stat(FunctionType.Skill_Distance, step.AttackDistance);
                return Num.Text(step.Function._attackDistanceType == DesignSkillFunction.Data.AttackDistanceType.CharacterAttackPlus
                    ? distance + (character?.GetAttackDistance() ?? 0)
                    : distance);
            case "range":
                return Num.Text((float)Stat(FunctionType.Skill_Range, Step(steps, words).Range));
            case "skillLevelCF":
                return TableManager.Get<DesignCharacterSkill>()?.FindSkillId(skill._id) is { } owned
                    && TableManager.Get<DesignSkillLevel>()?.GetData(owned._levelUpType, level) is { } row
                        ? TableManager.GetContentsFunctionDesc(row._contentsFunctionData)
                        : "";
            default:
                return "";
        }

        double Stat(FunctionType type, double value) => character?.GetStat((int)type, value, skill._id) ?? value;
    }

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
        public readonly List<int> _skillFunctionLevel = r.Beside("skillFunctionID", "skillFunctionLevel", r.Ints);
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
            var functions = TableManager.Get<DesignSkillFunction>()!;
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
            var functions = TableManager.Get<DesignSkillFunction>()!;
            foreach (var id in _skillFunctionId)
            {
                foreach (var row in functions.GetData(id) ?? DesignSkillFunction.None)
                {
                    if (row._functionType is DesignSkillFunction.Data.FunctionType.Dash
                        or DesignSkillFunction.Data.FunctionType.JumpDash)
                    {
                        return row._value.Count > 3 ? TableManager.Get<DesignSkill>()!.GetData(Num.ToInt(row._value[3])) : null;
                    }
                }
            }

            return null;
        }
    }
}
