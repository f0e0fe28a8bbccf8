/*
 * Resolves a user code to a player profile and copies it into the answer, with the guild name in
 * the caller's language.
 */
namespace Brimoth.GameServer;

public sealed class GetUserInformation : Rule<GetUserInformationReq, GetUserInformationAck>
{
    protected override GetUserInformationAck Answer(Call call, GetUserInformationReq request)
    {
        var id = TableManager.GetUserIDFromUserCode(request._otherUserCode);
        // A profile without a user code is accepted by id alone; one that has a code must match
        // the requested one.
        if (PlayerProfile.Find(call, id) is not { } player || (player.UserCode is { } code && code != request._otherUserCode))
        {
            throw new Refusal(Texts.PlayerGone);
        }

        return new()
        {
            Level = player.Level,
            RecentlyLoggedInAt = player.LastLogin,
            DesignCharacterID = player.HeroId,
            BattlePoint_DECIMAL = player.Power,
            LegendID = player.LegendId,
            DesignStageId = player.StageId,
            GuildName = call.Definitions.Guilds.Translate(call.Guilds.OfMember(id)?._name ?? "", call.Language),
        };
    }
}
