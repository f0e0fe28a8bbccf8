/*
 * Lists summon offers, draws from them, and pays out the rewards of step chains. SummonBook finds
 * the offers and holds what the account has drawn; the summon rule and the reward rule each build
 * one for their call. A summon goes through its checks first, then is paid, counted, drawn one by
 * one and topped up with event rewards. The reward rule later walks a chain and reads those
 * counts. Both fill the totals of their answers only after the last gift, so the client gets the
 * end state.
 */
namespace Brimoth.GameServer;

public sealed class GetGachaList : Rule<GetGachaListReq, GetGachaListAck>
{
    /// <summary>The client asks every ten minutes: what begins until then goes out already.</summary>
    private static readonly TimeSpan Ahead = TimeSpan.FromMinutes(20);

    /// <summary>
    /// At 12:00 an offer that starts at 12:15 is listed and one that starts at 12:20 is not. An
    /// offer that ends exactly now is already gone.
    /// </summary>
    protected override GetGachaListAck Answer(Call call, GetGachaListReq request) => new()
    {
        _list = call.Definitions.Offers.FindAll(offer => offer._startTime < call.Now + Ahead && call.Now < offer._endTime),
    };
}

/// <summary>All offers come with the other list.</summary>
public sealed class GetFreeGachaList : Rule<GetFreeGachaListReq, GetFreeGachaListAck>
{
    protected override GetFreeGachaListAck Answer(Call call, GetFreeGachaListReq request) => new();
}

public sealed class GetGachaRecord : Load<GetGachaRecordReq, GetGachaRecordAck>;

public sealed class GachaCharacter : Rule<GachaCharacterReq, GachaCharacterAck>
{
    /// <summary>
    /// Distance between a character's id and the item that stands for its pieces: character 1001
    /// has item 201001.
    /// </summary>
    private const int PiecesFrom = 200000;

    protected override GachaCharacterAck Answer(Call call, GachaCharacterReq request)
    {
        var summons = new SummonBook(call);
        // The client must name the offer in the version it was shown, and in a chain the step the
        // account has reached. Otherwise its list is stale and it is told so.
        if (summons.Find(request._gachaIdx) is not { } offer || offer._changeId != request._gachaChangeId
            || !summons.IsCurrentStep(offer))
        {
            throw new Refusal(WWWData.STATE.STATE_NOT_SYNC);
        }

        if (!offer.IsActiveTime(call.Now))
        {
            throw new Refusal(WWWData.STATE.STATE_INVALID_TIME_NOT_YET);
        }

        var button = request.gachaCountListIndex;
        // The client sends the position of a button, not a number of draws, so it can only get
        // counts the offer lists.
        var count = button >= 0 && button < offer._gachaCountList.Count ? offer._gachaCountList[button] : throw Refusal.OutOfStep;
        // An _openStage of 0 asks for no stage; the level is checked in either case.
        if (call.User._level < offer._openLevel || (offer._openStage > 0 && !call.Stages.IsClearStage(offer._openStage)))
        {
            throw new Refusal(Texts.Closed);
        }

        // The whole order must fit. With a limit of 10 and 5 bought, a count of 10 makes 15 and is
        // refused, not cut to 5. A limit of 0 means none, and a missing record counts as 0 bought.
        if (offer._limitCount > 0 && (summons.Record(offer._idx)?.GetBuyCount(offer, call.Now) ?? 0) + count > offer._limitCount)
        {
            throw new Refusal(Texts.BuyingLimit);
        }

        // What will be drawn is not known yet, so one stone among the rows is enough to ask for
        // room, and this comes before the payment.
        if (offer._gachaDataList.Exists(IsSoulStone) && !call.Goods.HasRoomForSoulStone)
        {
            throw new Refusal(Texts.SoulStonesFull);
        }

        // This reads the record as it was before the summon, so it has to come before the counting
        // below.
        if (!offer.IsFree(button, summons.Record(offer._idx), call.Now))
        {
            Pay(call, offer, count);
        }

        var answer = new GachaCharacterAck { _gachaRecords = [summons.Count(offer, count)] };
        if (offer._stepGroup > 0 && offer._stepCompleteValue < 1)
        {
            answer._gachaRecordRewardRepeat = summons.Repeat(offer._idx);
            answer._gachaRecordRewardRepeat._stepCompleteValue += count;
        }

        // Ids of items and currencies given by the draws. The set keeps an id once however often
        // it is drawn, and selects the totals for the answer below.
        var won = new HashSet<int>();
        for (var i = 0; i < count; i++)
        {
            Draw(call, offer, request, i, answer, won);
        }

        // Event rewards are fixed per draw: 2 of an item at a count of 10 give 20. Zip stops at
        // the shorter list, and the cast to long comes before the multiplication so that the
        // product is not cut to an int.
        answer._eventRewardItemList =
            [.. offer._eventRewardItemIdList.Zip(offer._eventRewardItemCountList, (item, each) => new ItemReward(item, (long)each * count))];
        call.Goods.Give(answer._eventRewardItemList);
        answer._pets = call.Goods.Pets;
        answer._soulStones = call.Goods.SoulStones;
        answer._soulStoneAcquireds = call.Goods.SoulStoneKinds;
        // A won id may be an item or a currency, so the same set is looked up in both lists.
        answer._existRewardItems = call.Purse.Items.FindAll(item => won.Contains(item._designId));
        answer._existRewardItemMoneys = call.Purse.Moneys.FindAll(item => won.Contains(item._designId));
        return answer;
    }

