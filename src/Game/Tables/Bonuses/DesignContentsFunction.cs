/*
 * Turns each row into a typed description of one kind of stat bonus and numbers the rows by
 * position. The base class gets a row factory and the id as key; CalcData then runs the base work
 * first and fills _index, the one field of a row that is not readonly. The nested enums give the
 * columns functionType, functionTargetType and formatType their types, so a new kind in the data
 * needs a member here before code can refer to it by name.
 */
namespace Brimoth;

/// <summary>The kinds of stat bonus: which stat one changes, for whom, how it adds up, and how it is named.</summary>
public sealed class DesignContentsFunction()
    : KeyTable<int, DesignContentsFunction.Data>(r => new Data(r), row => row._id, logDuplicates: true)
{
    /// <summary>
    /// Until this has run, _index is 0 in each row, which looks the same as the first row's real
    /// place.
    /// </summary>
    public override void CalcData()
    {
        base.CalcData();
        // Numbering comes after the base call, so it describes _data as the base leaves it.
        // Sorting or removing rows later would make the numbers stale.
        for (var i = 0; i < _data.Count; i++)
        {
            // Counts from 0, so the third row gets 2. The loop walks _data and not the keys, so
            // the number is a position and has no tie to the id.
            _data[i]._index = i;
        }
    }

    public sealed class Data(RowReader r)
    {
        public readonly int _id = r.Int("id");
        public readonly int _name = r.Int("name");
        public readonly FunctionType _functionType = r.Enum<FunctionType>("functionType");

        /// <summary>What the condition of an entry selects.</summary>
        public readonly FunctionTargetType _functionTargetType = r.Enum<FunctionTargetType>("functionTargetType");
        public readonly FormatType _formatType = r.Enum<FormatType>("formatType");

        /// <summary>A text number; 0 for a bonus that isn't described.</summary>
        public readonly int _description = r.Int("description");

        /// <summary>A text number: a format for the value, or "unit".</summary>
        public readonly int _value = r.Int("value");
        /// <summary>
        /// Cells.Sprite with an empty prefix passes these same three column names.
        /// </summary>
        public readonly SpriteData _sprite = r.Sprite("folder", "atlas", "image");

        /// <summary>Its place in the table.</summary>
        internal int _index;

        /// <summary>
        /// Sum is 0 and therefore also the default value of the type.
        /// </summary>
        public enum FormatType
        {
            Sum = 0,
            Multiply = 1,
            MultiplyMultiply = 2,
            Max = 3,
        }

        /// <summary>
        /// Enemy_ and User_ members come in pairs with the same ending, 10 apart:
        /// Enemy_CharacterFame is 21 and User_CharacterFame 31, up to CharacterId with 27 and 37.
        /// Keep that distance when adding a pair. The numbers are explicit and leave gaps, so a new
        /// member does not shift the others.
        /// </summary>
        public enum FunctionTargetType
        {
            None = 0,
            ItemId = 1,
            ItemDetailType = 2,
            WorldId = 10,
            Enemy_CharacterFame = 21,
            Enemy_CharacterAttribute = 22,
            Enemy_CharacterType = 23,
            Enemy_CharacterNation = 24,
            Enemy_CharacterAttackType = 25,
            Enemy_CharacterGroundType = 26,
            Enemy_CharacterId = 27,
            User_CharacterFame = 31,
            User_CharacterAttribute = 32,
            User_CharacterType = 33,
            User_CharacterNation = 34,
            User_CharacterAttackType = 35,
            User_CharacterGroundType = 36,
            User_CharacterId = 37,
            Skill_Id = 41,
            Skill_Attribute = 42,
            Skill_Base = 43,
            UpgradeType = 51,
            UpgradeFunctionType = 52,
        }

        /// <summary>
        /// No member has the value 0, so a default FunctionType matches none of the names. The
        /// numbers are written out and have gaps, such as 55 and 60, so a member can be added
        /// without renumbering. Casing is mixed, as in stone_getValue and stone_getvalue_down, and
        /// C# tells such names apart, so copy them exactly.
        /// </summary>
        public enum FunctionType
        {
            tower_HP = 11,
            tower_defence = 12,
            stone_getValue = 21,
            stone_max = 22,
            summon_price = 23,
            summon_time = 24,
            reward_stone = 25,
            stone_getvalue_down = 26,
            monster_drop_count = 31,
            monster_exp = 32,
            stage_needItemValue = 33,
            monster_drop_percentage = 34,
            tower_drop_count = 35,
            boss_drop_count = 36,
            character_attack = 41,
            character_hp = 42,
            character_defence = 43,
            character_attackSpeed = 44,
            character_moveSpeed = 45,
            character_attackDistance = 46,
            character_attack_down = 47,
            character_mp = 48,
            defence_ignore = 49,
            critical_defence = 50,
            damage_up = 51,
            damage_down = 52,
            skill_damage = 53,
            skill_attribute_damage = 54,
            Upgrade_up = 56,
            Belt_Damage = 57,
            Ring_Damage = 58,
            SoulStone_Damage = 59,
            minDamage = 61,
            maxDamage = 62,
            critical_percentage = 63,
            critical_damage = 64,
            critical2_percentage = 65,
            critical2_damage = 66,
            critical3_percentage = 67,
            critical3_damage = 68,
            heal_hp = 71,
            heal_hp_percentage = 72,
            killheal_hp = 73,
            killheal_hp_percentage = 74,
            attack_hp = 75,
            attack_hp_percentage = 76,
            attack_mp = 77,
            attack_mp_percentage = 78,
            heal_mp = 81,
            heal_mp_percentage = 82,
            killheal_mp = 83,
            killheal_mp_percentage = 84,
            Skill_Level = 91,
            Skill_CoolTime = 92,
            Skill_NeedMP = 93,
            Skill_Value = 94,
            Skill_TargetCount = 95,
            Skill_Distance = 96,
            Skill_Range = 97,
            normal_monster_damage_up = 101,
            boss_monster_damage_up = 102,
            continual_hit = 103,
            hp_percent_damage_up = 104,
            hp_percent_damage_down = 105,
            emergency_damage_down = 106,
            maximum_damage = 111,
            block = 112,
            avoid = 113,
            around_damage_up_under = 114,
            around_damage_up_more = 115,
            around_damage_down_more = 116,
            moving_defence = 117,
            hp_over_attack = 118,
            hp_under_defence = 119,
            time_hit_attack = 120,
            flashingCoolDown = 121,
            Pattern_Damage_1 = 131,
            Pattern_Damage_2 = 132,
            Pattern_Damage_3 = 133,
            Pet_Damage = 134,
        }
    }
}
