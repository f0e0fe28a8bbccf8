namespace Brimoth.GameServer;

public static class Patterns
{
    public static Pattern Owned(Call call, Pattern pattern) =>
        call.Account.Get<GetPatternAck>()._list.Find(other => other._idx == pattern._idx) ?? throw new Refusal(Texts.NotOwned);

    public static DesignPattern.Data Row(Pattern pattern) =>
        Call.Table<DesignPattern>().GetData(pattern._designId) ?? throw new Refusal(Texts.NotOwned);

    public static bool IsWorn(Call call, Pattern pattern) => call.Account.Get<GetEquipAck>()._datas
        .Exists(preset => preset._type == (int)Equip.eType.Pattern && preset._equips.Contains(pattern._idx));
}

public sealed class LevelUpPattern : Rule<LevelUpPatternReq, LevelUpPatternAck>
{
    protected override LevelUpPatternAck Answer(Call call, LevelUpPatternReq request)
    {
        var pattern = Patterns.Owned(call, request._data);
        var price = PatternRules.GetLevelUpPrice(pattern) ?? throw new Refusal(Texts.TopLevel);
        call.Purse.Pay(price);
        call.Account.Get<PatternPayments>().Add(pattern, price);
        pattern._level++;
        return new() { _data = pattern };
    }
}

public sealed class LockPattern : Rule<LockPatternReq, LockPatternAck>
{
    protected override LockPatternAck Answer(Call call, LockPatternReq request)
    {
        var pattern = Patterns.Owned(call, request._data);
        pattern._isLock = !pattern._isLock;
        return new() { _data = pattern };
    }
}

/// <summary>The first pattern takes the next grade; the others are used up, and the levels bought for them come back.</summary>
public sealed class MergePattern : Rule<MergePatternReq, MergePatternAck>
{
    protected override MergePatternAck Answer(Call call, MergePatternReq request)
    {
        var patterns = request._list.DistinctBy(pattern => pattern._idx).Select(pattern => Patterns.Owned(call, pattern)).ToList();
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
            answer._list.Add(new() { _idx = material._idx });
        }

        main._designId = next.id;
        return answer;
    }
}
