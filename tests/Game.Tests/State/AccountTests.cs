/*
 * Plays one account through many kinds of growth on a headless client with its server, and checks
 * that a server restart and a new login lose none of it. The test takes a snapshot once the
 * account is rich, runs the growth steps, takes a second one and demands that the listed families
 * differ. After the restart, every family must read as in the second snapshot. The steps share the
 * client's singletons and _game, and send their requests through _game.Succeed. MakeRich has to
 * run first, since the later steps spend what it gives.
 */
using Slot = Brimoth.DesignEquipment.Data.Slot;

namespace Brimoth.Game.Tests;

/// <summary>A player who grows in every way there is, with everything that the game and its server need for it.</summary>
public sealed class AccountTests : IDisposable
{
    private readonly HeadlessGame _game = new(new HarnessOptions { Account = SampleAccount.New, IsDev = true });

    /// <summary>
    /// The first snapshot is taken after MakeRich, so the gifts do not count as changes and only
    /// the growth steps can make a family differ.
    /// </summary>
    [Fact]
    public void What_the_player_has_done_is_there_after_the_next_login()
    {
        MakeRich();
        var before = Snapshot();
        LevelEquipment();
        WearAndSplit();
        Enchant();
        Legends();
        Trees();
        KeepMarks();
        Potentials();
        var after = Snapshot();
        // Families that a growth step has to change. One that stayed empty would also be equal
        // after the login and prove nothing. The names must be keys of Snapshot, or the lookup
        // throws. Currencies, skills, seeds, locks, power and bonuses are left out here and only
        // compared after the login.
        string[] filled =
        [
            "equipment", "worn", "heroes", "legends", "masteries", "characteristics", "keep marks", "altar", "potentials", "pieces",
        ];
        foreach (var family in filled)
        {
            Assert.True(before[family] != after[family], $"Nothing has changed in {family}: {after[family]}");
        }

        // The restart comes before the login, so what is compared below has to survive both.
        _game.Server.Restart();
        _game.LogInAgain();
        foreach (var (family, records) in Snapshot())
        {
            Assert.True(records == after[family], $"{family}\nbefore: {after[family]}\nafter:  {records}");
        }

        // The server adds the bonuses up from its records, and must come to the very same numbers.
        var account = new AccountBonuses(_game.OnServer<IAccountRecords>(call => call.Account), Global.Instance._inventory.GetCount);
        // The records come from the server but the item counts from the client's inventory, whose
        // GetCount was handed in above.
        Assert.Equal(
            TestBonuses.Describe(Global.Instance.GetContentsFunctionList()),
            TestBonuses.Describe(account.Bonuses._contentsFunctionSum));
        // No tolerance is given, so both sides have to calculate the attack in a way that ends in
        // the same number.
        Assert.Equal(PartyManager.Instance.GetCurrentPartyBattleCharacter()!.GetAttack(), account.FindBattleHero(1)!.GetAttack());
        Assert.True(PartyManager.Instance.GetCurrentPartyBattleStat() > 0);
    }

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Reads the client's inventory, so a count taken before and after a request shows what the
    /// answer, or a local booking, has changed.
    /// </summary>
    private static long Count(int itemId) => Global.Instance._inventory.GetCount(itemId);

    /// <summary>The tools of the developers give whatever growth costs, and open the menus.</summary>
    private void MakeRich()
    {
        _game.Succeed(WebConnector.Add<WWWTestGold>());
        foreach (var world in Call.Table<DesignWorld>()._data.Where(world => world.IsNormalWorld()))
        {
            _game.Succeed(WebConnector.Add<WWWTestClearStage>(), req => (req._worldId, req._stage) = (world._id, 6));
        }

        _game.Succeed(WebConnector.Add<WWWTestTeamLevelUp>(), req => (req._isLevel, req._exp) = (true, 50));
        // Takes normal items and those that have an equipment row, and skips the rest. A million
        // of each has to outlast all later steps, from levelling to the sale of 1000 pieces.
        foreach (var item in Call.Table<DesignItem>()._data.Where(item => item._type == DesignItem.Data.Type.Normal
            || Call.Table<DesignEquipment>().FindDataFromItemId(item._id) is not null))
        {
            _game.Succeed(WebConnector.Add<WWWTestAddItem>(), req => (req._itemId, req._itemCount) = (item._id, 1_000_000));
        }

        // The login comes before the level is read and before the first snapshot, so both see the
        // account as a login delivers it.
        _game.LogInAgain();
        Assert.True(Global.Instance.GetUserLevel() >= 30);
    }

