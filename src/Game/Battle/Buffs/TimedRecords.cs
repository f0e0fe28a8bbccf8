/*
 * Drives the timed states of one unit frame by frame. Update counts down the two reflections and
 * the two counters through CountDown, and walks the list of auras, where each aura still running
 * may strike and each one that has run out leaves the list. RemoveAuras ends auras early by their
 * function, and Clear resets everything at once. The state lives in the unit's own records, so
 * this class keeps none.
 */
namespace Brimoth;

/// <summary>Runs a unit's reflections, auras and counters, and takes their effects away when they end.</summary>
internal static class TimedRecords
{
    public const string ReflectEffect = "Reflect";
    public const string ReflectRateEffect = "ReflectRate";
    public const string CounterEffect = "CounterAttack";
    public const string Counter2Effect = "CounterAttack2";

    public static void Update(BattleObjectHero unit, float deltaTime)
    {
        CountDown(unit, unit._reflectData, ReflectEffect, deltaTime);
        CountDown(unit, unit._reflectRateData, ReflectRateEffect, deltaTime);
        for (var i = 0; i < unit._reflectBuffList.Count; i++)
        {
            var aura = unit._reflectBuffList[i];
            // The countdown comes before the strike: an aura with 0.01 s left in a step of 0.02 s
            // is removed and strikes no more.
            aura.Update(deltaTime);
            if (aura.IsActive())
            {
                aura.Reflect(deltaTime, unit);
            }
            else
            {
                // The entries behind the removed one move up, so the index steps back; otherwise
                // the next aura would miss this frame.
                RemoveAura(unit, i--);
            }
        }

        CountDown(unit, unit._counterAttackData, CounterEffect, deltaTime);
        CountDown(unit, unit._counterAttack2Data, Counter2Effect, deltaTime);
    }

    public static void Clear(BattleObjectBase unit)
    {
        unit._reflectData.Clear();
        unit._reflectRateData.Clear();
        unit._counterAttackData.Clear();
        unit._counterAttack2Data.Clear();
        unit._reflectBuffList.Clear();
    }

    public static void RemoveAuras(BattleObjectBase unit, DesignSkillFunction.Data function)
    {
        // Runs backwards, so that a removal moves only entries that were already checked.
        for (var i = unit._reflectBuffList.Count - 1; i >= 0; i--)
        {
            if (unit._reflectBuffList[i]._designSkillFunction._id == function._id)
            {
                RemoveAura(unit, i);
            }
        }
    }

    private static void RemoveAura(BattleObjectBase unit, int index)
    {
        var aura = unit._reflectBuffList[index];
        if (aura._isBuffEffect)
        {
            unit.RemoveBuffEffect(ReflectBuffData.EffectNameOf(aura._designSkillFunction._id));
        }

        unit._reflectBuffList.RemoveAt(index);
    }

    private static void CountDown(BattleObjectBase unit, TimedRecord record, string effectName, float deltaTime)
    {
        // Update is true only in the step in which the record runs out, so the effect is removed
        // once and not in every idle frame.
        if (record.Update(deltaTime))
        {
            unit.RemoveBuffEffect(effectName);
        }
    }
}
