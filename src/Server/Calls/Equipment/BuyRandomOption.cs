/*
 * Rolls the random options of one owned legend or skill anew, as often as asked, and charges for
 * each roll. The fame of the legend or skill decides which slots are open, and open slots without
 * an option get one before the rolls. The draws come from the account's stored seed, so they match
 * the client's only if the options, their order and the number of rolls are the same on both
 * sides.
 */
namespace Brimoth.GameServer;

/// <summary>Repeats the rolls that the client has made with one seed.</summary>
public sealed class BuyRandomOption : Rule<BuyRandomOptionReq, BuyRandomOptionAck>
{
    protected override BuyRandomOptionAck Answer(Call call, BuyRandomOptionReq request)
    {
        if (request._count is < 1 or > BuyRandomOptionReq.MostRolls)
        {
            throw Refusal.OutOfStep;
        }

        var type = (RandomOption.eType)request._type;
        // Fame is read from the owned legend or skill, not from the request; any other type is
        // refused.
        var fame = type switch
        {
            RandomOption.eType.Legend when Legends.Owned(call, request._itemId) is var (legend, _) => legend._fame,
            RandomOption.eType.Skill => Skills.Progress(Skills.Owned(call, request._itemId)).Fame,
            _ => throw Refusal.OutOfStep,
        };
        var rules = RandomOptionRules.Of(type, request._itemId) ?? throw Refusal.OutOfStep;
        var all = call.Account.Get<GetRandomOptionAck>()._randomOptions;
        foreach (var slot in rules.GetOpenSlots(fame))
        {
            if (!all.Exists(option => IsOf(option) && option._slot == slot))
            {
                all.Add(new() { type = request._type, _itemId = request._itemId, _slot = slot });
            }
        }

        // In the order in which the slots were first stored: the draws depend on it.
        var options = all.FindAll(IsOf);
        var seed = Seeds.Of(call, RandomSeed.eType.RandomOption);
        var generator = SeededDraws.Generator(seed._seed);
        // Worked out once from the number of locked options and charged for each roll of the call.
        // Without a price the call is refused before anything is paid.
        var cost = rules.GetPrice(options.Count(option => option._isLock)) ?? throw Refusal.OutOfStep;
        for (var i = 0; i < request._count; i++)
        {
            call.Purse.PayStep(cost);
            SeededDraws.Roll(generator, rules.Pool, options);
        }

        // The seed moves on once for a call, not for each roll: five rolls share one generator,
        // and the next call starts from the new seed.
        seed._seed = SeededDraws.Next(seed._seed);
        return new() { _randomOptions = options, _seed = seed };

        bool IsOf(RandomOption option) => option.type == request._type && option._itemId == request._itemId;
    }
}
