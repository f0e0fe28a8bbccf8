/*
 * Loads the rows that skills are built from and finds them by id. The base class's LoadXml passes
 * each row to Read, which parses it into a Data and compares the two filter lists; CalcData then
 * groups the rows, and until it has run GetData finds nothing new. A row holds its numbers at
 * level 1 next to their growth per level, and SkillStep combines the two. The function type
 * decides how the numbers are meant, and the methods at the end of Data sort these types into
 * kinds.
 */
namespace Brimoth;

/// <summary>The building blocks of skills. Several rows may share an id: they all happen.</summary>
public sealed class DesignSkillFunction : Table<DesignSkillFunction.Data>
{
    /// <summary>
    /// One shared list that is readonly only as a field: a row added to it would show up for
    /// everyone who uses it.
    /// </summary>
    internal static readonly List<Data> None = [];

    public Dictionary<int, List<Data>> _dicData = [];

    /// <summary>All rows of an id in the order of the document; null without any.</summary>
    public List<Data>? GetData(int id) => _dicData.GetValueOrDefault(id);

    /// <summary>
    /// Builds a new dictionary instead of refilling the old one, so it has to run again after each
    /// load; a reference kept from before still shows the old rows.
    /// </summary>
    public override void CalcData() => _dicData = GroupRows(row => row._id);

    protected override Data Read(RowReader row)
    {
        var data = new Data(row);
        // Each filter type needs a value, so types 2,3 go with two values. A mismatch is only
        // logged: the row still enters the table.
        if (data._targetFilterType.Count != data._targetFilterValue.Count)
        {
            Log.Error($"{data._id} - {nameof(LoadXml)} Temp._targetFilterType.Count != Temp._targetFilterValue.Count");
        }

        return data;
    }

    public sealed class Data(RowReader r)
    {
        public readonly int _id = r.Int("skillFunctionId");

        /// <summary>Functions of one skill with the same positive group share their targets.</summary>
        public readonly int _targetGroup = r.Int("targetGroup");

        public readonly TargetTeam _targetTeam = r.Enum<TargetTeam>("targetTeam");
        /// <summary>
        /// Kept as plain integers, not as TargetFilterType, so reading doesn't check that a number
        /// belongs to that enum.
        /// </summary>
        public readonly List<int> _targetFilterType = r.Ints("targetFilterType");
        public readonly List<int> _targetFilterValue = r.Ints("targetFilterValue");
        /// <summary>
        /// Any number other than 0 turns this on.
        /// </summary>
        public readonly bool _targetFilterCharacterSize = r.Int("targetFilterCharacterSize") != 0;
        public readonly TargetPriorityType _targetPriorityType = r.Enum<TargetPriorityType>("targetPriorityType");
        public readonly TargetPriorityValue _targetPriorityValue = r.Enum<TargetPriorityValue>("targetPriorityValue");
        /// <summary>
        /// A base number: the skill's description passes it through the character's
        /// Skill_TargetCount stat before showing it.
        /// </summary>
        public readonly int _targetCount = r.Int("targetCount");
        public readonly AttackDistanceType _attackDistanceType = r.Enum<AttackDistanceType>("attackDistanceType");
        public readonly int _attackDistance = r.Int("attackDistance");
        public readonly int _range = r.Int("range");
        /// <summary>
        /// Added once for each level above 1, counting levels from bonuses: a distance of 100 with
        /// 0.5 here gives 101 at level 3.
        /// </summary>
        public readonly float _plusAttackDistance = r.Float("plusAttackDistance");
        public readonly float _plusRange = r.Float("plusRange");
        /// <summary>
        /// Decides how the values are read: in a summon the first is the id of another function, in
        /// a remover they list buffs.
        /// </summary>
        public readonly FunctionType _functionType = r.Enum<FunctionType>("functionType");

        /// <summary>The function's numbers at level 1; <see cref="SkillStep.Value"/> gives them at any level.</summary>
        public readonly List<float> _value = r.Floats("value");

        /// <summary>
        /// Growth per level of the skill's own above 1. Runs parallel to the values and to the list
        /// below: one index is used in all three, so a shorter list throws.
        /// </summary>
        public readonly List<float> _plusValue = r.Floats("plusValue");
        /// <summary>
        /// Growth per level that bonuses add on top of the skill's own. With a value of 10, a
        /// growth of 2 and 3 here, own level 4 and final level 6 give 10 + 2 x 3 + 3 x 2 = 22.
        /// </summary>
        public readonly List<float> _contentsFunctionPlusValue = r.Floats("contentsFunctionPlusValue");

