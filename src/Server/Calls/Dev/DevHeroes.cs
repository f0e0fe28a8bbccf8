/*
 * Sets heroes, team level, upgrades, characteristics, skills, masteries, equipment and patterns
 * directly for development, without taking a price. Handlers mostly fetch a list from the account
 * and change its records in place, so the answer can return the same objects. A reset is decided
 * before any design row is looked up. Levels are bounded in different ways, by design tables, by
 * the player's bonuses or just from below, so each handler has to be read for its own limits.
 */
namespace Brimoth.GameServer;

/// <summary>Without an id, every hero who can be summoned. One who is owned already takes the new levels.</summary>
public sealed class TestAddChar : DevRule<TestAddCharReq, TestAddCharAck>
{
    protected override TestAddCharAck Change(Call call, TestAddCharReq request)
    {
        // An id of 0 or less means all summonable heroes.
        var ids = request._charId > 0 ? [Known(Call.Table<DesignCharacter>().GetData(request._charId))._id] : Summonable();
        return new() { _chars = ids.ConvertAll(id => Grow(FindOrAdd(call, id), request)) };
    }

    /// <summary>
    /// The heroes are found through the items that summon them, whose use value is the hero's
    /// design id. Distinct keeps a hero with several such items from being handled and answered
    /// twice.
    /// </summary>
    private static List<int> Summonable() =>
    [
        .. Call.Table<DesignItem>()._data.Where(item => item._useFunctionType == DesignItem.Data.UseFunctionType.Character_Summon)
            .Select(item => item._useFunctionValue).Distinct(),
    ];

    /// <summary>
    /// Only a hero who is missing goes through AddHero; an owned one keeps the record and its
    /// index.
    /// </summary>
    private static Character FindOrAdd(Call call, int id) =>
        call.Account.Get<GetCharactersAck>()._chars.Find(hero => hero._designId == id) ?? call.AddHero(id);

    /// <summary>
    /// Overwrites level and grade, each at least 1 and without an upper bound here, and builds the
    /// enchant level up again from 0.
    /// </summary>
    private static Character Grow(Character hero, TestAddCharReq request)
    {
        (hero._level, hero._grade, hero._enchantLevel) = (Math.Max(1, request._level), Math.Max(1, request._grade), 0);
        // Climbs one step at a time, because the next row is looked up from the hero's current
        // state. A request of 10 with rows up to 6 ends at 6.
        while (hero._enchantLevel < request._enchantLevel && hero.GetDesignCharacterEnchantNext() is not null)
        {
            hero._enchantLevel++;
        }

        return hero;
    }
}

/// <summary>The heroes of the party stay, at their first level: an account without any could not be played.</summary>
public sealed class TestResetChar : DevRule<TestResetCharReq, TestResetCharAck>
{
    protected override TestResetCharAck Change(Call call, TestResetCharReq request)
    {
        // Party lists hold the index of a hero's record, not the design id. Heroes from all
        // parties are gathered, so being in one is enough to stay.
        var party = call.Account.Get<GetPartyAck>()._partyList.SelectMany(party => party._charIdxList).ToHashSet();
        var heroes = call.Account.Get<GetCharactersAck>()._chars;
        heroes.RemoveAll(hero => !party.Contains(hero._idx));
        heroes.ForEach(hero => (hero._level, hero._grade, hero._enchantLevel) = (1, 0, 0));
        return new();
    }
}

/// <summary>
/// Sets the team level or the experience. With _isLevel, the number in _exp is read as levels.
/// </summary>
public sealed class TestTeamLevelUp : DevRule<TestTeamLevelUpReq, TestTeamLevelUpAck>
{
    protected override TestTeamLevelUpAck Change(Call call, TestTeamLevelUpReq request)
    {
        var levels = Call.Table<DesignTeamLevel>();
        if (request._isLevel)
        {
            // At level 12 a value of 3 gives 15 when added and 3 when not.
            var target = request._isAdd ? call.User._level + request._exp : request._exp;
            // Kept between 1 and the last level of the table, so the row looked up next should
            // exist.
            call.User._level = (int)Math.Clamp(target, 1, levels.GetMaxLevel()!._teamLevel);
            // Puts the experience at the value of the row before the new level, or at 0 when there
            // is none. The level must be set first, because the lookup uses it.
            call.User._exp = (long)(levels.GetData(call.User._level)!.PrevLevel()?._teamExp ?? 0);
        }
        else
        {
            // Without _isAdd the experience starts again from 0, and GainExp then adds the whole
            // amount either way.
            call.User._exp = request._isAdd ? call.User._exp : 0;
            call.GainExp(request._exp);
        }

        return new();
    }
}

