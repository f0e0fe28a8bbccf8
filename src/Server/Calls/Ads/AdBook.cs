namespace Brimoth.GameServer;

/// <summary>Advertisements watched: what they were for, and how often on that day.</summary>
public sealed class AdBook(Call call)
{
    private readonly GetPlayAdsAck _records = call.Account.Get<GetPlayAdsAck>();

    public AdsData? Find(AdsData.eType type, int id) => _records._adsList.Find(ad => ad._type == (int)type && ad._designId == id);

    /// <summary>Refused when it was used today.</summary>
    public AdsData Use(AdsData.eType type, int id, int perDay = 1)
    {
        var ad = _records._adsList.FindOrAdd(
            other => other._type == (int)type && other._designId == id, () => new() { _type = (int)type, _designId = id });
        if (ad.GetCount() >= perDay)
        {
            throw new Refusal(Texts.AlreadyTaken);
        }

        ad.AddCount(1);
        return ad;
    }

    /// <summary>Buffs only run while the game does: takes off the seconds played, at most as many as have really passed.</summary>
    public void UseBuffs(int seconds)
    {
        foreach (var buff in _records._adsBuffList)
        {
            var passed = Math.Clamp(seconds, 0, (int)Math.Clamp((call.Now - buff._lastUpdateTime).TotalSeconds, 0, int.MaxValue));
            AdsBuffRules.Use(buff, passed);
            buff._lastUpdateTime = call.Now;
        }
    }
}
