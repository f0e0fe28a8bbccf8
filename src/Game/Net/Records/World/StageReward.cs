/*
 * Plain record that ties a first-reward flag to a user, a stage and a time.
 */
namespace Brimoth;

/// <summary>A first reward taken.</summary>
public sealed class StageReward
{
    public int _userId;
    public int _stageId;
    public int _worldId;
    public int _stageNum;
    public bool _firstReward;
    public DateTime _createTime;
}