    /// <summary>A held button: the client takes the steps, and sends them when it is let go.</summary>
    private void LevelEquipment()
    {
        var equipment = EquipmentManager.Instance;
        // The row belongs to the weapon being worn, which is why its levels must show in the
        // hero's attack further down. With no weapon worn the test stops here.
        var row = equipment.GetEquipmentEquip(Slot.Weapon)!.GetDesignEquipment()!;
        var attack = PartyManager.Instance.GetCurrentPartyBattleCharacter()!.GetAttack();
        var money = Count(row._needItemType);
        // Goes up to the present cap. The cap is then extended by a request, and a second hold
        // takes one level more, which the old cap would have ruled out.
        Hold(() => equipment.GetMaxLevel(row._itemId));
        Assert.True(equipment.IsMaxLevel(row._itemId));
        Assert.True(Count(row._needItemType) < money);
        Assert.True(PartyManager.Instance.GetCurrentPartyBattleCharacter()!.GetAttack() > attack);

        Assert.True(equipment.IsExpandLevel(row._itemId));
        _game.Succeed(WebConnector.Add<WWWLevelExtendEquipment>(), req => req._equipment = equipment.GetEquipment(row._itemId)!);
        Hold(() => equipment.GetEquipmentLevel(row._itemId) + 1);

        void Hold(Func<int> getTarget)
        {
            // The target is read once, before the first step. For "present level + 1" a target
            // read anew would move ahead with each step.
            var target = getTarget();
            for (var level = equipment.GetEquipmentLevel(row._itemId); level < target; level++)
            {
                // An item without a record starts as a new one at level 1, which the manager only
                // learns of through Grow.
                var record = equipment.GetEquipment(row._itemId) ?? new() { _itemId = row._itemId, _level = 1 };
                // The price is that of the level being left, so it is worked out before the record
                // goes up.
                var cost = row.GetLevelUpCost(equipment.GetEquipment(row._itemId), level);
                Assert.True(CheckConsume.CheckConsumeResult(row._needItemType, cost));
                // Books the price on the client without a request, so the count falls at once and
                // the next check sees what is left.
                Global.Instance._inventory.AddConsumeTempData([new(row._needItemType, cost)]);
                record._level++;
                equipment.Grow(record);
            }

            // Read after the last booking and before the request. Read later, it would already
            // contain the answer, and the comparison below could not fail.
            var left = Count(row._needItemType);
            // One request covers the whole hold: it carries the record with its final level, not
            // the single steps.
            _game.Succeed(WebConnector.Add<WWWLevelUpEquipment>(), req => req._equipment = equipment.GetEquipment(row._itemId)!);

            // The server has taken exactly what the client had booked.
            Assert.Equal(left, Count(row._needItemType));
        }
    }

    private void WearAndSplit()
    {
        var armor = Call.Table<DesignEquipment>().FindSlotList(Slot.Armor)![0];
        _game.Succeed(WebConnector.Add<WWWEquipment>(), req => req._itemId = armor._itemId);
        Assert.True(EquipmentManager.Instance.IsEquip(armor._itemId));

        // GetNext(1) names the item that an upgrade of this armor yields. Two upgrades must add
        // exactly two of it.
        var made = armor.GetNext(1)!._itemId;
        var before = Count(made);
        _game.Succeed(WebConnector.Add<WWWUpgradeEquipment>(), req => (req._itemId, req._count) = (armor._itemId, 2));
        Assert.Equal(before + 2, Count(made));

        // The item needs a _sellItemType above 0, or there would be no payment to count.
        var sold = Call.Table<DesignItem>()._data.Find(item => item._type == DesignItem.Data.Type.Normal && item._sellItemType > 0)!;
        var (have, paid) = (Count(sold._id), Count(sold._sellItemType));
        _game.Succeed(WebConnector.Add<WWWSellItem>(), req => req._items.Add(new(sold._id, 1000)));
        // At a _sellItemValue of 5, for example, 1000 pieces leave the stock and 5000 of the
        // payment item come in.
        Assert.Equal((have - 1000, paid + (1000 * sold._sellItemValue)), (Count(sold._id), Count(sold._sellItemType)));

        _game.Succeed(WebConnector.Add<WWWUpdateItemLock>(), req =>
        {
            req._data = Global.Instance._inventory.GetItemLock(ItemLock.Type.EquipmentUpgrade, made);
            req._data._isLock = true;
        });
    }

