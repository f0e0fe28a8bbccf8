using Slot = Brimoth.DesignEquipment.Data.Slot;

namespace Brimoth;

/// <summary>The growth of the player's equipment, and what is worn. The rules for both are <see cref="EquipmentRules"/>.</summary>
public sealed class EquipmentManager : RecordManager<EquipmentManager, Equipment>, IEquipmentRecords
{
    private readonly Dictionary<Slot, EquipmentEquip> _equipmentEquipList = [];

    public EquipmentManager() => Worn = new WornSource(this);

    public IStageRecords Stages => StageManager.Instance;

    public long AltarExp => AltarManager.Instance.Get()._exp;

    public bool IsHeld(int itemId) => Global.Instance._inventory._itemMoney.Find(itemId) is not null;

    /// <summary>It can't be made yet. Who has it may wear it, but only owning it brings nothing.</summary>
    public bool IsAboveAltar(DesignEquipment.Data row) => row._openAltarLevel > this.GetAltarLevel();

    // ---- Records

    public void SetEquipmentList(List<Equipment> list, bool contentsFunctionDataUpdate) => Replace(list, contentsFunctionDataUpdate);

    public void SetEquipment(Equipment equipment, bool contentsFunctionDataUpdate) => Put(equipment, contentsFunctionDataUpdate);

    public List<Equipment> GetEquipment() => [.. _list.Values];

    public Equipment? GetEquipment(int itemId) => Find(itemId);

    public void SetEquipmentEquipList(List<EquipmentEquip> list, bool contentsFunctionDataUpdate)
    {
        _equipmentEquipList.Clear();
        list.ForEach(worn => SetEquipmentEquip(worn, contentsFunctionDataUpdate: false));
        if (contentsFunctionDataUpdate)
        {
            UpdateContentsFunctionEquip();
        }
    }

    public void SetEquipmentEquip(EquipmentEquip worn, bool contentsFunctionDataUpdate)
    {
        _equipmentEquipList[worn._slot] = worn;
        if (contentsFunctionDataUpdate)
        {
            UpdateContentsFunctionEquip();
        }
    }

    public bool IsEquip(int itemId) => _equipmentEquipList.Values.Any(worn => worn._itemId == itemId);

    public EquipmentEquip? GetEquipmentEquip(Slot slot) => _equipmentEquipList.GetValueOrDefault(slot);

    public int GetEquipmentEquipItemId(Slot slot) => GetEquipmentEquip(slot)?._itemId ?? 0;

    // ---- Bonuses: of what is owned, and of what is worn

    internal BonusSource Worn { get; }

    public void UpdateContentsFunctionEquip() => Worn.UpdateContentsFunction();

    public List<ContentsFunctionData> GetEquipContentsFunctionList() => Worn.GetContentsFunctionList();

    /// <summary>After an answer that may have brought equipment.</summary>
    public void CheckUpdateContentsFunction(List<ItemMoney>? items)
    {
        if (items?.Exists(static item => TableManager.Get<DesignEquipment>()?.FindDataFromItemId(item._designId) is not null) == true)
        {
            UpdateContentsFunction();
        }
    }

    protected override int KeyOf(Equipment record) => record._itemId;

    protected override void AddBonuses(List<ContentsFunctionData> list) => list.AddOwnedEquipment(this);

    /// <summary>A piece has grown, and with it the bonuses of owning and of wearing it.</summary>
    public void Grow(Equipment equipment)
    {
        SetEquipment(equipment, contentsFunctionDataUpdate: true);
        if (IsEquip(equipment._itemId))
        {
            UpdateContentsFunctionEquip();
        }
    }

    /// <summary>One level, ahead of the server.</summary>
    public void RaiseLevel(int itemId)
    {
        var record = GetEquipment(itemId) ?? new() { _itemId = itemId, _level = 1 };
        record._level++;
        Grow(record);
    }

    public bool IsGradeLocked(int itemId) => Global.Instance._inventory.IsItemLock(ItemLock.Type.EquipmentUpgrade, itemId);

    /// <summary>There are enough copies for the next grade, and nothing stands in the way.</summary>
    public bool IsReadyToUpgrade(DesignEquipment.Data row) =>
        Global.Instance._inventory.GetCount(row._itemId) >= row._needUpgradeCount && this.CanUpgrade(row) && !IsGradeLocked(row._itemId);

    /// <summary>Null for what is not held, has no levels, or is at its last one.</summary>
    public long? GetNextLevelPrice(DesignEquipment.Data row) => GetLevelsPrice(row, 1);

