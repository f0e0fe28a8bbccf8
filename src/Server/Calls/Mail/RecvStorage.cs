/*
 * Takes the asked mails out of the box and hands over what they hold. Answer finds each mail in
 * the account, checks its level and passes it to Open, which picks the handling by the item's use
 * and fills the shared answer. The local Give books goods and lists them as rewards. A mail leaves
 * the box only after Open has returned.
 */
using Use = Brimoth.DesignItem.Data.UseFunctionType;

namespace Brimoth.GameServer;

/// <summary>Takes mails out of the box. Most hold plain goods; some are tickets, boxes or whole products.</summary>
public sealed class RecvStorage : Rule<RecvStorageReq, RecvStorageAck>
{
    protected override RecvStorageAck Answer(Call call, RecvStorageReq request)
    {
        var answer = new RecvStorageAck();
        // Expired mails go first, so they can't be claimed below.
        call.Account.Mails.DropExpired(call.Now);
        var taken = new List<Storage>();
        // An id sent twice is handled once; the second would otherwise look already taken.
        foreach (var asked in request._listData.DistinctBy(mail => mail._idx))
        {
            // From here on the box's own mail is used, so item and count don't come from the
            // client.
            if (call.Account.Mails.Find(asked) is not { } mail)
            {
                // Several may have become one since the client read them.
                if (taken.Exists(other => Mailbox.IsSameKind(other, asked)))
                {
                    continue;
                }

                throw new Refusal(Texts.AlreadyTaken);
            }

            if (!MailRules.HasLevel(mail, call.User._level))
            {
                throw new Refusal(Texts.Closed);
            }

            Open(call, mail, request, answer);
            call.Account.Mails.Remove(mail._idx);
            // Remembered so that a later id merged into this mail is skipped instead of refused.
            taken.Add(mail);
        }

        // Read after the loop, when all goods have been given.
        answer._pets = call.Goods.Pets;
        return answer;
    }

    private static void Open(Call call, Storage mail, RecvStorageReq request, RecvStorageAck answer)
    {
        var item = Call.Table<DesignItem>().GetData(mail._itemId);
        switch (item?._useFunctionType)
        {
            case Use.Name_Change:
                answer._prevUserName = Names.Change(call, request._userName ?? "");
                break;
            // With 30 pieces needed, a mail of 45 gives the hero and 15 pieces. Too few pieces, or
            // a hero already owned, falls through to the default and arrives as plain pieces.
            case Use.Character_Summon when Math.Max(1, item._useFunctionCondition) is var pieces && mail._count >= pieces
                && !call.HasHero(item._useFunctionValue):
                // Enough pieces arrive as the hero: the game shows the summon.
                answer._chars.Add(call.AddHero(item._useFunctionValue));
                Give(mail._itemId, mail._count - pieces);
                break;
            case Use.ItemSelect:
                // The choice must belong to the item's reward group, or the mail stays unopened.
                var chosen = Call.Table<DesignItemRewardGroup>().IsExistItemId(item._useFunctionValue, request._selectItemId)
                    ?? throw new Refusal(Texts.Closed);
                // A choice worth 5 from a mail of 2 gives 10.
                Give(chosen._itemId, Num.Multiply(chosen._itemValue, mail._count));
                break;
            case Use.RandomBox:
                foreach (var (itemId, count) in Goods.DrawFromBox(item._useFunctionValue, mail._count))
                {
                    Give(itemId, count);
                }

                // The opening draws its other cards from this group.
                answer._randomBoxItemId = item._useFunctionValue;
                break;
            // A product that isn't in the shop table falls to the default, which gives the item
            // itself. The count is capped before the cast to int, where a larger one would
            // overflow.
            case Use.Shop or Use.Montyly or Use.SpecialMissionPremium when Call.Table<DesignShop>()
                .GetData(item._useFunctionValue) is { } product:
                var delivery = new ShopBook(call).Deliver(product, (int)Math.Min(mail._count, int.MaxValue));
                answer._shopId = product._id;
                answer._recordList.AddRange(delivery.Records);
                answer._monthlyList.AddRange(delivery.Monthly);
                answer._recvStorageList.AddRange(delivery.Mails);
                answer._specialMissionGroup = delivery.SpecialMission;
                answer._eventShopDailyList = delivery.Daily;
                break;
            default:
                Give(mail._itemId, mail._count);
                break;
        }

        void Give(int id, long count)
        {
            // Skips the empty rest when the pieces match the hero's price exactly.
            if (count > 0)
            {
                call.Goods.Give(id, count);
                answer._rewardList.Add(new(id, count));
            }
        }
    }
}
