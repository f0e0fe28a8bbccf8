/*
 * Flips the lock on one potential, found by hero and place, and answers with the new state.
 */
namespace Brimoth.GameServer;

public sealed class LockUnlockCharacterMagic : Rule<LockUnlockCharacterMagicReq, LockUnlockCharacterMagicAck>
{
    protected override LockUnlockCharacterMagicAck Answer(Call call, LockUnlockCharacterMagicReq request)
    {
        var all = call.Account.Get<GetCharacterMagicAck>().characterMagics;
        var index = all.FindIndex(magic => magic.characterID == request.characterID && magic.positionNo == request.positionNo);
        if (index < 0)
        {
            throw new Refusal(Texts.NotOwned);
        }

        var magic = all[index];
        // The entry is replaced by a changed copy, so magic still holds the old state and the
        // answer negates it again.
        all[index] = magic with { isLocked = !magic.isLocked };
        return new() { isLocked = !magic.isLocked };
    }
}
