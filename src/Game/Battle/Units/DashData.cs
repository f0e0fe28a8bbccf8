namespace Brimoth;

/// <summary>The dash that a unit is in: a skill fills it, and the unit then leaps from target to target.</summary>
public sealed class DashData
{
    public DesignSkill.Data? _designSkill;
    public DesignSkillFunction.Data? _designSkillFunction;
    public int _baseSkillLevel;
    public int _contentsSkillLevel;

    /// <summary>The damage factor of a landing.</summary>
    public double _value;

    /// <summary>Seconds of one leap.</summary>
    public float _moveSpeed;

    /// <summary>Leaps left of a dash; the height of a jump.</summary>
    public float _optionValue;

    public int _damageEffect;
    public int _damageCastingTimeAttackEffect;

    /// <summary>The skill whose rules choose the target of each leap.</summary>
    public DesignSkill.Data? _targetSkill;

    public BattleObjectBase? _target;

    /// <summary>The units around the target that the landing hits too.</summary>
    public readonly List<BattleObjectBase> _rangeList = [];

    public bool IsActive() => _designSkill is not null;

    public void Clear()
    {
        _designSkill = null;
        _designSkillFunction = null;
        _targetSkill = null;
        _target = null;
        _baseSkillLevel = 0;
        _contentsSkillLevel = 0;
        _damageEffect = 0;
        _damageCastingTimeAttackEffect = 0;
        (_value, _moveSpeed, _optionValue) = (0, 0, 0);
        _rangeList.Clear();
    }
}
