/*
 * Merges owned patterns into the first of the list. Number and grade are checked first, then each
 * material is checked, refunded and removed in turn, and the main pattern gets its new design at
 * the end.
 */
namespace Brimoth.GameServer;

/// <summary>The first pattern takes the next grade; the others are used up, and the levels bought for them come back.</summary>
public sealed class MergePattern : Rule<MergePatternReq, MergePatternAck>
{
    protected override MergePatternAck Answer(Call call, MergePatternReq request)
    {
        // A pattern sent twice counts once, so it cannot stand for two materials.
        var patterns = request._list.DistinctBy(pattern => pattern._idx).Select(pattern => Patterns.Owned(call, pattern)).ToList();
        // There must be a next grade and exactly the right number: with a combineConditionCount of
        // 2, the main pattern and two others.
        if (patterns is not [var main, _, ..] || Patterns.Row(main).FindGrade(1) is not { } next
            || patterns.Count != Patterns.Row(main).combineConditionCount + 1)
        {
            throw new Refusal(Texts.Closed);
        }

        var answer = new MergePatternAck { _list = [main] };
        foreach (var material in patterns.Skip(1))
        {
            if (!PatternRules.IsMaterial(main, material) || Patterns.IsWorn(call, material))
            {
                throw new Refusal(Texts.Closed);
            }

            foreach (var (item, count) in call.Account.Get<PatternPayments>().Take(material))
            {
                call.Purse.Gain(item, count);
            }

            call.Account.Get<GetPatternAck>()._list.Remove(material);
            // A used-up pattern goes into the answer with nothing but its index.
            answer._list.Add(new() { _idx = material._idx });
        }

        // Set after the loop, so that IsMaterial compares each material with the main pattern in
        // its old grade.
        main._designId = next.id;
        return answer;
    }
}
