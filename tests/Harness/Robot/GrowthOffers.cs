/*
 * Turns the design tables and the account's state into offers, each with a name and the requests
 * that buy one step of growth. All joins the lists of the other methods, which only build requests
 * and send none. GrowthPrices sends an offer's Before to a copy of the account, measures, then
 * sends its Steps and compares. A refused request is passed over there, so offers are made here
 * without checking whether they can be taken. Next levels are worked out from the account given,
 * so the list fits only that state.
 */
using Category = Brimoth.DesignLegend.Data.Category;
using Slot = Brimoth.DesignEquipment.Data.Slot;

namespace Brimoth.Harness;

/// <summary>The next step of everything that a player can spend on. Those that he can't take yet will be refused.</summary>
internal sealed class GrowthOffers(Account account, List<GachaGroup> summons)
{
    /// <summary>
    /// The spreads run all the iterators at once, so the caller gets a finished list and not one
    /// that reads the account later.
    /// </summary>
    public IEnumerable<Offer> All() => [.. Training(), .. Skills(), .. Collections(), .. Companions(), .. Gear(), .. Hero(), .. Town(), .. Summons()];

    private IEnumerable<Offer> Training()
    {
        foreach (var row in TableManager.Require<DesignUpgrade>()._data)
        {
            // A row without an entry counts as level 0, so its offer asks for level 1; an entry at
            // level 7 leads to a request for 8.
            var level = account.Get<GetUpgradeAck>()._data
                .Find(data => data._designId == row._id && data._slot == UpgradeRules.FirstSlot)?._level ?? 0;
            yield return new($"{(row._type == DesignUpgrade.Data.Type.Stat ? "training" : "power-up")}: {Texts.Get(row._name)}",
                new UpUpgradeReq { _data = new() { _designId = row._id, _slot = UpgradeRules.FirstSlot, _level = level + 1 } });
        }

        foreach (var row in TableManager.Require<DesignCharacteristic>()._data)
        {
            yield return new("trait", new LevelUpCharacteristicReq { _designId = row.id });
        }

        foreach (var row in TableManager.Require<DesignMastery>()._data)
        {
            yield return new($"mastery, page {row.page}", new LevelUpMasteryReq { _mastery = new() { _designId = row.id } });
        }
    }

    private IEnumerable<Offer> Skills()
    {
        var passive = SkillManager.Instance.GetPassiveSkillIds();
        foreach (var skill in account.Get<GetSkillAck>()._skillList)
        {
            var (id, row) = (skill._skillId, skill.GetDesignCharacterSkill()!);
            var isActive = row._category == DesignCharacterSkill.Data.Category.Active;
            // Active skills are all offered, but passive ones only if SkillManager lists them.
            if (!isActive && !passive.Contains(id))
            {
                continue;
            }

            // At the greatest fame the same requests get other names, which keeps the prices of
            // growth beyond that point apart.
            var (kind, isTop) = (isActive ? "active skill" : "passive skill", skill.fame >= row._maxFame);
            yield return new($"{kind}: level{(isTop ? " beyond the last" : "")}", new LevelUpSkillReq { _skillId = id, _level = skill.level + 1 });
            yield return new($"{kind}: {(isTop ? "limit" : "fame")}", new FameUpSkillReq { _skillId = id })
            {
                // Brings the skill to its greatest level with a single request. GrowthPrices
                // counts the money only after Before, so the levels don't add to the price of the
                // fame.
                Before = [new LevelUpSkillReq { _skillId = id, _level = skill.GetProgress().MaxLevel }],
            };
            yield return new($"{kind}: options", new BuyRandomOptionReq { _type = (int)RandomOption.eType.Skill, _itemId = id, _count = 1 });
        }
    }

