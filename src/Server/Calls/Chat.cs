/*
 * Keeps the account's list of blocked chat players and describes another player on request.
 * AddChatBlock and RemoveChatBlock change the same list in GetChatBlockAck, matching entries by
 * user code. GetUserInformation turns a code into an id, looks among the defined players first and
 * then for an account snapshot, and has one Describe for each.
 */
using System.Globalization;

namespace Brimoth.GameServer;

/// <summary>Players whose lines are hidden.</summary>
public sealed class AddChatBlock : Rule<AddChatBlockReq, AddChatBlockAck>
{
    protected override AddChatBlockAck Answer(Call call, AddChatBlockReq request)
    {
        var blocked = call.Account.Get<GetChatBlockAck>()._list;
        // A full list, a code outside 1 to 20 characters, a name over 100, the player's own code
        // and a code already blocked all end in an empty answer, not in a refusal.
        if (blocked.Count >= ChatRules.MaxBlockCount || request._blockUserCode.Length is 0 or > 20 || request._blockUserName.Length > 100
            || request._blockUserCode == call.User.GetUserCode()
            || blocked.Exists(player => player._userCode == request._blockUserCode))
        {
            return new();
        }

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

public sealed class RemoveChatBlock : Rule<RemoveChatBlockReq, RemoveChatBlockAck>
{
    protected override RemoveChatBlockAck Answer(Call call, RemoveChatBlockReq request)
    {
        // A code that is not on the list removes nothing and gets the same answer.
        call.Account.Get<GetChatBlockAck>()._list.RemoveAll(player => player._userCode == request._blockUserCode);
        return new();
    }
}

public sealed class GetUserInformation : Rule<GetUserInformationReq, GetUserInformationAck>
{
    protected override GetUserInformationAck Answer(Call call, GetUserInformationReq request)
    {
        var id = TableManager.GetUserIDFromUserCode(request._otherUserCode);
        // A defined player is taken by id alone. A snapshot must also give back the very code that
        // was asked for, so a different code that leads to the same id is refused.
        return call.Definitions.Players.Find(other => other.Id == id) is { } player ? Describe(call, player)
            : call.Service.Snapshot(id) is { } account && account.User.GetUserCode() == request._otherUserCode ? Describe(call.Service, account)
            : throw new Refusal(Texts.Closed);
    }

    /// <summary>
    /// The login time is counted back from now, so LoginHoursAgo of 3 reads as three hours ago at
    /// whatever time one asks.
    /// </summary>
    private static GetUserInformationAck Describe(Call call, OtherPlayer player) => new()
    {
        Level = player.Level,
        RecentlyLoggedInAt = call.Now.AddHours(-player.LoginHoursAgo),
        DesignCharacterID = player.HeroId,
        BattlePoint_DECIMAL = player.Power,
        LegendID = player.LegendIds.FirstOrDefault(),
        DesignStageId = player.StageId,
        GuildName = call.Definitions.Guilds.Guilds.Find(guild => guild.Members.Contains(player.Id))?.Name ?? "",
    };

    private static GetUserInformationAck Describe(GameService service, Account account)
    {
        // OfflineReward and GuildBook read from a call, so the other account needs one of its own;
        // it is disposed once the answer is built.
        using var other = new Call(service, account);
        // The profile shows the first worn id whose legend row has a character; ids without a row
        // are passed over.
        var worn = account.Get<GetLegendAck>()._legendEquipId;
        return new()
        {
            Level = account.User._level,

            // A running game reports every minute.
            RecentlyLoggedInAt = account.Notes._offlineTime,
            DesignCharacterID = account.Get<GetCharactersAck>()._chars.FirstOrDefault()?._designId ?? 0,
            BattlePoint_DECIMAL = account.Notes._power,
            LegendID = worn.Find(id => Call.Table<DesignLegend>().GetData(id)?._characterId > 0),
            DesignStageId = OfflineReward.Stage(other)?._id ?? 1,
            GuildName = new GuildBook(other).Guild._name,
        };
    }
}
