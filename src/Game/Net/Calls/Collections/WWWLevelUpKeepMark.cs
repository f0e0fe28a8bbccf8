/*
 * Reports keep mark level-up attempts under the KeepMark random seed, then books the goods and
 * stores the seed the server returns.
 */
namespace Brimoth;

public sealed class WWWLevelUpKeepMark() : WWWSeededSteps<LevelUpKeepMarkReq, LevelUpKeepMarkAck>(RandomSeed.eType.KeepMark)
{
    protected override void Ack(LevelUpKeepMarkReq req, LevelUpKeepMarkAck ack)
    {
        Gain(ack);
        StoreSeed(ack._seed);
        // Counts attempts over all marks: counts of 3 and 2 add 5.
        AddMission(DesignCriteria.Data.TYPE.KeepMark_LevelUp, req._count.Sum());
        MissionProgressManager.Instance._isForce = true;
    }
}

public sealed class LevelUpKeepMarkReq : ReqParam
{
    public List<int> _designId = [];

    /// <summary>Attempts, in the same order.</summary>
    public List<int> _count = [];
}

public sealed class LevelUpKeepMarkAck : GoodsAck
{
    public List<KeepMark> _mark = [];
    public RandomSeed _seed = new();
}
