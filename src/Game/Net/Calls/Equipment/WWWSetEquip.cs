/*
 * Sends changed equips and presets, then refreshes by the types the request held, since the answer
 * has no fields.
 */
namespace Brimoth;

public sealed class WWWSetEquip : WWWData<SetEquipReq, SetEquipAck>
{
    public override bool IsGuarded => false;

    protected override void Ack(SetEquipReq req, SetEquipAck ack)
    {
        // Equips and presets are joined into one set, so a type found in both is handled once; two
        // empty lists refresh nothing.
        var types = req._datas.Select(static equip => equip._type).Concat(req._presetDatas.Select(static preset => preset._type)).ToHashSet();
        if (types.Count > 0)
        {
            UpdateInventory();
        }

        if (types.Contains((int)Equip.eType.Pet))
        {
            PopupManager.Find<PopupCollection>()?.AckState(CollectionViewBase.AckState.PetEquip);
            MainScene.CurrentBattle?.PetSummon();
            // Taking off the last pet also arrives here, and must not complete the guide step.
            if (PetManager.Instance.IsEquipAnyOne())
            {
                GuideContentsManager.Instance.CompleteState(DesignGuideContents.Data.Type.Equip_pet);
            }
        }

        if (types.Contains((int)Equip.eType.Pattern))
        {
            PopupManager.Find<PopupEquipment_PatternDetailInfo>()?.EquipAck();
            MissionProgressManager.Instance.UpdateMissionFixProgress(DesignCriteria.Data.TYPE.Pattern_Equip);
        }
    }
}

public sealed class SetEquipReq : ReqParam
{
    public List<Equip> _datas = [];
    public List<EquipPreset> _presetDatas = [];
}

public sealed class SetEquipAck : AckParam;
