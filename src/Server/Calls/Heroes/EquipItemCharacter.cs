namespace Brimoth.GameServer;

/// <summary>Fills one of the slots of the hero's next enchant level; slots count from 1.</summary>
public sealed class EquipItemCharacter : Rule<EquipItemCharacterReq, EquipItemCharacterAck>
{
    protected override EquipItemCharacterAck Answer(Call call, EquipItemCharacterReq request)
    {
        var hero = Heroes.Owned(call, request._char);
        var next = hero.GetDesignCharacterEnchantNext() ?? throw new Refusal(Texts.TopLevel);
        var slot = request._equipSlot;
        if (slot < 1 || slot > Math.Min(next._needItemType.Count, hero._equip.Count) || hero._equip[slot - 1])
        {
            throw new Refusal(Texts.AlreadyTaken);
        }

        call.Purse.Pay([next.GetPrice(slot)]);
        hero._equip[slot - 1] = true;
        return new() { _chars = [hero] };
    }
}
