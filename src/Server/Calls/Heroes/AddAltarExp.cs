namespace Brimoth.GameServer;

/// <summary>
/// The altar takes copies of equipment, also the last: a piece once owned stays held. The copy that reaches the highest level
/// may bring too much, and the excess is lost; any further copy is refused.
/// </summary>
public sealed class AddAltarExp : Rule<AddAltarExpReq, AddAltarExpAck>
{
    protected override AddAltarExpAck Answer(Call call, AddAltarExpReq request)
    {
        Refusal.UnlessOpen(call.Stages.IsOpenAltar());
        var altar = call.Account.Get<GetAltarAck>()._data;
        var (exp, largestCopy) = (altar._exp, 0L);
        foreach (var (item, count) in request._addItems)
        {
            // Some offerings are plain goods, which nobody holds as equipment.
            if (Call.Table<DesignEquipment>().FindDataFromItemId(item) is not { _altarExp: > 0 } row || count < 1)
            {
                throw new Refusal(Texts.NotEnough);
            }

            call.Purse.Pay(item, count);
            exp = Num.Add(exp, Num.Multiply(row._altarExp, count));
            largestCopy = Math.Max(largestCopy, row._altarExp);
        }

        var maxExp = Call.Table<DesignAltar>().MaxLevelExp;
        if (exp - largestCopy >= maxExp)
        {
            throw new Refusal(Texts.TopLevel);
        }

        altar._exp = Math.Min(exp, maxExp);
        return new() { _data = altar };
    }
}
