/*
 * Puts a legend on or takes one off. Ack stores the ids now worn, then CategoryOf decides which
 * parts of the battle, inventory or character icon are refreshed, and the collection popup is told
 * last.
 */
namespace Brimoth;

public sealed class WWWEquipLegend : WWWData<EquipLegendReq, EquipLegendAck>
{
    /// <summary>What was put on or taken off.</summary>
    public static DesignLegend.Data.Category CategoryOf(EquipLegendReq req)
    {
        var legends = TableManager.Get<DesignLegend>();
        // Taking off sends 0 as the new id; when that finds no row, the previous legend's category
        // is used. With neither found, or no table, the result is Max and Ack takes its default
        // branch.
        return (legends?.GetData(req._legendEquipId) ?? legends?.GetData(req._prevLegendEquipId))?._category ?? DesignLegend.Data.Category.Max;
    }

    protected override void Ack(EquipLegendReq req, EquipLegendAck ack)
    {
        // Stored before the switch, since the refreshes below are meant to show the new set.
        LegendManager.Instance.SetLegendEquip(ack._legendEquipId);
        switch (CategoryOf(req))
        {
            case DesignLegend.Data.Category.WeaponCore:
                LegendManager.Instance.UpdateContentsFunction();
                UpdateInventory();
                MainScene.CurrentBattle?.RefreshSkills();
                break;
            case DesignLegend.Data.Category.Weapon:
                MainScene.CurrentBattle?.RefreshUserEquip();
                break;
            default:
                MainScene.CurrentBattle?.UserSummon(isContinueHPMP: true);
                SceneDirector.GetCurScene()?.UpdateCharacterIcon();
                break;
        }

        PopupManager.Find<PopupCollection>()?.AckState(CollectionViewBase.AckState.LegendEquip, req._legendEquipId);
    }
}

public sealed class EquipLegendReq : ReqParam
{
    /// <summary>0 takes off the one worn.</summary>
    public int _legendEquipId;
    public int _prevLegendEquipId;
}

public sealed class EquipLegendAck : AckParam
{
    /// <summary>Every one worn.</summary>
    public List<int> _legendEquipId = [];
}
