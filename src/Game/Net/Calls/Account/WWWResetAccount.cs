namespace Brimoth;

public sealed class WWWResetAccount : WWWData<ResetAccountReq, ResetAccountAck>
{
    protected override void Ack(ResetAccountReq req, ResetAccountAck ack)
    {
        Option.DeleteAll(isNotTempSave: false);
        PushHandler.Instance.CancelAllLocalPush();
        WebConnector.Stop();
        SceneDirector.ChangeScene("Title", SceneDirector.LoadingType.FadeEffect);
    }
}

public sealed class ResetAccountReq : ReqParam;

public sealed class ResetAccountAck : AckParam;
