using RewardType = Brimoth.DesignGachaLevelBonus.Data.eRewardType;

namespace Brimoth;

/// <summary>The summon offers that the server sells, and what the player has drawn and claimed from them.</summary>
public sealed class GachaManager : Manager<GachaManager>
{
    /// <summary>Added to every wait for a free summon, so that a clock that runs ahead never asks too early.</summary>
    private const int FreeMarginSeconds = 60;

    private readonly OrderedDictionary<int, GachaGroup> _gachaGroupList = [];
    private readonly Dictionary<int, GachaRecord> _gachaRecordList = [];
    private readonly Dictionary<int, GachaRecordReward> _rewards = [];
    private readonly Dictionary<int, GachaRecordRewardRepeat> _rewardRepeats = [];

    private static DesignGameConfig GameConfig => TableManager.Require<DesignGameConfig>();

    public void Init()
    {
        ClearGachaGroupList();
        TEST_Init();
    }

    /// <summary>Forgets what the player has done, and keeps the offers.</summary>
    public void TEST_Init()
    {
        _gachaRecordList.Clear();
        _rewards.Clear();
        _rewardRepeats.Clear();
    }

    // ---- Offers

    public void ClearGachaGroupList() => _gachaGroupList.Clear();

    /// <summary>Adds to the stored offers; one that is replaced keeps its place.</summary>
    public void SetGachaGroupList(List<GachaGroup> offers)
    {
        offers.ForEach(offer => _gachaGroupList[offer._idx] = offer);
        GachaGroup.LinkSteps(_gachaGroupList.Values);
    }

    public GachaGroup? GetGachaGroup(int idx) => _gachaGroupList.GetValueOrDefault(idx);

    public GachaGroup? GetGachaGroupWithStepGruopId(int stepGroup) =>
        _gachaGroupList.Values.FirstOrDefault(offer => offer._stepGroup == stepGroup);

    /// <summary>What is on sale now, of each chain its current step. The shop sells what is neither artifact nor soul stone.</summary>
    public List<GachaGroup> GetActiveGachaList(bool isArtifact, bool isSoulStone) =>
    [
        .. _gachaGroupList.Values.Where(offer => offer.IsActiveTime(Util.GetCurrentTime()) && GetOfferOnSale(offer) == offer
            && IsArtifactGacha(offer._idx) == isArtifact && IsSoulStoneGacha(offer._idx) == isSoulStone),
    ];

    public int GetActiveGachaCount(bool isArtifact, bool isSoulStone) => GetActiveGachaList(isArtifact, isSoulStone).Count;

    public bool IsArtifactGacha(int idx) => GetGachaGroup(idx) is { } offer && offer._stepGroup == GameConfig._artifactGachaGroup;

    public bool IsSoulStoneGacha(int idx) => GetGachaGroup(idx) is { } offer && offer._stepGroup == GameConfig._soulStoneGachaGroup;

    /// <summary>Null until the server's offers are there.</summary>
    public GachaGroup? FindHeroOffer() => _gachaGroupList.Values.FirstOrDefault(BringsHeroes);

    /// <summary>An offer that brings the item, maybe in a later step of its chain.</summary>
    public GachaGroup? FindItemOffer(int itemId) => _gachaGroupList.Values.FirstOrDefault(offer =>
        offer._gachaDataList.Exists(data => data._type == (int)GachaData.eType.item && data._characterId == itemId));

    public static bool BringsHeroes(GachaGroup offer) => offer._gachaDataList.Exists(static data => data._type == (int)GachaData.eType.character);

    /// <summary>Null for an offer without a chain.</summary>
    public GachaGroup? GetCurrentStep(GachaGroup offer) => offer.GetCurrentStep(GetGachaStepRecord(offer._stepGroup), Util.GetCurrentTime());

    public GachaGroup? GetCurrentStep(int idx) => GetGachaGroup(idx) is { } offer ? GetCurrentStep(offer) : null;

    /// <summary>The current step of the offer's chain; without a chain the offer itself.</summary>
    public GachaGroup GetOfferOnSale(GachaGroup offer) => GetCurrentStep(offer) ?? offer;

    /// <summary>Null when a new list has taken the offer away.</summary>
    public GachaGroup? GetOfferOnSale(int idx) => GetGachaGroup(idx) is { } offer ? GetOfferOnSale(offer) : null;