        /// <summary>The numbers cut to integers: a remover lists the buffs that it takes away.</summary>
        public readonly List<int> _convertBuffValues = r.Floats("value").ConvertAll(value => Num.ToInt(value));

        public readonly int _buffSkillId = r.Int("buffSkillId");
        public readonly int _arrowEffect = r.Int("arrowEffect");
        public readonly int _damageEffect = r.Int("damageEffect");
        public readonly int _actionEffect = r.Int("actionEffect");
        public readonly int _attackEnemyEffect = r.Int("attackEnemyEffect");
        public readonly bool _hideDamageFont = r.Flag("hideDamageFont");

        public enum TargetTeam
        {
            Enemy = 1,
            User = 2,
            All = 3,
            My = 4,
        }

        public enum TargetFilterType
        {
            None = 0,
            Fame = 1,
            Attribute = 2,
            Type = 3,
            Nation = 4,
            AttackGroundType = 5,
            GroundType = 6,
        }

        public enum TargetPriorityType
        {
            Distance = 0,
            HP_Value = 1,
            HP_Percent = 2,
            Attack = 3,
            HP_Max = 4,
            Defence = 5,
            Self = 9,
            Random = 99,
        }

        public enum TargetPriorityValue
        {
            None = 0,
            Ascending = 1,
            Descending = 2,
        }

        public enum AttackDistanceType
        {
            None = 0,

            /// <summary>The unit's own attack distance is added.</summary>
            CharacterAttackPlus = 1,
        }

        /// <summary>
        /// The numbers matter beyond the data, because some kinds are recognised by range; a new
        /// member must stay out of ranges it doesn't belong to.
        /// </summary>
        public enum FunctionType
        {
            Attack = 1,
            Critical_Attack_notuse = 2,
            Multiple_Attack = 3,
            Penetrate_Attack_notuse = 4,
            Burn = 5,
            Poison = 6,

            KnockBack = 11,
            Stun = 12,
            Freeze = 13,
            Gather = 14,
            KnockBack_Axis = 15,

            Shield_HP = 21,
            Shield_Count = 22,
            Shield_Percent = 23,
            Reflect = 24,
            Attack_Buff = 25,
            Defence_Buff = 26,
            HP_Buff = 27,
            MoveSpeed_Buff = 28,
            AttackSpeed_Buff = 29,
            Reflect_Rate = 30,
            Reflect_Buff = 31,
            Use_MP_Buff = 32,
            Skill_GlobalCoolTime_Buff = 33,
            Critical_Damage_Buff = 34,
            Skill_OffsetValue_Buff = 35,
            Skill_CoolTime_Buff = 36,
            CounterAttack = 37,
            CounterAttack2 = 38,

            HP_Heal = 41,
            MP_Heal = 42,
            HP_Dot_Heal = 43,
            MP_Dot_Heal = 44,

            Dash = 51,
            JumpDash = 52,

            Summon_Reflect_Buff = 71,
            Summon_Dash = 72,
            Summon_Reflect_Buff_NotMove = 73,

            Penetrate_Resist = 104,
            Burn_Resist = 105,
            Poison_Resist = 106,
            Attribute_Immune = 110,
            KnockBack_Resist = 111,
            Stun_Resist = 112,
            Freeze_Resist = 113,
            Gather_Resist = 114,
            KnockBack_Immune = 121,

            Buff_Remover = 131,
            Debuff_Remover = 132,
            Stun_Remover = 133,
            Freeze_Remover = 134,
            Shield_HP_Remover = 135,
            Shield_Count_Remover = 136,

            Penetrate_Debuff = 204,
            Attack_Debuff = 225,
            Defence_Debuff = 226,
            MoveSpeed_Debuff = 228,
            AttackSpeed_Debuff = 229,
            Reflect_Buff_Overlap = 231,
        }

        /// <summary>
        /// Covers 131 to 136, both ends included.
        /// </summary>
        public bool IsRemover() => _functionType is >= FunctionType.Buff_Remover and <= FunctionType.Shield_Count_Remover;

        /// <summary>May hit a frozen target.</summary>
        public bool IsFreezeAction() =>
            _functionType is FunctionType.Attack or FunctionType.Multiple_Attack or FunctionType.Freeze_Remover;

        /// <summary>
        /// Covers 71 to 73. SkillDescription relies on this to replace the first step by the
        /// function that its first value names.
        /// </summary>
        public bool IsSummon() =>
            _functionType is >= FunctionType.Summon_Reflect_Buff and <= FunctionType.Summon_Reflect_Buff_NotMove;
    }
}