    private void Enchant()
    {
        var charm = Call.Table<DesignEquipment>().FindSlotList(Slot.Charm)![0]._itemId;
        // A request may succeed without raising the enchant level, so it is repeated until the
        // level is no longer 0. After 100 requests without luck the assertion ends the loop.
        for (var tries = 0; EquipmentManager.Instance.GetEquipmentEnchant(charm) == 0; tries++)
        {
            Assert.True(tries < 100);
            _game.Succeed(WebConnector.Add<WWWEnchantEquipment>(), req => (req._itemId, req._level) = (charm, 1));
        }

        var hero = PartyManager.Instance.GetCurrentPartyBattleCharacter()!;
        var items = hero.GetDesignCharacterEnchantNext()!._needItemType;
        // Slots count from 1 and the list from 0, so slot 1 takes items[0]. Each needed item is
        // put in by a request of its own before the hero is enchanted.
        for (var slot = 1; slot <= items.Count; slot++)
        {
            _game.Succeed(WebConnector.Add<WWWEquipItemCharacter>(), req =>
            {
                (req._char, req._equipSlot) = (hero, slot);
                req._item = Global.Instance._inventory._item.Get(items[slot - 1])!;
            });
        }

        _game.Succeed(WebConnector.Add<WWWUpEnchantCharacter>(), req => req._char = hero);
        // Compares the hero object fetched before the requests with the one the manager hands out
        // now. This works only while an answer replaces the object; if it changed it in place,
        // both sides would read the same level.
        Assert.Equal(hero._enchantLevel + 1, PartyManager.Instance.GetCurrentPartyBattleCharacter()!._enchantLevel);
    }

    private void Legends()
    {
        var legends = LegendManager.Instance;
        // The legend has to be obtainable now and to have a fame type, since it is learnt,
        // equipped and raised in fame one after the other.
        var row = Call.Table<DesignLegend>().FindCategory(DesignLegend.Data.Category.Normal)!
            .Find(row => legends.IsGet(row._id) && row._fameUpType > 0)!;
        _game.Succeed(WebConnector.Add<WWWLearnLegend>(), req => req._legendId = row._id);
        _game.Succeed(WebConnector.Add<WWWEquipLegend>(), req => req._legendEquipId = row._id);
        _game.Succeed(WebConnector.Add<WWWFameUpLegend>(), req => req._legendId = row._id);

        var legend = legends.GetLegend(row._id)!;
        for (var i = 0; i < 3; i++)
        {
            // The level is raised first, so the cost is looked up by the level reached. A legend
            // just learnt is at 1, which makes the three lookups 2, 3 and 4.
            Global.Instance._inventory.AddConsumeTempData(row.GetLevelUpNeedItem(++legend._level));
            legends.SetLegend(legend, contentsFunctionDataUpdate: true);
        }

        // The three local steps are sent as one request with the final level.
        _game.Succeed(WebConnector.Add<WWWLevelUpLegend>(), req => (req._legendId, req._level) = (row._id, legend._level));
        Assert.Equal((row._id, 4, 1),
            (legends.GetLegendEquip(row._category), legends.GetLegendLevel(row._id), legends.GetLegendFame(row._id)));
    }

    private void Trees()
    {
        // Picks the first row that can be levelled in the account's present state, so the test
        // does not depend on a fixed id.
        var characteristic = Call.Table<DesignCharacteristic>()._data.Find(row => CharacteristicManager.Instance.IsLevelUp(row.id))!.id;
        _game.Succeed(WebConnector.Add<WWWLevelUpCharacteristic>(), req => (req._designId, req._level) = (characteristic, 1));
        Assert.Equal(1, CharacteristicManager.Instance.GetCharacteristicLevel(characteristic));

        // The change is not asserted here; the masteries family in the test's list of changed
        // families covers it.
        var mastery = Call.Table<DesignMastery>()._data.Find(row => MasteryManager.Instance.IsActiveMastery(row.id))!.id;
        _game.Succeed(WebConnector.Add<WWWLevelUpMastery>(), req => req._mastery = new() { _designId = mastery });

        var fed = Call.Table<DesignEquipment>()._altarList[0];
        _game.Succeed(WebConnector.Add<WWWAddAltarExp>(), req => req._addItems.Add((fed._itemId, 10)));
        // Holds because the altar starts without experience: ten items of, say, 3 each give 30.
        Assert.Equal(10 * fed._altarExp, AltarManager.Instance.Get()._exp);
    }

