/*
 * Sends the calls that raise pets, patterns, stones, upgrades, skills and the town, and checks
 * after each one that the client agrees with the server. Send does the comparing: it reads the
 * account's records, works out the bonuses from them and sets goods and bonuses against the
 * client's. Grow adds the demand that the call changed a bonus. The steps of the large test share
 * one account, so MakeRich comes first to supply the goods, and later steps build on what earlier
 * ones left. A last login checks that nothing differs from what the answers had built up.
 */
using Kind = Brimoth.DesignUpgrade.Data.Type;

namespace Brimoth.Game.Tests;

/// <summary>After each call that grows something, the client holds the server's bonuses and goods without a new login.</summary>
public sealed class GrowthAnswerTests : IDisposable
{
    private const int Plenty = 1_000_000;

    private readonly HeadlessGame _game = new(new HarnessOptions { Account = SampleAccount.New, IsDev = true });

    private static Inventory Inventory => Global.Instance._inventory;

    [Fact]
    public void Growth_counts_at_once_and_as_the_server_counts_it()
    {
        MakeRich();
        Pets();
        Patterns();
        SoulStones();
        RelicsAndPowerStones();
        Treasures();
        Upgrades();
        UpgradePresets();
        Skills();
        RandomOptions();
        ZodiacAndAds();
        Town();

        // The bonuses built up from single answers must match those that a login loads in one go.
        var before = Bonuses(Global.Instance.Bonuses);
        _game.LogInAgain();
        Assert.Equal(before, Bonuses(Global.Instance.Bonuses));
        Assert.True(UpgradeManager.Instance.IsOpenSlot(Kind.Upgrade, 2));
        // UpgradePresets has opened and chosen slot 2, and both facts must outlast the login.
        Assert.Equal(2, UpgradeManager.Instance.GetSlot(Kind.Upgrade));
    }

    [Fact]
    public void A_town_that_opens_during_play_is_asked_for_once()
    {
        // The menu is still closed, so the call refuses to send and destroys itself.
        var early = WebConnector.Add<WWWGetTownFacility>();
        Assert.False(early.Req());
        Assert.True(early.IsDestroyed);

        var gate = Call.Table<DesignStage>().GetData(Call.Table<DesignGameConfig>()._openMenuTown)!;
        // This clears the stage on the server only. The next statement enters it in the client by
        // hand, since a login would hide whether the town opens during play.
        _game.Succeed(WebConnector.Add<WWWTestClearStage>(), req => (req._worldId, req._stage) = (gate._worldId, gate._stage));
        StageManager.Instance.SetStage(new() { _worldId = gate._worldId, _stage = gate._stage }, contentsFunctionDataUpdate: true);
        _game.Succeed(WebConnector.Add<WWWGetTownFacility>());
        Assert.Equal(1, TownManager.Instance.GetTown()?._level);

        // With the record of request times emptied, a refusal can't come from two calls being too
        // close together. It has to come from the town being there already.
        CheckRequestSpanTime.CheckDicClear();
        Assert.False(WebConnector.Add<WWWGetTownFacility>().Req());
    }

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Twelve significant digits hide the tiny differences that arise when floating-point values
    /// are added in another order. Sorting makes the order of the entries irrelevant.
    /// </summary>
    private static List<string> Bonuses(BonusSum sum) =>
        [.. sum._contentsFunctionSum.Select(entry => $"{entry._designId} {entry._condition} {entry._value:G12}").Order()];

    /// <summary>Sends a call that must change the bonuses.</summary>
    private void Grow<TReq, TAck>(WWWData<TReq, TAck> call, Action<TReq>? fill = null)
        where TReq : ReqParam, new() where TAck : AckParam, new()
    {
        // Taken before the call, so a change that the client makes on its own must come after this
        // point to count. Where the client changes its bonuses first, Send is used instead.
        var before = Bonuses(Global.Instance.Bonuses);
        Send(call, fill);
        Assert.False(before.SequenceEqual(Bonuses(Global.Instance.Bonuses)), $"{call.GetType().Name} has changed no bonus.");
    }

