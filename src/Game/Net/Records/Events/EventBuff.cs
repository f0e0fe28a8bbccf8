/*
 * Defines an event buff as a kind, a list of values and a list of conditions. A caller tests the
 * conditions against a set of user values, then takes the factor; reading the factor does not
 * check them.
 */
namespace Brimoth;

/// <summary>One buff of an event group: what it raises, by how much, and for whom.</summary>
public sealed class EventBuff
{
    public const int _conditionMaxCount = 10;

    public int _name;
    public int _orderNumber;
    public Type _type;
    public bool _isInvisible;

    /// <summary>The first entry is the factor.</summary>
    public List<decimal> _valueList = [];
    public List<ConditionData> _conditionList = [];

    public enum Type
    {
        none = 0,
        battle_stat_attack_up = 1,
        battle_stat_hp_up = 2,
        battle_stat_defence_up = 3,
        battle_stat_attack_speed_up = 4,
        battle_stat_move_speed_up = 5,
        character_levelUp_price_down = 11,
        tower_levelUp_price_down_notUse = 21,
        tower_skill_levelUp_price_down_notUse = 22,
        upgrade_levelUp_price_down = 31,
        item_sell_price_up = 41,
        exp_reward_up = 101,
        random_reward_up = 103,
        specific_reward_up = 104,
        /// <summary>
        /// One past the highest number, not a count of the kinds, as the numbers have gaps.
        /// </summary>
        size = 105,
    }

    public enum Condition
    {
        none = 0,
        condition_teamLevel = 1,
        condition_characterId = 11,
        condition_characterFame = 12,
        condition_characterAttribute = 13,
        condition_characterType = 14,
        condition_characterNation = 15,
        condition_characterAttackType = 16,
        condition_characterSummonCoolTime = 17,
        condition_characterSummonPrice = 18,
        condition_characterLevel = 19,
        condition_towerLevel = 31,
        condition_skillLevel = 32,
        condition_skillId = 33,
        condition_upgradeLevel = 41,
        condition_upgradeId = 42,
        condition_upgradeType = 43,
        condition_itemId = 51,
        condition_worldId = 71,
        condition_stageId = 72,
        condition_stageVictoryType_notUse = 73,
        condition_stageAttribute = 74,
        condition_reilicGrade = 81,
        size = 82,
    }

    /// <summary>
    /// An empty list gives 0, not an error.
    /// </summary>
    public decimal GetValue() => _valueList.FirstOrDefault();

    /// <summary>
    /// Without conditions, or when the user values have _isCondition off, the buff applies at once.
    /// Otherwise a user must be present and every condition must be met: with two conditions of
    /// which one fails, the result is false. The null test has to stay before Meets, which is then
    /// only called with a user.
    /// </summary>
    public bool CheckCondition(EventBuffUserValue userValue) => _conditionList.Count == 0 || !userValue._isCondition
        || (userValue._User is not null && _conditionList.TrueForAll(userValue.Meets));

    public sealed class ConditionData
    {
        /// <summary>False: the value must not match.</summary>
        public bool _existsCondition = true;
        public Condition _conditionType;
        public List<int> _conditionValueList = [];
    }
}
