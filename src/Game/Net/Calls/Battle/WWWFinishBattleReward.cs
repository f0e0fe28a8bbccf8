/*
 * Counts missions for the reward of a finished battle, by the type of its world. Ack looks the
 * world up in the design table and handles the pattern and the world boss types; a world that is
 * not found, or one of another type, counts nothing.
 */
namespace Brimoth;

public sealed class WWWFinishBattleReward : WWWData<FinishBattleRewardReq, FinishBattleRewardAck>
{
    protected override void Ack(FinishBattleRewardReq req, FinishBattleRewardAck ack)
    {
        switch (TableManager.Get<DesignWorld>()?.GetData(req._worldId)?._worldMapType)
        {
            case DesignWorld.Data.WorldMapType.Pattern:
                // Adds as many as were swept: 3 for three sweeps, and 1 if the request leaves the
                // count at its default.
                AddMission(DesignCriteria.Data.TYPE.Pattern_Dungeon_Reward, req._sweepCount);
                foreach (var pattern in ack._patterns)
                {
                    // Each pattern received adds 1 under its grade; one without a design row goes
                    // under grade 0.
                    AddMission(DesignCriteria.Data.TYPE.Pattern_Get_Target, 1, pattern.GetDesignPattern()?.grade ?? 0);
                }

                GuideContentsManager.Instance.CompleteState(DesignGuideContents.Data.Type.Reward_PatternDungeon);
                break;
            case DesignWorld.Data.WorldMapType.WorldBoss:
                // Adds 1 whatever the sweep count is.
                AddMission(DesignCriteria.Data.TYPE.GetWorldBossReward, 1);
                break;
        }
    }
}

public sealed class FinishBattleRewardReq : ReqParam
{
    public int _worldId;
    public int _stageNum;
    public int _sweepCount = 1;
    public bool _isSweep;
}

public sealed class FinishBattleRewardAck : GoodsAck
{
    public string _exp = "0";
    public List<ItemReward> FirstClearedItemReward = [];
    public List<ItemReward> ItemRewardsWithoutFirstClearedItemReward = [];
    public List<ItemReward> ItemRewardsWithoutFirstClearedRandomItemReward = [];
    public List<ItemReward> _rankingReward = [];
    public PatternInfo? _patternInfo;
    public List<Pattern> _patterns = [];
}