    private IEnumerable<Offer> Collections()
    {
        foreach (var row in TableManager.Require<DesignRelic>()._data)
        {
            // Both requests are made whether the relic is held or not, as the one that is refused
            // gives no step.
            yield return new("relic: new", new MakeRelicReq { _relicId = row._id });
            yield return new("relic: level", new LevelUpRelicReq { _relicId = row._id });
        }

        foreach (var row in TableManager.Require<DesignLegend>()._data)
        {
            var (id, isCore) = (row._id, row._category == Category.WeaponCore);
            var name = $"{(isCore ? "weapon core" : "legend")} of grade {row._legendGrade}";
            var level = account.Get<GetLegendAck>()._legendList.Find(legend => legend._legendId == id)?._level ?? 0;
            // A new legend can be worn only after it is learned, so this follows among the Steps
            // and its effect counts as gain. For a level it goes into Before, so that only the
            // level is measured.
            var wear = new EquipLegendReq { _legendEquipId = id };
            yield return new($"{name}: new", new LearnLegendReq { _legendId = id }, wear);
            yield return new($"{name}: level", new LevelUpLegendReq { _legendId = id, _level = level + 1 }) { Before = [wear] };
            if (!isCore)
            {
                yield return new($"{name}: fame", new FameUpLegendReq { _legendId = id });
                yield return new($"{name}: options", new BuyRandomOptionReq { _type = (int)RandomOption.eType.Legend, _itemId = id, _count = 1 });
            }
        }

        yield return new("treasure: new", new BuyTreasureReq());
        foreach (var treasure in account.Get<GetTreasureAck>()._list ?? [])
        {
            yield return new("treasure: level", new LevelUpTreasureReq { _treasureId = treasure._treasureId });
        }

        foreach (var row in TableManager.Require<DesignKeepMark>()._data)
        {
            yield return new($"keep mark: {Texts.ItemName(row.needItem)}", new LevelUpKeepMarkReq { _designId = [row.id], _count = [1] });
        }

        foreach (var slot in Enumerable.Range(1, 4))
        {
            yield return new($"power stone, slot {slot}", new PowerStoneMaterialReq { _slot = slot });
        }

        foreach (var row in TableManager.Require<DesignZodiacSign>()._data)
        {
            yield return new($"zodiac sign, page {row.category}", new BuyZodiacSignReq { _designId = row.id });
        }
    }

    private IEnumerable<Offer> Companions()
    {
        foreach (var pet in account.Get<GetPetAck>()._datas)
        {
            yield return new("pet: level", new LevelUpPetReq { _datas = [new() { _designId = pet._designId, _level = pet._level + 1 }] });
        }

        // Patterns that aren't equipped are left out. The request carries the pattern as it is
        // held, without a raised level.
        foreach (var pattern in account.Get<GetPatternAck>()._list.Where(pattern => PatternManager.Instance.IsEquip(pattern._idx)))
        {
            yield return new("pattern: level", new LevelUpPatternReq { _data = pattern });
        }
    }

    private IEnumerable<Offer> Gear()
    {
        var gear = account.Get<GetEquipmentAck>();
        // Held artifacts are added to the worn gear even if they aren't worn themselves. Union
        // drops duplicates, so an item found in both gets its offers once.
        var artifacts = TableManager.Require<DesignEquipment>().FindSlotList(Slot.Artifact)!
            .Select(row => row._itemId).Where(EquipmentManager.Instance.IsHeld);
        foreach (var itemId in gear._equipmentEquip.Select(worn => worn._itemId).Union(artifacts))
        {
            // An item without a record gets a new one that carries just its id, so that the
            // requests below can be built.
            var piece = gear._equipment.Find(piece => piece._itemId == itemId) ?? new() { _itemId = itemId };
            var name = $"{TableManager.Require<DesignEquipment>().FindDataFromItemId(itemId)!._slot}".ToLowerInvariant();
            yield return new($"{name}: level", LevelTo(piece._level + 1));
            yield return new($"{name}: enchant", new EnchantEquipmentReq { _itemId = piece._itemId });
            var last = EquipmentManager.Instance.GetMaxLevel(piece._itemId);
            // The extension and the levels it allows are one offer, since the extension has to
            // come before them. With a last level of 100, the steps ask for 101 to 110, and Before
            // has brought the piece to 100 outside the price.
            yield return new($"{name}: ten levels beyond the last",
                [new LevelExtendEquipmentReq { _equipment = piece }, .. Enumerable.Range(last + 1, 10).Select(LevelTo)])
            {
                Before = [LevelTo(last)],
            };

            ReqParam LevelTo(int level) => new LevelUpEquipmentReq { _equipment = new() { _itemId = piece._itemId, _level = level } };
        }
    }

