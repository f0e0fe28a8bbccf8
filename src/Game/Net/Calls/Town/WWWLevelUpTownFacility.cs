/*
 * Levels up a facility and stores the facilities that come back before the town and facility
 * popups are told. Closed popups are skipped.
 */
using TYPE = Brimoth.DesignCriteria.Data.TYPE;

namespace Brimoth;

public sealed class WWWLevelUpTownFacility : WWWData<LevelUpTownFacilityReq, LevelUpTownFacilityAck>
{
    protected override void Ack(LevelUpTownFacilityReq req, LevelUpTownFacilityAck ack)
    {
        Gain(ack);
        TownManager.Instance.SetFacility(ack._facilitys, updateContentsFunction: true);
        PopupManager.Find<PopupTown>()?.UpdateFacility(ack._facilitys ?? []);
        PopupManager.Find<PopupTown_Facility_Profit>()?.LevelUpAck();
        PopupManager.Find<PopupTown_Facility_Function>()?.LevelUpAck();
        // Reports each returned facility's level under its own design ID: one with ID 3 now at
        // level 5 passes 5 for target 3. A null list reports nothing.
        foreach (var facility in ack._facilitys ?? [])
        {
            MissionProgressManager.Instance.AddFixMissionProgress(TYPE.TownFacilityLevelUp_Target, facility._level, facility._designId);
        }
    }
}

public sealed class LevelUpTownFacilityReq : ReqParam
{
    public TownFacility _facility = new();
}

public sealed class LevelUpTownFacilityAck : GoodsAck
{
    public List<TownFacility>? _facilitys;
}
