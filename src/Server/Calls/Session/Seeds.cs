namespace Brimoth.GameServer;

/// <summary>The account's positions in the random number table.</summary>
public static class Seeds
{
    public static RandomSeed Of(Call call, RandomSeed.eType type) =>
        call.Account.Get<GetRandomSeedAck>()._randomSeeds.Find(seed => seed._type == type) ?? throw Refusal.OutOfStep;
}
