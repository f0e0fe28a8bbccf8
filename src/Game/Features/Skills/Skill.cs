using System.Text.Json.Serialization;

namespace Brimoth;

/// <summary>The four values of a skill out of the two numbers that hold them, and its rows. A row that is missing is null.</summary>
public sealed partial class Skill
{
    /// <summary>What a number becomes when something beyond its bounds is written into it.</summary>
    private const int OutOfRange = -1;

    private DesignCharacterSkill.Data? _designCharacterSkill;

    /// <summary>Up to the cap of the present fame. Reaching it keeps the limit break, anything below drops it.</summary>
    [JsonIgnore]
    public int _level
    {
        get => GetProgress().Level;
        set
        {
            if (GetDesignCharacterSkill() is not null)
            {
                level = MaxLevel is not { } max ? 0
                    : value < 0 || value > max ? OutOfRange
                    : value == max ? value + _limitBreakLevel
                    : value;
            }
        }
    }

    [JsonIgnore]
    public int _limitBreakLevel
    {
        get => GetProgress().LimitBreakLevel;
        set
        {
            if (GetDesignCharacterSkill() is not null)
            {
                level = MaxLevel is not { } max ? 0
                    : value < 0 || value > max ? OutOfRange
                    : value >= 1 ? max + value
                    : _level;
            }
        }
    }

    [JsonIgnore]
    public int _fame
    {
        get => GetProgress().Fame;
        set => fame = GetDesignCharacterSkill() is not { } row ? 0
            : value < 0 || value > row._maxFame ? OutOfRange
            : value == row._maxFame ? value + _evolution
            : value;
    }

    /// <summary>The limit breaks done.</summary>
    [JsonIgnore]
    public int _evolution
    {
        get => GetProgress().Evolution;
        set => fame = GetDesignCharacterSkill() is not { } row ? 0
            : value < 0 || value > row._maxLimitBreak ? OutOfRange
            : value >= 1 ? row._maxFame + value
            : _fame;
    }

    private int? MaxLevel => GetDesignSkillFameUp()?._maxLevel;

    /// <summary>All 0 for an unknown skill.</summary>
    public SkillProgress GetProgress() => GetDesignCharacterSkill() is { } row ? SkillProgress.Of(row, level, fame) : default;

    public DesignCharacterSkill.Data? GetDesignCharacterSkill()
    {
        if (_designCharacterSkill?._skillId != _skillId)
        {
            _designCharacterSkill = TableManager.Get<DesignCharacterSkill>()?.FindSkillId(_skillId);
            if (_designCharacterSkill is null)
            {
                MissingRows.Report("skill", _skillId);
            }
        }

        return _designCharacterSkill;
    }

    public DesignSkill.Data? GetDesignSkill() => TableManager.Get<DesignSkill>()?.GetData(_skillId);

    public DesignSkillLevel.Data? GetDesignSkillLevel() =>
        GetDesignCharacterSkill() is { } row ? TableManager.Get<DesignSkillLevel>()?.GetData(row._levelUpType, _level) : null;

    public DesignSkillFameUp.Data? GetDesignSkillFameUp() =>
        GetDesignCharacterSkill() is { } row ? TableManager.Get<DesignSkillFameUp>()?.GetData(row._fameUpType, _fame) : null;

    public DesignSkillFame.Data? GetDesignSkillFame() => TableManager.Get<DesignSkillFame>()?.GetData(_fame);

    public DesignSkillGrade.Data? GetDesignSkillGrade() =>
        TableManager.Get<DesignSkillGrade>()?.GetData(GetDesignCharacterSkill()?._skillGrade ?? 0);

    public DesignSkillLimitBreakUp.Data? GetDesignSkillLimitBreakUp() =>
        GetDesignCharacterSkill() is { } row
            ? TableManager.Get<DesignSkillLimitBreakUp>()?.GetData(row._limitBreakUpType, _evolution) : null;

    public DesignSkillLimitBreakLevel.Data? GetDesignSkillLimitBreakLevel() => GetDesignCharacterSkill() is { } row
        ? TableManager.Get<DesignSkillLimitBreakLevel>()?.GetData(row._limitBreakLevelType, _limitBreakLevel)
        : null;

    /// <summary>The text as the battle hero would use it.</summary>
    public string GetSkillDescription() => TableManager.Get<DesignCharacterSkill>()?.GetDescription(
        _skillId, PartyManager.Instance.GetCurrentPartyBattleCharacter(), _level, SkillManager.Instance.GetSkillLevel(_skillId))
            ?? "";
}
