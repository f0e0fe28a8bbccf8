/*
 * Builds, for each function of a skill, a pooled record of the chosen units and those splashed
 * around them. GetTarget runs the path: candidates are gathered by side, tested for state, reach
 * and filter, sorted and cut to the target count, and then TargetRange adds the splash. Functions
 * that share a positive target group copy the first one's result instead. The lists and the set
 * are scratch state used again by each call, so calls must not overlap. A record returns to the
 * pool when its holder count reaches zero.
 */
using Team = Brimoth.DesignSkillFunction.Data.TargetTeam;

namespace Brimoth;

/// <summary>Finds the targets of a unit's skills: by side, reach, filter and order, then the splash around each.</summary>
public sealed partial class SkillTarget : Component
{
    private readonly Stack<SkillTargetData> _skillTargetPool = [];
    private readonly Stack<Target> _targetPool = [];
    private readonly List<SkillStep> _steps = [];
    /// <summary>
    /// SearchList refills and hands out this very list, so a result is valid only until the next
    /// call.
    /// </summary>
    private readonly List<BattleObjectBase> _searchList = [];
    private readonly List<BattleObjectBase> _candidates = [];
    private readonly HashSet<BattleObjectBase> _taken = [];
    private readonly TargetOrder _order = new();
    private BattleObjectHero _hero = null!;

    public static SkillTarget Get(BattleObjectHero hero)
    {
        var skillTarget = hero.Node.GetOrAdd<SkillTarget>();
        skillTarget._hero = hero;
        return skillTarget;
    }

    /// <summary>
    /// Refills the list with one record for each function of the skill. The list holds its records until it is refilled;
    /// whoever needs one longer retains it.
    /// </summary>
    public void GetTarget(List<SkillTargetData> targetList, DesignSkill.Data designSkill, int baseSkillLevel, int contentsSkillLevel)
    {
        // Released before new records are drawn, so those that nobody else holds can be used again
        // in this same call. A record with pending hits still has holders and stays out of the
        // pool.
        targetList.ForEach(static record => record.Release());
        targetList.Clear();
        _steps.Clear();
        designSkill.GetSkillFunction(_hero._character, baseSkillLevel, contentsSkillLevel, _steps);
        foreach (var step in _steps)
        {
            var record = SkillTargetDataPool();
            record.Retain();
            record._designSkill = designSkill;
            if (FindGroup(targetList, step.Function._targetGroup) is { } leader)
            {
                // Levels and targets come from the leader; this function's own filter, reach and
                // range play no part.
                record.Step = leader.Step with { Function = step.Function };
                CopyTargets(leader, record);
            }
            else
            {
                // Set before the search, since the choice and the splash read the function and the
                // levels back from the record.
                record.Step = step;
                ChooseTargets(record);
                TargetRange(record);
            }

            targetList.Add(record);
        }
    }

    private static SkillTargetData? FindGroup(List<SkillTargetData> records, int group)
    {
        foreach (var record in records)
        {
            // A group of 0 or below is no group: such functions each choose for themselves.
            if (group > 0 && record._designSkillFunction._targetGroup == group)
            {
                return record;
            }
        }

        return null;
    }

    private void CopyTargets(SkillTargetData from, SkillTargetData to)
    {
        foreach (var target in from._targetList)
        {
            // A separate Target with a copied list: Recycle pushes each record's targets into the
            // pool, so a shared one would land there twice.
            AddTarget(to, target._target)._rangeList.AddRange(target._rangeList);
        }
    }

    private void ChooseTargets(SkillTargetData record)
    {
        var function = record._designSkillFunction;
        _candidates.Clear();
        if (function._targetTeam == Team.My)
        {
            // The caster is taken as it is, with no check of state, reach or filter.
            _candidates.Add(_hero);
        }
        else
        {
            FindCandidates(function, GetReach(record));
        }

        var count = Num.ToInt(_hero.SkillStat(FunctionType.Skill_TargetCount, function._targetCount, record._designSkill));
        for (var i = 0; i < Math.Min(count, _candidates.Count); i++)
        {
            AddTarget(record, _candidates[i]);
        }
    }

    private void FindCandidates(DesignSkillFunction.Data function, float reach)
    {
        var isRemover = function.IsRemover();
        foreach (var unit in SearchList(function))
        {
            // The caster is exempt from the check of reach and ground, but not from the state
            // check before it.
            if (!TargetFilter.IsTargetable(unit, function) || (unit != _hero && !_hero.CanAttack(unit, reach)))
            {
                continue;
            }

            if (isRemover ? TargetFilter.RemoverTargetFilter(unit, function) : TargetFilter.Matches(unit.Row, function))
            {
                _candidates.Add(unit);
            }
        }

        // Removers skip the sort, so their targets are chosen in the order of the search list.
        if (!isRemover)
        {
            _order.PrioritySort(_candidates, _hero, function);
        }
    }