    /// <summary>Our offers list stones as items, since only those have a line in the rate table.</summary>
    private static bool IsSoulStone(GachaData row) => row._type != (int)GachaData.eType.character
        && Call.Table<DesignItem>().GetData(row._characterId)?._type == DesignItem.Data.Type.SoulStone;

    /// <summary>Tickets first, the currency for the rest.</summary>
    private static void Pay(Call call, GachaGroup offer, int count)
    {
        // Counts draws that tickets can cover, not tickets. At 2 tickets a draw, holding 7 covers
        // 3 draws, costs 6 and leaves 1. The test for _itemCount also keeps the division from a
        // zero.
        var tickets = offer._itemId > 0 && offer._itemCount > 0
            ? Math.Min(count, call.Purse.Count(offer._itemId) / offer._itemCount) : 0;
        if (tickets > 0)
        {
            call.Purse.Pay(offer._itemId, tickets * offer._itemCount);
        }

        // With a count of 10 and 3 draws covered by tickets, 7 are paid at the offer's price.
        if (tickets < count)
        {
            call.Purse.Pay(offer._saleType, Purse.Multiply(offer._price, count - tickets));
        }
    }

    private static void Draw(Call call, GachaGroup offer, GachaCharacterReq request, int index, GachaCharacterAck answer,
        HashSet<int> won)
    {
        // The seeds are handed over in the order of the rows, so the index that comes back fits
        // the same list.
        var row = offer._gachaDataList[Util.getRandomSeedValue(offer._gachaDataList.ConvertAll(data => data._characterSeed))];
        // A row with a count of 0 or less still gives one.
        var (item, count) = (row._characterId, (long)Math.Max(1, row._count));
        switch ((GachaData.eType)row._type)
        {
            case GachaData.eType.character:
                item += PiecesFrom;
                // A hero already owned turns into pieces, while a new one is added and gives none.
                // Both are looked up by the row's own id, as item has been moved to the piece item
                // by now.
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
            // Stones are known by their item row, not by the type of the offer row, hence a
            // condition instead of a constant.
            case var _ when IsSoulStone(row):
                // The client sends a place for each draw, and the draw's index picks it; a place
                // missing from the lists becomes the default value. Stones stay out of won because
                // the answer carries them in _soulStones.
                call.Goods.GiveSoulStone(item, request.soulStonePosX.ElementAtOrDefault(index), request.soulStonePosY
                    .ElementAtOrDefault(index));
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

            // A step with a goal can only be claimed above, one without a goal can only repeat
            // here. The record is tested first because Repeat adds an entry when there is none,
            // and a condition above 0 is needed for the division.
            if (step._stepCompleteValue < 1 && summons.Record(step._idx) is not null
                && bonuses.GetData(DesignGachaLevelBonus.Data.eRewardType.repeat, step._idx) is { rewardCondition: > 0 } again)
            {
                var repeat = summons.Repeat(step._idx);
                // Whole rounds not yet rewarded: 25 draws, 10 of them rewarded, at a condition of
                // 10 give 15 / 10 = 1.
                var times = (repeat._stepCompleteValue - repeat._stepRewardValue) / again.rewardCondition;
                if (times > 0)
                {
                    // Moves on by the rounds paid, not up to the draws made. In the example it
                    // becomes 20, and the 5 left count towards the next round.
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

        // A step without a bonus row adds nothing; otherwise each amount is multiplied by the
        // rounds, so 3 of an item for 2 rounds give 6.
        void Add(DesignGachaLevelBonus.Data? bonus, int times) =>
            answer._itemRewards.AddRange((bonus?._rewardItem ?? []).Select(item => new ItemReward(item.Key, item.Value * times)));
    }
}
