using System.Globalization;

namespace Brimoth;

/// <summary>The players whose lines are hidden.</summary>
public sealed class ChatBlockList
{
    /// <summary>Stands for the player's own server, whatever its number.</summary>
    public const int ThisServerId = 0;

    private readonly Dictionary<(int Server, string Code), ChatBlockInfo> _chatBlockList = [];

    public static int OwnServer => Math.Max(1, Option.GetOption(Option.OptionType.SelectedGameServer, 1));

    public IReadOnlyCollection<ChatBlockInfo> All => _chatBlockList.Values;

    /// <summary>The number under which a line's server is listed; null when the text is no number.</summary>
    public static int? ServerIdOf(string selectedGameServer)
    {
        if (!int.TryParse(selectedGameServer, CultureInfo.InvariantCulture, out var server))
        {
            return null;
        }

        return server == OwnServer ? ThisServerId : server;
    }

    public bool IsBlockUser(string userCode, int otherGameServerId) => _chatBlockList.ContainsKey((otherGameServerId, userCode));

    public bool IsMaxBlock() => _chatBlockList.Count >= ChatRules.MaxBlockCount;

    public void AddBlockUser(ChatBlockInfo? blockData)
    {
        if (blockData is { _userCode.Length: > 0 })
        {
            _chatBlockList.TryAdd((blockData._otherGameServerId, blockData._userCode), blockData);
        }
    }

    /// <summary>Replaces all entries.</summary>
    public void AddBlockUserList(List<ChatBlockInfo>? blockDataList)
    {
        _chatBlockList.Clear();
        blockDataList?.ForEach(AddBlockUser);
    }

    public void RemoveBlockUser(string userCode, int otherGameServerId) => _chatBlockList.Remove((otherGameServerId, userCode));
}
