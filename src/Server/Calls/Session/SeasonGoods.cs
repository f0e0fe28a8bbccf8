namespace Brimoth.GameServer;

/// <summary>Goods of a season go when it ends, however long the player was away, and before he gets those of the next.</summary>
public static class SeasonGoods
{
    public static void Drop(Call call)
    {
        var lastCheck = call.Account.Find(SaveType.ContentReset)?._updateTime ?? call.Now;
        foreach (var item in Call.Table<DesignDeleteItemSchedule>().GetDeleteItems(call.Now, lastCheck))
        {
            call.Purse.Set(item, 0);
        }

        call.Account.Set(SaveType.ContentReset, "", call.Now);
    }
}
