using Category = Brimoth.DesignCharacterSkill.Data.Category;

namespace Brimoth;

/// <summary>The player's skills.</summary>
public sealed partial class SkillManager : RecordManager<SkillManager, Skill>
{
    public void SetSkillList(List<Skill> list, bool contentsFunctionDataUpdate) => Replace(list, contentsFunctionDataUpdate);

    public void SetSkill(Skill skill, bool contentsFunctionDataUpdate)
    {
        Put(skill, contentsFunctionDataUpdate);
        if (contentsFunctionDataUpdate)
        {
            MissionProgressManager.Instance.UpdateSkillMission();
        }
    }

    /// <summary>One level on the client, past the cap a limit-break level. The caller books its price and reports it.</summary>
    public void LevelUp(Skill skill)
    {
        skill.level++;
        SetSkill(skill, contentsFunctionDataUpdate: true);
        MissionProgressManager.Instance.AddMissionProgress(DesignCriteria.Data.TYPE.Skill_LevelUp, 1);
    }

    public Skill? GetSkill(int skillId) => Find(skillId);

    /// <summary>The player's skill, or the skill as he would get it.</summary>
    public Skill GetOwnedOrFresh(int skillId) => GetSkill(skillId) ?? new Skill { _skillId = skillId, level = 1 };

    public bool IsHave(int skillId) => _list.ContainsKey(skillId);

    public int GetSkillFame(int skillId) => GetSkill(skillId)?._fame ?? 0;

    /// <summary>By skill id, in the order in which they came.</summary>
    public OrderedDictionary<int, Skill> GetSkillList() => _list;

    /// <summary>The level with all bonuses; a skill not owned is taken at level 1.</summary>
    public int GetSkillLevel(int skillId) =>
        GetSkillLevel(skillId, GetSkill(skillId)?._level ?? 1, PartyManager.Instance.GetCurrentPartyBattleCharacter());

    /// <summary>The fame of all active skills together.</summary>
    public int GetSkillBonusPoint() =>
        _list.Values.Sum(static skill => skill.GetDesignCharacterSkill()?._category == Category.Active ? skill._fame : 0);

    public DesignSkillBonusLevel.Data GetSkillBonusLevel() => TableManager.Require<DesignSkillBonusLevel>().GetLevel(GetSkillBonusPoint())!;

    /// <summary>Products in single precision, each cut to a whole number.</summary>
    public long GetBattlePoint()
    {
        var hero = PartyManager.Instance.GetCurrentPartyBattleCharacter();
        var points = 0L;
        foreach (var skill in _list.Values)
        {
            if (skill.GetDesignSkillGrade() is { } grade)
            {
                points += Num.ToLong(grade._battlePointLevelValue * (GetSkillLevel(skill._skillId, skill._level, hero)
                    + skill._limitBreakLevel))
                    + Num.ToLong(grade._battlePointFameValue * skill._fame);
            }
        }

        return points;
    }

    private static int GetSkillLevel(int skillId, int level, Character? hero) =>
        Num.ToInt(ContentsFunction.GetValue((int)FunctionType.Skill_Level, level, hero, skillId));

    // ---- What can be done

    /// <summary>The skill is at its cap, and there is a next fame.</summary>
    public bool CheckFameUp(int skillId) => FindFameUp(skillId) is not null;

    public bool IsFameUp(int skillId) => FindFameUp(skillId) is { } next && CheckConsume.CheckConsumeResult(next._needItem);

    /// <summary>It can be learned.</summary>
    public bool IsGet(int skillId) =>
        !IsHave(skillId)
        && TableManager.Get<DesignCharacterSkill>()?.FindSkillId(skillId) is { } row
        && (row._needSkillBonusLevel <= 0 || GetSkillBonusLevel().level >= row._needSkillBonusLevel)
        && CheckConsume.CheckConsumeResult(row._needItem);

    public bool IsNew() => IsNew(Category.Active) || IsNew(Category.Passive);

    public bool IsNew(Category category) =>
        _list.Values.Any(skill => skill.GetDesignCharacterSkill()?._category == category && IsFameUp(skill._skillId))
        || Rows(category).Exists(row => IsGet(row._skillId));

    private DesignSkillFameUp.Data? FindFameUp(int skillId) =>
        GetSkill(skillId) is { } skill && skill.GetDesignSkillFameUp() is { } row && skill._level >= row._maxLevel
            ? row.Next() : null;

    /// <summary>Materials left over once the fame is at its top.</summary>
    public OrderedDictionary<int, long> GetSellList(int skillId) =>
        GetSkill(skillId) is { } skill && skill.GetDesignSkillFameUp() is { } last && last.Next() is null
            ? SellList.OfSteps(last, skill._fame, first: 2, static row => row.Before(), static row => row._needItem)
            : [];

    /// <summary>Of all skills that the player has not locked.</summary>
    public OrderedDictionary<int, long> GetSellList(Category category) => SellList.Merge(Rows(category)
        .Where(row => GetSkill(row._skillId) is not { _isLock: true })
        .Select(row => GetSellList(row._skillId)));

    protected override int KeyOf(Skill record) => record._skillId;

    protected override void AddBonuses(List<ContentsFunctionData> list) =>
        list.AddSkills(_list.Values, GetPassiveSkillIds().Select(GetSkill).OfType<Skill>());

    private static List<DesignCharacterSkill.Data> Rows(Category category) =>
        TableManager.Get<DesignCharacterSkill>()?.GetList(category) ?? [];
}
