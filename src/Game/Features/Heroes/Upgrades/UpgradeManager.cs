using Kind = Brimoth.DesignUpgrade.Data.Type;

namespace Brimoth;

/// <summary>The levels of the player's upgrades in each preset slot. See <see cref="UpgradeRules"/> for the two kinds.</summary>
public sealed class UpgradeManager : BonusManager<UpgradeManager>
{
    private readonly OrderedDictionary<(int DesignId, int Slot), UpgradeData> _upgrades = [];
    private readonly HashSet<(Kind Type, int Slot)> _openSlot = [];
    private OrderedDictionary<int, long> _upgradeRefundValue = [];
    private List<int> _upgradeNewData = [];

    /// <summary>What has been open since the login: each level of an upgrade asks again about all that depend on it.</summary>
    private readonly HashSet<int> _knownOpen = [];
    private int _curSlot = UpgradeRules.FirstSlot;

    /// <summary>The upgrade whose levels the server has not confirmed yet; 0 for none.</summary>
    private int _lvUpUpgradeId;

    private static DesignUpgrade? Table => TableManager.Get<DesignUpgrade>();

    public void Init()
    {
        Clear();
        _upgradeNewData = Option.GetUpgradeNew();
        _lvUpUpgradeId = 0;
        _knownOpen.Clear();
    }

    public void Clear()
    {
        _upgrades.Clear();
        _upgradeRefundValue.Clear();
    }

    // ---- Records

    public void SetUpgradeList(List<UpgradeData> list, bool contentsFunctionDataUpdate)
    {
        list.ForEach(upgrade => SetUpgrade(upgrade, contentsFunctionDataUpdate: false, refundValueUpdate: false));
        UpdateContentsFunctionIf(contentsFunctionDataUpdate);
        UpdateRefundValue();
    }

    public void SetUpgrade(UpgradeData upgrade, bool contentsFunctionDataUpdate, bool refundValueUpdate)
    {
        if (upgrade.GetDesignUpgrade() is null)
        {
            return;
        }

        _upgrades[(upgrade._designId, upgrade._slot)] = upgrade;
        UpdateContentsFunctionIf(contentsFunctionDataUpdate);
        if (refundValueUpdate)
        {
            UpdateRefundValue();
        }
    }

    /// <summary>The record in the slot in use.</summary>
    public UpgradeData? GetUpgrade(int id) => Table?.GetData(id) is { } row ? _upgrades.GetValueOrDefault((id, GetSlot(row._type))) : null;

    public int GetLevel(int id) => GetUpgrade(id)?._level ?? 0;

    /// <summary>The records in the slots in use.</summary>
    public List<UpgradeData> GetUpgradeList() => [.. _upgrades.Values.Where(upgrade => GetUpgrade(upgrade._designId) == upgrade)];

    /// <summary>Of the next level of the first training, that of attack.</summary>
    public long AttackPrice => Rows(Kind.Stat) is [var attack, ..]
        && UpgradeRules.GetPrice(attack, GetLevel(attack._id), GetLevel(attack._id) + 1) is { Count: > 0 } price
            ? price.GetAt(0).Value
            : long.MaxValue;

    public bool IsPossibleReset(Kind type) => Rows(type).Exists(row => GetLevel(row._id) > 0);

    public bool IsOpenUpgrade(int id) => Table?.GetData(id) is { } row && UpgradeRules.IsOpen(row, Global.Instance.GetUserLevel(), GetLevel);

    // ---- Levelling, one upgrade at a time

    public void SetLevelUpUpgrade(int upgradeId) => _lvUpUpgradeId = upgradeId;

    public bool PossibleLevelUp(int upgradeId) => _lvUpUpgradeId < 1 || _lvUpUpgradeId == upgradeId;

    /// <summary>
    /// Raises the level here and books its price; the request follows when the player lets go. False, and nothing changed, while
    /// levels or a paid call wait for the server, or when it can't be paid.
    /// </summary>
    public bool TryLevelUp(DesignUpgrade.Data row, int target)
    {
        var level = GetLevel(row._id);
        var price = UpgradeRules.GetPrice(row, level, target);
        if (!PossibleLevelUp(row._id) || WebConnector.IsReq<WWWUpUpgrade>() || target <= level)
        {
            return false;
        }

        // Points are only reserved, never spent.
        var isPaid = row._type == Kind.Stat ? HoldToLevel.TryBook(price) : !WebConnector.IsSpending && CheckConsumeResult(row._type, price);
        if (!isPaid)
        {
            return false;
        }

        _lvUpUpgradeId = row._id;
        var record = new UpgradeData { _designId = row._id, _slot = GetSlot(row._type), _level = target };
        SetUpgrade(record, contentsFunctionDataUpdate: true, refundValueUpdate: true);
        return true;
    }

