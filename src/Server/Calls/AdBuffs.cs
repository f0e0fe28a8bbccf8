namespace Brimoth.GameServer;

/// <summary>Bonuses for watched advertisements. Their time runs only while the game does, as the client reports it.</summary>
public static class AdBuffs
{
    /// <summary>Takes off the seconds played, at most as many as have really passed.</summary>
    public static void Use(Call call, int seconds)
    {
        foreach (var buff in call.Account.Get<GetPlayAdsAck>()._adsBuffList)
        {
            var passed = Math.Clamp(seconds, 0, (int)Math.Min(int.MaxValue, Math.Max(0, (call.Now - buff._lastUpdateTime).TotalSeconds)));
            buff._buffRemainTimeSeconds = Math.Max(0, buff._buffRemainTimeSeconds - passed);
            buff._lastUpdateTime = call.Now;
        }
    }
}