    private float GetReach(SkillTargetData record)
    {
        var function = record._designSkillFunction;
        if (function._attackDistance <= 0)
        {
            return _hero.GetAttackDistance();
        }

        // Bonuses apply to the function's distance alone. With 2 after bonuses and an own attack
        // distance of 3, CharacterAttackPlus reaches 5 and the other case 2.
        var distance = (float)_hero.SkillStat(FunctionType.Skill_Distance, record.Step.AttackDistance, record._designSkill);
        return function._attackDistanceType == DesignSkillFunction.Data.AttackDistanceType.CharacterAttackPlus
            ? _hero.GetAttackDistance() + distance
            : distance;
    }

    /// <summary>A unit is hit once: a chosen one by no splash, any other by the first that reaches it.</summary>
    private void TargetRange(SkillTargetData record)
    {
        var function = record._designSkillFunction;
        // This tests the plain range, before bonuses: a function with 0 has no splash, whatever
        // the unit's bonuses.
        if (function._range == 0 || record._targetList.Count == 0)
        {
            return;
        }

        _taken.Clear();
        foreach (var target in record._targetList)
        {
            // All chosen units are marked first, otherwise the splash of the first could take in
            // the second.
            _taken.Add(target._target);
        }

        var range = (float)_hero.SkillStat(FunctionType.Skill_Range, record.Step.Range, record._designSkill);
        var units = SearchList(function);
        foreach (var target in record._targetList)
        {
            foreach (var unit in units)
            {
                // The order counts: if _taken.Add came before the splash test, a unit outside the
                // first splash would be marked and then missed by a second one that does reach it.
                if (IsInSplash(unit, target._target, range, function) && _taken.Add(unit) && TargetFilter.Matches(unit.Row, function))
                {
                    target._rangeList.Add(unit);
                }
            }
        }
    }

    /// <summary>A splash on the ground misses flying units, and the other way round.</summary>
    private static bool IsInSplash(BattleObjectBase unit, BattleObjectBase center, float range, DesignSkillFunction.Data function) =>
        TargetFilter.IsTargetable(unit, function)
        && unit.Row?._groundType == center.Row?._groundType
        && center.CheckAttackDistance(attackGroundType: null, unit, range);

    private List<BattleObjectBase> SearchList(DesignSkillFunction.Data function)
    {
        _searchList.Clear();
        switch (function._targetTeam)
        {
            case Team.Enemy:
                _searchList.AddRange(_hero.Opponents.AsSpan());
                BossGuard.RemoveProtected(_hero, _searchList);
                break;
            case Team.User:
                AddAllies();
                break;
            case Team.All:
                _searchList.AddRange(_hero._battleData.GetEnemyList().AsSpan());
                BossGuard.RemoveProtected(_hero, _searchList);
                // Inserted after the boss check, so that only enemies are subject to removal, and
                // in front, so that users precede enemies where no sort follows.
                _searchList.InsertRange(0, _hero._battleData._userList.AsSpan());
                break;
            case Team.My:
                _searchList.Add(_hero);
                break;
        }

        return _searchList;
    }

    /// <summary>Among several heroes a pet serves only its owner.</summary>
    private void AddAllies()
    {
        var allies = _hero.Allies;
        var servesAll = _hero._petSummonData is null || allies.Length <= 1;
        foreach (var ally in allies)
        {
            if (servesAll || (ally._isShadowUser == _hero._isShadowUser && ally._respawnIndex == _hero._respawnIndex))
            {
                _searchList.Add(ally);
            }
        }
    }

    private Target AddTarget(SkillTargetData record, BattleObjectBase unit)
    {
        var target = TargetPool();
        target._target = unit;
        // A pooled Target still holds the splash of its last use, as Recycle doesn't clear it.
        target._rangeList.Clear();
        record._targetList.Add(target);
        return target;
    }

    private SkillTargetData SkillTargetDataPool() => _skillTargetPool.TryPop(out var free) ? free : new(this);

    private Target TargetPool() => _targetPool.TryPop(out var free) ? free : new();

    /// <summary>
    /// Release calls this at zero holders. From here on the record and its targets may be given out
    /// again, so no reference to either may be kept.
    /// </summary>
    private void Recycle(SkillTargetData record)
    {
        foreach (var target in record._targetList)
        {
            _targetPool.Push(target);
        }

        record._targetList.Clear();
        _skillTargetPool.Push(record);
    }
}