    /// <summary>The amount of a currency that the preset in use has reserved.</summary>
    public long GetRefundValue(int itemId) => _upgradeRefundValue.GetValueOrDefault(itemId);

    /// <summary>Points that the preset has reserved can't pay for more levels.</summary>
    public bool CheckConsumeResult(Kind type, IEnumerable<KeyValuePair<int, long>> needItem) => needItem.All(need =>
        CheckConsume.CheckConsumeResult(need.Key, Num.Add(need.Value, type == Kind.Upgrade ? GetRefundValue(need.Key) : 0)));

    private void UpdateRefundValue() => _upgradeRefundValue = UpgradeRules.GetHeld(_upgrades.Values, Kind.Upgrade, _curSlot);

    // ---- Preset slots

    /// <summary>Once the login has brought the client saves and the loadouts.</summary>
    public void InitSlot()
    {
        LoadOpenSlot();
        _curSlot = EquipManager.Instance.GetLastEquipPresetSlot(Equip.eType.Upgrade);
        UpdateRefundValue();
        _knownOpen.UnionWith(Rows(Kind.Stat).Concat(Rows(Kind.Upgrade)).Select(static row => row._id).Where(IsOpenUpgrade));
    }

    /// <summary>Follows the choice of <see cref="EquipManager.SetLastEquipPresetSlot"/>, which is the one that is stored.</summary>
    public void ChangeSlot(Kind type, int slot)
    {
        if (type == Kind.Upgrade && slot != _curSlot)
        {
            _curSlot = slot;
            UpdateContentsFunction();
            UpdateRefundValue();
        }
    }

    public byte GetSlot(Kind type) => (byte)UpgradeRules.GetSlot(type, _curSlot);

    public void UpdateOpenSlot(Kind type, int slot) => _openSlot.Add((type, slot));

    public bool IsOpenSlot(Kind type, int slot) => slot == UpgradeRules.FirstSlot || _openSlot.Contains((type, slot));

    private void LoadOpenSlot()
    {
        _openSlot.Clear();
        UpgradeRules.ReadOpenSlots(Global.Instance._gameData.GetClientSave(ClientSave.eType.OpenUpgradeSlot))
            .ForEach(slot => UpdateOpenSlot(Kind.Upgrade, slot));
    }

    // ---- New marks, kept on the device

    /// <summary>Marks the upgrades that the new level of this one has opened.</summary>
    public void CheckUpgradeNew(int designId) => MarkOpened(Table?.FindNeedUpgradeLevelData(designId));

    /// <summary>Marks the upgrades that the team levels since that one have opened.</summary>
    public void CheckUpgradeNewSince(int teamLevel)
    {
        for (var level = teamLevel + 1; level <= Global.Instance.GetUserLevel(); level++)
        {
            MarkOpened(Table?.FindNeedCharacterLevelData(level));
        }
    }

    public void RemoveUpgradeNew(List<int>? ids)
    {
        if (ids is { Count: > 0 })
        {
            _upgradeNewData.RemoveAll(ids.Contains);
            Option.UpdateUpgradeNew(_upgradeNewData);
            if (GlobalMenu.Instance is { } menu)
            {
                menu.Invoke(menu.IsNewGlobalMenu, 0);
            }
        }
    }

    public bool IsNewUpgrade() => _upgradeNewData.Count > 0;

    public bool IsNewUpgrade(Kind type) => Rows(type).Exists(row => IsNewUpgrade(row._id));

    public bool IsNewUpgrade(int designId) => _upgradeNewData.Contains(designId);

    /// <summary>A marked upgrade of that kind can be levelled now.</summary>
    public bool HasNews(Kind type) => _upgradeNewData.Count > 0 && Rows(type).Exists(row => IsNewUpgrade(row._id)
        && UpgradeRules.GetPrice(row, GetLevel(row._id), GetLevel(row._id) + 1) is { Count: > 0 } price && CheckConsumeResult(type, price));

    private void MarkOpened(List<int>? candidates)
    {
        if (candidates is not null)
        {
            _upgradeNewData.AddRange(candidates.FindAll(id => IsOpenUpgrade(id) && _knownOpen.Add(id) && !IsNewUpgrade(id)));
            Option.UpdateUpgradeNew(_upgradeNewData);
        }
    }

    protected override void AddBonuses(List<ContentsFunctionData> list) =>
        list.AddUpgrades(_upgrades.Values, _curSlot, Global.Instance.GetBonusLists());

    private static List<DesignUpgrade.Data> Rows(Kind type) => Table?.GetDataList(type) ?? [];
}
