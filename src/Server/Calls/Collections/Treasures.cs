namespace Brimoth.GameServer;

/// <summary>What the rules of treasures share.</summary>
public static class Treasures
{
    public static TreasureData Owned(Call call, int id) =>
        call.Account.Get<GetTreasureAck>()._list?.Find(treasure => treasure._treasureId == id) ?? throw new Refusal(Texts.NotOwned);
}
