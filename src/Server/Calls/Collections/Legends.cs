/*
 * Finds a legend's design row and the player's record together and refuses when either is missing,
 * so callers need no null check.
 */
namespace Brimoth.GameServer;

/// <summary>What the rules of legends share.</summary>
public static class Legends
{
    public static (Legend Record, DesignLegend.Data Row) Owned(Call call, int id) =>
        Call.Table<DesignLegend>().GetData(id) is { } row
            && call.Account.Get<GetLegendAck>()._legendList.Find(legend => legend._legendId == id) is { } record
            ? (record, row)
            : throw new Refusal(Texts.NotOwned);
}
