namespace Brimoth.GameServer;

/// <summary>What others see of a player, real or made up.</summary>
public sealed record PlayerProfile(int Id, string Name, int Level, DateTime LastLogin, int HeroId, int LegendId, double Power, int StageId)
{
    /// <summary>Null for a made-up player.</summary>
    public string? UserCode { get; private init; }

    public double GuildBossScore { get; private init; }

    /// <summary>What a fight in an area of the league usually brings.</summary>
    public double LeagueScore { get; private init; }

    /// <summary>Null when there is no such player.</summary>
    public static PlayerProfile? Find(Call call, int id) =>
        id == call.User._id ? Of(call) with { LastLogin = call.Now }
        : call.Definitions.Players.Find(player => player.Id == id) is { } madeUp ? Of(madeUp, call)
        : call.Service.Profiles.Find(id);

    internal static PlayerProfile Of(Call call)
    {
        var account = call.Account;
        return new(
            account.User._id,
            account.User._name,
            account.User._level,
            // A running game reports every minute.
            LastLogin: account.Notes._offlineTime,
            AccountBonuses.FindBattleHero(account, account.User._partySlot)?._designId ?? 0,
            account.Peek<GetLegendAck>()._legendEquipId.Find(static id => Call.Table<DesignLegend>().GetData(id)?._characterId > 0),
            account.Notes._power,
            OfflineReward.Stage(call)?._id ?? 1)
        {
            UserCode = account.User.GetUserCode(),
            GuildBossScore = account.Peek<BossFights>()._best,
            LeagueScore = MadeUpScores.InLeague(account.Notes._power) * (account.Peek<LeaguePlayer>()._form is > 0 and var form ? form : 1),
        };
    }

    private static PlayerProfile Of(OtherPlayer player, Call call) => new(
        player.Id,
        player.Name.In(call.Language),
        player.Level,
        // Some minutes over, so that the game, whose clock differs a little, always counts the same hours.
        call.Now.AddHours(-player.LoginHoursAgo).AddMinutes(-5),
        player.HeroId,
        player.LegendIds.FirstOrDefault(),
        player.Power,
        player.StageId)
    {
        GuildBossScore = MadeUpScores.AtBoss(player.Power),
        LeagueScore = MadeUpScores.InLeague(player.Power),
    };
}