    /// <summary>The same for all levels that the piece still lacks.</summary>
    public long? GetAllLevelsPrice(DesignEquipment.Data row) => GetLevelsPrice(row, int.MaxValue);

    /// <summary>The same for the levels up to that one; null, too, for a piece that can't rise so far.</summary>
    public long? GetPriceUpTo(DesignEquipment.Data row, int level) =>
        this.GetMaxLevel(row._itemId) < level ? null : GetLevelsPrice(row, level - this.GetEquipmentLevel(row._itemId));

    /// <summary>
    /// All levels that the piece still lacks cost no more than the next one of the training of attack: it brings little alone, but it adds to
    /// the bonus of its whole collection.
    /// </summary>
    public bool IsBargain(DesignEquipment.Data row) => GetAllLevelsPrice(row) is { } price
        && price <= Math.Min(Global.Instance._inventory.GetCount(row._needItemType), UpgradeManager.Instance.AttackPrice);

    public bool HasBargain(Slot slot) => TableManager.Get<DesignEquipment>()?.FindSlotList(slot)?.Exists(IsBargain) == true;

    private long? GetLevelsPrice(DesignEquipment.Data row, int most)
    {
        var level = this.GetEquipmentLevel(row._itemId);
        var count = Math.Min(most, this.GetMaxLevel(row._itemId) - level);
        if (row.IsCharm() || row._isEgoGrade || count < 1 || !IsHeld(row._itemId))
        {
            return null;
        }

        var price = 0L;
        for (var i = 0; i < count; i++)
        {
            price = Num.Add(price, row.GetLevelUpCost(GetEquipment(row._itemId), level + i));
        }

        return price;
    }

    // ---- Marks

    /// <summary>Artifacts are never worn.</summary>
    public bool IsBetterThanWorn(DesignEquipment.Data row) => row._slot != Slot.Artifact && IsHeld(row._itemId)
        && (GetEquipmentEquip(row._slot)?.GetDesignEquipment() is not { } worn || FirstBonus(worn) < FirstBonus(row));

    /// <summary>Something better than what is worn; for <see cref="Slot.Max"/> in any of the four slots.</summary>
    public bool IsNew(Slot slot) => slot == Slot.Max
        ? IsNewCheck(Slot.Weapon) || IsNewCheck(Slot.Armor) || IsNewCheck(Slot.Accessory) || IsNewCheck(Slot.Charm)
        : IsNewCheck(slot);

    /// <summary>The tab of the charms is new too until it has been opened.</summary>
    public bool IsNewCheck(Slot slot) => HasBetter(slot) || (slot == Slot.Charm && Stages.IsOpenCharm() && Option.IsNewCharm());

    /// <summary>The player has something better than what he wears there.</summary>
    public bool HasBetter(Slot slot)
    {
        if ((slot == Slot.Charm && !Stages.IsOpenCharm()) || (slot == Slot.Accessory && !Stages.IsOpenAccessory()))
        {
            return false;
        }

        if (TableManager.Get<DesignEquipment>()?.FindSlotList(slot) is not { } rows)
        {
            return false;
        }

        if (GetEquipmentEquip(slot) is not { _itemId: > 0 } worn)
        {
            return rows.Exists(row => IsHeld(row._itemId));
        }

        if (worn.GetDesignEquipment() is not { } wornRow)
        {
            return false;
        }

        var value = FirstBonus(wornRow);
        return rows.Exists(row => row != wornRow && IsHeld(row._itemId) && value < FirstBonus(row) && !IsAboveAltar(row));
    }

    private double FirstBonus(DesignEquipment.Data row) =>
        row.GetEquipContentsFunction(row.BonusLevel(GetEquipment(row._itemId))) is [var first, ..] ? first._value : 0;

    /// <summary>The player has seen that the slot's ego is open.</summary>
    public bool IsSaveEgoShow(Slot slot) =>
        Util.GetSplitList<int>(Global.Instance._gameData.GetClientSave(ClientSave.eType.ShowEgo)).Contains((int)slot);

    public void SaveEgoShow(Slot slot)
    {
        var seen = Global.Instance._gameData.GetClientSave(ClientSave.eType.ShowEgo);
        Global.Instance._gameData.SendClientSave(ClientSave.eType.ShowEgo, seen.Length == 0
            ? $"{(int)slot}" : $"{seen},{(int)slot}", isForce: true);
    }

    /// <summary>What is worn has a list of its own.</summary>
    private sealed class WornSource(EquipmentManager owner) : BonusSource
    {
        protected override void AddBonuses(List<ContentsFunctionData> list) => list.AddWornEquipment(owner._equipmentEquipList.Values, owner);
    }
}
