/*
 * Turns the loaded records of one account into a single bonus sum and answers the lookups that the
 * bonus sources make on the way. The constructor indexes stages, equipment and held items, lets
 * Sources gather one list per source, adds the upgrades on top of those lists and has Bonuses
 * total them. Some sources receive this object itself, so the indexes must be complete before
 * Sources runs. Indexes and sum are built once, so stages or items added to the records later need
 * a new instance. FindBattleHero ties a copy of the hero to these bonuses.
 */
using Category = Brimoth.DesignLegend.Data.Category;

namespace Brimoth;

/// <summary>
/// The bonuses of an account and its battle hero from nothing but its records: what the server knows, and the same as the
/// game shows to the player.
/// </summary>
public sealed class AccountBonuses : IBonusOwner, IEquipmentRecords, IStageRecords
{
    /// <summary>The index of the upgrades, which are computed last, since other sources may raise them.</summary>
    private const int UpgradesIndex = 1;

    private readonly IAccountRecords _records;
    private readonly Dictionary<(int World, int Number), Stage> _stages = [];
    private readonly Dictionary<int, int> _clearCounts = [];
    private readonly Dictionary<int, Equipment> _equipment;
    private readonly HashSet<int> _held;

    /// <param name="count">What the account has of an item.</param>
    public AccountBonuses(IAccountRecords records, Func<int, long> count)
    {
        _records = records;
        foreach (var stage in records.Get<GetStageAck>()._list)
        {
            // A second record for the same world and stage replaces the first instead of throwing.
            _stages[(stage._worldId, stage._stage)] = stage;
        }

        // Counts the dictionary and not the record list, so a repeated stage counts once: records
        // (1,1), (1,2), (1,2) and (2,1) give 2 for world 1 and 1 for world 2.
        foreach (var world in _stages.Values.GroupBy(static stage => stage._worldId))
        {
            _clearCounts[world.Key] = world.Count();
        }

        // Item ids must be unique here, because ToDictionary throws on a second piece with the
        // same id.
        _equipment = records.Get<GetEquipmentAck>()._equipment.ToDictionary(static piece => piece._itemId);
        _held = [.. records.Get<GetItemMoneysAck>()._list.Select(static item => item._designId)];
        var sources = Sources(count);
        // The upgrades see the finished lists of the other sources, so this must come after
        // Sources and before Calc. Their own list, still empty, is among those passed in.
        sources[UpgradesIndex].AddUpgrades(records.Get<GetUpgradeAck>()._data, LastSlot(Equip.eType.Upgrade), sources);
        Bonuses.Calc(sources);
    }

    public BonusSum Bonuses { get; } = new();

    public IStageRecords Stages => this;

    public long AltarExp => _records.Get<GetAltarAck>()._data._exp;

    /// <summary>The first hero of the party in use; null when there is none.</summary>
    public static Character? FindBattleHero(IAccountRecords records, int partySlot) =>
        records.Get<GetPartyAck>()._partyList.Find(party => party._slot == partySlot)?._charIdxList is [var first, ..]
            ? records.Get<GetCharactersAck>()._chars.Find(hero => hero._idx == first)
            : null;

    /// <summary>The same with all bonuses.</summary>
    public Character? FindBattleHero(int partySlot)
    {
        if (FindBattleHero(_records, partySlot) is not { } hero)
        {
            return null;
        }

        // The owner is set on a copy, so the hero in the records keeps the owner it had.
        var copy = hero.Copy();
        copy.Owner = this;
        return copy;
    }

    public List<int> GetMagicIdList(int characterId) =>
        [.. _records.Get<GetCharacterMagicAck>().characterMagics.Where(magic => magic.characterID == characterId)
            .Select(static magic => magic.designID)];

    public bool IsHeld(int itemId) => _held.Contains(itemId);

    public Equipment? GetEquipment(int itemId) => _equipment.GetValueOrDefault(itemId);

    public int PlayCount(int worldId, int stage) => _stages.GetValueOrDefault((worldId, stage))?._playCount ?? 0;

    /// <summary>
    /// A stage counts as cleared as soon as it has a record, whatever its play count.
    /// </summary>
    public bool IsClear(int worldId, int stage) => _stages.ContainsKey((worldId, stage));

    public int ClearCount(int worldId) => _clearCounts.GetValueOrDefault(worldId);

