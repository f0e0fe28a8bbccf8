namespace Brimoth;

/// <summary>The stat bonuses of everything that the player has.</summary>
public sealed partial class Global
{
    private readonly BonusSum _bonuses = new();
    private readonly List<ContentsFunctionData> _characterEnchantContentsFunction = [];

    /// <summary>A source has changed: the sum is recomputed on the next read.</summary>
    public bool _isCalcContentsFunction = true;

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

    /// <summary>All sources but the heroes, in the order of <see cref="AccountBonuses"/>: floating-point addition is not associative.</summary>
    private BonusSource[] BonusSources =>
    [
        UpgradeManager.Instance,
        RelicManager.Instance,
        PowerStoneManager.Instance,
        EquipmentManager.Instance.Worn,
        EquipmentManager.Instance,
        SkillManager.Instance,
        LegendManager.Instance,
        StageManager.Instance,
        TreasureManager.Instance,
        CharacteristicManager.Instance,
        KeepMarkManager.Instance,
        AltarManager.Instance,
        RandomOptionManager.Instance,
        _adsBuffManager,
        TownManager.Instance,
        MasteryManager.Instance,
        SoulStoneManager.Instance,
        PatternManager.Instance,
        PetManager.Instance,
        ZodiacSignManager.Instance,
    ];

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
        UpgradeManager.Instance.InitSlot();
        UpdateAllContentsFunctions();
    }

    public void UpdateAllContentsFunctions()
    {
        UpdateCharacterEnchantContentsFunction();

        var upgrades = UpgradeManager.Instance;
        foreach (var source in BonusSources)
        {
            if (source != upgrades)
            {
                source.UpdateContentsFunction();
            }
        }

        // Last: the others may raise upgrades.
        upgrades.UpdateContentsFunction();
    }

    /// <summary>Gives heroes that come from elsewhere than the inventory the player's potentials.</summary>
    public void SetCharacterMagicSetting(List<Character>? characters) =>
        characters?.ForEach(hero => hero.SetMagicList(_characterMagicManager.GetMagicIdList(hero._designId)));

    List<int> IBonusOwner.GetMagicIdList(int characterId) => _characterMagicManager.GetMagicIdList(characterId);

    public IEnumerable<List<ContentsFunctionData>> GetBonusLists() =>
        [_characterEnchantContentsFunction, .. Array.ConvertAll(BonusSources, static source => source.GetContentsFunctionList())];
}
