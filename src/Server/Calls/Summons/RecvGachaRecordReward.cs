/*
 * Walks the steps of one chain and gathers their rewards, then gives them all together. Steps with
 * a goal pay once, which SummonBook remembers; a step without one pays for each full round of
 * draws.
 */
namespace Brimoth.GameServer;

/// <summary>The rewards of all finished steps of a chain, and of the last one again and again.</summary>
public sealed class RecvGachaRecordReward : Rule<RecvGachaRecordRewardReq, RecvGachaRecordRewardAck>
{
    protected override RecvGachaRecordRewardAck Answer(Call call, RecvGachaRecordRewardReq request)
    {
        var summons = new SummonBook(call);
        var bonuses = Call.Table<DesignGachaLevelBonus>();
        var answer = new RecvGachaRecordRewardAck();
        foreach (var step in summons.Chain(request._stepGroup))
        {
            if (summons.Claim(step) is { } reward)
            {
                answer._rewards.Add(reward);
                Add(bonuses.GetData(DesignGachaLevelBonus.Data.eRewardType.levelUp, step._idx), 1);
            }

            // Repeat would add an entry for a step never drawn, so the record is looked up first.
            // The condition must be above 0 as it divides below.
            if (step._stepCompleteValue < 1 && summons.Record(step._idx) is not null
                && bonuses.GetData(DesignGachaLevelBonus.Data.eRewardType.repeat, step._idx) is { rewardCondition: > 0 } again)
            {
                var repeat = summons.Repeat(step._idx);
                // Integer division drops the started round: 37 draws, 20 rewarded and a condition
                // of 5 give 17 / 5 = 3.
                var times = (repeat._stepCompleteValue - repeat._stepRewardValue) / again.rewardCondition;
                if (times > 0)
                {
                    // Rises to 35 in that example, so the 2 draws left over are kept for the next
                    // claim.
                    repeat._stepRewardValue += times * again.rewardCondition;
                    answer._rewardRepeats.Add(repeat);
                    Add(again, times);
                }
            }
        }

        if (answer._itemRewards.Count == 0)
        {
            throw new Refusal(Texts.AlreadyTaken);
        }

        call.Goods.Give(answer._itemRewards);
        answer._pets = call.Goods.Pets;
        return answer;

        // Called once for a finished step and with the number of rounds for a repeated one; a
        // missing bonus adds nothing.
        void Add(DesignGachaLevelBonus.Data? bonus, int times) =>
            answer._itemRewards.AddRange((bonus?._rewardItem ?? []).Select(item => new ItemReward(item.Key, item.Value * times)));
    }
}