    /// <summary>The client draws, and the server repeats the draws.</summary>
    private void KeepMarks()
    {
        var row = Call.Table<DesignKeepMark>()._data.Find(row => KeepMarkManager.Instance.IsOpen(row.id))!;
        // The second round starts from the mark and the seeds that the first answer left, so
        // client and server must still be in step after an answer.
        for (var request = 0; request < 2; request++)
        {
            var mark = KeepMarkManager.Instance.Get(row.id) ?? new() { _designId = row.id };
            const int Attempts = 5;
            for (var i = 0; i < Attempts; i++)
            {
                // Looked up anew for each attempt, since the draw before may have changed the
                // mark's level.
                var next = Call.Table<DesignKeepMarkEnchant>().GetData(row.keepMarktype, mark._level + 1)!;
                KeepMarkRules.Enchant(mark, next, Global.Instance.GetRandomSeeds(RandomSeed.eType.KeepMark));
                KeepMarkManager.Instance.Set(mark, contentsFunctionDataUpdate: true);
                Global.Instance._inventory.AddConsumeTempData(next._needItem);
            }

            _game.Succeed(WebConnector.Add<WWWLevelUpKeepMark>(), req =>
            {
                // Only the row and the number of attempts are sent, not what came out. The number
                // has to match the draws made above, or the two sides' seeds drift apart.
                req._designId.Add(row.id);
                req._count.Add(Attempts);
            });
        }
    }

    private void Potentials()
    {
        var hero = PartyManager.Instance.GetCurrentPartyBattleCharacter()!;
        var magics = Global.Instance._characterMagicManager;
        _game.Succeed(WebConnector.Add<WWWAssignCharacterMagic>(), req => req.characterID = hero._designId);
        // Position 3 is locked between two assignments. The second one must leave its magic alone,
        // while the other positions are free to change.
        _game.Succeed(WebConnector.Add<WWWLockUnlockCharacterMagic>(), req => (req.characterID, req.positionNo) = (hero._designId, 3));
        Assert.True(magics.GetMagicData(hero._designId, 3, out var locked) && locked.isLocked);
        _game.Succeed(WebConnector.Add<WWWAssignCharacterMagic>(), req => req.characterID = hero._designId);
        Assert.True(magics.GetMagicData(hero._designId, 3, out var kept) && kept.designID == locked.designID);
        Assert.Equal((6, 1), (magics.GetMagicIdList(hero._designId).Count, magics.GetLockCount(hero._designId)));
    }

    /// <summary>
    /// Turns each family of state into text, so that two moments can be compared as strings and a
    /// failure can print both. Pieces, currencies and potentials are sorted, because their order
    /// may differ after a login without anything being lost.
    /// </summary>
    private static Dictionary<string, string> Snapshot()
    {
        var global = Global.Instance;
        return new()
        {
            ["heroes"] = Text(global._inventory._char._list.Values.Select(Plain)),
            ["pieces"] = Text(global._inventory._item._list.Values.Select(Plain).OrderBy(item => item._idx)),
            ["currencies"] = Text(global._inventory._itemMoney._list.Values.Select(Plain).OrderBy(item => item._idx)),
            ["equipment"] = Text(EquipmentManager.Instance.GetEquipment()),
            ["worn"] = Text(Enum.GetValues<Slot>().Select(EquipmentManager.Instance.GetEquipmentEquipItemId)),
            ["legends"] = Text(LegendManager.Instance.GetLegend()),
            ["masteries"] = Text(MasteryManager.Instance._list.Values),
            ["characteristics"] = Text(CharacteristicManager.Instance._list.Values),
            ["keep marks"] = Text(KeepMarkManager.Instance._list.Values),
            ["altar"] = Text(AltarManager.Instance.Get()),
            ["skills"] = Text(SkillManager.Instance.GetSkillList().Values),
            ["seeds"] = Text(global._randomSeeds!.Values),
            ["locks"] = global._inventory.IsItemLock(
                ItemLock.Type.EquipmentUpgrade, Call.Table<DesignEquipment>().FindSlotList(Slot.Armor)![1]._itemId).ToString(),
            ["potentials"] = Text((global._characterMagicManager.GetMagicList(1) ?? []).OrderBy(magic => magic.positionNo)),
            ["power"] = $"{PartyManager.Instance.GetCurrentPartyBattleStat():R}",
            ["bonuses"] = string.Join('\n', TestBonuses.Describe(global.GetContentsFunctionList())),
        };

        // A sequence of reference types is turned into a list first. Anything else, such as the
        // single altar record or a sequence of value types, is written as it is.
        static string Text<T>(T records) where T : notnull =>
            WireJson.WriteText(records is IEnumerable<object> list ? list.ToList() : records);
    }

    /// <summary>Without what only says how the last answer came to it.</summary>
    private static BaseObject Plain(BaseObject owned)
    {
        // Works on a copy, so that resetting the two fields does not touch the object in the live
        // inventory.
        var copy = owned.Copy();
        (copy._prevCount, copy._isNew) = (0, false);
        return copy;
    }
}
