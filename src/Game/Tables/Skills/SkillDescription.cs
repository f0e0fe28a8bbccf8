/*
 * Turns a skill's text template into readable text with the numbers of the given levels. The steps
 * are collected once, on construction; Build fetches the text, and FillTags swaps each tag for a
 * numbered placeholder, gets its argument from GetArgument and formats everything at the end.
 * Numbers that a character can change go through GetStat, which returns them unchanged when there
 * is no character.
 */
using System.Globalization;

namespace Brimoth;

/// <summary>Builds the text of a skill at given levels by filling its tags, such as {&lt;coolTime&gt;} or {&lt;value,1,2&gt;:P0}.</summary>
internal sealed class SkillDescription(DesignSkill.Data skill, IStatOwner? character, int baseLevel, int level)
{
    /// <summary>What follows the tag in a placeholder for a percentage.</summary>
    private const string PercentFormat = ":P0}";

    private readonly List<SkillStep> _steps = GetSteps(skill, character, baseLevel, level);

    /// <summary>A text that doesn't fit the skill is logged and returned as it is.</summary>
    public string Build()
    {
        var text = Texts.Get(skill._description);
        try
        {
            // A step or value that the skill lacks throws ArgumentOutOfRangeException, which is an
            // ArgumentException, and so does a missing closing bracket. Too few words in a tag
            // throw IndexOutOfRangeException, and a word that isn't a number FormatException.
            return FillTags(text);
        }
        catch (Exception e) when (e is FormatException or ArgumentException or IndexOutOfRangeException)
        {
            Log.Error($"The text {skill._description} does not fit skill {skill._id}: {e.Message}");
            return text;
        }
    }

    private static List<SkillStep> GetSteps(DesignSkill.Data skill, IStatOwner? character, int baseLevel, int level)
    {
        var steps = new List<SkillStep>();
        skill.GetSkillFunction(character, baseLevel, level, steps);

        // The text of a summoning skill describes what the summoned unit does.
        if (steps.Exists(static step => step.Function.IsSummon()) && steps[0].Function._value is [var functionId, ..]
            && TableManager.Get<DesignSkillFunction>()?.GetData(Num.ToInt(functionId)) is [var summoned, ..])
        {
            // Copies the step with another function but the same levels, so the summoned unit's
            // numbers grow with the summoning skill. Only the first row of the summoned id is
            // used.
            steps[0] = steps[0] with { Function = summoned };
        }

        return steps;
    }

    /// <summary>Turns each tag into a numbered placeholder, and then formats the text.</summary>
    private string FillTags(string text)
    {
        var arguments = new List<object>();
        while (text.IndexOf('<') is >= 0 and var start)
        {
            var end = text.IndexOf('>', start) + 1;
            var tag = text[start..end];
            var words = UtilXml.Split(tag[1..^1]);
            var isPercent = words[0] == "value" && text.AsSpan(end) is [_, 'P', ..];
            if (isPercent)
            {
                // The arguments are strings, on which P0 has no effect, so the percent sign has to
                // be written into the text. This comes before the replacement below, while end
                // still fits the text: {0:P0}% with "25" reads 25%.
                text = text.Insert(end + PercentFormat.Length, "%");
            }

            // Replaces all copies of the tag at once, so they share one argument. The count is
            // taken before the argument is added, which makes it that argument's index.
            text = text.Replace(tag, arguments.Count.ToString(CultureInfo.InvariantCulture), StringComparison.Ordinal);
            arguments.Add(GetArgument(words, isPercent));
        }

        return string.Format(CultureInfo.InvariantCulture, text, [.. arguments]);
    }

    /// <summary>
    /// The first word names the number, the second the step and the third the value within it:
    /// value,1,2 is the second value of the first step. An unknown name leaves an empty text.
    /// </summary>
    private string GetArgument(string[] words, bool isPercent) => words[0] switch
    {
        "value" => GetValue(GetStep(words), ParseIndex(words[2]), isPercent),
        "coolTime" => Num.Text((float)GetStat(FunctionType.Skill_CoolTime, skill._coolTime)),
        "targetCount" => $"{Num.ToInt(GetStat(FunctionType.Skill_TargetCount, GetStep(words).Function._targetCount))}",
        "attackDistance" => Num.Text(GetDistance(GetStep(words))),
        "range" => Num.Text((float)GetStat(FunctionType.Skill_Range, GetStep(words).Range)),
        "skillLevelCF" => GetLevelBonuses(),
        _ => "",
    };

    private SkillStep GetStep(string[] words) => _steps[ParseIndex(words[1])];

    /// <summary>Tags count from 1.</summary>
    private static int ParseIndex(string word) => int.Parse(word, CultureInfo.InvariantCulture) - 1;

    /// <summary>In decimals: 10 + 0.5 x 0 reads "10.0", and 0.1 + 0.2 reads "0.3".</summary>
    private static string GetValue(SkillStep step, int index, bool isPercent)
    {
        var function = step.Function;
        // The same sum as SkillStep.Value, but in decimal to avoid binary rounding noise. The sign
        // is dropped, so -0.2 reads 0.2.
        var value = Math.Abs((decimal)function._value[index]
            + ((decimal)function._plusValue[index] * (step.BaseLevel - 1))
            + ((decimal)function._contentsFunctionPlusValue[index] * (step.Level - step.BaseLevel)));
        // Percentages are cut after two decimals, not rounded: 0.12349 becomes 1234.9, then 1234,
        // then 12.34.
        return Num.Text(isPercent ? decimal.Truncate(value * 10000) / 100 : value);
    }

    private float GetDistance(SkillStep step)
    {
        var addsOwnDistance = step.Function._attackDistanceType == DesignSkillFunction.Data.AttackDistanceType.CharacterAttackPlus;
        // The unit's own distance is added after the stat has been applied, so the skill's
        // distance stat doesn't change it.
        return (float)GetStat(FunctionType.Skill_Distance, step.AttackDistance) + (addsOwnDistance ? character?.GetAttackDistance() ?? 0 : 0);
    }

    /// <summary>
    /// Finds the skill's level-up type through its DesignCharacterSkill row, then the bonuses of
    /// that type at the level after bonuses. Without either row the text is empty.
    /// </summary>
    private string GetLevelBonuses() => TableManager.Get<DesignCharacterSkill>()?.FindSkillId(skill._id) is { } owned
        && TableManager.Get<DesignSkillLevel>()?.GetData(owned._levelUpType, level) is { } row
        ? TableManager.GetContentsFunctionDesc(row._contentsFunctionData)
        : "";

    private double GetStat(FunctionType type, double value) => character?.GetStat((int)type, value, skill._id) ?? value;
}
