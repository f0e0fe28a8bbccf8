/*
 * Holds the stones through the base class and the material slots in a dictionary of its own, and
 * answers what the player can still raise. The setters fill both, and the queries pass the stored
 * levels and steps to PowerStoneRules.
 */
namespace Brimoth;

/// <summary>The player's power stones, and the material slots that raise them.</summary>
public sealed class PowerStoneManager : RecordManager<PowerStoneManager, PowerStone>
{
    /// <summary>
    /// Keyed by slot; a slot without an entry counts as step 0.
    /// </summary>
    private readonly Dictionary<int, PowerStoneMaterial> _powerStoneMaterialList = [];

    public void SetPowerStoneList(List<PowerStone> powerStoneList, bool contentsFunctionDataUpdate) =>
        Replace(powerStoneList, contentsFunctionDataUpdate);

    public void SetPowerStone(PowerStone powerStone, bool contentsFunctionDataUpdate)
    {
        Put(powerStone, contentsFunctionDataUpdate);
        // The mission update comes after the record is stored, and is left out when the caller
        // does not want bonuses updated.
        if (contentsFunctionDataUpdate)
        {
            MissionProgressManager.Instance.UpdatePowerStoneMission();
        }
    }

    public PowerStone? GetPowerStone(int powerStoneId) => Find(powerStoneId);

    /// <summary>
    /// A missing stone gives 0, which puts it first in line in GetNext.
    /// </summary>
    public int GetLevel(int powerStoneId) => GetPowerStone(powerStoneId)?._level ?? 0;

    /// <summary>
    /// Also true while the design table is absent, since no stone can then grow.
    /// </summary>
    public bool CheckPowerStoneAllMax() => PowerStoneRules.GetNext(GetLevel) is null;

    // ---- Material slots

    public void SetPowerStoneMaterialList(List<PowerStoneMaterial> powerStoneMaterialList)
    {
        // Emptied first, so that slots absent from the new list do not linger.
        _powerStoneMaterialList.Clear();
        powerStoneMaterialList.ForEach(SetPowerStoneMaterial);
    }

    public void SetPowerStoneMaterial(PowerStoneMaterial powerStoneMaterial) =>
        _powerStoneMaterialList[powerStoneMaterial._slot] = powerStoneMaterial;

    public PowerStoneMaterial? GetPowerStoneMaterial(int slot) => _powerStoneMaterialList.GetValueOrDefault(slot);

    /// <summary>The slot has a next step, and the player can pay for it.</summary>
    public bool IsMaterial(int slot) =>
        PowerStoneRules.GetStepPrice(slot, GetPowerStoneMaterial(slot)?._step ?? 0) is { } price && CheckConsume.CheckConsumeResult(price);

    /// <summary>
    /// Once all stones are at the top, a payable slot is no longer news.
    /// </summary>
    public bool IsNew() => !CheckPowerStoneAllMax() && TableManager.Get<DesignPowerStoneMaterial>()?._levelData.Keys.Any(IsMaterial) == true;

    protected override int KeyOf(PowerStone record) => record._powerStoneId;

    protected override void AddBonuses(List<ContentsFunctionData> list) => list.AddPowerStones(_list.Values);
}