/// <summary>
/// Stores one upgrade just as the request gives it, or clears them all.
/// </summary>
public sealed class TestUpgrade : DevRule<TestUpgradeReq, TestUpgradeAck>
{
    protected override TestUpgradeAck Change(Call call, TestUpgradeReq request)
    {
        var records = call.Account.Get<GetUpgradeAck>()._data;
        if (request._data._designId == TestUpgradeReq.ResetAll)
        {
            records.Clear();
        }
        else
        {
            // This only checks that the upgrade has a design row; the other values of the record
            // are taken over as they are.
            Known(request._data.GetDesignUpgrade());
            // The key is the design id together with the slot, so one upgrade can have a record in
            // each of several slots.
            Put(records, request._data, record => (record._designId, record._slot));
        }

        return new() { _data = records };
    }
}

/// <summary>
/// Sets one or all characteristics to a level and answers with those that were set, not the whole
/// list.
/// </summary>
public sealed class TestCharacteristic : DevRule<TestCharacteristicReq, TestCharacteristicAck>
{
    protected override TestCharacteristicAck Change(Call call, TestCharacteristicReq request)
    {
        var records = call.Account.Get<GetCharacteristicAck>()._list;
        if (request._id == TestCharacteristicReq.ResetAll)
        {
            records.Clear();
            return new();
        }

        var answer = new TestCharacteristicAck();
        foreach (var row in Choose(Call.Table<DesignCharacteristic>()._data, row => row.id, request._id, TestCharacteristicReq.All))
        {
            // The function passed in answers int.MaxValue to whatever it is asked, so the player's
            // own levels play no part in this test.
            var level = Reachable(request._level, level => CharacteristicRules.FindOpenLevel(row.id, level, _ => int.MaxValue) is not null);
            answer._list.Add(Put(records, new() { _designId = row.id, _level = level }, record => record._designId));
        }

        return answer;
    }
}

/// <summary>Sets level and fame of owned skills, unchecked; learning takes in the others too.</summary>
public sealed class TestSkill : DevRule<TestSkillReq, TestSkillAck>
{
    protected override TestSkillAck Change(Call call, TestSkillReq request)
    {
        if (request._skillId == TestSkillReq.ResetAll)
        {
            call.Account.Reset<GetSkillAck>();
            // The reset leaves the account without its skills, so GiveSkill has to run after it.
            NewAccount.GiveSkill(call.Account);
            return new();
        }

        var rows = Choose(Call.Table<DesignCharacterSkill>()._data, row => row._skillId, request._skillId, TestSkillReq.All);
        // A category below 1 lets all rows through; otherwise only skills of that category are
        // changed.
        foreach (var row in rows.Where(row => request._category < 1 || (int)row._category == request._category))
        {
            Set(call.Account.Get<GetSkillAck>()._skillList, row._skillId, request);
        }

        return new();
    }

    /// <summary>
    /// Changes one skill. Only the type Learn adds a missing one, at level 1; with other types a
    /// skill that is not owned is left out.
    /// </summary>
    private static void Set(List<Skill> skills, int skillId, TestSkillReq request)
    {
        if (request._type == TestSkillReq.Type.Learn && !skills.Exists(other => other._skillId == skillId))
        {
            skills.Add(new() { _skillId = skillId, level = 1 });
        }

        if (skills.Find(other => other._skillId == skillId) is { } skill)
        {
            // A negative number keeps the present value. A level of 0 becomes 1, whereas a fame of
            // 0 is stored as 0.
            skill.level = request._level < 0 ? skill.level : Math.Max(1, request._level);
            skill.fame = request._fame < 0 ? skill.fame : request._fame;
        }
    }
}

