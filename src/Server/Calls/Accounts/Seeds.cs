/*
 * Finds the account's seed of one type; a missing one refuses the call.
 */
namespace Brimoth.GameServer;

public static class Seeds
{
    public static RandomSeed Of(Call call, RandomSeed.eType type) =>
        call.Account.Get<GetRandomSeedAck>()._randomSeeds.Find(seed => seed._type == type) ?? throw Refusal.OutOfStep;
}
