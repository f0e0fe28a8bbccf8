namespace Brimoth;

/// <summary>Base of every answer record.</summary>
public class AckParam : WWWParam
{
    public WWWData.STATE _result;

    /// <summary>Argument of the result code: a scene, a text, or a text number in digits.</summary>
    public string _resultValue = "";

    /// <summary>Only with <see cref="WWWData.STATE.STATE_CHECK_BLOCK"/>.</summary>
    public BlockInfo? _blockInfo;
    public ServerInfo _server = new();
    public List<long> _WWWAddMonitHistoryValue = [];

    /// <summary>The answer's common fields, without the records of its call.</summary>
    public AckParam Plain() => new()
    {
        _time = _time,
        _User = _User,
        _blockChatInfo = _blockChatInfo,
        _result = _result,
        _resultValue = _resultValue,
        _blockInfo = _blockInfo,
        _server = _server,
    };
}
