/*
 * Sells pulls from a random box event: it finds the running event and the requested box, takes the
 * price from the purse, stamps the purchase time in the account's record and mails the drawn
 * contents through EventBook.Give.
 */
namespace Brimoth.GameServer;

public sealed class BuyRandomBox : Rule<EventRandomBoxRewardReq, EventRandomBoxRewardAck>
{
    protected override EventRandomBoxRewardAck Answer(Call call, EventRandomBoxRewardReq request)
    {
        var events = new EventBook(call);
        var item = events.Find<EventRandomBox>(request._eventIdx, EventList.eventType.randomBox);
        var record = events.Of(item);
        var box = item._dataList.Cast<EventRandomBox.Data>().FirstOrDefault(other => other._idx == request._boxId)
            ?? throw new Refusal(Texts.EventOver);
        var isLimited = box._limitedType != EventRandomBox.Data.LIMITED_TYPE.Unlimited;
        if (box.IsSoldOut(record, out _))
        {
            throw new Refusal(Texts.BoxSoldOut);
        }

        // A limited box sells one pull per request, whatever was asked; otherwise a count of 0 or
        // less becomes 1 and a large one is cut to MostAtOnce.
        var count = isLimited ? 1 : Math.Clamp(request._buyCount, 1, EventRandomBox.Data.MostAtOnce);
        var price = box._needItemTypeList.ElementAtOrDefault(request._buyTypeIdx) ?? throw new Refusal(Texts.Closed);
        call.Purse.Pay(price._itemId, price._itemCount * count);
        record._list.FindOrAdd(other => other._boxId == box._idx, () => new() { _boxId = box._idx })._buyTime = call.Now;
        var weights = box._itemTypeList.ConvertAll(content => content._seed);
        // Give writes the record into the answer before mailing, so _buyTime has to be set by now.
        return events.Give<EventRandomBoxRewardAck>(record, Enumerable.Range(0, (int)count)
            .Select(_ => box._itemTypeList[Util.PickOrNone(weights)])
            .Select(content => (content._itemId, (long)content._itemCount, box._mailId)));
    }
}
