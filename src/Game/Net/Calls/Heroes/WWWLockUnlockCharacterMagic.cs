namespace Brimoth;

public sealed class WWWLockUnlockCharacterMagic : WWWData<LockUnlockCharacterMagicReq, LockUnlockCharacterMagicAck>;

public sealed class LockUnlockCharacterMagicReq : ReqParam
{
    public int characterID;
    public byte positionNo;
}

public sealed class LockUnlockCharacterMagicAck : AckParam
{
    public bool isLocked;
}
