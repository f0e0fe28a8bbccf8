/*
 * Runs one summon from the client's request to the filled answer. RequireOnSale and RequireRoom
 * refuse before anything is paid; then the price is taken, the summon is counted and DrawAll hands
 * out the results through Draw. SummonBook holds the account's records, which the checks read and
 * the counting changes, so the order in Answer matters. The totals in the answer are read last,
 * after every gift and sale.
 */
namespace Brimoth.GameServer;

public sealed class GachaCharacter : Rule<GachaCharacterReq, GachaCharacterAck>
{
    protected override GachaCharacterAck Answer(Call call, GachaCharacterReq request)
    {
        var summons = new SummonBook(call);
        // Weekly and monthly counts whose period has ended go back to 0 first, so the limit check
        // and the records sent back both see the current period.
        summons.StartPeriods();
        var offer = RequireOnSale(call, summons, request);
        var button = request.gachaCountListIndex;
        var count = button >= 0 && button < offer._gachaCountList.Count ? offer._gachaCountList[button] : throw Refusal.OutOfStep;
        RequireRoom(call, offer, summons.Record(offer._idx), count);
        // Has to be settled before Count, which sets the time of a free summon to now and so
        // starts the wait for the next.
        var isFree = offer.IsFree(button, summons.Record(offer._idx), call.Now);
        if (!isFree)
        {
            // GetPrice receives the purse's lookup itself, so the price can depend on what the
            // account holds.
            call.Purse.Pay(SummonRules.GetPrice(offer, count, call.Purse.Count));
        }

        // Counting comes before the records are read for the answer. It can touch several steps:
        // 25 draws of a goal of 30 plus 10 more leave 30 here and 5 on the next step.
        summons.Count(offer, count, isFree);
        var answer = new GachaCharacterAck { _gachaRecords = summons.RecordsOf(offer), _gachaRecordRewardRepeat = summons.RepeatOf(offer) };
        DrawAll(call, offer, request, count, answer);
        return answer;
    }

    /// <summary>
    /// Returns the offer only if its version, chain step, time, level and stage all fit; otherwise
    /// one of the refusals ends the call.
    /// </summary>
    private static GachaGroup RequireOnSale(Call call, SummonBook summons, GachaCharacterReq request)
    {
        if (summons.Find(request._gachaIdx) is not { } offer || offer._changeId != request._gachaChangeId || !summons.IsCurrentStep(offer))
        {
            throw new Refusal(WWWData.STATE.STATE_NOT_SYNC);
        }

        if (!offer.IsActiveTime(call.Now))
        {
            throw new Refusal(WWWData.STATE.STATE_INVALID_TIME_NOT_YET);
        }

        Refusal.UnlessOpen(offer.IsOpenTo(call.User._level, call.Stages));
        return offer;
    }

    /// <summary>
    /// A limit of 0 means none, and no record means nothing bought. The order is refused as a
    /// whole: 8 bought plus 5 over a limit of 10 buys nothing.
    /// </summary>
    private static void RequireRoom(Call call, GachaGroup offer, GachaRecord? record, int count)
    {
        if (offer._limitCount > 0 && (record?.GetBuyCount(offer, call.Now) ?? 0) + count > offer._limitCount)
        {
            throw new Refusal(Texts.BuyingLimit);
        }

        if (offer._gachaDataList.Exists(IsSoulStone) && !call.Goods.HasRoomForSoulStone)
        {
            throw new Refusal(Texts.SoulStonesFull);
        }
    }

    private static void DrawAll(Call call, GachaGroup offer, GachaCharacterReq request, int count, GachaCharacterAck answer)
    {
        var won = new HashSet<int>();
        for (var i = 0; i < count; i++)
        {
            Draw(call, offer, request, i, answer, won);
        }

        answer._eventRewardItemList =
            [.. offer._eventRewardItemIdList.Zip(offer._eventRewardItemCountList, (item, each) => new ItemReward(item, (long)each * count))];
        call.Goods.Give(answer._eventRewardItemList);
        // Joins the list only after Give, which would otherwise hand out these entries too. It
        // also comes before the totals below, so they show what is left after the sale.
        answer._eventRewardItemList.AddRange(call.Goods.SellSpares(won));
        answer._pets = call.Goods.Pets;
        answer._soulStones = call.Goods.SoulStones;
        answer._soulStoneAcquireds = call.Goods.SoulStoneKinds;
        answer._existRewardItems = call.Purse.Items.FindAll(item => won.Contains(item._designId));
        answer._existRewardItemMoneys = call.Purse.Moneys.FindAll(item => won.Contains(item._designId));
    }

    /// <summary>Our offers list stones as items, since only those have a line in the rate table.</summary>
    private static bool IsSoulStone(GachaData row) => row._type != (int)GachaData.eType.character
        && Call.Table<DesignItem>().GetData(row._characterId)?._type == DesignItem.Data.Type.SoulStone;

    private static void Draw(Call call, GachaGroup offer, GachaCharacterReq request, int index, GachaCharacterAck answer,
        HashSet<int> won)
    {
        var row = offer._gachaDataList[Util.getRandomSeedValue(offer._gachaDataList.ConvertAll(data => data._characterSeed))];
        // The amount is at least 1, even where the row says 0.
        var (item, count) = (row._characterId, (long)Math.Max(1, row._count));
        switch ((GachaData.eType)row._type)
        {
            case GachaData.eType.character:
                // From here on item is the keepsake, which is also what the result entry shows for
                // a new hero. Hero lookups keep using the row's own id.
                item = HeroRules.KeepsakeOf(item);
                if (call.HasHero(row._characterId))
                {
                    call.Goods.Give(item, count);
                    won.Add(item);
                }
                else
                {
                    answer._chars.Add(call.AddHero(row._characterId));
                }

                break;
            case var _ when IsSoulStone(row):
                // Draw number index takes the position at the same index; if the client sent
                // fewer, the default value is used.
                call.Goods.GiveSoulStone(
                    item, request.soulStonePosX.ElementAtOrDefault(index), request.soulStonePosY.ElementAtOrDefault(index));
                break;
            default:
                call.Goods.Give(item, count);
                won.Add(item);
                break;
        }

        // One entry a draw: the result screen shows nothing else, and missions count them.
        answer._existPieceItems.Add(new() { _idx = item, _designId = item, _count = count });
    }
}
