using ActiveTiming = Brimoth.DesignSkill.Data.ActiveTiming;
using Condition = Brimoth.DesignSkill.Data.Condition;
using Kind = Brimoth.DesignSkillFunction.Data.FunctionType;

namespace Brimoth;

/// <summary>Runs the cool times and triggers of a unit's own skills, and tells which of them fire.</summary>
public sealed partial class SkillCondition : Component
{
    /// <summary>As a skill level: use the levels that the skill's row lists.</summary>
    public const int RowLevel = -1;

    /// <summary>Debuffs never stop a unit's attacks altogether.</summary>
    private const float LeastSpeedBuff = -0.99f;

    private readonly List<SkillConditionData> _skillConditionData = [];
    private readonly List<SkillConditionData> _passiveSkillConditionData = [];
    private readonly List<SkillConditionData> _sumConditionData = [];
    private readonly List<SkillConditionData> _useList = [];
    private BattleObjectHero _hero = null!;

    /// <summary>Whose skills the records are.</summary>
    private int _characterId;

    /// <summary>Seconds since a skill without cool time fired; all such skills share it.</summary>
    private float _attackSpeedTime;

    private float _continuousAttackTimer;
    private float _petAttackSpeed;
    private BattleObjectBase? _target;

    /// <summary>The unit's own skills and the passives, in the order in which they are asked.</summary>
    internal IReadOnlyList<SkillConditionData> Skills => _sumConditionData;

    /// <summary>The skills that have fired since the unit appeared.</summary>
    internal IEnumerable<DesignSkill.Data> UsedSkills =>
        _sumConditionData.Where(static record => record._activeCount > 0).Select(static record => record._designSkill);

    public static SkillCondition Get(BattleObjectHero hero)
    {
        var condition = hero.Node.GetOrAdd<SkillCondition>();
        condition.Init(hero);
        return condition;
    }

    /// <summary>Passives that stay keep their clocks and counters.</summary>
    public void InitPassiveSkill(List<Skill> skillList)
    {
        _passiveSkillConditionData.RemoveAll(record => !skillList.Exists(skill => skill._skillId == record._designSkill._id));
        foreach (var skill in skillList)
        {
            if (skill.GetDesignSkill() is not { } row || !row.IsSkillFunction())
            {
                continue;
            }

            var record = _passiveSkillConditionData.Find(known => known._designSkill._id == row._id);
            if (record is null)
            {
                record = NewRecord(row, GetCoolTime(row));
                _passiveSkillConditionData.Add(record);
            }

            record._baseSkillLevel = skill._level;
            record._contentsSkillLevel = Num.ToInt(_hero.SkillStat(FunctionType.Skill_Level, skill._level, row));
        }

        JoinRecords();
    }

    public void InitPetSkill(DesignPet.Data designPet, int petLevel)
    {
        _skillConditionData.Clear();
        _passiveSkillConditionData.Clear();
        if (TableManager.Require<DesignSkill>().GetData(designPet.skill) is { } row)
        {
            var record = NewRecord(row, row._coolTime);
            record._baseSkillLevel = record._contentsSkillLevel = petLevel;
            _skillConditionData.Add(record);
        }

        JoinRecords();
        _petAttackSpeed = TableManager.Require<DesignCharacter>().Require(designPet.characterId)._attackSpeed;
    }

    /// <summary>Seconds between two skills that have no cool time.</summary>
    public float GetAttackSpeed()
    {
        if (_hero._petSummonData is not null)
        {
            return _petAttackSpeed;
        }

        var buff = (float)_hero.GetBuffValue(Kind.AttackSpeed_Buff, BuffCondition.AnyAttribute)
            + (float)_hero.GetBuffValue(Kind.AttackSpeed_Debuff, BuffCondition.AnyAttribute);
        var speed = _hero.GetAttackSpeed();
        return 1 / (speed + (MathF.Max(buff, LeastSpeedBuff) * speed));
    }

    /// <summary>The skills that fire now, at most one of timing Normal; they count as used. The next call refills the list.</summary>
    public List<SkillConditionData> FindUseSkill(ActiveTiming activeTiming)
    {
        _useList.Clear();
        foreach (var record in _sumConditionData)
        {
            // Every ready skill is asked, as asking advances the counter of those that fire on every n-th readiness.
            var isDue = !_hero._isDeath && record._designSkill._activeTiming == activeTiming && IsReady(record) && IsTriggered(record)
                && IsWorthIt(record);
            if (isDue && (activeTiming != ActiveTiming.Normal || _useList.Count == 0))
            {
                _useList.Add(record);
            }
        }

        foreach (var record in _useList)
        {
            var rest = RestOf(record);
            record.Fire();
            if (record.HasCoolTime)
            {
                record._coolTime = rest;
            }
            else
            {
                _attackSpeedTime = rest;
            }
        }

        return _useList;
    }

