/*
 * Runs one frame of a unit by handing it to the first routine that fits: skill summon, pet, path
 * walker, or ordinary fighter. The state lives in the unit, so the order of calls within a routine
 * decides what later steps see. Path walkers and ordinary fighters share RunTimers, whose result
 * tells whether the unit may go on to move or attack.
 */
using ActiveTiming = Brimoth.DesignSkill.Data.ActiveTiming;

namespace Brimoth;

/// <summary>What a unit does in one frame, by its kind.</summary>
public sealed class UnitSteps(BattleObjectHero unit)
{
    private const string BossShieldEffect = "BossShield";

    private BattleData Hub => unit._battleData;

    public void Step(float deltaTime)
    {
        if (unit._skillSummonData is { } summon)
        {
            UpdateProcessSkillSummon(summon, deltaTime);
        }
        else if (unit._petSummonData is { } pet)
        {
            UpdateProcessPetSummon(pet, deltaTime);
        }
        else if (unit.PathWalk is { } walk)
        {
            UpdatePatternProcess(walk, deltaTime);
        }
        else
        {
            UpdateProcess(deltaTime);
        }
    }

    /// <summary>A summon acts only through the records that its skill put on it.</summary>
    private void UpdateProcessSkillSummon(SkillSummonData summon, float deltaTime)
    {
        TimedRecords.Update(unit, deltaTime);
        if (!unit._dontMove && !unit._dashData.IsActive())
        {
            unit.Mover.Move();
        }

        // Counted down after the move, so the summon still walks in its last frame: with 0.1 left
        // and a frame of 0.25, it moves, drops to -0.15 and is killed.
        if ((summon._summonTime -= deltaTime) <= 0)
        {
            unit.Kill();
        }
    }

    private void UpdateProcessPetSummon(PetSummonData pet, float deltaTime)
    {
        unit.UseReadySkills(ActiveTiming.Immediately);
        unit.Schedule.ProcessAttackSchedule(deltaTime);
        // The victory pose stops only the walking; skills and scheduled hits above have already
        // run.
        if (unit.GetCurrentAnimation() != UnitAnimation.Victory)
        {
            pet.PetMove(unit);
        }
    }

    private void UpdatePatternProcess(PathWalk walk, float deltaTime)
    {
        unit._hitTime += deltaTime;
        unit.UseReadySkills(ActiveTiming.Immediately);
        if (RunTimers(deltaTime))
        {
            walk.PatternMove(unit);
        }
    }

    private void UpdateProcess(float deltaTime)
    {
        unit._hitTime += deltaTime;
        unit.Recovery.Heal(deltaTime);
        unit.UseReadySkills(ActiveTiming.Immediately);
        UpdateBossProcess();
        // During a knockback the left side is false and RunTimers isn't called, so stun, freeze,
        // timed records and scheduled hits wait in this routine. A dash does run them.
        if (!unit._isKnockBack && !RunTimers(deltaTime))
        {
            return;
        }

        // The order sets the priority: steering by the player suppresses the attack, and a target
        // within reach suppresses the walk.
        if (unit._isKnockBack || unit._dashData.IsActive())
        {
            FollowLeap();
        }
        else if (!unit.Mover.MoveDPad() && !Attack())
        {
            unit.Mover.Move();
        }
    }

    /// <summary>Runs statuses down and lands the hits that are due. True when the unit can act afterwards.</summary>
    private bool RunTimers(float deltaTime)
    {
        if (unit._stunTime > 0)
        {
            unit.StunRemove(deltaTime);
        }

        if (unit._freezeTime > 0)
        {
            unit.FreezeRemove(deltaTime);
        }

        TimedRecords.Update(unit, deltaTime);
        // Runs before the check below, so hits already scheduled are processed even while the unit
        // is stunned or frozen.
        unit.Schedule.ProcessAttackSchedule(deltaTime);

        // A reflection may have killed it just now.
        return !unit.IsStunnedOrFrozen && !unit._isDeath;
    }

    private void FollowLeap()
    {
        if (unit.IsPlayer || unit._isBoss)
        {
            Hub.UserFocus();
        }
    }

    /// <summary>True while the target is within reach, whether or not a skill was ready.</summary>
    private bool Attack()
    {
        if (!unit.HasLivingTarget)
        {
            // Returning false lets UpdateProcess go on to Move, which can search for a new target
            // in the same frame.
            unit._target = null;
            return false;
        }

        if (unit._isUser && unit.IsFree)
        {
            unit.TurnToNearestTarget();
        }

        if (unit._target is not { } target || !unit.CheckAttackDistance(attackGroundType: null, target, optionalAttackDistance: 0))
        {
            return false;
        }

        unit.Face(target);
        // A unit that isn't free starts nothing but still returns true, so it stays in place
        // instead of walking on.
        if (unit.IsFree && !unit.UseReadySkills(ActiveTiming.Normal))
        {
            unit.ChangeAnimation(UnitAnimation.Idle);
        }

        return true;
    }

    /// <summary>Shows that the boss can't be hit while one of its guards lives.</summary>
    private void UpdateBossProcess()
    {
        // Runs each frame ahead of the timers, so the effect follows the guards even while the
        // boss is stunned.
        if (!unit._isBoss || unit._isUser || Hub.Rules.Mode != WorldRules.ModeKind.Passive)
        {
            return;
        }

        if (BossGuard.IsAlive(Hub))
        {
            unit.AddBuffEffect(BattleObjectBase._shieldHPEffectId, BossShieldEffect);
        }
        else
        {
            unit.RemoveBuffEffect(BossShieldEffect);
        }
    }
}
