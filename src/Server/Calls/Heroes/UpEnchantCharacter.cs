/*
 * Raises a hero's enchant level by one when IsEnchant allows it. Nothing is paid here.
 */
namespace Brimoth.GameServer;

public sealed class UpEnchantCharacter : Rule<UpEnchantCharacterReq, UpEnchantCharacterAck>
{
    protected override UpEnchantCharacterAck Answer(Call call, UpEnchantCharacterReq request)
    {
        var hero = Heroes.Owned(call, request._char);
        if (!hero.IsEnchant())
        {
            throw new Refusal(Texts.Closed);
        }

        hero._enchantLevel++;
        // The slots of the new level start empty; their number stays the same.
        hero._equip = [.. new bool[hero._equip.Count]];
        return new() { _chars = [hero] };
    }
}
