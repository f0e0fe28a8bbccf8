/*
 * Answers with one record for each requested event, in the order asked; an event without a record
 * gets a blank one that is not stored.
 */
namespace Brimoth.GameServer;

public sealed class EventGetShopDaily : Rule<EventGetShopDailyReq, EventGetShopDailyAck>
{
    protected override EventGetShopDailyAck Answer(Call call, EventGetShopDailyReq request) => new()
    {
        _datas =
        [
            .. request._designIds.Select(id => ShopDays.Records(call)
                .Find(record => record._designId == id) ?? new() { _designId = id, _updateTime = call.Now }),
        ],
    };
}
