/*
 * Holds the subject of a buff query and decides whether a single buff condition fits it. A caller
 * fills in the fields that matter, and EventBuffManager copies the record once per party member
 * with another hero id and level. Meets picks the field that belongs to the condition's type, then
 * tests it as a range or against a list. Ids of heroes, upgrades, items, worlds and stages are
 * first looked up in their tables, so an unknown one yields null.
 */
using Condition = Brimoth.EventBuff.Condition;

namespace Brimoth;

/// <summary>The player, hero, item or stage against which the conditions of event buffs are judged.</summary>
public sealed record EventBuffUserValue
{
    /// <summary>False skips all conditions.</summary>
    public bool _isCondition = true;
    public CUser? _User = Global.Instance._User;

    /// <summary>0 stands for the player's present team level.</summary>
    public int _teamLevel;
    public int _characterId;
    public int _characterLevel;
    public int _towerLevel;
    public int _skillLevel;
    public int _skillId;
    public int _skillType;
    public int _upgradeLevel;
    public int _upgradeId;
    public int _itemId;
    public int _worldId;
    public int _stageId;
    public int _relicGrade;

    /// <summary>
    /// Looked up at every read instead of being stored, so a copy made with another _characterId
    /// finds its own hero.
    /// </summary>
    private DesignCharacter.Data? Hero => TableManager.Require<DesignCharacter>().GetData(_characterId);

    private DesignUpgrade.Data? Upgrade => TableManager.Require<DesignUpgrade>().GetData(_upgradeId);

    private DesignStage.Data? Stage => TableManager.Require<DesignStage>().GetData(_stageId);

    /// <summary>A condition without values, or of a kind that the client doesn't judge, is met.</summary>
    public bool Meets(EventBuff.ConditionData condition)
    {
        var values = condition._conditionValueList;
        // An empty value list is met before the type is looked at. Skill ids and relic grades are
        // compared as they stand, without a table, so an unset 0 is tested like any other number.
        return values.Count == 0 || condition._conditionType switch
        {
            Condition.condition_teamLevel => InRange(_teamLevel > 0 ? _teamLevel : _User?._level),
            Condition.condition_characterLevel => InRange(_characterLevel),
            Condition.condition_towerLevel => InRange(_towerLevel),
            Condition.condition_skillLevel => InRange(_skillLevel),
            Condition.condition_upgradeLevel => InRange(_upgradeLevel),
            Condition.condition_characterId => InList(Hero?._id),
            Condition.condition_characterFame => InList(Hero?._fame),
            Condition.condition_characterAttribute => InList(Hero?._attribute),
            Condition.condition_characterType => InList(Hero?._type),
            Condition.condition_characterNation => InList(Hero?._nation),
            Condition.condition_characterAttackType => InList(Hero?._attackType),
            Condition.condition_skillId => InList(_skillId),
            Condition.condition_upgradeId => InList(Upgrade?._id),
            Condition.condition_upgradeType => InList((int?)Upgrade?._type),
            Condition.condition_itemId => InList(TableManager.Require<DesignItem>().GetData(_itemId)?._id),
            Condition.condition_worldId => InList(TableManager.Require<DesignWorld>().GetData(_worldId)?._id),
            Condition.condition_stageId => InList(Stage?._id),
            Condition.condition_stageAttribute => InList(Stage?._attribute),
            Condition.condition_reilicGrade => InList(_relicGrade),
            _ => true,
        };

        // Takes exactly two values, both ends included: with 10 and 20, level 20 is inside, which
        // meets a plain condition and fails a negated one. Any other number of values fails both.
        // A null level counts as outside, so it meets a negated range.
        bool InRange(int? value) => values is [var min, var max] && (min <= value && value <= max) == condition._existsCondition;

        // An id without a table row fails a negated condition too.
        bool InList(int? value) => value is { } known && values.Contains(known) == condition._existsCondition;
    }
}
