/*
 * Puts a summon chain at the start of a chosen step. It first forgets the counts, rewards and
 * repeats of all steps in the chain, then counts as many summons as the earlier steps need.
 */
namespace Brimoth.GameServer;

/// <summary>Begins a chain of offers anew, at the start of a step.</summary>
public sealed class TestGachaLevel : DevRule<TestGachaLevelReq, TestGachaLevelAck>
{
    private const int SummonsWithoutStep = 10_000;

    protected override TestGachaLevelAck Change(Call call, TestGachaLevelReq request)
    {
        var summons = new SummonBook(call);
        var chain = summons.Chain(request._stepGroup).OrderBy(step => step._step).ToList();
        // An unknown group gives an empty chain and is refused here, before anything is removed
        // and before chain[0] is read.
        Known(chain.FirstOrDefault());

        var records = call.Account.Get<GetGachaRecordAck>();
        foreach (var step in chain)
        {
            records._list.RemoveAll(record => record._gachaGroupIdx == step._idx);
            records._rewards.RemoveAll(reward => reward._gachaGroupIdx == step._idx);
            records._rewardRepeats.RemoveAll(repeat => repeat._gachaGroupIdx == step._idx);
        }

        var earlier = chain.Where(step => step._step < request._step);
        // If steps 1 and 2 need 10 and 20 summons, step 3 counts 30. Step 1 has none before it, so
        // the sum is 0 and nothing is counted. A step of 0 or less counts 10,000.
        if ((request._step > 0 ? earlier.Sum(step => step._stepCompleteValue) : SummonsWithoutStep) is > 0 and var count)
        {
            summons.Count(chain[0], count);
        }

        return new() { _list = records._list, _rewards = records._rewards, _rewardRepeats = records._rewardRepeats };
    }
}
