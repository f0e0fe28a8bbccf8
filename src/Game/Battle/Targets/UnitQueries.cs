using System.Collections.Immutable;

namespace Brimoth;

/// <summary>What skills, buffs and damage ask about a unit.</summary>
internal static class UnitQueries
{
    extension(BattleObjectBase unit)
    {
        public Character? Character => (unit as BattleObjectHero)?._character;

        /// <summary>The row that the unit is shown as: a skin's, where the hero wears one.</summary>
        public DesignCharacter.Data? Row => (unit as BattleObjectHero)?._designCharacter;

        public DesignActor.Data? Actor => (unit as BattleObjectHero)?._designActor;

        /// <summary>The unit is the boss that the stage names, or the stage names none.</summary>
        public bool IsStageGoal
        {
            get
            {
                var bossId = unit._battleData._designStage._bossCharacterId;
                return bossId < 1 || unit.Character?._designId == bossId;
            }
        }

        public bool IsFighting => !unit._isDeath && unit._battleData.IsPlaying;

        public ImmutableArray<BattleObjectBase> Opponents => unit._isUser ? unit._battleData.GetEnemyList() : unit._battleData._userList;

        /// <summary>The unit's own side.</summary>
        public ImmutableArray<BattleObjectBase> Allies => unit._isUser ? unit._battleData._userList : unit._battleData.GetEnemyList();

        /// <summary>In reach and on a ground that the unit can attack; a distance of 0 is its own attack distance.</summary>
        public bool CanAttack(BattleObjectBase target, float distance = 0) =>
            unit.CheckAttackDistance(unit.Character?.GetAttackGroundType(), target, distance);

        public bool IsLeftOf(BattleObjectBase other) => unit.GetCenterPos().X < other.GetCenterPos().X;

        /// <summary>A skill's value through the unit's bonuses for that skill.</summary>
        public double SkillStat(FunctionType type, double baseValue, DesignSkill.Data skill) =>
            ContentsFunction.GetValue((int)type, baseValue, unit.Character, skill._id);
    }

    extension(BuffCondition.BuffData? buff)
    {
        /// <summary>For buffs whose value is a factor: 1 without one.</summary>
        public double Factor => buff is { _value: not 0 } ? buff._value : 1;
    }
}
