namespace Brimoth.GameServer;

public static class Treasures
{
    public static TreasureData Owned(Call call, int id) =>
        call.Account.Get<GetTreasureAck>()._list?.Find(treasure => treasure._treasureId == id) ?? throw new Refusal(Texts.NotOwned);
}
