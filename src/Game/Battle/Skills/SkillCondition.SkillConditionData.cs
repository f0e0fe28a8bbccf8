using Condition = Brimoth.DesignSkill.Data.Condition;

namespace Brimoth;

public sealed partial class SkillCondition
{
    /// <summary>The cool time and trigger state of one skill of a unit.</summary>
    public sealed class SkillConditionData
    {
        private const int MaxActiveCount = 999999;

        public DesignSkill.Data _designSkill = null!;

        /// <summary>The counter of the skill's trigger.</summary>
        public int _conditionValue;

        public int _activeCount;

        /// <summary>Seconds since the skill last fired.</summary>
        public float _coolTime;

        /// <summary>Seconds since the last hit, for the triggers that ask.</summary>
        public float _calcTime;

        public int _baseSkillLevel = RowLevel;

        public int _contentsSkillLevel = RowLevel;

        public bool HasCoolTime => _designSkill._coolTimeType > DesignSkill.Data.CoolTimeType.None;

        public bool IsUsedUp => _designSkill._activeCount >= 1 && _activeCount >= _designSkill._activeCount;

        public void Clear()
        {
            _conditionValue = 0;
            _activeCount = 0;
            _coolTime = 0;
            _calcTime = 0;
            _baseSkillLevel = _contentsSkillLevel = RowLevel;
        }

        /// <param name="chainTime">A chain of hits breaks after so many seconds without one.</param>
        public void Advance(float deltaTime, float chainTime)
        {
            if (HasCoolTime)
            {
                _coolTime += deltaTime;
            }

            if (_designSkill._condition is Condition.DamageTime or Condition.Continue_Hit)
            {
                _calcTime += deltaTime;
            }

            if (_designSkill._condition == Condition.Continue_Hit && _calcTime >= chainTime)
            {
                (_conditionValue, _calcTime) = (0, 0);
            }
        }

        public void Count(int count)
        {
            if (_designSkill._condition is Condition.DamageTime or Condition.Continue_Hit)
            {
                _calcTime = 0;
                count = _designSkill._condition == Condition.Continue_Hit ? 1 : 0;
            }

            _conditionValue = Math.Min(_conditionValue + count, _designSkill._conditionValue);
        }

        /// <summary>For a skill that fires on every n-th readiness: whether this one is it. The others cost the cool time too.</summary>
        public bool CountReadiness()
        {
            _conditionValue++;
            _coolTime = 0;
            return _designSkill._conditionValue <= 1 || _conditionValue % _designSkill._conditionValue == 0;
        }

        public void Fire()
        {
            _activeCount = Math.Min(_activeCount + 1, MaxActiveCount);
            _coolTime = 0;
            if (_designSkill._condition is Condition.Attack or Condition.Hit or Condition.One_Target or Condition.Continue_Hit)
            {
                _conditionValue = 0;
            }
            else if (_designSkill._condition == Condition.DamageTime)
            {
                _calcTime = 0;
            }
        }
    }
}
