using CriticalType = Brimoth.BattleObjectBase.CriticalType;
using Kind = Brimoth.DesignSkillFunction.Data.FunctionType;

namespace Brimoth;

public sealed partial class BuffCondition
{
    /// <summary>One running buff or debuff.</summary>
    public sealed class BuffData
    {
        public required DesignSkill.Data _designSkill;
        public required DesignSkillFunction.Data _designSkillFunction;
        public DesignBuff.Data? _designBuff;
        public int _baseSkillLevel;
        public int _contentsSkillLevel;

        /// <summary>The element whose skills it applies to; below 1 for all.</summary>
        public int _attribute;

        /// <summary>Seconds to its end, or to the next tick of a ticking buff.</summary>
        public float _curTime;

        public float _maxTime;
        public double _value;

        /// <summary>Ticks left; for a knock-back resistance, the share by which the duration changes.</summary>
        public float _count;

        /// <summary>An immunity shows its label.</summary>
        public bool _isEffect = true;

        public BuffDotData? _buffDotData;

        public Kind Kind => _designSkillFunction._functionType;

        public bool IsTicking => _buffDotData is not null || Kind is Kind.HP_Dot_Heal or Kind.MP_Dot_Heal;

        /// <summary>The lasting effect that it shows; 0 for none.</summary>
        public int Effect => _designBuff?._buffEffect ?? 0;

        /// <summary>Whether a smaller value is the stronger one.</summary>
        public bool IsAscending() => Kind is Kind.Use_MP_Buff or Kind.Skill_GlobalCoolTime_Buff or Kind.Skill_CoolTime_Buff
            or Kind.Attack_Debuff or Kind.Defence_Debuff or Kind.MoveSpeed_Debuff or Kind.AttackSpeed_Debuff;

        public bool IsStrongerThan(BuffData other) => IsAscending() ? _value < other._value : _value > other._value;

        public bool AppliesTo(int attribute) => attribute == AnyAttribute || _attribute < 1 || _attribute == attribute;

        public BuffData Copy() => (BuffData)MemberwiseClone();
    }

    /// <summary>A snapshot of the caster's stats for a burn or poison: the caster may be gone by the time it ticks.</summary>
    public sealed class BuffDotData
    {
        public HitFormula _formula;
        public CriticalTiers _criticalTiers;
        public double _skillOffset = 1;
        public double _resist;
        public double _sumDamageUp;
        public double _multiplyDamageUp;
        public double _sumDamageDown;
        public double _multiplyDamageDown;
        public double _randomRange = 1;
        public bool _isShadowUser;

        public double GetDamage(CriticalType critical)
        {
            var damage = _formula.Tick(_criticalTiers.Apply(_skillOffset, critical), critical != CriticalType.None, _resist);
            return _randomRange * (damage + _sumDamageUp + _sumDamageDown) * (1 + _multiplyDamageUp + _multiplyDamageDown);
        }
    }
}
