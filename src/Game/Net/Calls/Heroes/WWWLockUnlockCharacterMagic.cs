/*
 * Switches the lock on a hero's potential; the request names no wanted state, so the result is
 * read from the answer.
 */
namespace Brimoth;

public sealed class WWWLockUnlockCharacterMagic : WWWData<LockUnlockCharacterMagicReq, LockUnlockCharacterMagicAck>
{
    protected override void Ack(LockUnlockCharacterMagicReq req, LockUnlockCharacterMagicAck ack)
    {
        // Position 0 changes nothing: neither the manager nor the popup is touched.
        if (req.positionNo != 0)
        {
            Global.Instance._characterMagicManager.SetLockMagic(req.characterID, req.positionNo, ack.isLocked);
            PopupManager.Find<PopupPotential>()?.UpdatePotential(req.positionNo);
        }
    }
}

public sealed class LockUnlockCharacterMagicReq : ReqParam
{
    public int characterID;
    public byte positionNo;
}

public sealed class LockUnlockCharacterMagicAck : AckParam
{
    public bool isLocked;
}