    private void Send<TReq, TAck>(WWWData<TReq, TAck> call, Action<TReq>? fill = null)
        where TReq : ReqParam, new() where TAck : AckParam, new()
    {
        _game.Succeed(call, fill);
        var records = _game.OnServer<IAccountRecords>(call => call.Account);
        // ToDictionary throws if an id occurs twice, so the two lists must not overlap. Only goods
        // that the server lists are compared.
        var goods = records.Get<GetItemsAck>()._items.Concat(records.Get<GetItemMoneysAck>()._list)
            .Where(item => !Inventory.IsApType(item._designId))
            .ToDictionary(item => item._designId, item => item._count);
        var name = call.GetType().Name;
        // The call's name is part of both sides, so a failure tells which call it was.
        Assert.All(goods.Keys, id => Assert.Equal((name, id, ServerCount(id)), (name, id, Inventory.GetCount(id))));
        Assert.Equal([name, .. Bonuses(new AccountBonuses(records, ServerCount).Bonuses)], [name, .. Bonuses(Global.Instance.Bonuses)]);

        // An item and its partner count together: 5 of one and 3 of the other make 8. Without a
        // partner the lookup falls back to id 0, which adds nothing unless the server lists such
        // an item.
        long ServerCount(int id) => goods.GetValueOrDefault(id) + goods.GetValueOrDefault(DesignItem.GetPartner(id) ?? 0);
    }

    private void MakeRich()
    {
        foreach (var world in Call.Table<DesignWorld>()._data.Where(world => world.IsNormalWorld()))
        {
            _game.Succeed(WebConnector.Add<WWWTestClearStage>(), req => (req._worldId, req._stage) = (world._id, 6));
        }

        _game.Succeed(WebConnector.Add<WWWTestTeamLevelUp>(), req => (req._isLevel, req._exp) = (true, 100));
        var crafted = Call.Table<DesignFacilityProduction>()._data[0].productItem;
        // The exclusion applies to both types, because the "or" belongs to the pattern and ends
        // before the "&&". The product of the first recipe is therefore never given here.
        foreach (var item in Call.Table<DesignItem>()._data.Where(item =>
            item._type is DesignItem.Data.Type.Normal or DesignItem.Data.Type.Currency && item._id != crafted))
        {
            Give(item._id, Plenty);
        }

        // Three stones are what SoulStones needs: two to merge and one to move and delete.
        Give(Call.Table<DesignSoulStone>()._data[0].id, 3);
        // The cast makes the whole product a long. It comes to 10^15, while Plenty × Plenty alone
        // is 10^12 and wouldn't fit an int.
        Give(Gold, (long)Plenty * Plenty * 1000);
        var dungeon = Call.Table<DesignWorld>()._data.Find(world => world._worldMapType == DesignWorld.Data.WorldMapType.Pattern)!._id;
        // The pattern dungeon is won once and then swept 20 times, which gives Patterns something
        // to merge.
        _game.Succeed(WebConnector.Add<WWWFinishBattle>(), req => (req._worldId, req._stageNum) = (dungeon, 1));
        _game.Succeed(WebConnector.Add<WWWFinishBattleReward>(), req => (req._worldId, req._stageNum, req._sweepCount) = (dungeon, 1, 20));
        // Brings everything given so far to the client, which the following steps read their
        // choices from.
        _game.LogInAgain();

        void Give(int itemId, long count) =>
            _game.Succeed(WebConnector.Add<WWWTestAddItem>(), req => (req._itemId, req._itemCount) = (itemId, count));
    }

    private void Pets()
    {
        var pets = PetManager.Instance;
        // The list is taken before the call because it becomes the request. Afterwards it must be
        // empty, so one call has to raise each pet as far as it can go.
        var raised = pets.GetAllLevelUpList();
        Grow(WebConnector.Add<WWWLevelUpPet>(), req => req._datas = raised);
        Assert.Empty(pets.GetAllLevelUpList());
        Wear(Equip.eType.Pet, raised[0]._designId);
    }

