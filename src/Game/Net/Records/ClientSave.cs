namespace Brimoth;

/// <summary>A small value that the client keeps with the account.</summary>
public sealed class ClientSave
{
    public int _userId;
    public int _type;
    public string _value = "";
    public DateTime _updateTime;
    public string _prevValue = "";
    public DateTime _prevUpdateTime;
}
