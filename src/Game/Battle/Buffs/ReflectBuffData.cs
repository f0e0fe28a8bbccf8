using System.Globalization;

namespace Brimoth;

/// <summary>An aura: strikes the opponents around its bearer at a fixed interval.</summary>
public sealed class ReflectBuffData : TimedRecord
{
    /// <summary>The names of all auras' effects begin so.</summary>
    public const string EffectName = "ReflectBuff";

    public required DesignSkillFunction.Data _designSkillFunction;

    /// <summary>The multiplier of each strike.</summary>
    public double _value;

    /// <summary>Seconds between two strikes.</summary>
    public float _tick;

    public bool _isBuffEffect;
    public int _damageEffect;

    /// <summary>False: each unit is struck only once by this aura.</summary>
    public bool _isOverlap = true;

    /// <summary>The most units struck at a time; below 1 for all.</summary>
    public int _targetCount;

    private readonly List<BattleObjectBase> _candidates = [];
    private readonly List<BattleObjectBase> _targetList = [];
    private readonly HashSet<BattleObjectBase> _overlapList = [];
    private float _tickTime;

    /// <summary>Auras of different functions show side by side.</summary>
    public static string EffectNameOf(int functionId) => string.Create(CultureInfo.InvariantCulture, $"{EffectName}{functionId}");

    /// <summary>One frame: at most one strike, and the rest of the time carries over.</summary>
    public void Reflect(float deltaTime, BattleObjectHero attacker)
    {
        _tickTime += deltaTime;
        if (_tickTime < _tick - Countdown.RoundingError || _designSkill is not { } skill)
        {
            return;
        }

        _tickTime -= _tick;
        FindTargets(attacker, skill);
        foreach (var target in _targetList)
        {
            var strike = Strike.Roll(attacker, target, skill, _value);
            target.Damage(new()
            {
                SkillId = skill._id,
                Function = _designSkillFunction,
                Attacker = attacker,
                HasSpread = true,
                IsFromShadow = attacker._isShadowUser,
                Attack = strike.Damage,
                Critical = strike.Critical,
                Effect = _damageEffect,
                IsLeft = attacker.IsLeftOf(target),
            });
        }
    }

    private void FindTargets(BattleObjectHero attacker, DesignSkill.Data skill)
    {
        _candidates.Clear();
        _candidates.AddRange(attacker.Opponents.AsSpan());
        BossGuard.RemoveProtected(attacker, _candidates);
        _targetList.Clear();
        foreach (var unit in _candidates)
        {
            if (!unit._isDeath && !_overlapList.Contains(unit) && attacker.CanAttack(unit, _distance)
                && !Immunity.Check(unit, skill, isAttackerLeft: !unit._isUser))
            {
                _targetList.Add(unit);
            }
        }

        if (!_isOverlap)
        {
            _overlapList.UnionWith(_targetList);
        }

        ShuffleData.Shuffle(_targetList);
        if (_targetCount > 0 && _targetList.Count > _targetCount)
        {
            _targetList.RemoveRange(_targetCount, _targetList.Count - _targetCount);
        }
    }
}
