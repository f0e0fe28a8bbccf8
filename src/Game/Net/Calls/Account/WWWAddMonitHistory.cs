/*
 * Reports a class name, a delay and two lists of numbers; the answer has no fields of its own.
 */
namespace Brimoth;

public sealed class WWWAddMonitHistory : WWWData<AddMonitHistoryReq, AddMonitHistoryAck>
{
    public override bool IsGuarded => false;
}

public sealed class AddMonitHistoryReq : ReqParam
{
    public string _className = "";
    public long _clientDelayMS;
    public List<long> _clientValue = [];
    public List<long> _serverValue = [];
}

public sealed class AddMonitHistoryAck : AckParam;
