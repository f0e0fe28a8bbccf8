using System.Globalization;
using System.Text.Json.Serialization;

namespace Brimoth;

/// <summary>A player whose chat lines are hidden.</summary>
public sealed class ChatBlockInfo
{
    public string _userCode = "";

    /// <summary>0 for a player of this server.</summary>
    public int _otherGameServerId;
    public string _blockUserName = "";
    public string _strBlockTime = "";

    [JsonIgnore]
    public DateTime _blockTime =>
        DateTime.TryParse(_strBlockTime, CultureInfo.InvariantCulture, out var time) ? time : DateTime.MinValue;
}
