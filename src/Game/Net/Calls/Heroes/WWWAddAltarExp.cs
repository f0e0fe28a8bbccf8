/*
 * Spends items on the altar: takes over the goods and the altar's state from the answer, shows a
 * level-up if there was one and reports progress to the missions.
 */
namespace Brimoth;

public sealed class WWWAddAltarExp : WWWData<AddAltarExpReq, AddAltarExpAck>
{
    protected override void Ack(AddAltarExpReq req, AddAltarExpAck ack)
    {
        // Experience and level must be read before Set replaces the altar's data; read later, they
        // would show no gain.
        var before = AltarManager.Instance.Get()._exp;
        var levelBefore = AltarManager.Instance.GetDesignAltar()!.level;
        // The goods go in first, and UpdateInventory follows once the altar and the equipment are
        // up to date.
        Inventory.Add(ack._items);
        Inventory.Add(ack._itemMoneys);
        AltarManager.Instance.Set(ack._data, contentsFunctionDataUpdate: true);
        EquipmentManager.Instance.UpdateContentsFunction();
        UpdateInventory();
        PopupManager.Find<PopupCharacter_AltarLvUp>()?.AckAltar();
        // Opens once however many levels were gained: from 3 to 5 the popup gets 3 and 5.
        if (AltarManager.Instance.GetDesignAltar()!.level is var level && level > levelBefore)
        {
            PopupManager.Open<PopupCharacter_AltarLvUp_LvUpEffect>().InitPopup(levelBefore, level);
        }

        if (req._addItems.Count > 0)
        {
            // Adds up item counts, not levels gained: the items (7, 10) and (8, 5) report 15.
            AddMission(DesignCriteria.Data.TYPE.Altar_LvUpCount, req._addItems.Sum(static item => item.Item2));
        }

        // Experience that has not grown reports nothing.
        if (ack._data._exp > before)
        {
            AddMission(DesignCriteria.Data.TYPE.Altar_ScoreCount, ack._data._exp - before);
        }
    }
}

public sealed class AddAltarExpReq : ReqParam
{
    /// <summary>Item id and count.</summary>
    public List<(int, long)> _addItems = [];
}

public sealed class AddAltarExpAck : GoodsAck
{
    public AltarData _data = new();
}
