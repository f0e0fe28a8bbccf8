namespace Brimoth.GameServer;

/// <summary>The summon offers and what the account has drawn from them. Offers of a chain come one after the other.</summary>
public sealed class SummonBook(Call call)
{
    private readonly GetGachaRecordAck _records = call.Account.Get<GetGachaRecordAck>();

    public GachaGroup? Find(int idx) => call.Definitions.Offers.Find(offer => offer._idx == idx);

    public GachaRecord? Record(int idx) => _records._list.Find(record => record._gachaGroupIdx == idx);

    /// <summary>The client resets only daily limits by itself; weekly and monthly ones start over here.</summary>
    public GetGachaRecordAck StartPeriods()
    {
        foreach (var record in _records._list)
        {
            if (LimitedPeriod.IsOver(Find(record._gachaGroupIdx)?._limitedType, record._stepLimitChangeTime, call.Now))
            {
                record._accumBuyCount = 0;
            }
        }

        return _records;
    }

    public IEnumerable<GachaGroup> Chain(int group) =>
        call.Definitions.Offers.Find(offer => offer._stepGroup == group)?._stepGroupList?.Values ?? Enumerable.Empty<GachaGroup>();

    /// <summary>An offer outside a chain always is.</summary>
    public bool IsCurrentStep(GachaGroup offer) => offer._stepGroupList is null
        || offer.GetCurrentStep(offer._stepGroupList.Values.Select(step => (step._step, Record: Record(step._idx)))
            .Where(step => step.Record is not null)
            .ToDictionary(step => step._step, step => step.Record!), call.Now) == offer;

    /// <summary>Counts summons, in a new period from 0. Only a free one starts the wait for the next.</summary>
    public void Count(GachaGroup offer, int count, bool isFree = false)
    {
        var record = RecordToChange(offer);
        record._accumBuyCount = record.GetBuyCount(offer, call.Now) + count;
        record._changeTime = isFree ? call.Now : record._changeTime;
        CountForStep(offer, count);
    }

    /// <summary>What a summon may have changed: the offer, or all steps of its chain.</summary>
    public List<GachaRecord> RecordsOf(GachaGroup offer) =>
        _records._list.FindAll(record => record._gachaGroupIdx == offer._idx || Find(record._gachaGroupIdx) is { } other && IsSameChain(offer, other));

    public GachaRecordRewardRepeat? RepeatOf(GachaGroup offer) =>
        _records._rewardRepeats.Find(repeat => Find(repeat._gachaGroupIdx) is { } last && IsSameChain(offer, last));

    public GachaRecordRewardRepeat Repeat(int idx)
    {
        var repeat = _records._rewardRepeats.FindOrAdd(other => other._gachaGroupIdx == idx, () => new() { _gachaGroupIdx = idx });
        repeat._updateTime = call.Now;
        return repeat;
    }

    public bool IsComplete(GachaGroup step) =>
        step._stepCompleteValue > 0 && Record(step._idx)?._stepCount >= step._stepCompleteValue;

    public GachaRecordReward? Claim(GachaGroup step)
    {
        if (!IsComplete(step) || _records._rewards.Exists(reward => reward._gachaGroupIdx == step._idx))
        {
            return null;
        }

        _records._rewards.Add(new() { _gachaGroupIdx = step._idx, _rewardTime = call.Now });
        return _records._rewards[^1];
    }

    private GachaRecord RecordToChange(GachaGroup offer) => _records._list.FindOrAdd(
        other => other._gachaGroupIdx == offer._idx, () => new() { _userId = call.User._id, _gachaGroupIdx = offer._idx });

    /// <summary>What goes beyond the goal of a step counts for the next one.</summary>
    private void CountForStep(GachaGroup offer, int count)
    {
        var record = RecordToChange(offer);
        record._stepCount = record.GetStepCount(offer, call.Now) + count;
        record._stepLimitChangeTime = call.Now;
        if (offer._stepGroup > 0 && offer._stepCompleteValue < 1)
        {
            Repeat(offer._idx)._stepCompleteValue += count;
        }
        else if (offer.GetNextStep() is { } next && record._stepCount - offer._stepCompleteValue is > 0 and var surplus)
        {
            record._stepCount = offer._stepCompleteValue;
            CountForStep(next, surplus);
        }
    }

    private static bool IsSameChain(GachaGroup offer, GachaGroup other) => offer._stepGroup > 0 && offer._stepGroup == other._stepGroup;
}
