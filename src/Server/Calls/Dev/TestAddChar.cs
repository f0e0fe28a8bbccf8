/*
 * Gives the account one hero or all that HeroRules lists, then sets level, grade and enchantment
 * on each. FindOrAdd makes sure that the hero exists before Grow changes it.
 */
namespace Brimoth.GameServer;

/// <summary>Without an id, every hero who can be summoned. One who is owned already takes the new levels.</summary>
public sealed class TestAddChar : DevRule<TestAddCharReq, TestAddCharAck>
{
    protected override TestAddCharAck Change(Call call, TestAddCharReq request)
    {
        var ids = request._charId > 0 ? [Known(Call.Table<DesignCharacter>().GetData(request._charId))._id]
            : HeroRules.Heroes.ConvertAll(static hero => hero._id);
        return new() { _chars = ids.ConvertAll(id => Grow(FindOrAdd(call, id), request)) };
    }

    private static Character FindOrAdd(Call call, int id) =>
        call.Account.Get<GetCharactersAck>()._chars.Find(hero => hero._designId == id) ?? call.AddHero(id);

    /// <summary>
    /// Level and grade are raised to at least 1 and have no upper limit here. Enchantment starts
    /// again at 0 and climbs while a next row exists, so asking for 99 stops at the last step the
    /// tables have.
    /// </summary>
    private static Character Grow(Character hero, TestAddCharReq request)
    {
        (hero._level, hero._grade, hero._enchantLevel) = (Math.Max(1, request._level), Math.Max(1, request._grade), 0);
        while (hero._enchantLevel < request._enchantLevel && hero.GetDesignCharacterEnchantNext() is not null)
        {
            hero._enchantLevel++;
        }

        return hero;
    }
}