    // ---- Records

    public void SetGachaRecordList(List<GachaRecord> records) => records.ForEach(SetGachaRecord);

    public void SetGachaRecord(GachaRecord record) => _gachaRecordList[record._gachaGroupIdx] = record;

    public GachaRecord? GetGachaRecord(int idx) => _gachaRecordList.GetValueOrDefault(idx);

    /// <summary>The records of a chain, by step.</summary>
    public Dictionary<int, GachaRecord> GetGachaStepRecord(int stepGroup)
    {
        var records = new Dictionary<int, GachaRecord>();
        foreach (var offer in _gachaGroupList.Values)
        {
            if (stepGroup > 0 && offer._stepGroup == stepGroup && GetGachaRecord(offer._idx) is { } record)
            {
                records.TryAdd(offer._step, record);
            }
        }

        return records;
    }

    public GachaRecord? GetGachaStepRecord(int stepGroup, int step) => GetGachaStepRecord(stepGroup).GetValueOrDefault(step);

    /// <summary>Summons of that offer in its present period.</summary>
    public int GetStepCount(GachaGroup offer) => GetGachaRecord(offer._idx)?.GetStepCount(offer, Util.GetCurrentTime()) ?? 0;

    // ---- Rewards

    /// <summary>Replaces all records.</summary>
    public void SetGachaRecordReward(List<GachaRecordReward> rewards)
    {
        _rewards.Clear();
        rewards.ForEach(SetGachaRecordReward);
    }

    public void SetGachaRecordReward(GachaRecordReward reward) => _rewards[reward._gachaGroupIdx] = reward;

    public GachaRecordReward? GetGachaRecordReward(int idx) => _rewards.GetValueOrDefault(idx);

    /// <summary>Replaces all records.</summary>
    public void SetGachaRecordRewardRepeat(List<GachaRecordRewardRepeat> repeats)
    {
        _rewardRepeats.Clear();
        repeats.ForEach(SetGachaRecordRewardRepeat);
    }

    public void SetGachaRecordRewardRepeat(GachaRecordRewardRepeat repeat) => _rewardRepeats[repeat._gachaGroupIdx] = repeat;

    public GachaRecordRewardRepeat? GetGachaRecordRewardRepeat(int idx) => _rewardRepeats.GetValueOrDefault(idx);

    /// <summary>The chain has a reward to claim: for the step before the current one, or again for its last.</summary>
    public bool IsRewardWaiting(GachaGroup offer) =>
        GetCurrentStep(offer) is { } current && (IsLevelUpRewardWaiting(current.GetPrevStep()) || IsRepeatRewardWaiting(current));

    private bool IsLevelUpRewardWaiting(GachaGroup? step) => step?.GetBonus(RewardType.levelUp) is not null
        && GetGachaRecord(step._idx) is not null && GetGachaRecordReward(step._idx) is null;

    private bool IsRepeatRewardWaiting(GachaGroup step)
    {
        if (GetGachaRecord(step._idx) is not { } record || step.GetBonus(RewardType.repeat) is not { } bonus)
        {
            return false;
        }

        return GetGachaRecordRewardRepeat(step._idx) is { } repeat
            ? bonus.rewardCondition + repeat._stepRewardValue <= repeat._stepCompleteValue
            : step._stepCompleteValue == 0 && record._stepCount >= bonus.rewardCondition;
    }

    // ---- What a button may do

    public bool IsFreeGacha(int idx, int index) =>
        GetGachaGroup(idx)?.IsFree(index, GetGachaRecord(idx), Util.GetCurrentTime().AddSeconds(-FreeMarginSeconds)) == true;

    public bool IsSoldOut(GachaGroup offer) =>
        offer._limitCount > 0 && GetGachaRecord(offer._idx)?.GetBuyCount(offer, Util.GetCurrentTime()) >= offer._limitCount;

    /// <summary>The buy limit allows the summons of that button; tells the player when it doesn't.</summary>
    public bool IsGachaBuy(GachaGroup offer, int index)
    {
        if (offer._limitCount < 1 || GetGachaRecord(offer._idx) is not { } record
            || record.GetBuyCount(offer, Util.GetCurrentTime()) + offer._gachaCountList[index] <= offer._limitCount)
        {
            return true;
        }

        InstanceMsg.AddMsg(Texts.BuyingLimit);
        return false;
    }
}
