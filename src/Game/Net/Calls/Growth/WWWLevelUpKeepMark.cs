/*
 * Reports keep mark attempts that the client has already played out with its own random seed. Req
 * notes how many draws were made, and Ack passes that number on with the server's new seed.
 */
namespace Brimoth;

public sealed class WWWLevelUpKeepMark : WWWData<LevelUpKeepMarkReq, LevelUpKeepMarkAck>
{
    private int _draws;

    public override bool IsGuarded => false;

    protected override bool ReportsSteps => true;

    public override bool Req()
    {
        // Must be read before sending: if 5 draws were made by now and 7 when the answer comes,
        // Ack still passes 5, the count that the request stands for.
        _draws = Global.Instance.GetSeedDraws(RandomSeed.eType.KeepMark);
        return base.Req();
    }

    /// <summary>The client has applied the attempts already.</summary>
    protected override void Ack(LevelUpKeepMarkReq req, LevelUpKeepMarkAck ack)
    {
        Gain(ack);
        Global.Instance.SetRandomSeeds(ack._seed, _draws);
        AddMission(DesignCriteria.Data.TYPE.KeepMark_LevelUp, 1);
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
