namespace Brimoth.GameServer;

/// <summary>Ends the league's day for the player's guild now, or its season.</summary>
public sealed class Test : DevRule<TestReq, TestAck>
{
    private const int EndDay = 1;
    private const int EndSeason = 2;

    protected override TestAck Change(Call call, TestReq request)
    {
        if (request._type is EndDay or EndSeason && new GuildBook(call).IsMember && LeagueRules.IsOpen(call.Now))
        {
            new LeagueBook(call).CountNow(endsSeason: request._type == EndSeason);
        }

        return new();
    }
}
