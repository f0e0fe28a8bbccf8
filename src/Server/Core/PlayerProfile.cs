namespace Brimoth.GameServer;

/// <summary>What others see of a player, real or made up.</summary>
public sealed record PlayerProfile(int Id, string Name, int Level, DateTime LastLogin, int HeroId, int LegendId, double Power, int StageId)
{
    /// <summary>Null when there is no such player.</summary>
    public static PlayerProfile? Find(Call call, int id)
    {
        if (id == call.User._id)
        {
            return Of(call) with { LastLogin = call.Now };
        }

        if (call.Definitions.Players.Find(player => player.Id == id) is { } player)
        {
            return new(id, player.Name, player.Level, call.Now.AddHours(-player.LoginHoursAgo), player.HeroId,
                player.LegendIds.FirstOrDefault(), player.Power, player.StageId);
        }

        if (call.Service.Snapshot(id) is not { } account)
        {
            return null;
        }

        using var other = new Call(call.Service, account);
        return Of(other);
    }

    private static PlayerProfile Of(Call call)
    {
        var account = call.Account;
        return new(
            account.User._id,
            account.User._name,
            account.User._level,

            // A running game reports every minute.
            LastLogin: account.Notes._offlineTime,
            account.Peek<GetCharactersAck>()._chars.FirstOrDefault()?._designId ?? 0,
            account.Peek<GetLegendAck>()._legendEquipId.Find(static id => Call.Table<DesignLegend>().GetData(id)?._characterId > 0),
            account.Notes._power,
            OfflineReward.Stage(call)?._id ?? 1);
    }
}
