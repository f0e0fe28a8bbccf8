namespace Brimoth.GameServer;

public static class Heroes
{
    /// <summary>The account's own record of a hero that the client has sent.</summary>
    public static Character FindHero(this Call call, Character sent) =>
        call.Account.Get<GetCharactersAck>()._chars.Find(hero => hero._idx == sent._idx) ?? throw new Refusal(Texts.NotOwned);
}

/// <summary>Fills a slot of the hero's next enchant level.</summary>
public sealed class EquipItemCharacter : Rule<EquipItemCharacterReq, EquipItemCharacterAck>
{
    protected override EquipItemCharacterAck Answer(Call call, EquipItemCharacterReq request)
    {
        var hero = call.FindHero(request._char);
        var slot = request._equipSlot;
        if (hero.GetDesignCharacterEnchantNext() is not { } next
            || slot < 1 || slot > Math.Min(next._needItemType.Count, DesignCharacterEnchant._equipSlot)
            || hero.IsEquip(slot)
            || next._needItemType[slot - 1] != request._item._designId)
        {
            throw new Refusal(Texts.Closed);
        }

        call.Purse.Pay(next._needItemType[slot - 1], 1);
        while (hero._equip.Count < DesignCharacterEnchant._equipSlot)
        {
            hero._equip.Add(false);
        }

        hero._equip[slot - 1] = true;
        return new() { _chars = [hero], _items = call.Purse.Items };
    }
}

public sealed class UpEnchantCharacter : Rule<UpEnchantCharacterReq, UpEnchantCharacterAck>
{
    protected override UpEnchantCharacterAck Answer(Call call, UpEnchantCharacterReq request)
    {
        var hero = call.FindHero(request._char);
        if (!hero.IsEnchant())
        {
            throw new Refusal(Texts.NotEnough);
        }

        hero._enchantLevel++;
        hero._equip = [.. new bool[DesignCharacterEnchant._equipSlot]];
        return new() { _chars = [hero] };
    }
}

/// <summary>New potentials in all positions that are not locked.</summary>
public sealed class AssignCharacterMagic : Rule<AssignCharacterMagicReq, AssignCharacterMagicAck>
{
    private const int Positions = 6;
    private const int NoPriceText = 46105;

    protected override AssignCharacterMagicAck Answer(Call call, AssignCharacterMagicReq request)
    {
        var magics = call.Account.Get<GetCharacterMagicAck>().characterMagics;
        var locked = magics.FindAll(magic => magic.characterID == request.characterID && magic.isLocked);
        var rows = Call.Table<DesignCharacterMagic>()._data.FindAll(row => row._seed > 0);
        if (!call.Account.Get<GetCharactersAck>()._chars.Exists(hero => hero._designId == request.characterID)
            || Call.Table<DesignCharacter>().GetData(request.characterID) is not { } hero
            || Call.Table<DesignCharacterMagicPrice>().GetMagicTypeData(hero._magicType, locked.Count) is not { } price
            || locked.Count >= Positions
            || rows.Count == 0)
        {
            throw new Refusal(NoPriceText);
        }

        call.Purse.Pay(price._needItem);
        var answer = new AssignCharacterMagicAck { remainingItems = call.Purse.Items, remainingItemMonies = call.Purse.Moneys };
        var weights = rows.ConvertAll(row => row._seed);
        for (byte position = 1; position <= Positions; position++)
        {
            if (locked.Exists(magic => magic.positionNo == position))
            {
                continue;
            }

            var drawn = rows[Util.getRandomSeedValue(weights)]._id;
            magics.RemoveAll(magic => magic.characterID == request.characterID && magic.positionNo == position);
            magics.Add(new() { characterID = request.characterID, designID = drawn, positionNo = position });
            answer.assignedCharacterMagics.Add(new() { designID = drawn, positionNo = position });
        }

        return answer;
    }
}

public sealed class LockUnlockCharacterMagic : Rule<LockUnlockCharacterMagicReq, LockUnlockCharacterMagicAck>
{
    protected override LockUnlockCharacterMagicAck Answer(Call call, LockUnlockCharacterMagicReq request)
    {
        var magics = call.Account.Get<GetCharacterMagicAck>().characterMagics;
        var index = magics.FindIndex(magic => magic.characterID == request.characterID && magic.positionNo == request.positionNo);
        if (index < 0)
        {
            throw new Refusal(Texts.NotOwned);
        }

        magics[index] = magics[index] with { isLocked = !magics[index].isLocked };
        return new() { isLocked = magics[index].isLocked };
    }
}
