namespace Brimoth.GameServer;

public sealed class MakeRelic : Rule<MakeRelicReq, MakeRelicAck>
{
    protected override MakeRelicAck Answer(Call call, MakeRelicReq request)
    {
        var relics = call.Account.Get<GetRelicAck>()._relicList;
        if (relics.Exists(relic => relic._relicId == request._relicId))
        {
            throw new Refusal(Texts.AlreadyOwned);
        }

        Relics.PayNextLevel(call, request._relicId, level: 0, request._isRuby);
        relics.Add(new() { _relicId = request._relicId, _level = 1 });
        return new() { _relic = relics[^1] };
    }
}

public sealed class LevelUpRelic : Rule<LevelUpRelicReq, LevelUpRelicAck>
{
    protected override LevelUpRelicAck Answer(Call call, LevelUpRelicReq request)
    {
        var relic = call.Account.Get<GetRelicAck>()._relicList.Find(other => other._relicId == request._relicId)
            ?? throw new Refusal(Texts.NotOwned);
        Relics.PayNextLevel(call, relic._relicId, relic._level, request._isRuby);
        relic._level++;
        return new() { _relic = relic };
    }
}

public static class Relics
{
    public static void PayNextLevel(Call call, int relicId, int level, bool isRuby)
    {
        if (Call.Table<DesignRelic>().GetData(relicId) is not { } row || !RelicRules.IsGroupOpen(row._relicGroup, call.Stages))
        {
            throw new Refusal(Texts.Closed);
        }

        var price = RelicRules.GetPrice(relicId, level) ?? throw new Refusal(Texts.TopLevel);
        call.Purse.Pay(price.Items, isRuby ? price.RubiesPerUnit : null);
    }
}