/// <summary>
/// Sets one or more masteries to a level, or clears them all, and answers with the whole list.
/// </summary>
public sealed class TestMastery : DevRule<TestMasteryReq, TestMasteryAck>
{
    protected override TestMasteryAck Change(Call call, TestMasteryReq request)
    {
        var records = call.Account.Get<GetMasteryAck>()._masterys;
        if (request._id == TestMasteryReq.ResetAll)
        {
            records.Clear();
            return new();
        }

        foreach (var row in Choose(Call.Table<DesignMastery>()._data, row => row.id, request._id))
        {
            // Levels are tested against the rows of the mastery's own level type, so the same
            // request can end at different levels.
            var level = Reachable(request._level, level => Call.Table<DesignMasteryLevel>().GetLevelData(row.levelupType, level) is not null);
            Put(records, new() { _designId = row.id, _level = level }, record => record._designId);
        }

        return new() { _masterys = records };
    }
}

/// <summary>Item 0 stands for all pieces that have grown before.</summary>
public sealed class TestEquipmentLevel : DevRule<TestEquipmentLevelReq, TestEquipmentLevelAck>
{
    protected override TestEquipmentLevelAck Change(Call call, TestEquipmentLevelReq request)
    {
        // Item 0 works on the account's own list and thus on existing records only; an id works on
        // a list of one.
        var records = request._itemId == 0
            ? call.Account.Get<GetEquipmentAck>()._equipment
            : [Equipments.Record(call, Equipments.Row(call, request._itemId)._itemId)];
        records.ForEach(record => record._level = LevelOf(call, Equipments.Row(call, record._itemId), request._level));
        return new() { _equipments = records };
    }

    /// <summary>
    /// Charms are tested against their enchant rows and may go down to 0. Other pieces lie between
    /// 1 and the highest level that the player's bonuses allow. The inner Max keeps that bound from
    /// falling below 1, where Math.Clamp would throw.
    /// </summary>
    private static int LevelOf(Call call, DesignEquipment.Data row, int asked) => row.IsCharm()
        ? Reachable(asked, level => Call.Table<DesignEquipmentEnchant>().GetDataByEnchantType(row._enchantType, level) is not null, lowest: 0)
        : Math.Clamp(asked, 1, Math.Max(1, call.Bonuses.GetMaxLevel(row._itemId)));
}

/// <summary>
/// Gives one pattern and then sets its level, between 1 and the row's maximum: with a maximum of
/// 10, a request of 50 gives 10.
/// </summary>
public sealed class TestPatternAdd : DevRule<TestPatternAddReq, TestPatternAddAck>
{
    protected override TestPatternAddAck Change(Call call, TestPatternAddReq request)
    {
        var row = Known(Call.Table<DesignPattern>().GetData(request._designId));
        call.Goods.GivePatterns(row.id, 1);
        // The first entry is taken for the pattern just given, so GivePatterns must come before
        // this.
        call.Goods.Patterns[0]._level = Math.Clamp(request._level, 1, row.maxLevel);
        return new() { _info = call.Account.Get<GetPatternAck>()._info, _list = call.Goods.Patterns };
    }
}

/// <summary>The patterns are taken off too, since their indexes will be given out again.</summary>
public sealed class TestPatternReset : DevRule<TestPatternResetReq, TestPatternResetAck>
{
    protected override TestPatternResetAck Change(Call call, TestPatternResetReq request)
    {
        call.Account.Reset<GetPatternAck>();
        call.Account.Reset<PatternPayments>();
        // Only presets of the type Pattern are emptied; the others keep what they hold.
        foreach (var preset in call.Account.Get<GetEquipAck>()._datas.Where(preset => preset._type == (int)Equip.eType.Pattern))
        {
            // Each place is set to 0 instead of being removed, so a preset keeps its number of
            // places.
            preset._equips = preset._equips.ConvertAll(_ => 0L);
        }

        return new();
    }
}
