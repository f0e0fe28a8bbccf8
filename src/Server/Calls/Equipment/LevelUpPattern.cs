/*
 * Raises an owned pattern by one level and notes the price in PatternPayments, from which
 * MergePattern gives it back when the pattern is used up.
 */
namespace Brimoth.GameServer;

public sealed class LevelUpPattern : Rule<LevelUpPatternReq, LevelUpPatternAck>
{
    protected override LevelUpPatternAck Answer(Call call, LevelUpPatternReq request)
    {
        var pattern = Patterns.Owned(call, request._data);
        // No price means that there is no further level.
        var price = PatternRules.GetLevelUpPrice(pattern) ?? throw new Refusal(Texts.TopLevel);
        call.Purse.Pay(price);
        call.Account.Get<PatternPayments>().Add(pattern, price);
        pattern._level++;
        return new() { _data = pattern };
    }
}
