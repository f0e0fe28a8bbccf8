/*
 * Writes the achievement and mission progress from the server's answer into the
 * MissionListManager, and announces achievements that this answer brings to their goal.
 */
namespace Brimoth;

public sealed class WWWUpdatePlayTimeAchievement : WWWData<UpdatePlayTimeAchievementReq, UpdatePlayTimeAchievementAck>
{
    public override short Tries => PersistentTries;

    protected override void Ack(UpdatePlayTimeAchievementReq req, UpdatePlayTimeAchievementAck ack)
    {
        var store = MissionListManager.Instance;
        foreach (var record in ack._achievementDataList)
        {
            // Read before SetAchievement replaces the record, or old and new would be equal; an
            // unknown step group counts as 0.
            var before = store.GetAchievement(record._stepGroup)?._curValue ?? 0;
            store.SetAchievement(record);
            // With a maximum of 10, going from 8 to 10 can announce, while a repeated 10 stays
            // silent.
            if (before < record.GetMaxValue() && record.IsCondition())
            {
                MissionProgressManager.Announce(record);
            }
        }

        // A null or empty list skips the refresh of the popups and the main scene.
        if (ack._missionDataList is { Count: > 0 } rows)
        {
            rows.ForEach(store.SetMissionProgress);
            PopupEvent.Refresh();
            MainScene.InvokeUpdateNew();
        }
    }
}

public sealed class UpdatePlayTimeAchievementReq : ReqParam
{
    public List<int> _groupList = [];
    public List<int>? _missionListIdList;
}

public sealed class UpdatePlayTimeAchievementAck : AckParam
{
    public List<AchievementData> _achievementDataList = [];
    public List<MissionProgressData>? _missionDataList;
}
