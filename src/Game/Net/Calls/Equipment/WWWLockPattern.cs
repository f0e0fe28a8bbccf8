/*
 * Switches the lock of a pattern; the client stores the pattern as answered, then the detail popup
 * and the pattern view are updated if open.
 */
namespace Brimoth;

public sealed class WWWLockPattern : WWWData<LockPatternReq, LockPatternAck>
{
    protected override void Ack(LockPatternReq req, LockPatternAck ack)
    {
        PatternManager.Instance.SetData(ack._data, contentsFunctionDataUpdate: true);
        PopupManager.Find<PopupEquipment_PatternDetailInfo>()?.MergeLockAck();
        PopupManager.Find<PopupEquipment>()?.GetPatternView().UpdateView();
    }
}

public sealed class LockPatternReq : ReqParam
{
    /// <summary>As the client holds it; the server toggles the lock.</summary>
    public Pattern _data = new();
}

public sealed class LockPatternAck : AckParam
{
    public Pattern _data = new();
}
