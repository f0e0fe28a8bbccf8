/*
 * Keeps a unit's hits between the use of a skill and the moment they land. UseSkill finds the
 * targets of each function, shows the opening effects and schedules the hits;
 * ProcessAttackSchedule counts them down and lands each one directly or as an arrow. Entries are
 * slots that are never removed from the list: one with a null record is free and is filled again.
 * Each pending entry holds its target record, so whatever frees an entry must also release the
 * record.
 */
using ActiveTiming = Brimoth.DesignSkill.Data.ActiveTiming;
using SkillFunctionType = Brimoth.DesignSkillFunction.Data.FunctionType;

namespace Brimoth;

/// <summary>Turns the skills that a unit uses into pending hits, one for each function and repeat, and lands them when they are due.</summary>
public sealed class AttackSchedule(BattleObjectHero unit)
{
    private const int ATTACK_SCHEDULE_POOLCOUNT = 30;

    /// <summary>
    /// The constant is the initial capacity, not a limit: the list grows when no slot is free.
    /// </summary>
    private readonly List<AttackScheduleData> _attackSchedule = new(ATTACK_SCHEDULE_POOLCOUNT);
    private readonly List<SkillTarget.SkillTargetData> _targetDataList = [];

    private BattleData Hub => unit._battleData;

    /// <summary>The foe at whom a blow is under way that no arrow carries, and the seconds until it lands.</summary>
    public (BattleObjectBase Target, float Seconds)? PendingBlow
    {
        get
        {
            foreach (var entry in _attackSchedule)
            {
                // Only a record with exactly one target matches. The first match in slot order is
                // returned, which need not be the one that lands soonest.
                if (entry._skillTargetData is { _targetList: [{ _target: var only }] } targets && only._isUser != unit._isUser
                    && ArrowEffect(targets._designSkillFunction) < 1)
                {
                    return (only, entry._time);
                }
            }

            return null;
        }
    }

    /// <summary>How often a function hits, and the seconds between two of its hits.</summary>
    public static (int Count, float Spacing) Repeats(DesignSkillFunction.Data function, int level)
    {
        return function._functionType == SkillFunctionType.Multiple_Attack ? (Num.ToInt(Value(1)), Value(2)) : (1, 0);

        // Level 1 gives the plain value: with 3 and a plus value of 1, level 3 gives 3 + 1 * 2 =
        // 5.
        float Value(int index) => function._value[index] + (function._plusValue[index] * (level - 1));
    }

    /// <summary>All at once; only the first skill of normal timing plays its animation.</summary>
    public void UseSkill(List<SkillCondition.SkillConditionData> skills)
    {
        if (unit._petSummonData is not null)
        {
            unit._characterResBase.Hop();
        }

        var isAnimated = false;
        foreach (var used in skills)
        {
            var skill = used._designSkill;
            if (!isAnimated && skill._activeTiming == ActiveTiming.Normal)
            {
                unit.ChangeAnimation(skill._actionAnimation);
                isAnimated = true;
            }

            PlayAttackEffects(skill);
            // The list serves all skills of the call, so each one is scheduled before the next
            // refills it; the holds taken in Schedule keep the records of pending hits out of the
            // pool.
            unit.FindTarget(_targetDataList, skill, used._baseSkillLevel, used._contentsSkillLevel);
            foreach (var targets in _targetDataList)
            {
                AimAt(targets);
                Schedule(skill, targets);
            }
        }
    }

    /// <summary>A hit lands in the frame in which its time runs out.</summary>
    public void ProcessAttackSchedule(float deltaTime)
    {
        // Runs by index, since a hit that leads to a new entry may lengthen the list, which would
        // break a foreach.
        for (var i = 0; i < _attackSchedule.Count; i++)
        {
            var entry = _attackSchedule[i];
            if (entry._skillTargetData is not { } targets)
            {
                continue;
            }

            entry._time -= deltaTime;
            if (entry._time > Countdown.RoundingError)
            {
                continue;
            }

            // Freed first: the hit may clear the schedule, and one that fails must not land again in every frame.
            entry._skillTargetData = null;
            if (!unit._isDeath)
            {
                Hit(targets);
            }

            // Released only after the hit, or the record could be recycled while Hit still reads
            // it. A dead unit's hits are dropped, yet released all the same.
            targets.Release();
        }
    }

    public void Clear(bool onlyBaseSkill)
    {
        foreach (var entry in _attackSchedule)
        {
            // Slots are emptied, not removed, so a Clear from within a hit doesn't disturb the
            // loop in ProcessAttackSchedule.
            if (entry._isBaseSkill || !onlyBaseSkill)
            {
                entry._skillTargetData?.Release();
                entry._skillTargetData = null;
            }
        }
    }

    /// <summary>No pending hit reaches that unit any more, nor those around it.</summary>
    public void RemoveAttackSchedule(BattleObjectBase? removeTarget)
    {
        if (removeTarget is null || removeTarget == unit)
        {
            return;
        }

        foreach (var entry in _attackSchedule)
        {
            if (entry._skillTargetData is { _targetList: var targets })
            {
                // Repeats share one record, so this strikes the unit from all of them at once. The
                // entries remain and run out even with no target left.
                targets.RemoveAll(aimed => aimed._target == removeTarget);
                targets.ForEach(aimed => aimed._rangeList.Remove(removeTarget));
            }
        }
    }

