/*
 * Lets the guild's master change its joining way, mark, introduction and notice. The new guild is
 * built in full and checked before Put, so a refusal leaves the stored one as it was.
 */
using System.Text;

namespace Brimoth.GameServer;

/// <summary>Longer texts are cut and control characters dropped: the screen has no message for them.</summary>
public sealed class UpdateGuildSetting : Rule<UpdateGuildSettingReq, UpdateGuildSettingAck>
{
    protected override UpdateGuildSettingAck Answer(Call call, UpdateGuildSettingReq request)
    {
        call.Guilds.Lock();
        var book = new GuildBook(call);
        if (book.MyRole != GuildMemberRole.Master)
        {
            throw new Refusal(Texts.WrongGuildRole);
        }

        if (!CreateGuild.IsMark(request.MarkSpriteName) || !Enum.IsDefined(request.JoinWay))
        {
            throw new Refusal(Texts.Closed);
        }

        var guild = book.Guild with
        {
            _joinWay = request.JoinWay,
            _mark = request.MarkSpriteName,
            _introduction = Sanitize(request.Introduction, GuildBook.Limits._guildIntroductionMaxLength),
            _notice = Sanitize(request.Notice, GuildBook.Limits._guildNoticeMaxLength),
        };
        // Tested after the cut, so the words checked are exactly the words stored.
        if (GuildRules.IsProhibited(guild._introduction) || GuildRules.IsProhibited(guild._notice))
        {
            throw new Refusal(Texts.ProhibitedWords);
        }

        call.Guilds.Put(guild);
        return new();
    }

    /// <summary>
    /// Counts runes, not chars, so an emoji counts once and is not split. Filtering comes before
    /// Take, so dropped characters use up no length.
    /// </summary>
    private static string Sanitize(string text, int length) =>
        string.Concat(text.EnumerateRunes().Where(static letter => letter.Value == '\n' || !Rune.IsControl(letter)).Take(length));
}
