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
}
