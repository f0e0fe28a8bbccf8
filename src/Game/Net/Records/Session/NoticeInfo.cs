namespace Brimoth;

/// <summary>A line of the rolling notice.</summary>
public sealed class NoticeInfo
{
    public int _idx;
    public string _strStartTime = "";
    public string _strEndTime = "";
    public string _msg = "";
}
