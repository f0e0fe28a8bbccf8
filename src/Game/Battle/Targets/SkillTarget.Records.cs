namespace Brimoth;

public sealed partial class SkillTarget
{
    /// <summary>A chosen unit and those that the splash hits around it.</summary>
    public sealed class Target
    {
        public readonly List<BattleObjectBase> _rangeList = [];
        public BattleObjectBase _target = null!;
    }

    /// <summary>The targets of one function of a skill. The record returns to its pool when its last holder releases it.</summary>
    public sealed class SkillTargetData(SkillTarget owner)
    {
        public readonly List<Target> _targetList = [];
        public DesignSkill.Data _designSkill = null!;
        public DesignSkillFunction.Data _designSkillFunction = null!;
        public int _baseSkillLevel;
        public int _contentsSkillLevel;
        private int _holders;

        public SkillStep Step
        {
            get => new(_designSkillFunction, _baseSkillLevel, _contentsSkillLevel);
            set => (_designSkillFunction, _baseSkillLevel, _contentsSkillLevel) = value;
        }

        public void Retain() => _holders++;

        public void Release()
        {
            if (--_holders == 0)
            {
                owner.Recycle(this);
            }
        }
    }
}
