/*
 * Loads the seed for kill rewards and the seeds kept by type, for a single call or a login batch.
 */
namespace Brimoth;

public sealed class WWWGetRandomSeed : WWWData<GetRandomSeedReq, GetRandomSeedAck>
{
    public static void Ack(GetRandomSeedAck ack)
    {
        Global.Instance._randomSeed = ack._randomSeed;
        // Starting anew drops types that the answer leaves out; of two seeds with one type, the
        // last stays.
        Global.Instance._randomSeeds = [];
        ack._randomSeeds.ForEach(static seed => Global.Instance._randomSeeds[seed._type] = seed);
    }

    protected override void Ack(GetRandomSeedReq req, GetRandomSeedAck ack) => Ack(ack);
}

public sealed class GetRandomSeedReq : ReqParam;

public sealed class GetRandomSeedAck : AckParam
{
    /// <summary>The seed from which the rewards of kills are drawn.</summary>
    public int _randomSeed;
    public List<RandomSeed> _randomSeeds = [];
}
