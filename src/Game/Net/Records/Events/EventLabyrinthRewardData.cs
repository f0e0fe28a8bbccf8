using System.Text.Json.Serialization;

namespace Brimoth;

/// <summary>Rewards of one stage of a labyrinth.</summary>
public sealed class EventLabyrinthRewardData
{
    public int _designId;
    public int _stageId;
    public DateTime _updateTime;
    public bool _isClearReward;

    /// <summary>Pairs of cell and the reward slot fixed on it.</summary>
    public string _rewards = "";

    [JsonIgnore]
    public Dictionary<int, int> Rewards => EventLabyrinthData.ReadPairs(_rewards);
}
