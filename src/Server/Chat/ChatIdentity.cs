namespace Brimoth.GameServer;

/// <summary>A chat member's identity, read from the account.</summary>
/// <param name="GuildChannel">Holds the guild's id too, so that a later guild of that name finds no lines; null without a guild.</param>
internal sealed record ChatIdentity(int Id, string Name, string Code, int Rank, int LookId, bool MayWrite, string GuildName, string? GuildChannel)
{
    public static ChatIdentity Of(Call call)
    {
        var (user, book) = (call.User, new GuildBook(call));
        var profile = PlayerProfile.Of(call);
        return new(
            user._id,
            user._name,
            user.GetUserCode(),
            call.Rankings.Of(MyWorldBossRank.GetWorldId())._myRanking?._rank ?? 0,
            PlayerTexts.GetLookId(profile.HeroId, profile.LegendId),
            MayWrite: user._level >= ChatRules.InputLevel && call.Definitions.Chat.BanOf(user._id, call.Now) is null,
            book.Guild._name,
            book.IsMember ? $"guild {book.Guild._guildId} {book.Guild._name}" : null);
    }
}