    private void Patterns()
    {
        var patterns = PatternManager.Instance;
        var main = patterns.GetData(patterns.GetList().Keys.First(patterns.IsPossibleMerge))!;
        var row = main.GetDesignPattern()!;
        // Shapes count from 1 and places from 0. The pattern is worn first, so that raising it can
        // change the bonuses.
        Wear(Equip.eType.Pattern, main._idx, place: row.shape - 1);
        Grow(WebConnector.Add<WWWLevelUpPattern>(), req => req._data = main);

        var materials = patterns.GetList().Values.Where(other => PatternRules.IsMaterial(main, other))
            .Take(row.combineConditionCount).ToList();
        // The first entry is the pattern that stays, and the ones after it are used up.
        Grow(WebConnector.Add<WWWMergePattern>(), req => req._list = [main, .. materials]);
        Assert.True(patterns.IsNew(main._idx));
        Assert.All(materials, material => Assert.Null(patterns.GetData(material._idx)));

        Send(WebConnector.Add<WWWLockPattern>(), req => req._data = main);
        Assert.True(patterns.IsMergeLock(main._idx));
    }

    /// <summary>
    /// The client puts the piece on and updates its bonuses before it asks the server. Grow would
    /// find no change at that point, so Send checks that both sides agree.
    /// </summary>
    private void Wear(Equip.eType type, long idx, int place = 0)
    {
        var loadout = EquipManager.Instance.GetLastEquip(type);
        loadout._equips[place] = idx;
        EquipManager.Instance.SetEquip(loadout, contentsFunctionDataUpdate: true);
        Send(WebConnector.Add<WWWSetEquip>(), req => req._datas.Add(loadout));
    }

    private void SoulStones()
    {
        var board = SoulStoneManager.Instance;
        var stones = board.GetList().Values.ToList();
        (stones[2]._posX, stones[2]._positionUpdate) = (77, true);
        board.ReqSoulStonePosition();
        Grow(WebConnector.Add<WWWMergeSoulStone>(), req => req._soulStones = stones[..2]);
        // The merge has left two stones, so the last record is the one that was moved. Its place
        // must have reached the server by now.
        Assert.Equal(77, _game.OnServer<IAccountRecords>(call => call.Account).Get<GetSoulStoneAck>()._soulStones[^1]._posX);
        Grow(WebConnector.Add<WWWDeleteSoulStone>(), req => req._soulStones = [stones[2]]);
        // Of the merged pair the first stone keeps its index, and the moved one has just been
        // deleted.
        Assert.Equal([stones[0]._idx], board.GetList().Keys);
    }

    private void RelicsAndPowerStones()
    {
        var relic = Call.Table<DesignRelic>()._data[0]._id;
        // The relic has to be made before it can be raised, so both calls use the same id.
        Grow(WebConnector.Add<WWWMakeRelic>(), req => req._relicId = relic);
        Grow(WebConnector.Add<WWWLevelUpRelic>(), req => req._relicId = relic);

        var slot = Call.Table<DesignPowerStoneMaterial>()._data[0]._slot;
        Grow(WebConnector.Add<WWWPowerStoneMaterial>(), req => req._slot = slot);
        Assert.Equal(1, PowerStoneManager.Instance.GetPowerStoneMaterial(slot)?._step);
    }

    private void Treasures()
    {
        var treasures = TreasureManager.Instance;
        Grow(WebConnector.Add<WWWBuyTreasure>());
        // Which treasure comes out isn't chosen here. The account had none before, so the only one
        // in the list is the new one.
        var id = Assert.Single(treasures.GetList())._treasureId;
        Grow(WebConnector.Add<WWWLevelUpTreasure>(), req => (req._treasureId, req._level) = (id, 2));

        // Read before the sale, while the treasure still exists. The sale must give back exactly
        // this amount.
        var (item, invested) = treasures.LevelUpPrice(id).First();
        var before = Inventory.GetCount(item);
        Grow(WebConnector.Add<WWWSellTreasure>(), req => req._treasureId = id);
        Assert.Equal(before + invested, Inventory.GetCount(item));
    }

