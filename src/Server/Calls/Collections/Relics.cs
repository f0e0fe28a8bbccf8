/*
 * Takes the price of a relic's next level, refusing first an unknown relic or closed group and
 * then a level without a price, so callers change their records only after it returns.
 */
namespace Brimoth.GameServer;

/// <summary>What the rules of relics share.</summary>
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
