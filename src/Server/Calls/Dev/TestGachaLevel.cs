namespace Brimoth.GameServer;

/// <summary>Begins a chain of offers anew, at the start of a step.</summary>
public sealed class TestGachaLevel : DevRule<TestGachaLevelReq, TestGachaLevelAck>
{
    private const int SummonsWithoutStep = 10_000;

    protected override TestGachaLevelAck Change(Call call, TestGachaLevelReq request)
    {
        var summons = new SummonBook(call);
        var chain = summons.Chain(request._stepGroup).OrderBy(step => step._step).ToList();
        Known(chain.FirstOrDefault());

        var records = call.Account.Get<GetGachaRecordAck>();
        foreach (var step in chain)
        {
            records._list.RemoveAll(record => record._gachaGroupIdx == step._idx);
            records._rewards.RemoveAll(reward => reward._gachaGroupIdx == step._idx);
            records._rewardRepeats.RemoveAll(repeat => repeat._gachaGroupIdx == step._idx);
        }

        var earlier = chain.Where(step => step._step < request._step);
        Count(summons, chain, request._step > 0 ? earlier.Sum(step => step._stepCompleteValue) : SummonsWithoutStep);
        return new() { _list = records._list, _rewards = records._rewards, _rewardRepeats = records._rewardRepeats };
    }

    private static void Count(SummonBook summons, List<GachaGroup> chain, int left)
    {
        foreach (var step in chain.TakeWhile(_ => left > 0))
        {
            var isEndless = step._stepCompleteValue < 1;
            var count = isEndless ? left : Math.Min(left, step._stepCompleteValue);
            summons.Count(step, count);
            left -= count;
            if (isEndless)
            {
                summons.Repeat(step._idx)._stepCompleteValue = count;
            }
        }
    }
}
