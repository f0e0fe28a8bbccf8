/*
 * Founds a guild with the player as its master. All checks on the player, the name, the mark and
 * the way to join come before the price is paid; then the guild is stored and its first member
 * added.
 */
namespace Brimoth.GameServer;

public sealed class CreateGuild : Rule<CreateGuildReq, CreateGuildAck>
{
    protected override CreateGuildAck Answer(Call call, CreateGuildReq request)
    {
        // Taken before anything is read, so that the name found free and the next id still hold
        // when the guild is stored.
        call.Guilds.Lock();
        var book = GuildBook.OfNoMember(call);
        if (FindErrorCode(call, book, request.Name) is { } code)
        {
            throw new Refusal(code);
        }

        if (!IsMark(request.MarkSpriteName) || !Enum.IsDefined(request.JoinWay))
        {
            throw new Refusal(Texts.Closed);
        }

        var (itemId, count) = GuildRules.GetFoundingPrice();
        call.Purse.Pay(itemId, count);
        var id = call.Guilds.NextId;
        call.Guilds.Put(new() { _guildId = id, _name = request.Name, _mark = request.MarkSpriteName, _joinWay = request.JoinWay });
        // The guild must be stored first, as the member is added by its id.
        call.Guilds.AddMember(id, book.MyId, GuildMemberRole.Master);
        return new() { MemberID = book.MyId, AttendedDate = call.Account.Peek<GuildPlayer>()._attended };
    }

    /// <summary>Marks are pictures named 001, 002 and so on.</summary>
    public static bool IsMark(string name) =>
        name.Length == GuildBook.Limits._guildMarkSpriteNameFixedLength && name.All(char.IsAsciiDigit);

    /// <summary>
    /// The first failure decides the code: level, length, forbidden words or control characters,
    /// and last a name already in use. Null means no objection.
    /// </summary>
    private static WWWData.STATE? FindErrorCode(Call call, GuildBook book, string name) =>
        call.User._level < GuildRules.OpenLevel ? WWWData.STATE.STATE_GUILD_LESS_THAN_MIN_LEVEL
        : !GuildRules.IsNameLength(name) ? WWWData.STATE.STATE_GUILD_WRONG_NAME_LENGTH
        : GuildRules.IsProhibited(name) || name.Any(char.IsControl) ? WWWData.STATE.STATE_GUILD_UNAVAILABLE_NAME
        : book.Find(name) is not null ? WWWData.STATE.STATE_GUILD_DUPLICATED_NAME
        : null;
}