    public void AddConditionValue(Condition conditionType, int count)
    {
        foreach (var record in _sumConditionData)
        {
            if (record._designSkill._condition == conditionType)
            {
                record.Count(count);
            }
        }
    }

    /// <summary>Counts the hits in a row on one and the same target.</summary>
    public void CheckSkillConditionOneTargetAttack(BattleObjectBase target)
    {
        foreach (var record in _sumConditionData)
        {
            if (record._designSkill._condition == Condition.One_Target)
            {
                record._conditionValue = target == _target ? record._conditionValue + 1 : 1;
            }
        }

        _target = target;
    }

    protected override void OnUpdate()
    {
        if (!_hero.IsFighting || _hero._stunTime > 0)
        {
            return;
        }

        var deltaTime = Time.Delta;
        _attackSpeedTime += deltaTime;
        foreach (var record in _sumConditionData)
        {
            record.Advance(deltaTime, _continuousAttackTimer);
        }
    }

    private void Init(BattleObjectHero hero)
    {
        _hero = hero;
        _attackSpeedTime = GetAttackSpeed();
        _continuousAttackTimer = TableManager.Require<DesignGameConfig>()._continuousAttackTimer;
        _target = null;

        // A pooled unit that comes back as the same character waits for all its cool times. In an outfit it may be another hero.
        if (_characterId != hero._character._designId)
        {
            _characterId = hero._character._designId;
            _skillConditionData.Clear();
        }

        _skillConditionData.ForEach(static record => record.Clear());
        if (_skillConditionData.Count == 0)
        {
            foreach (var row in hero._character.GetSkillList(hero._isUser, hero._battleData._designWorld))
            {
                _skillConditionData.Add(NewRecord(row, GetCoolTime(row)));
            }
        }

        _passiveSkillConditionData.Clear();
        JoinRecords();
    }

    private static SkillConditionData NewRecord(DesignSkill.Data row, float coolTime) => new()
    {
        _designSkill = row,
        _coolTime = row._coolTimeType == DesignSkill.Data.CoolTimeType.Init_MaxCoolTime ? coolTime : 0,
    };

    private void JoinRecords()
    {
        _sumConditionData.Clear();
        _sumConditionData.AddRange(_skillConditionData);
        _sumConditionData.AddRange(_passiveSkillConditionData);
        _sumConditionData.Sort(UseSort);
    }

    private static int UseSort(SkillConditionData a, SkillConditionData b) =>
        (a._designSkill._priority, a._designSkill._id).CompareTo((b._designSkill._priority, b._designSkill._id));

    private float GetCoolTime(DesignSkill.Data row) => (float)_hero.SkillStat(FunctionType.Skill_CoolTime, row._coolTime, row);

    private bool IsReady(SkillConditionData record) => !record.IsUsedUp && Overdue(record) >= -Countdown.RoundingError;

    /// <summary>The seconds since the skill became ready; below 0 before that.</summary>
    private float Overdue(SkillConditionData record) => record.HasCoolTime
        ? record._coolTime - GetCoolTime(record._designSkill)
        : _attackSpeedTime - GetAttackSpeed();

    /// <summary>What is left of the frame in which the skill became ready counts for its next use, or large frames would cost blows.</summary>
    private float RestOf(SkillConditionData record) =>
        Overdue(record) is var rest && rest >= -Countdown.RoundingError && rest < Time.Delta ? rest : 0;

    private bool IsTriggered(SkillConditionData record)
    {
        var goal = record._designSkill._conditionValue;
        return record._designSkill._condition switch
        {
            Condition.AttackSpeed => record.CountReadiness(),
            Condition.Attack or Condition.Hit or Condition.One_Target or Condition.Continue_Hit => record._conditionValue >= goal,
            Condition.HP_Rate_Less => HpPercent() <= goal,
            Condition.HP_Rate_Over => HpPercent() >= goal,
            Condition.Distance => !HasOpponentInReach(),
            Condition.DamageTime => Num.ToInt(record._calcTime) >= goal,
            _ => true,
        };
    }

    /// <summary>
    /// A pet's one skill waits until there is something to do, and so does what good health triggers. All others are tried at once.
    /// </summary>
    private bool IsWorthIt(SkillConditionData record) =>
        (_hero._petSummonData is null && record._designSkill._condition != Condition.HP_Rate_Over) || _hero.HasWork(record);

    private int HpPercent() => _hero._hp < 0 ? 0 : Num.ToInt(_hero._hp / _hero._hpMax * 100);

    private bool HasOpponentInReach()
    {
        foreach (var opponent in _hero.Opponents)
        {
            if (!opponent._isDeath && _hero.CanAttack(opponent))
            {
                return true;
            }
        }

        return false;
    }
}
