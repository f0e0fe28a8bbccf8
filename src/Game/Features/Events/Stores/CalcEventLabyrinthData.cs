using CellType = Brimoth.DesignLabyrinthStageMap.Data.CellType;

namespace Brimoth;

/// <summary>The state of one labyrinth: the server's records, read once, and the rows that they name.</summary>
public sealed class CalcEventLabyrinthData(DesignLabyrinth.Data labyrinth)
{
    public const int NoSlot = -1;

    public DesignLabyrinth.Data _designLabyrinth { get; } = labyrinth;

    public DesignLabyrinthStage.Data _designLabyrinthStage { get; private set; } = Stages.Require(labyrinth.initStage);

    /// <summary>Null before the first step.</summary>
    public EventLabyrinthData? _data { get; private set; }

    public EventLabyrinthRewardData? _rewardData { get; private set; }

    /// <summary>Indices of the cells walked on this floor, in their order.</summary>
    public List<int> _pastRoad { get; private set; } = [];

    /// <summary>Times taken, by reward slot from 1.</summary>
    public Dictionary<int, int> _rewards { get; private set; } = [];

    /// <summary>Fixed reward slots, by cell index.</summary>
    public Dictionary<int, int> _rewardPrefixed { get; private set; } = [];

    private static DesignLabyrinthStage Stages => TableManager.Require<DesignLabyrinthStage>();

    /// <summary>The cell is the floor's start, or was walked.</summary>
    public bool IsOpen(int x, int y) => x is >= 0 and < EventLabyrinthData.Width && y is >= 0 and < EventLabyrinthData.Height
        && (_pastRoad.Contains(EventLabyrinthData.GetPositionIdx(x, y))
            || (_designLabyrinthStage.startPosition is [var startX, var startY, ..] && (x, y) == (startX, startY)));

    /// <summary>The cell lies beside an open one.</summary>
    public bool IsMove(int x, int y) => IsOpen(x + 1, y) || IsOpen(x - 1, y) || IsOpen(x, y + 1) || IsOpen(x, y - 1);

    /// <summary>How often the reward with that index, counted from 0, can still be found on this floor.</summary>
    public int GetRewardLimitCount(int index) => _designLabyrinthStage.rewardItemLimitCount[index] - _rewards.GetValueOrDefault(index + 1);

    public int GetStageCount() => _data?._stageCount ?? 1;

    public int PastRoadCount() => _pastRoad.Count;

    public bool IsClearReward() => _rewardData is { _isClearReward: true };

    public int GetPrefixedRewardSlot(int positionIdx) => _rewardPrefixed.GetValueOrDefault(positionIdx, NoSlot);

    /// <summary>The floor has a main reward, and its cell was reached.</summary>
    public bool GetMainReward() => _designLabyrinthStage.mainRewardItemType > 0
        && TableManager.Require<DesignLabyrinthStageMap>().FindCell(_designLabyrinthStage.id, CellType.MainReward) is { } cell
        && IsOpen(cell.X, cell.Y);

    internal void SetData(EventLabyrinthData data)
    {
        _data = data;
        _pastRoad = data.PastRoad;
        _rewards = data.Rewards;
        _designLabyrinthStage = Stages.Require(data._stageId);
    }

    internal void SetRewardData(EventLabyrinthRewardData rewardData) => (_rewardData, _rewardPrefixed) = (rewardData, rewardData.Rewards);
}