    private IEnumerable<Offer> Hero()
    {
        var hero = AccountBonuses.FindBattleHero(account, account.User._partySlot)!;
        yield return new("hero: level", LevelTo(hero._level + 1));
        yield return new("hero: grade", new UpGradeCharacterReq { _char = hero })
        {
            // Asks for up to twenty levels one by one, so a hero at level 30 is sent requests for
            // 31 to 50. Those refused are passed over, and what the others cost isn't part of the
            // grade's price.
            Before = [.. Enumerable.Range(hero._level + 1, 20).Select(LevelTo)],
        };
        // Slots 1 to 6 are filled before the enchantment is asked for. They are Steps and not
        // Before, so the items put in count towards the price.
        var fill = Enumerable.Range(1, 6).Select(slot => new EquipItemCharacterReq { _char = hero, _equipSlot = slot });
        yield return new("hero: enchant", [.. fill, new UpEnchantCharacterReq { _char = hero }]);
        yield return new("hero: potentials", new AssignCharacterMagicReq { characterID = hero._designId });

        ReqParam LevelTo(int level)
        {
            // The request takes a whole hero, so the level is set on a copy. Setting it on the
            // hero itself would change the other offers that carry him and shift the levels worked
            // out from his.
            var next = hero.Copy();
            next._level = level;
            return new UpLevelCharacterReq { _char = next };
        }
    }

    private IEnumerable<Offer> Town()
    {
        yield return new("town: level", new LevelUpTownReq());
        foreach (var facility in account.Get<GetTownFacilityAck>()._facilitys ?? [])
        {
            var row = facility.GetDesignFacility()!;
            yield return new($"town: {Texts.Get(row.name)}", new LevelUpTownFacilityReq { _facility = facility });
            // A facility that produces nothing keeps just the offer for its level.
            foreach (var product in row.GetProduction() ?? [])
            {
                yield return new($"town: {Texts.ItemName(product.productItem)}",
                    new ProduceTownFacilityReq { _facility = facility, _designId = product.id });
            }
        }
    }

    /// <summary>
    /// Ten at a time, with what comes of it at once: new gear is merged, and worn or burnt on the altar, and new skills are learned. What else
    /// a second copy is good for doesn't show: a pet is worth a level, and a hero brings a keepsake.
    /// </summary>
    private IEnumerable<Offer> Summons()
    {
        var (equipment, skills) = (TableManager.Require<DesignEquipment>(), TableManager.Require<DesignCharacterSkill>()._data);
        foreach (var summon in summons)
        {
            var name = Texts.ItemName(summon._itemId);
            var draw = new GachaCharacterReq { _gachaIdx = summon._idx, _gachaChangeId = summon._changeId, gachaCountListIndex = 1 };
            // The first entry of the draw list decides for the whole summon: if it is a piece of
            // equipment, all that is drawn is treated as gear of its slot, otherwise as skills.
            if (equipment.FindDataFromItemId(summon._gachaDataList[0]._characterId) is not { _slot: var slot })
            {
                // What the draw will bring isn't known here, so learning is requested for each
                // skill in the table, and the refused ones are passed over.
                yield return new(name, [draw, .. skills.Select(row => new LearnSkillReq { _skillId = row._skillId })]);
                continue;
            }

            var gear = equipment.FindSlotList(slot)!;
            // Puts on each item of the slot in turn. GrowthPrices keeps the best measurement among
            // the steps, so a worse item put on later doesn't spoil the result.
            var wear = gear.Select(row => new EquipmentReq { _itemId = row._itemId });
            // One copy per request, four requests per item: with two copies held, two can go
            // through and the rest are passed over.
            var burn = gear.SelectMany(row => Enumerable.Repeat(new AddAltarExpReq { _addItems = [(row._itemId, 1)] }, 4));
            yield return new(name, [draw, new UpgradeAllEquipmentReq { _slot = slot }, .. wear]);
            if (gear[0]._altarExp > 0)
            {
                // The same requests run first as Before, to burn copies that the account already
                // holds, so that the gain comes from what the draw adds.
                yield return new($"{name}, for the altar", [draw, .. burn]) { Before = [.. burn] };
            }
        }
    }

    /// <param name="Steps">Calls that belong together.</param>
    internal sealed record Offer(string Name, params ReqParam[] Steps)
    {
        /// <summary>What must be done first, and doesn't count.</summary>
        public ReqParam[] Before { get; init; } = [];
    }
}
