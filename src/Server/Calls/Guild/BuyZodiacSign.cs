/*
 * Sells a zodiac sign together with the missing ones on the path to it, for one price.
 */
namespace Brimoth.GameServer;

/// <summary>The sign asked for and all before it that are missing.</summary>
public sealed class BuyZodiacSign : Rule<BuyZodiacSignReq, BuyZodiacSignAck>
{
    protected override BuyZodiacSignAck Answer(Call call, BuyZodiacSignReq request)
    {
        // A missing list is created and stored in the account at once, so the signs added below
        // are kept.
        var owned = call.Account.Get<GetZodiacSignAck>()._zodiacSigns ??= [];
        // The path leaves out what is owned; an empty one means there is nothing left to buy.
        var chain = ZodiacSignRules.GetPath(request._designId, id => owned.Exists(sign => sign._designId == id));
        if (chain.Count == 0)
        {
            throw new Refusal(Texts.AlreadyOwned);
        }

        var (item, price) = ZodiacSignRules.GetPrice(chain);
        call.Purse.Pay(item, price);
        var signs = chain.ConvertAll(row => new ZodiacSign { _designId = row.id, _updateTime = call.Now });
        owned.AddRange(signs);
        return new() { _zodiacSigns = signs };
    }
}
