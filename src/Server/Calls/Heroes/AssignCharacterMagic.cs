/*
 * Redraws the potentials of one hero. The price row is picked by the hero's magic type and the
 * number of locked places, and is paid before anything changes. The account's list is then changed
 * in place, while the answer carries only the new draws.
 */
namespace Brimoth.GameServer;

/// <summary>Draws a new potential for each of a hero's places that isn't locked.</summary>
public sealed class AssignCharacterMagic : Rule<AssignCharacterMagicReq, AssignCharacterMagicAck>
{
    private const byte Places = 6;

    protected override AssignCharacterMagicAck Answer(Call call, AssignCharacterMagicReq request)
    {
        var hero = call.HasHero(request.characterID)
            ? Call.Table<DesignCharacter>().GetData(request.characterID)
            : null;
        var all = call.Account.Get<GetCharacterMagicAck>().characterMagics;
        var locked = all.FindAll(magic => magic.characterID == request.characterID && magic.isLocked);
        // A missing price row refuses the call while the old potentials are still there.
        call.Purse.Pay(Call.Table<DesignCharacterMagicPrice>().GetMagicTypeData(hero?._magicType ?? 0, locked.Count)?._needItem
            ?? throw new Refusal(Texts.Closed));

        var potentials = Call.Table<DesignCharacterMagic>()._data;
        var weights = potentials.ConvertAll(row => row._seed);
        var answer = new AssignCharacterMagicAck();
        // Locked entries stay, so with places 2 and 5 locked the loop draws for 1, 3, 4 and 6.
        all.RemoveAll(magic => magic.characterID == request.characterID && !magic.isLocked);
        for (byte place = 1; place <= Places; place++)
        {
            if (!locked.Exists(magic => magic.positionNo == place))
            {
                var drawn = potentials[Util.PickOrNone(weights)]._id;
                all.Add(new() { designID = drawn, characterID = request.characterID, positionNo = place });
                answer.assignedCharacterMagics.Add(new() { designID = drawn, positionNo = place });
            }
        }

        return answer;
    }
}
