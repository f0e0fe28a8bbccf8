using System.Text.Json.Serialization;

namespace Brimoth;

/// <summary>One summon offer.</summary>
public sealed class GachaGroup
{
    /// <summary>The place of the largest count in <see cref="_gachaCountList"/>, which only the result screen offers.</summary>
    public const int BulkIndex = 2;

    public int _idx;
    public DateTime _startTime;
    public DateTime _endTime;
    public int _order;

    /// <summary>The currency's item id.</summary>
    public int _saleType;
    public int _price;

    /// <summary>The offer's own ticket; 0 for none.</summary>
    public int _itemId;
    public int _itemCount;
    public int _openLevel;
    public int _openStage;

    /// <summary>Summons, one entry a button.</summary>
    public List<int> _gachaCountList = [];

    /// <summary>Seconds until the button is free again; below 1 it never is.</summary>
    public List<int> _freeSaleCoolTimeList = [];
    public int _gachaBonusGroupId;
    public int _gachaGroupId;
    public bool _isGradeJump;
    public byte _gachaType;
    public int _salePercent;
    public List<int> _eventRewardItemIdList = [];
    public List<int> _eventRewardItemCountList = [];
    public int _eventRewardMailId;
    public List<int> _bonusRewardPoint = [];
    public List<int> _bonusRewardCount = [];
    public int _bonusResetCount;

    /// <summary>The chain; below 1 for none.</summary>
    public int _stepGroup;

    /// <summary>From 1.</summary>
    public int _step;

    /// <summary>Summons that finish the step; below 1 for the last one.</summary>
    public int _stepCompleteValue;

    /// <summary>Period of the counts, see <see cref="LimitedPeriod"/>.</summary>
    public DesignShop.Data.LimitedType _limitedType;

    /// <summary>Below 1 without a limit.</summary>
    public int _limitCount;
    public int _buyLimitedType;
    public int _bannerGroupId;
    public int _changeId;

    /// <summary>The first entry is a text number.</summary>
    public List<string> _name = [];
    public List<string> _longDescription = [];
    public List<string> _buttonUrl = [];
    public List<string> _bannerUrl = [];
    public List<GachaData> _gachaDataList = [];

    /// <summary>The chain by step, see <see cref="LinkSteps"/>; null for an offer of its own.</summary>
    [JsonIgnore]
    public SortedDictionary<int, GachaGroup>? _stepGroupList;

    /// <summary>Joins the offers of each chain.</summary>
    public static void LinkSteps(IEnumerable<GachaGroup> offers)
    {
        var chains = new Dictionary<int, SortedDictionary<int, GachaGroup>>();
        foreach (var offer in offers)
        {
            offer._stepGroupList = null;
            if (offer._stepGroup < 1)
            {
                continue;
            }

            if (!chains.TryGetValue(offer._stepGroup, out var chain))
            {
                chains[offer._stepGroup] = chain = [];
            }

            chain[offer._step] = offer;
            offer._stepGroupList = chain;
        }
    }

    /// <summary>The first step that isn't complete; when all are, the last. Null for an offer of its own.</summary>
    /// <param name="records">Those of the chain, by step.</param>
    public GachaGroup? GetCurrentStep(IReadOnlyDictionary<int, GachaRecord> records, DateTime now)
    {
        return _stepGroupList?.Values.FirstOrDefault(IsOpen) ?? _stepGroupList?.Values.LastOrDefault();

        bool IsOpen(GachaGroup step) => step._stepCompleteValue < 1
            || !records.TryGetValue(step._step, out var record)
            || record.GetStepCount(this, now) < step._stepCompleteValue;
    }

    public GachaGroup? GetNextStep() => _stepGroupList?.GetValueOrDefault(_step + 1);

    public GachaGroup? GetPrevStep() => _stepGroupList?.GetValueOrDefault(_step - 1);

    /// <summary>The lowest step of the chain that has a bulk button.</summary>
    public GachaGroup? FIndThirdGatchaLevel() => _stepGroupList?.Values.FirstOrDefault(step => step._gachaCountList.Count == BulkIndex + 1);

    /// <summary>A player of that level who has cleared these stages may summon.</summary>
    public bool IsOpenTo(int teamLevel, IStageRecords stages) =>
        teamLevel >= _openLevel && (_openStage < 1 || stages.IsClearStage(_openStage));

    public bool IsActiveTime(DateTime now) => _startTime < now && now < _endTime;

    /// <param name="record">The player's record of this offer, if there is one.</param>
    public bool IsFree(int index, GachaRecord? record, DateTime now) =>
        _freeSaleCoolTimeList.ElementAtOrDefault(index) is >= 1 and var seconds
        && (record is null || record._changeTime.AddSeconds(seconds) < now);

    public DesignGachaLevelBonus.Data? GetBonus(DesignGachaLevelBonus.Data.eRewardType type) =>
        TableManager.Require<DesignGachaLevelBonus>().GetData(type, _idx);

    /// <summary>Empty when the offer names no text.</summary>
    public string GetName() => _name is [var name, ..] && int.TryParse(name, out var textId) ? Texts.Get(textId) : "";

    /// <summary>The name, and in a chain the step as its level.</summary>
    public string GetTitle() => GetName() is var name && name.Length > 0 && _stepGroup > 0 ? $"{name} Lv.{_step}" : name;

    public enum eGachaType
    {
        eNormal = 0,
        eEvent = 1,
        eSale = 2,
    }
}