    /// <summary>In the game's own order: floating-point addition is not associative, so the order matters.</summary>
    private List<ContentsFunctionData>[] Sources(Func<int, long> count)
    {
        var legends = _records.Get<GetLegendAck>();
        // The last worn id of that category wins. Without the design table no id matches, and the
        // default value is passed on.
        var wornCore = legends._legendEquipId.LastOrDefault(static id =>
            TableManager.Get<DesignLegend>()?.GetData(id)?._category == Category.WeaponCore);
        var skills = _records.Get<GetSkillAck>();
        // The preset is saved as text; a missing or unreadable value falls back to preset 1.
        var preset = int.TryParse(_records.Get<ClientSaveGetAck>()._clientSaves
            .Find(static save => save._type == (int)ClientSave.eType.SkillPassiveSlot)?._value, out var slot) ? slot : 1;
        var passive = skills._skillEquipList.Find(equip => equip._slot == SkillEquip.PASSIVE_SLOT_INDEX + preset)?._skillIds ?? [];
        // The empty second list holds the place at UpgradesIndex, so a source inserted before it
        // would shift the upgrades onto the wrong list. Passive ids without a skill record are
        // dropped for AddSkills, while AddRandomOptions gets all of them.
        return
        [
            Collect(list => list.AddEnchants(_records.Get<GetCharactersAck>()._chars)),
            [],
            Collect(list => list.AddRelics(_records.Get<GetRelicAck>()._relicList)),
            Collect(list => list.AddPowerStones(_records.Get<GetPowerStoneAck>()._powerStoneList)),
            Collect(list => list.AddWornEquipment(_records.Get<GetEquipmentAck>()._equipmentEquip, this)),
            Collect(list => list.AddOwnedEquipment(this)),
            Collect(list => list.AddSkills(
                skills._skillList, passive.Select(id => skills._skillList.Find(skill => skill._skillId == id)).OfType<Skill>())),
            Collect(list => list.AddLegends(legends._legendList, wornCore)),
            Collect(list => list.AddStages(this)),
            Collect(list => list.AddTreasures(_records.Get<GetTreasureAck>()._list ?? [])),
            Collect(list => list.AddCharacteristics(_records.Get<GetCharacteristicAck>()._list)),
            Collect(list => list.AddKeepMarks(_records.Get<GetKeepMarkAck>()._list)),
            Collect(list =>
            {
                // While the altar is closed its list stays empty but keeps its position in the
                // order.
                if (this.IsOpenAltar())
                {
                    list.AddAltar(AltarExp);
                }
            }),
            Collect(list => list.AddRandomOptions(_records.Get<GetRandomOptionAck>()._randomOptions, passive)),
            Collect(list => list.AddAdsBuffs(_records.Get<GetPlayAdsAck>()._adsBuffList)),
            Collect(list => list.AddTown(_records.Get<GetTownFacilityAck>()._facilitys ?? [], count)),
            Collect(list => list.AddMasteries(_records.Get<GetMasteryAck>()._masterys)),
            Collect(list => list.AddSoulStones(_records.Get<GetSoulStoneAck>()._soulStones)),
            Collect(list => list.AddPatterns(_records.Get<GetPatternAck>()._list, Worn(Equip.eType.Pattern))),
            Collect(list => list.AddPets(_records.Get<GetPetAck>()._datas, Worn(Equip.eType.Pet))),
            Collect(list => list.AddZodiacSigns(_records.Get<GetZodiacSignAck>()._zodiacSigns ?? [])),
        ];

        // Runs the callback at once on a fresh list, so no two sources share one.
        static List<ContentsFunctionData> Collect(Action<List<ContentsFunctionData>> add)
        {
            var list = new List<ContentsFunctionData>();
            add(list);
            return list;
        }
    }

    /// <summary>
    /// Takes the slot last used for the type, then what is worn in it; empty when that slot has no
    /// record.
    /// </summary>
    private List<long> Worn(Equip.eType type)
    {
        var slot = LastSlot(type);
        return _records.Get<GetEquipAck>()._datas.Find(equip => equip._type == (int)type && equip._slot == slot)?._equips ?? [];
    }

    /// <summary>
    /// Slot 1 stands in when no last slot is recorded for the type.
    /// </summary>
    private int LastSlot(Equip.eType type) => _records.Get<GetEquipAck>()._presetDatas
        .Find(preset => preset._type == (int)type && preset._worldType == (int)EquipManager.SaveWorldType.LastSlot)?._slot ?? 1;
}
