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
        RelicManager.Instance.UpdateContentsFunction();
        PowerStoneManager.Instance.UpdateContentsFunction();
        EquipmentManager.Instance.UpdateContentsFunction();
        EquipmentManager.Instance.UpdateContentsFunctionEquip();
        SkillManager.Instance.UpdateContentsFunction();
        LegendManager.Instance.UpdateContentsFunction();
        StageManager.Instance.UpdateContentsFunction();
        TreasureManager.Instance.UpdateContentsFunction();
        CharacteristicManager.Instance.UpdateContentsFunction();
        KeepMarkManager.Instance.UpdateContentsFunction();
        AltarManager.Instance.UpdateContentsFunction();
        RandomOptionManager.Instance.UpdateContentsFunction();
        _adsBuffManager.UpdateContentsFunction();
        TownManager.Instance.UpdateContentsFunction();
        MasteryManager.Instance.UpdateContentsFunction();
        SoulStoneManager.Instance.UpdateContentsFunction();
        PatternManager.Instance.UpdateContentsFunction();
        PetManager.Instance.UpdateContentsFunction();
        ZodiacSignManager.Instance.UpdateContentsFunction();

        // Last: the others may raise upgrades.
        UpgradeManager.Instance.UpdateContentsFunction();
    }

    /// <summary>Gives heroes that come from elsewhere than the inventory the player's potentials.</summary>
    public void SetCharacterMagicSetting(List<Character>? characters) =>
        characters?.ForEach(hero => hero.SetMagicList(_characterMagicManager.GetMagicIdList(hero._designId)));

    List<int> IBonusOwner.GetMagicIdList(int characterId) => _characterMagicManager.GetMagicIdList(characterId);

    /// <summary>In the server's order: floating-point addition is not associative.</summary>
    public IEnumerable<List<ContentsFunctionData>> GetBonusLists() =>
    [
        _characterEnchantContentsFunction,
        UpgradeManager.Instance.GetContentsFunctionList(),
        RelicManager.Instance.GetContentsFunctionList(),
        PowerStoneManager.Instance.GetContentsFunctionList(),
        EquipmentManager.Instance.GetEquipContentsFunctionList(),
        EquipmentManager.Instance.GetContentsFunctionList(),
        SkillManager.Instance.GetContentsFunctionList(),
        LegendManager.Instance.GetContentsFunctionList(),
        StageManager.Instance.GetContentsFunctionList(),
        TreasureManager.Instance.GetContentsFunctionList(),
        CharacteristicManager.Instance.GetContentsFunctionList(),
        KeepMarkManager.Instance.GetContentsFunctionList(),
        AltarManager.Instance.GetContentsFunctionList(),
        RandomOptionManager.Instance.GetContentsFunctionList(),
        _adsBuffManager.GetContentsFunctionList(),
        TownManager.Instance.GetContentsFunctionList(),
        MasteryManager.Instance.GetContentsFunctionList(),
        SoulStoneManager.Instance.GetContentsFunctionList(),
        PatternManager.Instance.GetContentsFunctionList(),
        PetManager.Instance.GetContentsFunctionList(),
        ZodiacSignManager.Instance.GetContentsFunctionList(),
    ];
}