    private void PlayAttackEffects(DesignSkill.Data skill)
    {
        foreach (var effect in skill._attackEffect)
        {
            unit.AddEffect(effect, unit.GetSelfHitOffset());
        }

        if (skill._screenShaking > 0)
        {
            Hub.ScreenShaking(skill._screenShaking);
        }
    }

    private void AimAt(SkillTarget.SkillTargetData targets)
    {
        foreach (var aimed in targets._targetList)
        {
            aimed._target.AddHitEffect(targets._designSkillFunction._attackEnemyEffect, aimed._target.GetSelfHitOffset(), unit);
        }

        // A single foe decides the facing; with several targets, or an ally, the unit keeps its
        // direction.
        if (targets._targetList is [{ _target: var only }] && only._isUser != unit._isUser)
        {
            unit.Face(only);
        }
    }

    private void Schedule(DesignSkill.Data skill, SkillTarget.SkillTargetData targets)
    {
        // Only a skill of normal timing falls back on the actor's casting time; with other timings
        // a time of 0 stays 0.
        var usesDefault = skill._damageCastingTime <= 0 && skill._activeTiming == ActiveTiming.Normal;
        var castingTime = usesDefault ? unit._designActor._defaultCastingTime : skill._damageCastingTime;
        var isBaseSkill = !TableManager.Require<DesignCharacterSkill>().IsCharacterSkill(skill._id);
        var (count, spacing) = Repeats(targets._designSkillFunction, targets._contentsSkillLevel);
        for (var i = 0; i < count; i++)
        {
            var entry = PoolAttackSchedule();
            // One hold for each hit: with three repeats the record has four holders, counting the
            // target list's own.
            targets.Retain();
            entry._skillTargetData = targets;
            // Animation speed shortens the casting time but not the spacing: 0.6 seconds at speed
            // 2 with a spacing of 0.1 gives 0.3, 0.4 and 0.5.
            entry._time = (castingTime / unit._characterResBase.GetAnimationSpeed()) + (spacing * i);
            entry._isBaseSkill = isBaseSkill;
        }
    }

    private AttackScheduleData PoolAttackSchedule()
    {
        if (_attackSchedule.Find(static entry => entry._skillTargetData is null) is not { } free)
        {
            _attackSchedule.Add(free = new AttackScheduleData());
        }

        return free;
    }

    private void Hit(SkillTarget.SkillTargetData targets)
    {
        Hub.ClearCancelAttackSchedule();
        var isCastEffectDue = ShowsCastEffect(targets._designSkillFunction._functionType);
        for (var i = 0; i < targets._targetList.Count; i++)
        {
            var aimed = targets._targetList[i];
            // A target can die between aiming and landing; its splash is then dropped with it.
            if (aimed._target._isDeath)
            {
                continue;
            }

            // Shown once for a hit, at the first living target, whose side also decides the
            // offset; with none alive there is no effect.
            if (isCastEffectDue)
            {
                isCastEffectDue = false;
                var offset = unit.GetHitOffset(isAttackerLeft: unit.Position.X >= aimed._target.Position.X);
                unit.AddEffect(unit.GetDamageCastingTimeAttackEffect(targets._designSkill), offset);
            }

            Deliver(targets, aimed);
        }

        Hub.CancelAttackSchedule();
    }

    private static bool ShowsCastEffect(SkillFunctionType type) => type is not (SkillFunctionType.CounterAttack
        or SkillFunctionType.CounterAttack2 or SkillFunctionType.Dash or SkillFunctionType.JumpDash or SkillFunctionType.Attribute_Immune);

    /// <summary>A function's arrow effect of 0 stands for the actor's own; one below 0 is a direct hit, whoever deals it.</summary>
    private int ArrowEffect(DesignSkillFunction.Data function) =>
        function._arrowEffect == 0 ? unit._designActor._arrowEffect : function._arrowEffect;

    private void Deliver(SkillTarget.SkillTargetData targets, SkillTarget.Target aimed)
    {
        var function = targets._designSkillFunction;
        // A dash lands directly even where an arrow effect is set.
        if (ArrowEffect(function) < 1 || function._functionType == SkillFunctionType.Dash)
        {
            SkillHit.Land(unit, aimed._target, aimed._rangeList, targets._designSkill, targets.Step);
            return;
        }

        var arrow = Hub.ArrowDataPool();
        (arrow._designSkill, arrow._step, arrow._target) = (targets._designSkill, targets.Step, aimed._target);
        // Copied, because the arrow may outlive this hit's hold on the record, whose lists are
        // cleared and used again after recycling.
        arrow._rangeList.AddRange(aimed._rangeList);
        Hub.ArrowFire(unit, arrow);
    }

    /// <summary>A pending hit; free while it has no targets' record.</summary>
    private sealed class AttackScheduleData
    {
        public SkillTarget.SkillTargetData? _skillTargetData;

        /// <summary>Of a basic attack or a monster's skill: steering and dashing cancel it.</summary>
        public bool _isBaseSkill;

        public float _time;
    }
}