    private void Upgrades()
    {
        Hold(Kind.Stat, levels: 5);
        // The limit is as high as it can be, so this asks only whether any level is left to take.
        Assert.True(UpgradeManager.Instance.PossibleLevelUp(int.MaxValue));
        // The reset takes back the five levels just bought, which changes the bonuses and leaves
        // nothing to reset.
        Grow(WebConnector.Add<WWWResetUpgrade>(), req => (req._resetType, req._slot) = (Kind.Stat, 1));
        Assert.False(UpgradeManager.Instance.IsPossibleReset(Kind.Stat));
    }

    private void UpgradePresets()
    {
        Hold(Kind.Upgrade, levels: 3);
        Send(WebConnector.Add<WWWOpenUpgradeSlot>(), req => (req._openType, req._slot) = (Kind.Upgrade, 2));
        Assert.True(UpgradeManager.Instance.IsOpenSlot(Kind.Upgrade, 2));
        // Hold asks the manager for the current slot, so this choice sends the next levels to slot
        // 2. That slot is still empty, which is why a reset isn't possible yet, although slot 1
        // has three levels.
        EquipManager.Instance.Choose(Equip.eType.Upgrade, 2);
        Assert.False(UpgradeManager.Instance.IsPossibleReset(Kind.Upgrade));
        Hold(Kind.Upgrade, levels: 1);
    }

    /// <summary>The client takes the steps and books their price; the answer must release it.</summary>
    private void Hold(Kind kind, int levels)
    {
        var upgrades = UpgradeManager.Instance;
        var row = Call.Table<DesignUpgrade>().GetDataList(kind)![0];
        var record = new UpgradeData { _designId = row._id, _slot = upgrades.GetSlot(kind), _level = levels };
        upgrades.SetLevelUpUpgrade(row._id);
        upgrades.SetUpgrade(record, contentsFunctionDataUpdate: true, refundValueUpdate: true);
        // Only the Stat kind books a price here, for five levels the one from 0 to 5. For the
        // other kind the list is empty. If a booking stayed after the answer, the client's count
        // would differ from the server's and Send would fail.
        Inventory.AddConsumeTempData(kind == Kind.Stat ? UpgradeRules.GetPrice(row, 0, levels) : []);
        Send(WebConnector.Add<WWWUpUpgrade>(), req => req._data = record);
    }

    private void Skills()
    {
        // Equipping the skill changes the bonuses on the server's answer, so Grow fits there. The
        // levels are raised in the client first, so those calls go through Send.
        var skills = SkillManager.Instance;
        var id = Call.Table<DesignCharacterSkill>().GetList(DesignCharacterSkill.Data.Category.Passive)!
            .Find(row => skills.IsGet(row._skillId))!._skillId;
        Send(WebConnector.Add<WWWLearnSkill>(), req => req._skillId = id);
        var preset = skills.GetSkillEquip(DesignCharacterSkill.Data.Category.Passive, 1)!;
        preset._skillIds[0] = id;
        Grow(WebConnector.Add<WWWEquipSkill>(), req => req._skillEquipList = [preset]);

        var skill = skills.GetSkill(id)!;
        // The price is the one for the current level, so it's booked before the level goes up.
        // CheckFameUp must see each new level, so the loop changes the skill that the manager
        // itself holds.
        for (; !skills.CheckFameUp(id); skill.level++)
        {
            Inventory.AddConsumeTempData(SkillProgress.Of(skill.GetDesignCharacterSkill()!, skill.level, skill.fame).NextLevelPrice!);
        }

        skills.SetSkill(skill, contentsFunctionDataUpdate: true);
        // All levels are sent as one request that names only the level reached.
        Send(WebConnector.Add<WWWLevelUpSkill>(), req => (req._skillId, req._level) = (id, skill.level));
        Send(WebConnector.Add<WWWFameUpSkill>(), req => req._skillId = id);
        Send(WebConnector.Add<WWWLockSkill>(), req => (req._skillId, req._isLock) = (id, true));
        Assert.True(skills.GetSkill(id) is { _fame: 1, _isLock: true });
    }

