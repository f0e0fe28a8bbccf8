namespace Brimoth;

/// <summary>The stat bonuses of everything that the player has.</summary>
public sealed partial class Global
{
    private readonly BonusSum _bonuses = new();
    private readonly List<ContentsFunctionData> _characterEnchantContentsFunction = [];

    // Sources whose records have no manager
    internal readonly LoadedSource _upgradeBonuses;
    internal readonly LoadedSource _relicBonuses;
    internal readonly LoadedSource _powerStoneBonuses;
    internal readonly LoadedSource _treasureBonuses;
    internal readonly LoadedSource _randomOptionBonuses;
    internal readonly LoadedSource _adsBuffBonuses;
    internal readonly LoadedSource _townBonuses;
    internal readonly LoadedSource _soulStoneBonuses;
    internal readonly LoadedSource _patternBonuses;
    internal readonly LoadedSource _petBonuses;
    internal readonly LoadedSource _zodiacBonuses;

    /// <summary>A source has changed: the sum is made anew when somebody reads it.</summary>
    public bool _isCalcContentsFunction = true;

    private Global()
    {
        var equips = EquipManager.Instance;
        _upgradeBonuses = new(list => list.AddUpgrades(
            Records.Get<GetUpgradeAck>()._data, equips.GetLastEquipPresetSlot(Equip.eType.Upgrade), GetBonusLists()));
        _relicBonuses = new(list => list.AddRelics(Records.Get<GetRelicAck>()._relicList));
        _powerStoneBonuses = new(list => list.AddPowerStones(Records.Get<GetPowerStoneAck>()._powerStoneList));
        _treasureBonuses = new(list => list.AddTreasures(Records.Get<GetTreasureAck>()._list ?? []));
        _randomOptionBonuses = new(list => list.AddRandomOptions(
            Records.Get<GetRandomOptionAck>()._randomOptions, SkillManager.Instance.GetPassiveSkillIds()));
        _adsBuffBonuses = new(list => list.AddAdsBuffs(Records.Get<GetPlayAdsAck>()._adsBuffList));
        _townBonuses = new(list => list.AddTown(Records.Get<GetTownFacilityAck>()._facilitys ?? [], _inventory.GetCount));
        _soulStoneBonuses = new(list => list.AddSoulStones(Records.Get<GetSoulStoneAck>()._soulStones));
        _patternBonuses = new(list => list.AddPatterns(Records.Get<GetPatternAck>()._list,
            equips.GetLastEquip(Equip.eType.Pattern)._equips));
        _petBonuses = new(list => list.AddPets(Records.Get<GetPetAck>()._datas, equips.GetLastEquip(Equip.eType.Pet)._equips));
        _zodiacBonuses = new(list => list.AddZodiacSigns(Records.Get<GetZodiacSignAck>()._zodiacSigns ?? []));
    }

    /// <inheritdoc/>
    public BonusSum Bonuses
    {
        get
        {
            if (_isCalcContentsFunction)
            {
                CalcContentsFunctionList();
            }

            return _bonuses;
        }
    }

    public List<ContentsFunctionData> GetContentsFunctionList() => Bonuses._contentsFunctionSum;

    /// <summary>Those for one stat.</summary>
    public List<ContentsFunctionData> GetContentsFunctionList(int functionType) => Bonuses.Find(functionType) ?? [];

    public void CalcContentsFunctionList()
    {
        _isCalcContentsFunction = false;
        _bonuses.Calc(GetBonusLists());
    }

    /// <summary>Completed enchant levels of one hero count for all.</summary>
    public void UpdateCharacterEnchantContentsFunction()
    {
        _characterEnchantContentsFunction.Clear();
        _characterEnchantContentsFunction.AddEnchants(_inventory._char._list.Values);
        _isCalcContentsFunction = true;
    }

    /// <summary>The login has brought everything: each source makes its list.</summary>
    public void GameDataFinishGlobalCalc()
    {
        UpdateCharacterEnchantContentsFunction();
        _relicBonuses.UpdateContentsFunction();
        _powerStoneBonuses.UpdateContentsFunction();
        EquipmentManager.Instance.UpdateContentsFunction();
        EquipmentManager.Instance.UpdateContentsFunctionEquip();
        SkillManager.Instance.UpdateContentsFunction();
        LegendManager.Instance.UpdateContentsFunction();
        StageManager.Instance.UpdateContentsFunction();
        _treasureBonuses.UpdateContentsFunction();
        CharacteristicManager.Instance.UpdateContentsFunction();
        KeepMarkManager.Instance.UpdateContentsFunction();
        AltarManager.Instance.UpdateContentsFunction();
        _randomOptionBonuses.UpdateContentsFunction();
        _adsBuffBonuses.UpdateContentsFunction();
        _townBonuses.UpdateContentsFunction();
        MasteryManager.Instance.UpdateContentsFunction();
        _soulStoneBonuses.UpdateContentsFunction();
        _patternBonuses.UpdateContentsFunction();
        _petBonuses.UpdateContentsFunction();
        _zodiacBonuses.UpdateContentsFunction();

        // Last: the others may raise upgrades.
        _upgradeBonuses.UpdateContentsFunction();
    }

    /// <summary>Gives heroes that come from elsewhere than the inventory the player's potentials.</summary>
    public void SetCharacterMagicSetting(List<Character>? characters) =>
        characters?.ForEach(hero => hero.SetMagicList(_characterMagicManager.GetMagicIdList(hero._designId)));

    List<int> IBonusOwner.GetMagicIdList(int characterId) => _characterMagicManager.GetMagicIdList(characterId);

    /// <summary>In the order in which the server merges them too: sums of broken numbers depend on it.</summary>
    public IEnumerable<List<ContentsFunctionData>> GetBonusLists() =>
    [
        _characterEnchantContentsFunction,
        _upgradeBonuses.GetContentsFunctionList(),
        _relicBonuses.GetContentsFunctionList(),
        _powerStoneBonuses.GetContentsFunctionList(),
        EquipmentManager.Instance.GetEquipContentsFunctionList(),
        EquipmentManager.Instance.GetContentsFunctionList(),
        SkillManager.Instance.GetContentsFunctionList(),
        LegendManager.Instance.GetContentsFunctionList(),
        StageManager.Instance.GetContentsFunctionList(),
        _treasureBonuses.GetContentsFunctionList(),
        CharacteristicManager.Instance.GetContentsFunctionList(),
        KeepMarkManager.Instance.GetContentsFunctionList(),
        AltarManager.Instance.GetContentsFunctionList(),
        _randomOptionBonuses.GetContentsFunctionList(),
        _adsBuffBonuses.GetContentsFunctionList(),
        _townBonuses.GetContentsFunctionList(),
        MasteryManager.Instance.GetContentsFunctionList(),
        _soulStoneBonuses.GetContentsFunctionList(),
        _patternBonuses.GetContentsFunctionList(),
        _petBonuses.GetContentsFunctionList(),
        _zodiacBonuses.GetContentsFunctionList(),
    ];
}
