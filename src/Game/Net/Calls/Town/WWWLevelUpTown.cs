/*
 * Levels up the town and applies the goods, town and facilities of the reply. TownManager is
 * updated before the town popup redraws and the level-up effect opens.
 */
using TYPE = Brimoth.DesignCriteria.Data.TYPE;

namespace Brimoth;

public sealed class WWWLevelUpTown : WWWData<LevelUpTownReq, LevelUpTownAck>
{
    protected override void Ack(LevelUpTownReq req, LevelUpTownAck ack)
    {
        Gain(ack);
        TownManager.Instance.SetTown(ack._townInfo);
        TownManager.Instance.SetFacility(ack._facilitys, updateContentsFunction: true);
        PopupManager.Find<PopupTown>()?.UpdateFacility(ack._facilitys ?? []);
        PopupManager.Find<PopupTown_LvUp>()?.Close();
        PopupManager.Open<PopupFX_TownLvUp>().InitPopup();
        // The town's new level is reported, not a step of one: reaching level 4 passes 4. A reply
        // without town info passes 0.
        MissionProgressManager.Instance.AddFixMissionProgress(TYPE.TownLevelUp, ack._townInfo?._level ?? 0);
        MissionProgressManager.Instance.UpdateMissionFixProgress(TYPE.TownFacilityLevelUp_Target);
    }
}

public sealed class LevelUpTownReq : ReqParam;

public sealed class LevelUpTownAck : GoodsAck
{
    public TownInfo? _townInfo;
    public List<TownFacility>? _facilitys;
}