    /// <summary>The client rolls and the server repeats it; the second batch only agrees if the answer's seed is right.</summary>
    private void RandomOptions()
    {
        const RandomOption.eType Legend = RandomOption.eType.Legend;
        var id = Call.Table<DesignLegend>()._data
            .Find(row => row._randomOptionOpenCondition.Count > 0 && LegendManager.Instance.IsGet(row._id))!._id;
        var rules = RandomOptionRules.Of(Legend, id)!.Value;
        Send(WebConnector.Add<WWWLearnLegend>(), req => req._legendId = id);
        // A random option needs an open slot, and slots open with fame, so the legend is raised
        // until there is at least one.
        while (!rules.GetOpenSlots(LegendManager.Instance.GetLegendFame(id)).Any())
        {
            Send(WebConnector.Add<WWWFameUpLegend>(), req => req._legendId = id);
        }

        var options = RandomOptionManager.Instance;
        // An entry without an option yet gives the client's roll a place to write to.
        options.SetData(new() { type = (int)Legend, _itemId = id, _slot = 1 }, contentsFunctionDataUpdate: false);
        for (var batch = 0; batch < 2; batch++)
        {
            // The seed comes first, then the roll, then the price. The request carries no rolled
            // result, so Send only succeeds if the server draws the same options from its own
            // seed.
            var seed = Global.Instance.GetRandomSeeds(RandomSeed.eType.RandomOption);
            SeededDraws.Roll(SeededDraws.Generator(seed), rules.Pool, options.GetList(Legend, id)!);
            options.UpdateContentsFunction();
            Inventory.AddConsumeTempData(rules.GetPrice(lockCount: 0)!);
            Send(WebConnector.Add<WWWBuyRandomOption>(), req => (req._type, req._itemId, req._count) = ((int)Legend, id, 1));
        }
    }

    private void ZodiacAndAds()
    {
        // A sign that depends on another is chosen on purpose, so the needed one must be held once
        // the purchase has gone through.
        var sign = Call.Table<DesignZodiacSign>()._data.Find(row => row.needId > 0)!;
        Grow(WebConnector.Add<WWWBuyZodiacSign>(), req => req._designId = sign.id);
        Assert.True(ZodiacSignManager.Instance.IsGet(sign.needId));
        Grow(WebConnector.Add<WWWPlayAds>(), req => req._adsBuffType = Call.Table<DesignAdsBuff>()._data[0]._id);
    }

    private void Town()
    {
        var town = TownManager.Instance;
        var facilities = Call.Table<DesignFacility>()._data;
        var (helper, workshop) = (First(DesignFacility.Data.Type.Function), First(DesignFacility.Data.Type.Production));
        // Facilities come with the town's level. The loop goes on until each row of the table has
        // its facility, so the calls below can use any of them.
        while (facilities.Exists(row => town.GetFacility(row.id) is null))
        {
            Send(WebConnector.Add<WWWLevelUpTown>());
        }

        // These two steps must each change a bonus, while taking the profit only has to leave
        // goods and bonuses equal on both sides.
        Grow(WebConnector.Add<WWWLevelUpTownFacility>(), req => req._facility = town.GetFacility(helper.id)!);
        Grow(WebConnector.Add<WWWProduceTownFacility>(),
            req => (req._facility, req._designId) = (town.GetFacility(workshop.id)!, workshop.GetProduction()![0].id));
        Send(WebConnector.Add<WWWBuyProfitTownFacility>(), req => req._count = 1);

        DesignFacility.Data First(DesignFacility.Data.Type type) => facilities.Find(row => row.type == type)!;
    }
}
