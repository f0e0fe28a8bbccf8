/*
 * Adds a player to the caller's chat block list if the request passes the limits, and returns the
 * new entry.
 */
using System.Globalization;

namespace Brimoth.GameServer;

/// <summary>Players whose lines are hidden.</summary>
public sealed class AddChatBlock : Rule<AddChatBlockReq, AddChatBlockAck>
{
    private const int MaxCodeLength = 20;
    private const int MaxNameLength = 100;

    protected override AddChatBlockAck Answer(Call call, AddChatBlockReq request)
    {
        var blocked = call.Account.Get<GetChatBlockAck>()._list;
        // A failed check gives an answer without _data instead of a refusal. The code must have 1
        // to 20 characters, and a second block of the same code adds nothing.
        if (blocked.Count >= ChatRules.MaxBlockCount || request._blockUserCode.Length is 0 or > MaxCodeLength
            || request._blockUserName.Length > MaxNameLength
            || request._blockUserCode == call.User.GetUserCode()
            || blocked.Exists(player => player._userCode == request._blockUserCode))
        {
            return new();
        }

        // The time is stored as text, and the invariant culture keeps its form independent of the
        // server's regional settings.
        blocked.Add(new()
        {
            _userCode = request._blockUserCode,
            _otherGameServerId = request._otherGameServerId,
            _blockUserName = request._blockUserName,
            _strBlockTime = call.Now.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture),
        });
        return new() { _data = blocked[^1] };
    }
}
